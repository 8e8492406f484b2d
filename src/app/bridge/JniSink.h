#pragma once

#include <deque>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "engine/base/Object.h"

namespace notice {
inline Notice<const std::string&> ShellToast;  // a short message to show to the player
// Something is being bought for gems: the order's number and the product's code.
inline Notice<const std::string&, const std::string&> GemOrder;
// The player has paid for gems in the phone's shop: "door,order,gems". The ledger of orders hears
// of it before the page that waits for the payment.
inline Notice<const std::string&> MoneyPaid;
}  // namespace notice

// The way to the phone's shell, which owns payments, sharing, adverts, web pages and the facts about the
// device. Answers come back one a frame, to everybody who waits for one; each looks at the number and ignores
// what isn't his.
class JniSink : public engine::Object {
 public:
  // The answer's number and its text.
  using Answer = engine::Handler<int, const std::string&>;

  // Made by the game's start, on the main thread.
  static JniSink* share();

  // The shell calls this with its answers, on any thread. Returns a text for a probe, and nothing for all
  // others.
  std::optional<std::string> javaCallback(int number, const std::string& text);

  void addJniRes(const Answer& answer);
  void destoryJniRes(const engine::Object* target);

  // Facts, given at once; empty when the shell doesn't know.
  std::string checkWifi();  // "WIFI" or something else
  std::string getVersion();
  std::string getBundleID();
  std::string getIDFA();    // names the device
  std::string getOffset();  // a new number for an order
  std::string getRatio();
  std::string getOpenWay();
  std::string getUserLanguage();  // the device's country, "US"

  void CopyText(const std::string& text);
  std::string paste();

  void ExitGame();
  void MoreGame();
  void openUrl(const std::string& url);
  void BangerPop_TESSU();
  void SendLanguageID(int id);
  void SendFacebookRoomID(int id);
  void OpenSmallWeb(const Answer& answer, const std::string& url, int x, int y, int width, int height);
  void CloseSmallWeb();
  void removeSmallWeb();

  void TencentWeiXinShareFriend(const Answer& answer, const std::string& text);
  void TencentWeiXinShare(const Answer& answer, const std::string& text);
  void TencentWeiXinSharePicture(const Answer& answer, const std::string& path);
  void TencentWeiXinSharePictureFriend(const Answer& answer, const std::string& path);
  void IOSReview(const Answer& answer);
  void Advertisement(const Answer& answer, const std::string& text);
  void ActiveUser(const Answer& answer, const std::string& text);
  void OnlineCustomer(const Answer& answer, const std::string& text);
  void OnStartGame(const Answer& answer);
  void OnFacebookEnter(const Answer& answer);

  // Buys goods priced in gems: ShellAnswer::GemsPaid follows on a later frame.
  void SkyPayMoney(const Answer& answer, const std::string& request);
  // Buys gems for money: ShellAnswer::Paid or NotPaid.
  void HWPay(const Answer& answer, const std::string& request);

  // The product code of a purchase, "N/A" when nothing is sold like that.
  static std::string getPaySign(int payId, int price, int amount);
  static bool isSold(int payId, int price, int amount) { return getPaySign(payId, price, amount) != "N/A"; }
  // The reverse: what is sold under a code. Without such a code the three values stay as they are.
  static void getPayValue(const std::string& code, int& payId, int& price, int& amount);
  static std::string getMD5(const std::string& text);

 private:
  struct JniRes {
    int number;
    std::string text;
  };

  JniSink();
  void drain(float);
  void sendAndWait(int number, const std::string& text, const Answer& answer);

  std::vector<Answer> waiting_;
  std::mutex guard_;  // of the queue, the only thing that other threads touch
  std::deque<JniRes> answers_;
};

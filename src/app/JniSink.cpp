#include "app/JniSink.h"

#include <algorithm>

#include "app/PayPoints.h"
#include "core/Md5.h"
#include "core/TextTools.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/shell/Shell.h"
#include "store/IDFAHelper.h"
#include "ui/PopDialog.h"

using engine::Shell;

namespace {

// The numbers that game and shell have agreed on. An answer mostly bears the number of its command.
enum Command {
  kCopyText = 120,
  kNetworkState = 5240,
  kPasteText = 5241,
  kVersion = 5242,
  kPackageId = 5243,
  kDeviceId = 5244,
  kOffset = 5247,
  kRatio = 5248,
  kShareWithFriend = 10280,
  kShare = 10281,
  kSharePicture = 10282,
  kSharePictureWithFriend = 10283,
  kLeaveGame = 20102,
  kMoreGames = 20103,
  kReview = 20104,
  kAdvert = 20105,
  kActiveUser = 20107,
  kCustomerService = 20109,
  kOpenPage = 20111,
  kGameStarted = 20112,
  kPay = 20113,
  kOpenWebView = 20114,
  kCloseWebView = 20115,
  kRemoveWebView = 20116,
  kOpenedFrom = 20117,
  kLanguage = 20118,
  kRoom = 20119,
  kCountry = 20200,
  kSocialLogin = 20201,
};

// Answers that the bridge itself deals with.
constexpr int kToast = 20106;
constexpr int kProbe = 20108;  // answered at once
constexpr int kGemsPaid = 20100;

std::string ask(int command) {
  return Shell::ask(command, "").value_or("");
}

}  // namespace

JniSink* JniSink::share() {
  static JniSink* sink = nullptr;
  if (!sink) {
    sink = new JniSink;
    sink->retain();
  }
  return sink;
}

JniSink::JniSink() {
  engine::Scheduler::every({this, &JniSink::drain});
  Shell::listen([this](int number, const std::string& text) { return javaCallback(number, text); });
}

std::optional<std::string> JniSink::javaCallback(int number, const std::string& text) {
  if (number == kProbe) return "";
  std::lock_guard lock(guard_);
  answers_.push_back({number, text});
  return std::nullopt;
}

// One answer a frame, so that a burst doesn't open five dialogs at once.
void JniSink::drain(float) {
  JniRes answer;
  {
    std::lock_guard lock(guard_);
    if (answers_.empty()) return;
    answer = std::move(answers_.front());
    answers_.pop_front();
  }
  if (answer.number == kToast) {
    PopDialog::createSimpleMsg(answer.text);
    return;
  }
  std::vector<Answer> waiting = waiting_;  // who is called may leave, or take others along
  for (const Answer& call : waiting) {
    if (std::find(waiting_.begin(), waiting_.end(), call) != waiting_.end()) call(answer.number, answer.text);
  }
}

void JniSink::addJniRes(const Answer& answer) {
  if (std::find(waiting_.begin(), waiting_.end(), answer) == waiting_.end()) waiting_.push_back(answer);
}

void JniSink::destoryJniRes(const engine::Object* target) {
  std::erase_if(waiting_, [target](const Answer& answer) { return !answer || answer.target() == target; });
}

void JniSink::sendAndWait(int number, const std::string& text, const Answer& answer) {
  addJniRes(answer);
  Shell::send(number, text);
}

std::string JniSink::checkWifi() {
  return ask(kNetworkState);
}
std::string JniSink::getVersion() {
  return ask(kVersion);
}
std::string JniSink::getBundleID() {
  return ask(kPackageId);
}
std::string JniSink::getIDFA() {
  return ask(kDeviceId);
}
std::string JniSink::getOffset() {
  return ask(kOffset);
}
std::string JniSink::getRatio() {
  return ask(kRatio);
}
std::string JniSink::getOpenWay() {
  return ask(kOpenedFrom);
}
std::string JniSink::getUserLanguage() {
  return ask(kCountry);
}
std::string JniSink::paste() {
  return ask(kPasteText);
}

void JniSink::CopyText(const std::string& text) {
  Shell::send(kCopyText, text);
}
void JniSink::ExitGame() {
  Shell::send(kLeaveGame, "");
}
void JniSink::MoreGame() {
  Shell::send(kMoreGames, "");
}
void JniSink::openUrl(const std::string& url) {
  Shell::send(kOpenPage, url);
}
void JniSink::BangerPop_TESSU() {
  Shell::send(kPay, "");
}
void JniSink::SendLanguageID(int id) {
  Shell::send(kLanguage, std::to_string(id));
}
void JniSink::SendFacebookRoomID(int id) {
  Shell::send(kRoom, std::to_string(id));
}

void JniSink::OpenSmallWeb(const Answer& answer, const std::string& url, int x, int y, int width,
                           int height) {
  sendAndWait(kOpenWebView, url + engine::format(",%d,%d,%d,%d", x, y, width, height), answer);
}

void JniSink::CloseSmallWeb() {
  Shell::send(kCloseWebView, "");
}
void JniSink::removeSmallWeb() {
  Shell::send(kRemoveWebView, "");
}

void JniSink::TencentWeiXinShareFriend(const Answer& answer, const std::string& text) {
  sendAndWait(kShareWithFriend, text, answer);
}

void JniSink::TencentWeiXinShare(const Answer& answer, const std::string& text) {
  sendAndWait(kShare, text, answer);
}

void JniSink::TencentWeiXinSharePicture(const Answer& answer, const std::string& path) {
  sendAndWait(kSharePicture, path, answer);
}

void JniSink::TencentWeiXinSharePictureFriend(const Answer& answer, const std::string& path) {
  sendAndWait(kSharePictureWithFriend, path, answer);
}

void JniSink::IOSReview(const Answer& answer) {
  sendAndWait(kReview, "", answer);
}
void JniSink::Advertisement(const Answer& answer, const std::string& text) {
  sendAndWait(kAdvert, text, answer);
}
void JniSink::ActiveUser(const Answer& answer, const std::string& text) {
  sendAndWait(kActiveUser, text, answer);
}
void JniSink::OnlineCustomer(const Answer& answer, const std::string& text) {
  sendAndWait(kCustomerService, text, answer);
}
void JniSink::OnStartGame(const Answer& answer) {
  sendAndWait(kGameStarted, "", answer);
}
void JniSink::OnFacebookEnter(const Answer& answer) {
  sendAndWait(kSocialLogin, "", answer);
}
void JniSink::HWPay(const Answer& answer, const std::string& request) {
  sendAndWait(kPay, request, answer);
}

// "pay id,price in hundredths,amount,..,..,order id,..": gems are taken by the game itself, so the order is
// good at once; the answer comes on a later frame, as the shell's would.
void JniSink::SkyPayMoney(const Answer& answer, const std::string& request) {
  std::vector<std::string_view> fields = split(request, ',');
  constexpr size_t kOrderField = 5;
  fields.resize(std::max(fields.size(), kOrderField + 1));
  auto number = [&fields](int field) { return numberAt(fields[field]); };
  addJniRes(answer);
  std::string order(fields[kOrderField]);
  IDFAHelper::share()->AddPayRecord(order, getPaySign(number(0), number(1) / 100, number(2)), 0, 0, 0);
  javaCallback(kGemsPaid, order);
}

std::string JniSink::getPaySign(int payId, int price, int amount) {
  for (const PayPointInfo& point : g_PayPointInfo) {
    if (point.iPayId == payId && point.iPrice == price && point.iAmount == amount) return point.szPayCode;
  }
  return "N/A";
}

void JniSink::getPayValue(const std::string& code, int& payId, int& price, int& amount) {
  for (const PayPointInfo& point : g_PayPointInfo) {
    if (code != point.szPayCode) continue;
    payId = point.iPayId;
    price = point.iPrice;
    amount = point.iAmount;
  }
}

std::string JniSink::getMD5(const std::string& text) {
  return md5_str(text);
}

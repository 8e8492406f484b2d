#include "app/bridge/JniSink.h"

#include <algorithm>

#include "app/bridge/PayPoints.h"
#include "app/bridge/ShellCommands.h"
#include "core/saved/Md5.h"
#include "core/texts/TextTools.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/shell/Shell.h"

using engine::Shell;

namespace {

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
  if (number == ShellAnswer::Probe) return "";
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
  if (answer.number == ShellAnswer::Toast) {
    notice::ShellToast.post(answer.text);
    return;
  }
  if (answer.number == ShellAnswer::Paid) notice::MoneyPaid.post(answer.text);
  std::vector<Answer> waiting = waiting_;  // a callback may remove itself or others from the list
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
  return ask(ShellCommand::NetworkState);
}
std::string JniSink::getVersion() {
  return ask(ShellCommand::Version);
}
std::string JniSink::getBundleID() {
  return ask(ShellCommand::PackageId);
}
std::string JniSink::getIDFA() {
  return ask(ShellCommand::DeviceId);
}
std::string JniSink::getOffset() {
  return ask(ShellCommand::OrderNumber);
}
std::string JniSink::getRatio() {
  return ask(ShellCommand::Ratio);
}
std::string JniSink::getOpenWay() {
  return ask(ShellCommand::OpenedFrom);
}
std::string JniSink::getUserLanguage() {
  return ask(ShellCommand::Country);
}
std::string JniSink::paste() {
  return ask(ShellCommand::PasteText);
}

void JniSink::CopyText(const std::string& text) {
  Shell::send(ShellCommand::CopyText, text);
}
void JniSink::ExitGame() {
  Shell::send(ShellCommand::LeaveGame, "");
}
void JniSink::MoreGame() {
  Shell::send(ShellCommand::MoreGames, "");
}
void JniSink::openUrl(const std::string& url) {
  Shell::send(ShellCommand::OpenPage, url);
}
void JniSink::BangerPop_TESSU() {
  Shell::send(ShellCommand::Pay, "");
}
void JniSink::SendLanguageID(int id) {
  Shell::send(ShellCommand::Language, std::to_string(id));
}
void JniSink::SendFacebookRoomID(int id) {
  Shell::send(ShellCommand::Room, std::to_string(id));
}

void JniSink::OpenSmallWeb(const Answer& answer, const std::string& url, int x, int y, int width,
                           int height) {
  sendAndWait(ShellCommand::OpenWebView, url + engine::format(",%d,%d,%d,%d", x, y, width, height), answer);
}

void JniSink::CloseSmallWeb() {
  Shell::send(ShellCommand::CloseWebView, "");
}
void JniSink::removeSmallWeb() {
  Shell::send(ShellCommand::RemoveWebView, "");
}

void JniSink::TencentWeiXinShareFriend(const Answer& answer, const std::string& text) {
  sendAndWait(ShellCommand::ShareWithFriend, text, answer);
}

void JniSink::TencentWeiXinShare(const Answer& answer, const std::string& text) {
  sendAndWait(ShellCommand::Share, text, answer);
}

void JniSink::TencentWeiXinSharePicture(const Answer& answer, const std::string& path) {
  sendAndWait(ShellCommand::SharePicture, path, answer);
}

void JniSink::TencentWeiXinSharePictureFriend(const Answer& answer, const std::string& path) {
  sendAndWait(ShellCommand::SharePictureWithFriend, path, answer);
}

void JniSink::IOSReview(const Answer& answer) {
  sendAndWait(ShellCommand::Review, "", answer);
}
void JniSink::Advertisement(const Answer& answer, const std::string& text) {
  sendAndWait(ShellCommand::Advert, text, answer);
}
void JniSink::ActiveUser(const Answer& answer, const std::string& text) {
  sendAndWait(ShellCommand::ActiveUser, text, answer);
}
void JniSink::OnlineCustomer(const Answer& answer, const std::string& text) {
  sendAndWait(ShellCommand::CustomerService, text, answer);
}
void JniSink::OnStartGame(const Answer& answer) {
  sendAndWait(ShellCommand::GameStarted, "", answer);
}
void JniSink::OnFacebookEnter(const Answer& answer) {
  sendAndWait(ShellCommand::SocialLogin, "", answer);
}
void JniSink::HWPay(const Answer& answer, const std::string& request) {
  sendAndWait(ShellCommand::Pay, request, answer);
}

// The request is "pay id,price in hundredths,amount,..,..,order id,..". The game itself takes the gems, so
// the order is good at once; the answer comes on a later frame, as the shell's would.
void JniSink::SkyPayMoney(const Answer& answer, const std::string& request) {
  std::vector<std::string_view> fields = split(request, ',');
  constexpr size_t kOrderField = 5;
  fields.resize(std::max(fields.size(), kOrderField + 1));
  auto number = [&fields](int field) { return numberAt(fields[field]); };
  addJniRes(answer);
  std::string order(fields[kOrderField]);
  notice::GemOrder.post(order, getPaySign(number(0), number(1) / 100, number(2)));
  javaCallback(ShellAnswer::GemsPaid, order);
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

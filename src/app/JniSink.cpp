#include "app/JniSink.h"

#include "core/Md5.h"

JniSink* JniSink::share() {
  static JniSink* sink = nullptr;
  if (!sink) {
    sink = new JniSink;
    sink->retain();
  }
  return sink;
}

void JniSink::addJniRes(const Answer&) {}
void JniSink::destoryJniRes(const engine::Object*) {}

std::string JniSink::checkWifi() {
  return {};
}
std::string JniSink::getVersion() {
  return {};
}
std::string JniSink::getBundleID() {
  return {};
}
std::string JniSink::getIDFA() {
  return {};
}
std::string JniSink::getOffset() {
  return {};
}
std::string JniSink::getRatio() {
  return {};
}
std::string JniSink::getOpenWay() {
  return {};
}
std::string JniSink::getUserLanguage() {
  return {};
}

void JniSink::CopyText(const std::string&) {}
std::string JniSink::paste() {
  return {};
}

void JniSink::ExitGame() {}
void JniSink::MoreGame() {}
void JniSink::openUrl(const std::string&) {}
void JniSink::BangerPop_TESSU() {}
void JniSink::SendLanguageID(int) {}
void JniSink::SendFacebookRoomID(int) {}
void JniSink::OpenSmallWeb(const Answer&, const std::string&, int, int, int, int) {}
void JniSink::CloseSmallWeb() {}
void JniSink::removeSmallWeb() {}

void JniSink::TencentWeiXinShareFriend(const Answer&, const std::string&) {}
void JniSink::TencentWeiXinShare(const Answer&, const std::string&) {}
void JniSink::TencentWeiXinSharePicture(const Answer&, const std::string&) {}
void JniSink::TencentWeiXinSharePictureFriend(const Answer&, const std::string&) {}
void JniSink::IOSReview(const Answer&) {}
void JniSink::Advertisement(const Answer&, const std::string&) {}
void JniSink::ActiveUser(const Answer&, const std::string&) {}
void JniSink::OnlineCustomer(const Answer&, const std::string&) {}
void JniSink::OnStartGame(const Answer&) {}
void JniSink::OnFacebookEnter(const Answer&) {}

void JniSink::SkyPayMoney(const Answer&, const std::string&) {}
void JniSink::HWPay(const Answer&, const std::string&) {}

std::string JniSink::getPaySign(int, int, int) {
  return "N/A";
}
void JniSink::getPayValue(const std::string&, int&, int&, int&) {}
std::string JniSink::getMD5(const std::string& text) {
  return md5_str(text);
}

#include "store/IDFAHelper.h"

#include "app/bridge/JniSink.h"
#include "core/saved/Json.h"
#include "core/texts/FileString.h"

IDFAHelper::IDFAHelper() {
  notice::GemOrder.listen({this, &IDFAHelper::gemOrder});
}

IDFAHelper* IDFAHelper::share() {
  static auto* helper = new engine::Ref<IDFAHelper>(new IDFAHelper);
  return helper->get();
}

void IDFAHelper::AddPayRecord(const std::string&, const std::string&, int, int, int) {}

bool IDFAHelper::getIsQuorvel() const {
  int channel = FileString::getChannelByFile();
  return channel == 808 || (channel >= 810 && channel <= 813);
}

int IDFAHelper::getSendLanguageCount() const {
  return -1;
}

void IDFAHelper::statisticTruePlay(int) {}
void IDFAHelper::statisticGooglePlayer(int) {}
bool IDFAHelper::CheckSendUserInfoTime() const {
  return false;
}
void IDFAHelper::statisticUserInfo() {}
void IDFAHelper::statisticAveragePay() {}

void IDFAHelper::writelog(const std::string& log) {
  Json::Value report;
  report["imei"] = JniSink::share()->getIDFA();
  report["Type"] = "writelog";
  report["Log"] = log;
  report["ichannel"] = FileString::getChannelByFile();
  report_ = json::write(report);
}

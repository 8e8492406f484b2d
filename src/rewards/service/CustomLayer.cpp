#include "rewards/service/CustomLayer.h"

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kCopiedText = 87;
constexpr int kServiceClosedText = 567;
constexpr int kServiceUse = 1503;  // in the usage counters

}  // namespace

CustomLayer::CustomLayer() : Dialog("CustomService.json") {
  on("Btn_Tel", &CustomLayer::copyPhone);
  on("Btn_ID", &CustomLayer::copyId);
  on("Btn_OnlineCustomer", &CustomLayer::callService);
}

void CustomLayer::fill() {
  id_ = JniSink::share()->getIDFA();
  write(get("Label_ID"), id_);
  std::string phone = Settings::text("service.phone");
  write(get("Label_Tel"), phone);
  bool showsContacts = ServerConfig::share()->getSysCfg().bRaffle;
  get("Panel_Tel")->setVisible(showsContacts && !phone.empty());
  get("Panel_Tel")->setEnabled(showsContacts && !phone.empty());
  get("Label_Str_1")->setVisible(showsContacts);  // speaks of the number
  get("Panel_ID")->setVisible(showsContacts);
  get("Panel_ID")->setEnabled(showsContacts);
}

void CustomLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

void CustomLayer::copyPhone() {
  copy(Settings::text("service.phone"));
}

void CustomLayer::copyId() {
  copy(id_);
}

void CustomLayer::copy(const std::string& text) {
  JniSink::share()->CopyText(text);
  PopDialog::createSimpleMsg(FileString::getStringByID(kCopiedText));
}

void CustomLayer::callService() {
  if (!ServerConfig::share()->GetChannelCfg().bCustomer) {
    PopDialog::createSimpleMsg(FileString::getStringByID(kServiceClosedText));
    return;
  }
  JniSink::share()->OnlineCustomer({this, &CustomLayer::answered}, "");
  PanStatisticsHelper::share()->useFunction(kServiceUse, 0);
}

#include "rewards/service/CustomLayer.h"

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "net/usage/LogHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "store/IDFAHelper.h"
#include "ui/DialogWords.h"
#include "ui/PopDialog.h"
#include "ui/effects/LongPress.h"

namespace {

constexpr int kHandedInText = 166;
constexpr int kNoLogText = 167;

constexpr float kLongPress = 2;   // s
constexpr float kSendAgain = 10;  // s

}  // namespace

CustomLayer::CustomLayer() : Dialog("CustomService.json") {
  on("Btn_Tel", &CustomLayer::copyPhone);
  on("Btn_ID", &CustomLayer::copyId);
  on("Btn_OnlineCustomer", &CustomLayer::callService);
  on("Btn_SendError", &CustomLayer::sendError);
}

void CustomLayer::registerFeature() {
  DialogWords::open<CustomLayer>("CustomLayer");
  // As if a purchase had been made and recorded.
  ScriptWords::give("paylog", [](const ScriptValues& values) {
    LocalDataHelper::writeFileByName("paylog.txt", values.text(0));
  });
}

void CustomLayer::fill() {
  id_ = JniSink::share()->getIDFA();
  write(get("Label_ID"), id_);
  std::string phone = Settings::text("service.phone");
  write(get("Label_Tel"), phone);
  bool showsContacts = ServerConfig::share()->getSysCfg().bRaffle;
  get("Panel_Tel")->setVisible(showsContacts && !phone.empty());
  get("Panel_Tel")->setEnabled(showsContacts && !phone.empty());
  get("Label_Str_1")->setVisible(showsContacts);  // asks the player to have the device's number ready
  get("Panel_ID")->setVisible(showsContacts);
  get("Panel_ID")->setEnabled(showsContacts);
  add(LongPress::create({this, &CustomLayer::showSendError}, kLongPress));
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
  PopDialog::say(text::kCopied);
}

void CustomLayer::callService() {
  if (!ServerConfig::share()->GetChannelCfg().bCustomer) {
    PopDialog::say(text::kServiceClosed);
    return;
  }
  JniSink::share()->OnlineCustomer({this, &CustomLayer::answered}, "");
  PanStatisticsHelper::share()->useFunction(PanStatisticsHelper::kServiceUse, 0);
}

// --- The record of purchases ---

void CustomLayer::showSendError() {
  if (showsSendError_) return;
  showsSendError_ = true;
  // The button for customer service moves aside, so that the two stand side by side.
  engine::Widget* call = get("Btn_OnlineCustomer");
  engine::Widget* send = get("Btn_SendError");
  call->setPosition(call->position() * 2 - send->position());
  showButton(send, true);
}

void CustomLayer::sendError() {
  std::string log = LogHelper::ReadInfoLog("paylog.txt");
  if (!log.empty()) IDFAHelper::share()->writelog(log);
  PopDialog::say(log.empty() ? kNoLogText : kHandedInText);
  showUsable(get("Btn_SendError"), false);
  engine::Scheduler::once({this, &CustomLayer::unlockSendError}, kSendAgain);
}

void CustomLayer::unlockSendError(float) {
  showUsable(get("Btn_SendError"), true);
}

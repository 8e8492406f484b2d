#include "progression/giftcodes/GiftDialog.h"

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/ui/TextField.h"
#include "net/web/QXHttpClient.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "server/PanStatisticsHelper.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kNoConnectionText = 88;
constexpr int kWaitText = 89;
constexpr int kReceivedText = 271;
constexpr int kUsedText = 549;
constexpr int kWrongText = 550;

constexpr size_t kOfflineLength = 6;  // bytes
constexpr int kOfflineGold = 10000;
constexpr int kGiftUse = 1104;  // in the usage counters
constexpr int kRequest = 100;
constexpr int kMostWait = 10;  // s
constexpr const char* kService = "/wxpay/servlet/GifiCardServlet";

// What the service calls the things, in the order of the record.
constexpr const char* kKeys[GiftPrizeInfo::kThings] = {
    "iScore",       "iMoney",         "iDiamond",     "iMedalScore",  "iSkillBag",    "iSeaLottery",
    "iLottery",     "iTimeHourGlass", "iDrill_0",     "iDrill_1",     "iDrill_2",     "iDrill_3",
    "iBoxBomb_0",   "iBoxBomb_1",     "iBoxBomb_2",   "iBoxBomb_3",   "iSubmarine_0", "iSubmarine_1",
    "iSubmarine_2", "iYachtProp_0",   "iYachtProp_1", "iYachtProp_2", "iYacht_0",     "iGunStore_0",
    "iGunStore_1",  "iGunStore_2",    "iGunStore_3"};

void say(int text) {
  PopDialog::createOk(FileString::getStringByID(text));
}

}  // namespace

GiftDialog::GiftDialog() : StudioLayer("GifiDialog.json") {
  on("Btn_Paste", &GiftDialog::paste);
  on("Btn_Receive", &GiftDialog::receive);
  on("TextField", &GiftDialog::touchTextFieldEvent);
}

void GiftDialog::touchTextFieldEvent(TextField*, TextFieldEvent event) {
  constexpr float kKeyboard = 200;  // points
  constexpr int kLift = 1010;       // tag of the action
  if (event != TextFieldEvent::Attached && event != TextFieldEvent::Detached) return;
  group()->stopAction(kLift);
  float height = event == TextFieldEvent::Attached ? kKeyboard : 0;
  group()->run(moveTo(0.2f, {group()->position().x, height}))->setTag(kLift);
}

void GiftDialog::paste() {
  std::string text = JniSink::share()->paste();
  if (!text.empty()) get<TextField>("TextField")->setText(text);
}

void GiftDialog::receive() {
  auto* field = get<TextField>("TextField");
  field->closeKeyboard();
  std::string code = field->text();
  if (code.size() != kOfflineLength) return ask(code);
  if (!GiftHelper::share()->Receive(code)) return say(kWrongText);
  GiftPrizeInfo gift;
  gift.iScore = kOfflineGold;
  sendLobbyData(kGiftRequest, &gift, sizeof gift);
}

void GiftDialog::ask(const std::string& code) {
  std::string host = Settings::text("web.giftBase");
  if (host.empty()) return say(kNoConnectionText);
  Json::Value question;
  question["code"] = code;
  question["imei"] = JniSink::share()->getIDFA();
  // The service reads up to a closing zero byte.
  std::string body = json::write(question) + '\n' + '\0';
  QXHttpClient::share()->AsyncGetWebsiteContent(host + kService, this, kRequest, body);
  LoadDialog::create(FileString::getStringByID(kWaitText), kMostWait);
}

void GiftDialog::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId, int code) {
  LoadDialog::removeLoadLayer();
  if (code != 0) return say(kNoConnectionText);
  Json::Value answer = json::parse(data);
  if (requestId != kRequest || !answer.isObject()) return;
  int error = json::number32(answer, "iError");
  if (error == 1) return say(kUsedText);
  if (error == 2) return say(kWrongText);
  GiftPrizeInfo gift;
  auto* things = reinterpret_cast<int32_t*>(&gift);
  for (int i = 0; i < GiftPrizeInfo::kThings; ++i) things[i] = json::number32(answer, kKeys[i]);
  sendLobbyData(kGiftRequest, &gift, sizeof gift);
}

int GiftDialog::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id != kGiftAnswer || size != sizeof(GiftPrizeInfo)) return 0;
  int gold = static_cast<const GiftPrizeInfo*>(data)->iScore;
  if (gold > 0) {
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold, true);
    PanStatisticsHelper::share()->useFunction(kGiftUse, gold);
  }
  say(kReceivedText);
  return 1;
}

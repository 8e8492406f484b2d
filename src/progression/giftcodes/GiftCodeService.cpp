#include "progression/giftcodes/GiftCodeService.h"

#include <algorithm>
#include <cstring>

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/files/Files.h"
#include "net/service/GiftMessages.h"
#include "net/service/LobbySocketSink.h"
#include "net/web/QXHttpClient.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "server/Talk.h"

namespace {

constexpr int kWebRequest = 100;

// The web service's names for the fields of GiftPrizeInfo, in the same order.
constexpr const char* kKeys[GiftPrizeInfo::kThings] = {
    "iScore",       "iMoney",         "iDiamond",     "iMedalScore",  "iSkillBag",    "iSeaLottery",
    "iLottery",     "iTimeHourGlass", "iDrill_0",     "iDrill_1",     "iDrill_2",     "iDrill_3",
    "iBoxBomb_0",   "iBoxBomb_1",     "iBoxBomb_2",   "iBoxBomb_3",   "iSubmarine_0", "iSubmarine_1",
    "iSubmarine_2", "iYachtProp_0",   "iYachtProp_1", "iYachtProp_2", "iYacht_0",     "iGunStore_0",
    "iGunStore_1",  "iGunStore_2",    "iGunStore_3"};

void refuse(const std::string& why) {
  notice::GiftCodeRefused.post(why);
}

void give(const GiftPrizeInfo& gift) {
  ask(gift);
  engine::Files::startSaving();  // at once: the code can't be used again
}

}  // namespace

GiftCodeService* GiftCodeService::share() {
  static auto* service = new GiftCodeService;
  return service;
}

void GiftCodeService::ask(const std::string& code) {
  std::string request = code.substr(0, kLongest);
  request.resize(kLongest + 1);  // filled up with zeros
  ++open_;
  isWaited_ = true;
  LobbySocketSink::share()->SendMobileData(this, LobbySocketSink::kGiftCode, request);
}

void GiftCodeService::unreachable() {
  if (!isWaited_) return;
  isWaited_ = false;
  refuse("");
}

bool GiftCodeService::OnEventTCPSocketLink(bool connected) {
  if (!connected) unreachable();
  return true;
}

bool GiftCodeService::OnEventTCPSocketShut() {
  unreachable();
  return true;
}

bool GiftCodeService::OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) {
  if (command.sub != LobbySocketSink::kGiftCode || open_ == 0) return true;
  --open_;
  isWaited_ = false;
  GiftCodeAnswer answer;
  std::memcpy(&answer, data, std::min<size_t>(size, sizeof answer));
  if (answer.refused != 0 || size < offsetof(GiftCodeAnswer, medalScore)) {
    std::string why(answer.message, strnlen(answer.message, sizeof answer.message));
    refuse(why.empty() ? FileString::getStringByID(text::kCodeWrong) : why);
    return true;
  }
  GiftPrizeInfo gift;
  gift.iScore = answer.gold;
  gift.iDiamond = answer.gems;
  gift.iMedalScore = answer.medalScore;
  gift.iMoney = answer.paidMoney;
  give(gift);
  return true;
}

// --- On the web ---

bool GiftCodeService::askWeb(const std::string& code) {
  constexpr const char* kService = "/wxpay/servlet/GifiCardServlet";
  std::string host = Settings::text("web.giftBase");
  if (host.empty()) return false;
  Json::Value question;
  question["code"] = code;
  question["imei"] = JniSink::share()->getIDFA();
  // The service reads up to a closing zero byte.
  std::string body = json::write(question) + '\n' + '\0';
  QXHttpClient::share()->AsyncGetWebsiteContent(host + kService, this, kWebRequest, body);
  return true;
}

void GiftCodeService::CallBackAsyncHttpRes(const std::string& data, const std::string&, int, int code) {
  Json::Value answer = json::parse(data);
  if (code != 0 || !answer.isObject()) return refuse("");
  int error = json::number32(answer, "iError");
  if (error == 1) return refuse(FileString::getStringByID(text::kCodeUsed));
  if (error == 2) return refuse(FileString::getStringByID(text::kCodeWrong));
  GiftPrizeInfo gift;
  auto* things = reinterpret_cast<int32_t*>(&gift);
  for (int i = 0; i < GiftPrizeInfo::kThings; ++i) things[i] = json::number32(answer, kKeys[i]);
  give(gift);
}

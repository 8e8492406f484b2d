#include "progression/giftcodes/GiftCodeService.h"

#include <algorithm>
#include <cstring>
#include <string_view>

#include "net/service/LobbySocketSink.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "server/CLobbyDataSink.h"
#include "server/FishesManageServer.h"

namespace {

// The service's answer: whether it refuses the code, a text for the player, and what the code brings. Medals
// and money may be left out.
constexpr size_t kMessageStart = 1;
constexpr size_t kMessageSize = 128;
constexpr size_t kGold = 129;
constexpr size_t kGems = 133;
constexpr size_t kMedalScore = 137;
constexpr size_t kMoney = 145;
constexpr size_t kShortest = kGems + sizeof(int32_t);

int32_t numberAt(std::string_view answer, size_t place) {
  int32_t number = 0;
  if (place + sizeof number <= answer.size()) std::memcpy(&number, &answer[place], sizeof number);
  return number;
}

}  // namespace

GiftCodeService* GiftCodeService::share() {
  static auto* service = new GiftCodeService;
  return service;
}

void GiftCodeService::ask(const std::string& code) {
  std::string request = code.substr(0, kLongest);
  request.resize(kLongest + 1);  // filled up with zeros
  asked_ = true;
  LobbySocketSink::share()->SendMobileData(this, LobbySocketSink::kGiftCode, request);
}

void GiftCodeService::refused(const std::string& why) {
  if (!asked_) return;
  asked_ = false;
  notice::GiftCodeRefused.post(why);
}

bool GiftCodeService::OnEventTCPSocketLink(bool connected) {
  if (!connected) refused("");
  return true;
}

bool GiftCodeService::OnEventTCPSocketShut() {
  refused("");
  return true;
}

bool GiftCodeService::OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) {
  if (command.sub != LobbySocketSink::kGiftCode || !asked_) return true;
  std::string_view answer(static_cast<const char*>(data), size);
  bool isGood = size >= kShortest && answer[0] == 0;
  if (!isGood) {
    std::string_view message = answer.substr(std::min(kMessageStart, answer.size()), kMessageSize);
    refused(std::string(message.substr(0, message.find('\0'))));
    return true;
  }
  asked_ = false;
  GiftPrizeInfo gift;
  gift.iScore = numberAt(answer, kGold);
  gift.iDiamond = numberAt(answer, kGems);
  gift.iMedalScore = numberAt(answer, kMedalScore);
  gift.iMoney = numberAt(answer, kMoney);
  FishSpace::FishesManageServer::share(true)->OnLobbyNetMessage(kGiftRequest, &gift, sizeof gift, kOwnChair);
  return true;
}

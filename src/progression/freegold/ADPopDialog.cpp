#include "progression/freegold/ADPopDialog.h"

#include <cstring>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "progression/freegold/FirstAidHelper.h"
#include "progression/freegold/TimeBagHelper.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/SignInPrize.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/LobbyMessages.h"
#include "server/ServerConfig.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

namespace {

constexpr float kHalfStep = 92;  // points

constexpr int kNoAdvertText = 1486;
constexpr int kNotWatchedText = 1487;
constexpr const char* kGoldPicture = "Img_UserInfo_Score1.png";

}  // namespace

std::string AdvertAnswer::textOf(const std::string& answer) {
  return FileString::getStringByID(answer == kNone ? kNoAdvertText : kNotWatchedText);
}

ADPopDialog::ADPopDialog() : Dialog("ADPopDialog.json") {
  on("Btn_Get", &ADPopDialog::take);
  on("Btn_GetDouble", &ADPopDialog::watch);
}

void ADPopDialog::setPrizeInfo(uint16_t request, const void* record, uint16_t size, int advert) {
  request_ = request;
  record_.assign(static_cast<const char*>(record), size);
  advert_ = advert;
}

void ADPopDialog::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

int32_t ADPopDialog::held(size_t place) const {
  int32_t number = 0;
  if ((place + 1) * sizeof number <= record_.size()) {
    std::memcpy(&number, &record_[place * sizeof number], sizeof number);
  }
  return number;
}

void ADPopDialog::updatePrizeInfo() {
  // A chest has two prizes, side by side.
  bool two = request_ == LobbyRequest::MedalChest;
  get("Prize_1")->setVisible(two);
  if (two) get("Prize_0")->setPosition(get("Prize_0")->position() - engine::Vec2{kHalfStep, 0});
  switch (request_) {
    case LobbyRequest::TimedBag:
      return showPrize(0, kGoldPicture, TimeBagHelper::share()->GetCurrentBagScore());
    case LobbyRequest::Relief:
      return showPrize(0, kGoldPicture,
                       FirstAidHelper::kGold * VipLevelHelper::share()->GetVipReceiveFirstMultiple());
    case LobbyRequest::SignIn: {
      auto [type, count] =
          DailyLandHelper::share()->GetNewSignPrizeInfo(DailyLandHelper::share()->GetTodayDate() - 1);
      return showPrize(0, GetIconImgName(type), count);
    }
    case LobbyRequest::MedalChest: {
      ChestPrizes things = chestPrizes(held(0));
      showPrize(0, SeaPrizeLook::of(things[0].type).picture, things[0].count);
      return showPrize(1, SeaPrizeLook::of(things[1].type).picture, things[1].count);
    }
    default:
      break;
  }
}

void ADPopDialog::showPrize(int cell, const char* picture, int count) {
  showPicture(get("Img_Icon_{}", cell), picture);
  write(get("AtlasLabel_Count_{}", cell), count);
}

void ADPopDialog::take() {
  sendGetPrize(kPlain);
  destroy();
}

void ADPopDialog::watch() {
  int bags = request_ == LobbyRequest::TimedBag ? TimeBagHelper::share()->GetRemainTimes() : 0;
  LoadDialog::create();
  JniSink::share()->Advertisement({this, &ADPopDialog::jniCallback},
                                  FileString::fill("%d,%d", {advert_, bags}));
}

void ADPopDialog::jniCallback(int command, const std::string& answer) {
  if (command != ShellCommand::Advert) return;
  LoadDialog::removeLoadLayer();
  if (answer != AdvertAnswer::kWatched) {
    PopDialog::createSimpleMsg(AdvertAnswer::textOf(answer));
    return;
  }
  sendGetPrize(kDoubled);
  destroy();
}

void ADPopDialog::sendGetPrize(Mode mode) {
  bool doubled = mode == kDoubled;
  auto send = [this](const auto& request) { sendLobbyData(request_, &request, sizeof request); };
  switch (request_) {
    case LobbyRequest::SignIn:
      return send(SignInRequest{doubled ? SignInRequest::kTodayDoubled : SignInRequest::kToday, 0});
    case LobbyRequest::TimedBag:
      return send(static_cast<int32_t>(doubled));
    case LobbyRequest::Relief:
      return send(ReliefRequest{held(0), doubled});
    case LobbyRequest::MedalChest:
      send(MedalChestRequest{held(0), doubled});
      return notice::UpdateHint.post();
    default:
      break;
  }
}

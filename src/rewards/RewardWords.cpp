#include "rewards/RewardWords.h"

#include "core/ScriptWords.h"
#include "engine/scene/Director.h"
#include "progression/bag/UsePropLayer.h"
#include "progression/freegold/ADFishPopDialog.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/freegold/TimeBagReward.h"
#include "progression/freegold/TimeRewards.h"
#include "progression/medals/FruitionLayer.h"
#include "progression/medals/MedalInfoLayer.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayResultLayer.h"
#include "progression/newplayer/NewPlayTask.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/raffle/RaffleDialog.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/signin/TotalSignLayer.h"
#include "progression/tasks/EveryTaskLayer.h"
#include "progression/titles/HonorHelper.h"
#include "progression/titles/HonorLayer.h"
#include "progression/titles/HonorShareLayer.h"
#include "progression/wishdragon/WishDragon.h"
#include "rewards/exchange/ExchangeDialog.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/FirstGetRBDialog.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/goldfinger/GoldFingerZhuanPan.h"
#include "rewards/help/FishAoubtLayer.h"
#include "rewards/help/FishHelpIcon.h"
#include "rewards/help/FishHelpLayer.h"
#include "rewards/leaving/ExitGameLayer.h"
#include "rewards/prizes/CustomRewardLayer.h"
#include "rewards/scratchcard/ScratchDialog.h"
#include "rewards/scratchcard/ScratchHelper.h"
#include "rewards/service/CustomLayer.h"
#include "rewards/settings/FishSetLayer.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"

namespace {

// Over everything that a room shows, as the room's own buttons open it.
engine::Node* onTop(Dialog* dialog) {
  engine::Director::runningScene()->add(dialog);
  return dialog;
}

template <class T>
void openPlainly(const char* name) {
  ScriptWords::open(name, [](const ScriptValues&) { return onTop(T::create()); });
}

// What the opener tells them is one number.
template <class T>
void openWithNumber(const char* name, void (T::*tell)(int)) {
  ScriptWords::open(name, [tell](const ScriptValues& values) {
    T* dialog = T::create();
    (dialog->*tell)(static_cast<int>(values.number(0)));
    return onTop(dialog);
  });
}

// The same with the player's gold.
template <class T>
void openWithGold(const char* name, void (T::*tell)(int64_t)) {
  ScriptWords::open(name, [tell](const ScriptValues&) {
    T* dialog = T::create();
    (dialog->*tell)(FishSpace::FishesManageServer::share(true)->getRealScore());
    return onTop(dialog);
  });
}

}  // namespace

void RewardWords::registerAll() {
  openPlainly<FreeGoldDialog>("FreeGoldDialog");
  openPlainly<ADFishPopDialog>("ADFishPopDialog");
  openPlainly<FruitionLayer>("FruitionLayer");
  openPlainly<MedalInfoLayer>("MedalInfoLayer");
  openPlainly<GoldFingerZhuanPan>("GoldFingerZhuanPan");
  openPlainly<ExchangeDialog>("ExchangeDialog");
  openPlainly<FirstGetRBDialog>("FirstGetRBDialog");
  openPlainly<FishHelpLayer>("FishHelpLayer");
  openPlainly<FishHelpIcon>("FishHelpIcon");
  openPlainly<CustomLayer>("CustomLayer");
  openPlainly<HonorLayer>("HonorLayer");
  openPlainly<NewPlayResultLayer>("NewPlayResultLayer");
  openPlainly<NewPlayInfoLayer>("NewPlayInfoLayer");
  openPlainly<NewPlayTask>("NewPlayTask");
  openWithNumber("UsePropLayer", &UsePropLayer::SetPropType);
  openWithNumber("HonorShareLayer", &HonorShareLayer::SetTitle);
  openWithNumber("CustomRewardLayer", &CustomRewardLayer::SetReward);
  openWithNumber("FishSetLayer", &FishSetLayer::SetSetType);
  openWithNumber("FishAoubtLayer", &FishAoubtLayer::SetLayerType);
  openWithNumber("ExitGameLayer", &ExitGameLayer::SetRewardTime);
  openWithNumber("TimeRewards", &TimeRewards::SetRemainTime);
  openWithNumber("TimeBagReward", &TimeBagReward::SetRoom);
  openWithNumber("TotalSignLayer", &TotalSignLayer::SetShowDex);
  openWithNumber("ScratchDialog", &ScratchDialog::SetPrize);
  openWithGold("UserInfoLayer", &UserInfoLayer::SetUserScore);
  openWithGold("RaffleDialog", &RaffleDialog::SetUserScore);
  openWithNumber("WishDragon", &WishDragon::SetShowDex);
  ScriptWords::open("EveryTaskLayer", [](const ScriptValues& values) {
    bool done = values.number(0) == 1;
    const OneTaskInfo tasks[] = {{.bFinish = true, .iFishType = 1, .iTotalCount = 20, .iDiamond = 5},
                                 {.bFinish = done, .iFishType = 8, .iTotalCount = 10, .iDiamond = 8},
                                 {.bFinish = done, .iFishType = 13, .iTotalCount = 3, .iDiamond = 12}};
    EveryTaskLayer* board = EveryTaskLayer::create();
    board->UpdateEveryTask(tasks, 300, 20);
    return onTop(board);
  });

  ScriptWords::give("medal", [](const ScriptValues& values) {
    // A day's work: the fish of that multiple is caught, and so much was earned.
    MedalLevelHelper::share()->checkMedal(Medal::kFishMultiple, static_cast<int>(values.number(0)));
    MedalLevelHelper::share()->AddTodayMedalScore(static_cast<int>(values.number(1)));
  });
  ScriptWords::give("tickets", [](const ScriptValues& values) {
    RaffleHelper::share()->addLottery(static_cast<int>(values.number(0)));
  });
  ScriptWords::give("card", [](const ScriptValues&) { ScratchHelper::share()->offer(); });
  ScriptWords::give("wheel", [](const ScriptValues&) {
    GoldFingerHelper::share()->sendLobbyData(LobbyAnswer::GoldFingerDue);
  });
  ScriptWords::give("wish",
                    [](const ScriptValues&) { CLobbyDataSink().sendLobbyData(LobbyRequest::WishDragon); });
  // PROP COUNT
  ScriptWords::give("prop", [](const ScriptValues& values) {
    SkillPropHelper::share()->AddProp(static_cast<PropType>(values.number(0)),
                                      static_cast<int>(values.number(1)));
  });
  ScriptWords::give("titles", [](const ScriptValues&) {
    HonorHelper::share()->CheckCatchFish(10000);
    HonorHelper::share()->CheckFourSea(64);
    HonorHelper::share()->CheckFireSurprise(10000000);
    HonorHelper::share()->SetHonorRank(0, 3, 5000);
  });
  // The seven days are over, with all tasks done.
  ScriptWords::give("balls", [](const ScriptValues&) {
    NewPlayerActiveHelper* days = NewPlayerActiveHelper::share();
    for (int day = 0; day < NewPlayerActiveHelper::kDays; ++day) days->RetroActiveFinish(day);
    days->SetTaskFinish(kFinalDue);
  });
  ScriptWords::give("points", [](const ScriptValues& values) {
    ExchangeHelper::share()->addRScore(static_cast<int>(values.number(0)));
  });
}

#include "rewards/RewardWords.h"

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
#include "server/LobbyMessages.h"
#include "ui/DialogWords.h"

void RewardWords::registerAll() {
  DialogWords::open<FreeGoldDialog>("FreeGoldDialog");
  DialogWords::open<ADFishPopDialog>("ADFishPopDialog");
  DialogWords::open<FruitionLayer>("FruitionLayer");
  DialogWords::open<MedalInfoLayer>("MedalInfoLayer");
  DialogWords::open<GoldFingerZhuanPan>("GoldFingerZhuanPan");
  DialogWords::open<ExchangeDialog>("ExchangeDialog");
  DialogWords::open<FirstGetRBDialog>("FirstGetRBDialog");
  DialogWords::open<FishHelpLayer>("FishHelpLayer");
  DialogWords::open<FishHelpIcon>("FishHelpIcon");
  DialogWords::open<CustomLayer>("CustomLayer");
  DialogWords::open<HonorLayer>("HonorLayer");
  DialogWords::open<NewPlayResultLayer>("NewPlayResultLayer");
  DialogWords::open<NewPlayInfoLayer>("NewPlayInfoLayer");
  DialogWords::open<NewPlayTask>("NewPlayTask");
  DialogWords::open("UsePropLayer", &UsePropLayer::SetPropType);
  DialogWords::open("HonorShareLayer", &HonorShareLayer::SetTitle);
  DialogWords::open("CustomRewardLayer", &CustomRewardLayer::SetReward);
  DialogWords::open("FishSetLayer", &FishSetLayer::SetSetType);
  DialogWords::open("FishAoubtLayer", &FishAoubtLayer::SetLayerType);
  DialogWords::open("ExitGameLayer", &ExitGameLayer::SetRewardTime);
  DialogWords::open("TimeRewards", &TimeRewards::SetRemainTime);
  DialogWords::open("TimeBagReward", &TimeBagReward::SetRoom);
  DialogWords::open("TotalSignLayer", &TotalSignLayer::SetShowDex);
  DialogWords::open("ScratchDialog", &ScratchDialog::SetPrize);
  DialogWords::openWithGold("UserInfoLayer", &UserInfoLayer::SetUserScore);
  DialogWords::open("WishDragon", &WishDragon::SetShowDex);
  ScriptWords::open("EveryTaskLayer", [](const ScriptValues& values) {
    bool done = values.number(0) == 1;
    const OneTaskInfo tasks[] = {{.bFinish = true, .iFishType = 1, .iTotalCount = 20, .iDiamond = 5},
                                 {.bFinish = done, .iFishType = 8, .iTotalCount = 10, .iDiamond = 8},
                                 {.bFinish = done, .iFishType = 13, .iTotalCount = 3, .iDiamond = 12}};
    EveryTaskLayer* board = EveryTaskLayer::create();
    board->UpdateEveryTask(tasks, 300, 20);
    return DialogWords::onTop(board);
  });

  ScriptWords::give("medal", [](const ScriptValues& values) {
    // A day's work: the fish of that multiple is caught, and so much was earned.
    MedalLevelHelper::share()->checkMedal(Medal::kFishMultiple, static_cast<int>(values.number(0)));
    MedalLevelHelper::share()->AddTodayMedalScore(static_cast<int>(values.number(1)));
  });
  ScriptWords::give("card", [](const ScriptValues&) { ScratchHelper::share()->offer(); });
  ScriptWords::give("wheel", [](const ScriptValues&) {
    GoldFingerHelper::share()->sendLobbyData(LobbyAnswer::GoldFingerDue);
  });
  ScriptWords::give("wish",
                    [](const ScriptValues&) { CLobbyDataSink().sendLobbyData(LobbyRequest::WishDragon); });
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

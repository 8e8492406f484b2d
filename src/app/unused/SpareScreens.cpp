#include "app/unused/SpareScreens.h"

#include "activities/unused/FreeScoreLayer.h"
#include "engine/scene/Director.h"
#include "progression/unused/GetGiftCardLayer.h"
#include "progression/unused/GiftCardDialog.h"
#include "progression/unused/HonorLayer.h"
#include "progression/unused/ScreenShareLayer.h"
#include "progression/unused/ShareGameLayer.h"
#include "rewards/unused/CustomRewardLayer.h"
#include "rewards/unused/IOS_ReviewDialog.h"
#include "rewards/unused/NoticeStringLayer.h"
#include "ui/DialogWords.h"

void registerSpareScreens() {
  HonorLayer::registerWords();
  IOS_ReviewDialog::registerFeature();
  ScriptWords::open<FreeScoreLayer>("FreeScoreLayer");
  ScriptWords::open<GetGiftCardLayer>("GetGiftCardLayer");
  ScriptWords::open<GiftCardDialog>("GiftCardDialog");
  ScriptWords::open<NoticeStringLayer>("NoticeStringLayer");
  ScriptWords::open<ShareGameLayer>("ShareGameLayer");
  ScriptWords::open("ScreenShareLayer", [](const ScriptValues&) {
    engine::Director::savePicture(ScreenShareLayer::picturePath());
    return ScreenShareLayer::create();
  });
  DialogWords::open("CustomRewardLayer", &CustomRewardLayer::SetReward);
}

#include "progression/unused/HonorShareLayer.h"

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/sharing/SharePrize.h"
#include "progression/unused/HonorLayer.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kUse = 1953;  // in the usage counters
constexpr int kGold = 10000;

}  // namespace

HonorShareLayer::HonorShareLayer() : Dialog("HonorShareLayer.json") {
  on("Button_Share_1", &HonorShareLayer::shareWithAll);
  on("Button_Share_0", &HonorShareLayer::shareWithFriend);
  closeBy("Button_Back");
}

std::string HonorShareLayer::sign() const {
  return FileString::fill("Img_HonorLayer_%d_0.png", {title_});
}

void HonorShareLayer::fill() {
  constexpr float kArrival = 1.9f;  // s
  write(get("Label_Title"), HonorLayer::nameOf(title_));
  Armature* stage = root()->find<Armature>();
  stage->bone("Sign")->setPicture(sign());
  stage->play("Animation1");
  Scheduler::once({this, &HonorShareLayer::calmDown}, kArrival);
}

void HonorShareLayer::calmDown(float) {
  root()->find<Armature>()->play("Animation2");
}

void HonorShareLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

void HonorShareLayer::shareWithAll() {
  JniSink::share()->TencentWeiXinSharePicture({this, &HonorShareLayer::jniCallback}, sign());
}

void HonorShareLayer::shareWithFriend() {
  JniSink::share()->TencentWeiXinSharePictureFriend({this, &HonorShareLayer::jniCallback}, sign());
}

void HonorShareLayer::jniCallback(int command, const std::string& answer) {
  if (command != ShellCommand::SharePicture && command != ShellCommand::SharePictureWithFriend) return;
  bool shared = answer == SharePrize::kShared;
  ShareHelper* shares = ShareHelper::share();
  PopDialog::say(shared ? text::kThanksForSharing : text::kNotShared);
  if (shared && shares->getShareCount(ShareHelper::kFriend) < shares->getShareLimit(ShareHelper::kFriend)) {
    shares->saveShareInfo(ShareHelper::kFriend);
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(kGold, true);
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), kGold, true);
    PanStatisticsHelper::share()->useFunction(kUse, kGold);
  }
  destroy();
}

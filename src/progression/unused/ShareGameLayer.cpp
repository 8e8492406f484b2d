#include "progression/unused/ShareGameLayer.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/sharing/SharePrize.h"

ShareGameLayer::ShareGameLayer() : Dialog("ShareGameLayer.json") {
  for (const char* button : {"Btn_Friend", "Btn_Friend2"}) on(button, &ShareGameLayer::shareWithAll);
  for (const char* button : {"Btn_WeiBo", "Btn_WeiBo2"}) on(button, &ShareGameLayer::shareWithFriend);
}

void ShareGameLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

void ShareGameLayer::UpdateShareScore() {
  ShareHelper* shares = ShareHelper::share();
  int gold = 0;
  int pearls = 0;
  for (uint8_t type : {ShareHelper::kFriend, ShareHelper::kTimeline}) {
    int count = std::min(shares->getShareCount(type), shares->getShareLimit(type));
    gold += count * shares->getShareGold(type);
    pearls += count * shares->getSharePearl(type);
  }
  write(get("Label_Get_Score"), gold);
  write(get("Label_Get_Pearl"), pearls);
}

void ShareGameLayer::shareWithFriend() {
  JniSink::share()->TencentWeiXinShareFriend({this, &ShareGameLayer::jniCallback}, "");
}

void ShareGameLayer::shareWithAll() {
  JniSink::share()->TencentWeiXinShare({this, &ShareGameLayer::jniCallback}, "");
}

void ShareGameLayer::jniCallback(int command, const std::string& text) {
  SharePrize::answered(command, text);
  UpdateShareScore();
}

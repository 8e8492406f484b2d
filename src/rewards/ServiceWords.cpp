#include "rewards/ServiceWords.h"

#include "activities/fishoverlord/FishOverlordInfo.h"
#include "core/ScriptWords.h"
#include "core/saved/Json.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/scene/Director.h"
#include "net/download/UpdateVersionHelper.h"
#include "progression/giftcodes/FreeScoreLayer.h"
#include "progression/giftcodes/GetGiftCardLayer.h"
#include "progression/giftcodes/GiftCardDialog.h"
#include "progression/sharing/ScreenShareLayer.h"
#include "progression/sharing/ShareGameLayer.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/ExchangeTelDialog.h"
#include "rewards/news/NewInformationLayer.h"
#include "rewards/news/NoticeStringLayer.h"
#include "rewards/service/IOS_ReviewDialog.h"

void ServiceWords::registerAll() {
  ScriptWords::open<GiftCardDialog>("GiftCardDialog");
  ScriptWords::open<GetGiftCardLayer>("GetGiftCardLayer");
  ScriptWords::open<FreeScoreLayer>("FreeScoreLayer");
  ScriptWords::open<ShareGameLayer>("ShareGameLayer");
  ScriptWords::open<NoticeStringLayer>("NoticeStringLayer");
  ScriptWords::open<IOS_ReviewDialog>("IOS_ReviewDialog");
  ScriptWords::open<FishOverlordInfo>("FishOverlordInfo");
  ScriptWords::open("ScreenShareLayer", [](const ScriptValues&) {
    engine::Director::savePicture(ScreenShareLayer::picturePath());
    return ScreenShareLayer::create();
  });
  ScriptWords::open("NewInformationLayer", [](const ScriptValues& values) {
    NewInformationLayer* news = NewInformationLayer::create();
    news->SetEnter(static_cast<int>(values.number(0)));
    return news;
  });
  // The prize, and what it is for.
  ScriptWords::open("ExchangeTelDialog", [](const ScriptValues& values) {
    ExchangeHelper::share()->SetExchangeType(static_cast<int>(values.number(1)));
    ExchangeTelDialog* phone = ExchangeTelDialog::create();
    phone->setType(static_cast<int>(values.number(0)));
    return phone;
  });
  // The version service names the latest version, and the reward for taking it.
  ScriptWords::give("version", [](const ScriptValues& values) {
    Json::Value answer;
    answer["data"]["latestVersion"] = values.text(0);
    answer["data"]["updateType"] = static_cast<int>(values.number(1));
    UpdateVersionHelper::share()->CallBackAsyncHttpRes(json::write(answer), "", 0, 0);
  });
  // A purchase was made, and recorded.
  ScriptWords::give("paylog", [](const ScriptValues& values) {
    LocalDataHelper::writeFileByName("paylog.txt", values.text(0));
  });
}

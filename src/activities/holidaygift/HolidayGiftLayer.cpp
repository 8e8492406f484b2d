#include "activities/holidaygift/HolidayGiftLayer.h"

#include "activities/holidaygift/HolidayGiftHelper.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "ui/numbers/GameScoreProxy.h"

HolidayGiftLayer::HolidayGiftLayer() : Dialog("HolidayDialog.json") {
  on("BtnGetScore", &HolidayGiftLayer::take);
  hear(&HolidayGiftLayer::paid);
}

// Today's gift, or what the next holiday will be.
void HolidayGiftLayer::fill() {
  HolidayGiftHelper* gifts = HolidayGiftHelper::share();
  gifts->LoadHolidayCfg();
  HolidayInfo holiday = gifts->GetHolidayInfo();
  bool waits = gifts->isWaiting();
  bool isKnown = DateHelper::GetWebTime() != 0;
  write(get("LabelTitle"), FileString::translated(waits ? holiday.name : holiday.nextName));
  write(get("LabelContent"),
        isKnown ? FileString::translated(waits ? holiday.description : holiday.nextDescription)
                : FileString::getStringByID(text::kNoTime));
  constexpr float kMiddle = 190;  // for the text, when there is no gift below it
  if (!waits) get("LabelContent")->setPosition({get("LabelContent")->position().x, kMiddle});
  write(get("LabelScore"), holiday.gold);
  for (const char* name : {"LabelScore", "Image_65"}) get(name)->setVisible(waits);
  showButton(get("BtnGetScore"), waits);
}

void HolidayGiftLayer::take() {
  HolidayGiftHelper* gifts = HolidayGiftHelper::share();
  if (!gifts->isWaiting()) return;
  gifts->SetGiftDate();
  ask(GoldAndExperience{gifts->GetHolidayInfo().gold, 0});
}

void HolidayGiftLayer::paid(const GoldAndExperience& gift) {
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gift.gold, true);
  fill();
}

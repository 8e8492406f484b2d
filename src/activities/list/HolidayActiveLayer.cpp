#include "activities/list/HolidayActiveLayer.h"

#include <algorithm>

#include "activities/calendar/DatedEvent.h"
#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/list/EventPage.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/ui/DigitText.h"
#include "progression/bag/GemHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr float kOpening = 0.3f;  // s

std::string timeLeft(int activity) {
  return HolidayActiveHelper::timeLeft(HolidayActiveHelper::share()->GetCountDown(activity));
}

}  // namespace

HolidayActiveLayer::HolidayActiveLayer() : Dialog("HolidayActiveLayer.json") {
  on("Btn_GameView_HolidayInfo_Close", &HolidayActiveLayer::destroy);
  on("Btn_Active{}", &HolidayActiveLayer::ClickBtnInfo);
  notice::SecondPassed.listen({this, &HolidayActiveLayer::UpdateActivityTime});
  notice::OnChangeGem.listen({this, &HolidayActiveLayer::showGems});
  notice::ClickGetPrize.listen({this, &HolidayActiveLayer::showLateGifts});
}

HolidayActiveLayer* HolidayActiveLayer::create(int activity) {
  HolidayActiveLayer* events = create();
  events->SetShowDex(activity);
  return events;
}

void HolidayActiveLayer::fill() {
  auto* gold = get<DigitText>("AtlasLabel_Score");
  write(gold, ownGold());
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), gold);
  showGems();
  initBtnInfo();
  if (events_.empty()) {
    PopDialog::say(text::kNoTime);
    return destroy();
  }
  ClickBtnInfo(m_iShowDex == HolidayActiveHelper::kNoEvent ? events_.front() : m_iShowDex);
  // Only after the window has popped in.
  run(sequence({delay(kOpening), call({this, &HolidayActiveLayer::showLateGifts})}));
}

void HolidayActiveLayer::showGems() {
  write(get("AtlasLabel_Gem"), GemHelper::share()->getCount());
}

void HolidayActiveLayer::initBtnInfo() {
  events_ = HolidayActiveHelper::share()->openEvents();
  setRows("Btn_Active0", events_.size(), &HolidayActiveLayer::fillRow);
  onUpdateHolidayHint();
}

void HolidayActiveLayer::fillRow(Widget* row, int number) {
  row->setName(numbered("Btn_Active{}", events_[number]));
  write(row->get("Label_Str_0"), HolidayActiveHelper::nameOf(events_[number]));
}

void HolidayActiveLayer::onUpdateHolidayHint() {
  for (int event : events_)
    get("Btn_Active{}", event)
        ->get("Img_Hint")
        ->setVisible(HolidayActiveHelper::share()->IsGetActiveTaskPrize(event));
}

void HolidayActiveLayer::ClickBtnInfo(int activity) {
  m_iShowDex = activity;
  for (int event : events_) {
    showUsable(get("Btn_Active{}", event), event != activity);
  }
  UpdateHolidayActiveLayer();
}

void HolidayActiveLayer::UpdateHolidayActiveLayer() {
  if (page_) page_->removeFromParent();
  write(get("Label_Name"), HolidayActiveHelper::nameOf(m_iShowDex));
  write(get("Label_Time"), timeLeft(m_iShowDex));
  day_ = HolidayActiveHelper::share()->GetHolidayTaskTheDay(m_iShowDex);
  const Events::Entry* entry = Events::find(m_iShowDex);
  if (!entry) return;
  page_ = entry->page();
  // Pages are laid out for the middle of the screen, and have to move to the middle of the panel.
  Widget* panel = get("Panel_73");
  page_->setPosition({(panel->size().width - kDesignWidth) / 2, (panel->size().height - kDesignHeight) / 2});
  panel->add(page_.get(), 1);
}

void HolidayActiveLayer::UpdateActivityTime() {
  HolidayActiveHelper* calendar = HolidayActiveHelper::share();
  if (std::vector<int> open = calendar->openEvents(); open != events_) {
    if (open.empty()) return destroy();
    initBtnInfo();
    bool goesOn = std::find(open.begin(), open.end(), m_iShowDex) != open.end();
    ClickBtnInfo(goesOn ? m_iShowDex : open.front());
    showLateGifts();
  }
  onUpdateHolidayHint();
  write(get("Label_Time"), timeLeft(m_iShowDex));
  int day = calendar->GetHolidayTaskTheDay(m_iShowDex);
  if (day == day_) return;
  day_ = day;
  if (page_) page_->update();
}

void HolidayActiveLayer::leave() {
  bool isClosed = isClosing();
  Dialog::leave();
  if (opensNext_ && isClosed) notice::ShowNextDialog.post();
}

// Shows the prizes that were still due when their events ended.
void HolidayActiveLayer::showLateGifts() {
  HolidayActiveHelper::share()->waitingEvent();  // lets events that are over give what is due
  for (const SeaPrizeInfo& gift : DatedEvent::takeLateGifts()) late_.push_back(gift);
  if (late_.empty()) return;
  opensNext_ = true;
  GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
  prizes->SetSeaPrizeInfo(late_);
  add(prizes);
  // When these are collected, the next ones follow.
  late_.erase(late_.begin(), late_.begin() + std::min<long>(late_.size(), GetSeaPrizeLayer::kMost));
}

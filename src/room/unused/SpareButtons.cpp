// Nothing in the game calls this: the actions of buttons that no room of the game has.
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/list/HolidayActiveLayer.h"
#include "core/CGlobalUnits.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/Menu.h"
#include "rewards/exchange/ExchangeDialog.h"
#include "rewards/settings/FishSetLayer.h"
#include "room/cannon/LockPassLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"
#include "room/display/buttons/SideButtons.h"
#include "server/FishesManageServer.h"
#include "server/cannons/CannonRules.h"
#include "store/shop/StoreDialog.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/Ways.h"
#include "ui/Widgets.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

enum Tag : int {
  kGoldStore = 62,
  kExchange = 63,
  kNextRoom = 67,
  kLargestCannon = 77,
  kSmallestCannon = 78,
  kUnlock = 79,
  kAskToLeave = 80,
  kSeasons = 151,  // one icon for all events of the seasons
  kFirstEvent = 152,
  kLastEvent = 178,
  kNewPlayerDays = 199,
  kSettingsDialog = 301,
  kUnlockHint = 316,
  kUnlockOffer = 472,
  kSideNote = 475,
  kSidePanel = 476,
  kSideHandle = 477,
  kHint = 495,
  kCloseHint = 496,
};

constexpr int kFirstSeason = 17;  // of the events
constexpr int kLastSeason = 26;
constexpr uint16_t kLargestFreeCannon = FishSpace::FishesManageServer::kMaxFreeCannon;

constexpr int kNextRoomText = 28;

}  // namespace

bool SideButtons::pressSpare(int tag) {
  if (tag >= kFirstEvent && tag <= kLastEvent) {
    openEvent(tag - kSeasons);
    return true;
  }
  switch (tag) {
    case kSeasons: {
      int event = kFirstSeason;
      while (event < kLastSeason && !HolidayActiveHelper::share()->IsOpenHolidayActive(event)) ++event;
      openEvent(event);
      return true;
    }
    case kNewPlayerDays:
      openEvent(0);
      return true;
    case kGoldStore:
      StoreDialog::open(StoreDialog::kLimitedTime);
      return true;
    case kExchange:
      open(ExchangeDialog::create());
      return true;
    case kNextRoom:
      PopDialog::createOkAndCancel(FileString::getStringByID(kNextRoomText),
                                   {this, &SideButtons::GotoSceneConfirm});
      return true;
    case kLargestCannon:
      display_->changeCannon(g_GlobalUnits.chair, true, kLargestFreeCannon);
      return true;
    case kSmallestCannon:
      display_->changeCannon(g_GlobalUnits.chair, false, static_cast<uint16_t>(CannonRules::lowest()));
      return true;
    case kUnlock:
    case kUnlockHint:
    case kUnlockOffer:
      ShowLockPassLayer();
      return true;
    case kSideNote:
      PopDialog::createSimpleMsg("1");
      return true;
    case kSideHandle:
      toggleSidePanel();
      return true;
    case kCloseHint:
      display_->removeByTag(kHint);
      display_->removeByTag(kCloseHint);
      return true;
    case kAskToLeave:
      display_->sink()->backLobby();
      return true;
    case kSettingsDialog: {
      FishSetLayer* settings = FishSetLayer::create();
      settings->SetSetType(1);
      open(settings);
      return true;
    }
    default:
      return false;
  }
}

// Slides the panel at the right edge out or in.
void SideButtons::toggleSidePanel() {
  constexpr float kReach = 50;
  constexpr float kSlide = 0.3f;  // s
  Node* panel = display_->child(kSidePanel);
  if (!panel) return;
  sidePanelOut_ = !sidePanelOut_;
  float x = display_->offRight(sidePanelOut_ ? -kReach : kReach);
  panel->run(moveTo(kSlide, {x, display_->offCenterY(0)}));
  if (Menu* handle = button(kSideHandle))
    GameTools::changeButtonImage(handle, sidePanelOut_ ? "Btn_In.png" : "Btn_Out.png");
}

void SideButtons::showHolidayIcon(bool open) {
  if (!open) return events_->close();
  std::vector<FlyOutRow::Item> icons;
  std::vector<int> waiting;
  for (int event = 0; event <= kLastSeason; ++event) {
    if (!HolidayActiveHelper::share()->IsOpenHolidayActive(event)) continue;
    bool isSeason = event >= kFirstSeason - 1 && event < kLastSeason;
    int tag = event == 0 ? kNewPlayerDays : isSeason ? kSeasons : kSeasons + event;
    if (icons.empty() || icons.back().tag != tag)
      icons.push_back({tag, numbered("Btn_GameView_Item_{}.png", tag)});
    if (HolidayActiveHelper::share()->IsGetActiveTaskPrize(event)) waiting.push_back(tag);
  }
  events_->open(icons);
  for (int tag : waiting) {
    if (Menu* icon = button(tag)) DisplayButton::setDot(icon, true);
  }
}

void SideButtons::GotoSceneConfirm(Node*) {
  Ways::straightToRoom(g_GlobalUnits.room + 1);
}

void SideButtons::ShowLockPassLayer() {
  if (display_->scene()->child(LockPassLayer::kTag)) return;
  LockPassLayer* cannons = LockPassLayer::create();
  cannons->setLockCannon(kLargestFreeCannon);
  cannons->setSocketSink(display_->sink());
  cannons->setTag(LockPassLayer::kTag);
  open(cannons);
}

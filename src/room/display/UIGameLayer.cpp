#include "room/display/UIGameLayer.h"

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "room/Notices.h"
#include "room/cannon/GunLayer.h"
#include "room/display/PanelParts.h"
#include "room/display/WinEffects.h"
#include "room/display/buttons/PropRow.h"
#include "room/display/buttons/SideButtons.h"
#include "room/display/news/FeatNotices.h"
#include "room/display/news/GameTips.h"
#include "room/display/news/NoticeLayer.h"
#include "room/display/news/PlayerNews.h"
#include "room/display/tasks/TaskPanels.h"
#include "room/display/tasks/TimedRewards.h"
#include "room/fish/FishSprite.h"
#include "room/skills/LockFish.h"
#include "room/unused/LightChain.h"
#include "server/ServerConfig.h"
#include "server/messages/GameMessages.h"
#include "server/payout/DropPrize.h"
#include "server/player/UserScoreHelper.h"
#include "store/IDFAHelper.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/vip/VipDialog.h"
#include "ui/GameHelper.h"
#include "ui/GameTools.h"
#include "ui/SocketSink.h"
#include "ui/numbers/NumberHelper.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kFreezeSound = 21;
constexpr int kGunSound = 45;
constexpr int kFirstRoom = 1;
constexpr int kHintText = 1153;
constexpr float kHintPause = 3;  // s
constexpr float kHintAgain = 1;

// Steps of a player's first day that the statistics ask for.
constexpr int kRoomReport = 5;
constexpr int kLongPlayReport = 6;
constexpr int kRoomReports = 20;  // + the room, 1 to 5
constexpr float kLongPlay = 120;  // s

}  // namespace

UIGameLayer* UIGameLayer::create(GameScene* scene, SubmarineLayer* submarine) {
  return new UIGameLayer(scene, submarine);
}

UIGameLayer::UIGameLayer(GameScene* scene, SubmarineLayer* submarine)
    : RoomDisplay(scene),
      submarine_(submarine),
      buttons_(new SideButtons(this)),
      rewards_(new TimedRewards(this)),
      tasks_(new TaskPanels(this)),
      feats_(new FeatNotices(this)) {
  CannonWardrobe::share()->GetInitCannonLevel();  // a newly unlocked cannon is put on
  notice::ChangeCannon.listen({this, &UIGameLayer::onChangeCannon});
  notice::PayAddScore.listen({this, &UIGameLayer::onPaid});
  notice::onChangeRCount.listen({this, &UIGameLayer::showExchangePoints});
  notice::onMedalLevelUp.listen({this, &UIGameLayer::updateOwnMedal});
}

UIGameLayer::~UIGameLayer() = default;

void UIGameLayer::enter() {
  RoomDisplay::enter();
  VipLevelHelper::share()->SetPopDialog(false);
  buttons_->draw();
  drawSkills();
  props_ = new PropRow(this, submarine_);
  rewards_->draw();
  tasks_->draw();
  buttons_->PlayVipFunctionAni(true);
  // The fire speed to begin with: higher rooms and VIP levels have a higher one.
  int room = g_GlobalUnits.room;
  int vip = VipLevelHelper::share()->getVipLevel();
  buttons_->selectQuick(std::max(room == 2 ? 1 : room >= 3 && room <= 5 ? 2 : 0, vip == 0 ? 0 : vip + 1));
  if (ServerConfig::share()->GetChannelCfg().bShowTips) startNews();
  DailyLandHelper::share()->SetFirstJoinGame(false);
  IDFAHelper::share()->reportTruePlay(kRoomReport);
  if (room >= 1 && room <= 5) IDFAHelper::share()->reportTruePlay(kRoomReports + room);
  Scheduler::once({this, &UIGameLayer::TruePlay}, kLongPlay);
}

void UIGameLayer::leave() {
  buttons_->closeRows();
  RoomDisplay::leave();
}

void UIGameLayer::entered() {
  RoomDisplay::entered();
  notice::ShowGunShadow.post(guns()->GetSelfBasePoint());
  bool hasFired = UserScoreHelper::share()->getMeScore()->lExperience > 0;
  if (g_GlobalUnits.room == kFirstRoom && !hasFired)
    Scheduler::once({this, &UIGameLayer::hintToFire}, kHintPause);
}

// Tells a newcomer how to fire, until his first touch on the sea, which folds the buttons around the cannon.
void UIGameLayer::hintToFire(float) {
  constexpr Vec2 kOpenSea = {kDesignWidth / 2 - 90, 350};  // beside the row that "Play" opens
  if (!buttons_->isFunctionOpen()) return;
  GameTips::tell(this, kHint, kOpenSea, FileString::getStringByID(kHintText));
  Scheduler::once({this, &UIGameLayer::hintToFire}, kHintAgain);
}

void UIGameLayer::TruePlay(float) {
  IDFAHelper::share()->reportTruePlay(kLongPlayReport);
}

void UIGameLayer::startNews() {
  constexpr int kBelowNotices = 15;
  PlayerNews* news = PlayerNews::create();
  news->setPosition({offCenterX(0), offTop(-174)});
  add(news, kBelowNotices);
  news->start(VipLevelHelper::share()->CheckAllNotice());
}

// --- Touch ---

bool UIGameLayer::touchBegan(const Touch& touch) {
  if (!lockAt(touch.position)) banAt(touch.position);
  bool ownCannon = CheckTouchGun(g_GlobalUnits.chair, touch.position);
  buttons_->PlayVipFunctionAni(ownCannon && !buttons_->isFunctionOpen());
  removeByTag(kHint);
  buttons_->closeRows();
  props_->showProp(false);
  return true;
}

void UIGameLayer::touchMoved(const Touch& touch) {
  lockAt(touch.position);
}

void UIGameLayer::touchEnded(const Touch&) {
  buttons_->closeSettings();
  rewards_->ShowMorrowPurseInfo(0);
}

void UIGameLayer::callbackBt(int tag) {
  if (!SideButtons::keepsSettings(tag)) buttons_->closeSettings();
  if (tag == kCannonUp || tag == kCannonDown) return stepCannon(tag == kCannonUp);
  if (rewards_->isPurseOpen() && tag != SideButtons::kPurse && tag != TimedRewards::kTakePurse)
    rewards_->ShowMorrowPurseInfo(0);
  if (!props_->press(tag) && !rewards_->press(tag) && !tasks_->press(tag)) buttons_->press(tag);
  if (props_->isOpen()) buttons_->PlayVipFunctionAni(false);  // the props cover the cannon's buttons
}

void UIGameLayer::DialogConfirm(Node*) {
  RemovePopDialog(true);
  VipDialog* levels = VipDialog::create();
  levels->UpdateVipInfo(1);
  scene()->add(levels);
}

// --- Seats ---

void UIGameLayer::drawScore(uint16_t chair) {
  RoomDisplay::drawScore(chair);
  if (chair == g_GlobalUnits.chair) showExchangePoints();
}

// The player's own plate has a place for the points that the exchange takes.
void UIGameLayer::showExchangePoints() {
  uint16_t chair = g_GlobalUnits.chair;
  Vec2 place = platePoint(chair) + Vec2{chair == 1 ? -55.0f : 55.0f, 20};
  removeByTag(kRScore);
  Node* points = Node::create();
  Sprite* sign = Sprite::create("Img_GameView_RB.png");
  sign->setScale(0.13f);
  sign->setPosition({-38, 1});
  points->add(sign);
  DigitLabel* number =
      NumberHelper::createNumberLabel(ExchangeHelper::share()->getRScore(), "Num_GameView_Score.png");
  if (!number) return;
  number->setScale(0.65f);
  number->setAnchor({0, 0.5f});
  number->setPosition({-24, 0});
  points->add(number);
  points->setPosition(place);
  add(points, 20, kRScore);
}

void UIGameLayer::drawGun(uint16_t chair) {
  if (chair != g_GlobalUnits.chair) return RoomDisplay::drawGun(chair);
  removeByTag(kCannonUp);
  removeByTag(kCannonDown);
  if (appearing_) appearing_->removeFromParent();  // another one has been chosen meanwhile
  bool isPlain = CannonWardrobe::share()->GetCurrenCannonLevel(chair) == 0;
  if (!hasGun_ && !isPlain && g_GlobalUnits.armatureEffects) {
    constexpr float kPause = 0.6f;  // s
    removeByTag(kFace + chair);
    guns()->removeGun(chair);
    return Scheduler::once({this, &UIGameLayer::UpdatePlayGunStatusAni}, kPause);
  }
  RoomDisplay::drawGun(chair);
  float x = guns()->GetBasePoint(chair).x;
  add(CustomButton("Btn_CannonBG.png", {x + 62.5f, offBottom(23.2f)}, kCannonUp), 20, kCannonUp);
  add(CustomButton("Btn_SubCannonBG.png", {x - 69.5f, offBottom(24)}, kCannonDown), 20, kCannonDown);
}

void UIGameLayer::UpdatePlayGunStatusAni(float) {
  constexpr int kFirstSpecial = 7;  // from this kind on, another file has the movements
  constexpr int kLooks = 3;         // of each kind, by its barrels
  uint16_t chair = g_GlobalUnits.chair;
  int kind = CannonWardrobe::share()->GetCurrenCannonLevel(chair);
  int look = GameHelper::GetBarrelCount(guns()->getCannon(chair)) - 1;
  Armature* gun = Armature::create(kind < kFirstSpecial ? "xinbanpao1" : "lvpao");
  gun->setPosition(guns()->GetBasePoint(chair) + Vec2{-3, -20});
  gun->setListener({this, &UIGameLayer::gunAppeared});
  scene()->add(gun, 10);
  appearing_ = gun;
  if (!gun->play("chuxian" + std::to_string(look + kLooks * (kind - 1))))
    return gunAppeared(gun, ArmatureEvent::Completed, "");
  SoundHelper::sharedEngine()->playEffect(kGunSound);
}

void UIGameLayer::gunAppeared(Armature* gun, ArmatureEvent, const std::string&) {
  gun->removeFromParent();
  hasGun_ = true;
  drawGun(g_GlobalUnits.chair);
}

void UIGameLayer::comeIn(uint16_t chair) {
  if (!seat(chair)) return;
  int level = VipLevelHelper::getVipLevel(seat(chair)->payMoney);
  CannonWardrobe::share()->SetCurrenCannonLevel(chair, CannonWardrobe::GetRandCannon(level));
  RoomDisplay::comeIn(chair);
}

void UIGameLayer::stepCannon(bool up) {
  uint16_t before = getCannon();
  changeCannon(g_GlobalUnits.chair, up, 0);
  if (getCannon() > before)
    NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kLargerCannon, 1);
}

void UIGameLayer::updateOwnMedal() {
  updateMedal(g_GlobalUnits.chair);
}

// --- What the player's cannon may do ---

void UIGameLayer::UpdateAutoFire(bool on) {
  autoFire_ = on;
  on ? guns()->startauto() : guns()->stopauto();
  buttons_->showAutoFire(on);
}

void UIGameLayer::startFreeTime(int seconds) {
  rewards_->startFreeTime(seconds);
}

void UIGameLayer::onChangeCannon(int) {
  hasGun_ = false;
  drawGun(g_GlobalUnits.chair);
}

void UIGameLayer::onPaid(int) {
  updateVip(g_GlobalUnits.chair);
  if (PurchaseMarks::share()->getFirstOne()) removeByTag(SideButtons::kFirstPurchase);
}

// --- What is celebrated and announced ---

void UIGameLayer::flyPrize(int kind, uint16_t chair, Vec2 point, int count) {
  if (kind == DropPrize::Gift) {
    wins()->flyPrize(kind, point, rewards_->advertFishPlace(), count,
                     {rewards_.get(), &TimedRewards::onGetAdvertisingFish});
  } else {
    wins()->flyPrize(kind, point, guns()->GetBasePoint(chair), count);
  }
}

void UIGameLayer::taskNotice(const TaskNoticeRecord& notice) {
  NoticeLayer::create(this)->taskNotice(notice);
}

void UIGameLayer::tideNotice() {
  NoticeLayer::create(this)->tideNotice();
}

void UIGameLayer::playFreezeEffect() {
  SoundHelper::sharedEngine()->playEffect(kFreezeSound);
}

void UIGameLayer::drawLevel() {
  removeByTag(kLevel);
  if (Node* level = PanelParts::addNumber(this, getLevel(), {offLeft(53), offTop(-52)}, 1, "Grade_Num.png"))
    level->setTag(kLevel);
}

// What happens around the shots of the room: deaths, coins, skills, and help for a player who has run out of
// gold.

#include "GameView/SmallGame/oxtap/GameOxView.h"
#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/scene/NineSlice.h"
#include "net/usage/TimeStatisticsHelper.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/RoomGifts.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/CaughtCardFish.h"
#include "room/fish/FishLayer.h"
#include "room/sea/BGLayer.h"
#include "room/skills/CannonBans.h"
#include "room/skills/NewSkillLayer.h"
#include "room/tablemates/Player.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/payout/NetJudge.h"
#include "server/sea/FishTask.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/quickpay/QuickPayLayer.h"
#include "ui/GameHelper.h"
#include "ui/scene/GameScene.h"

using namespace engine;
using FishSpace::FishBase;
using FishSpace::FishTask;

namespace {

// Tags of nodes in the scene, beside the layers.
enum SceneTag { kFrenzy = 500, kLockBanner = 501, kFreeze = 804, kQuickPay = 4399 };
constexpr int kFrenzyZ = 100;
constexpr int kFreezeZ = 20;
constexpr int kDeathZ = 30;

constexpr int kBombSound = 22;
constexpr int kCardFishSound = 411;

// Whether a chest bursts where the fish was.
bool hasDeathArmature(int kind) {
  return !FishSpace::NetJudge::paysGold(kind) || FishSpace::FishesManageServer::isRScore(kind);
}

class Chest : public Armature {
 public:
  static Chest* create() { return make<Chest>("cjhd"); }
  void burst() {
    setListener({this, &Chest::over});
    if (!play("Animation4", Repeat::Once)) removeFromParent();
  }

 private:
  void over(Armature*, ArmatureEvent, const std::string&) { removeFromParent(); }
};

}  // namespace

void SingleGameLayer::deadEffect(uint16_t chair, FishSprite* fish, uint16_t cannon, bool doubled,
                                 int taskScore, bool round) {
  bool own = chair == g_GlobalUnits.chair;
  Vec2 place = fish->position();
  if (fish->kind == FishTask::kScreenBomb) {
    display_->playOnce("BJBB", "BJBB", place);
    sea_->fixBombDown();
    SoundHelper::sharedEngine()->playEffect(kBombSound);
  }
  if (hasDeathArmature(fish->kind) && g_GlobalUnits.armatureEffects) {
    Chest* chest = Chest::create();
    chest->setScale(0.7f);
    chest->setPosition(place);
    scene()->add(chest, kDeathZ);
    chest->burst();
  }
  if (fish->kind == FishTask::kGift && own) AdvertisingHelper::share()->setADCannonMultiple(cannon);
  SeaRoom::deadEffect(chair, fish, cannon, doubled, taskScore, round);
  if (own && fish->kind == FishTask::kBag) {
    m_bPdl = true;
    gifts_->openRedBags();
  }
}

// --- The card fish ---

// The card fish leaves the sea alive. Whoever has caught it plays with its hand.
void SingleGameLayer::catchCardFish(uint16_t chair, FishSprite* fish, int cannon) {
  CaughtCardFish* caught = CaughtCardFish::create(*fish);
  fish->status = FishBase::kDeathOver;
  SoundHelper::sharedEngine()->playEffect(kCardFishSound);
  if (chair == g_GlobalUnits.chair) {
    m_bOx = true;
    cardFishCannon_ = cannon;
    scene()->add(caught, kDeathZ);
    caught->comeToPlayer({this, &SingleGameLayer::ComeCoralFairy});
  } else if (Player* mate = guns_->player(chair)) {
    constexpr int kMarkZ = 100;
    guns_->add(caught, kMarkZ, GunLayer::kOxMark + chair);
    constexpr float kOverTheBarrel = 72;
    caught->goToSeat(guns_->GetBasePoint(chair) + Vec2{0, chair < 2 ? kOverTheBarrel : -kOverTheBarrel});
    mate->startOxGame();
  }
}

void SingleGameLayer::ComeCoralFairy() {
  constexpr int kCardMusic = 14;
  if (isLeft()) return;
  GameOxView* game = GameOxView::create();
  game->SetCannon(cardFishCannon_);
  scene()->add(game);
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->playBackMusic(kCardMusic, true);
}

// --- Skills ---

void SingleGameLayer::startSkill(SkillKind kind) {
  if (kind == SkillKind::kLock) display_->StartlockAni();
  if (kind == SkillKind::kFrenzy) StartSkillBaoZou();
  if (kind == SkillKind::kFreeze) StartSkillStop();
}

void SingleGameLayer::StartSkillStop() {
  fish_->pauseAll(true);
  scene()->removeByTag(kFreeze);
  Armature* ice = Armature::create("binfengjineng");
  ice->setScale(1.1f);
  ice->setPosition(offCenter(-5, 8));
  scene()->add(ice, kFreezeZ, kFreeze);
  ice->play("Animation1");
  display_->playFreezeEffect();
}

void SingleGameLayer::StartSkillBaoZou() {
  scene()->removeByTag(kFrenzy);
  NineSlice* glow = NineSlice::create("BaoZouEffcet.png", {100, 100, 1, 2});
  glow->setSize({right() - left(), top() - bottom()});
  glow->setPosition(offCenter(0, 0));
  glow->setOpacity(0);
  glow->run(forever(sequence({engine::fadeIn(0.8f), delay(0.5f), engine::fadeOut(0.4f)})));
  scene()->add(glow, kFrenzyZ, kFrenzy);
  display_->playFreezeEffect();
  sea_->fixBombDown();
  guns_->fixBombDown();
}

void SingleGameLayer::onSkillEnd(SkillKind kind) {
  if (kind == SkillKind::kFrenzy) scene()->removeByTag(kFrenzy);
  if (kind == SkillKind::kFreeze) {
    fish_->pauseAll(false);
    scene()->removeByTag(kFreeze);
  }
  if (Node* banner = kind == SkillKind::kLock ? scene()->child(kLockBanner) : nullptr)
    banner->run(sequence({moveBy(0.7f, {0, -250}), engine::removeSelf()}));
  display_->skillTimeup(kind);
}

void SingleGameLayer::showTargetRings(int) {
  bans_->showTargetRings();
}

// A box bomb of the player has exploded: it hits all fish on the screen.
void SingleGameLayer::boxBombExploded(int box) {
  Sprite* blast = Sprite::create("Img_GameView_Bomb.png");
  blast->setScale(4.5f);
  blast->setOpacity(0);
  blast->setPosition(offCenter(0, 0));
  blast->setTag(box);
  bombs_.push_back(blast);
  sea_->fixBombDown();
  SoundHelper::sharedEngine()->playEffect(kBombSound);
}

void SingleGameLayer::newSkillReady(int cannon) {
  newSkill_->readyUseSkill(cannon);
  guns_->readyUseSkill();
}

// --- Out of gold ---

// A new player who has never paid, and who turns gold down again and again, is offered the pack that can be
// bought only once.
bool SingleGameLayer::isFirstPackDue() const {
  constexpr int kTurnedDown = 3;
  constexpr int kNew = 4 * 3600;  // s of play
  PurchaseMarks* marks = PurchaseMarks::share();
  return marks->getCloseTimesScore() > kTurnedDown && !marks->getFirstOne() &&
         VipLevelHelper::share()->getPayMoney() == 0 && TimeStatisticsHelper::share()->getTime() < kNew;
}

void SingleGameLayer::showQuickPay() {
  constexpr int kEntrance = 6;  // names this offer as the place where a purchase began
  if (scene()->child(kQuickPay)) return;
  PanStatisticsHelper::share()->setSub1ID(kEntrance);
  if (isFirstPackDue()) {
    PurchaseMarks::share()->setCloseTimesScore(0);
    scene()->add(FirstPayDialog::create(), 0, kQuickPay);
    return Touches::endQuickTaps(Touches::kUnasked);
  }
  QuickPayLayer* offer = QuickPayLayer::create();
  offer->SetOpenStatus(QuickPayLayer::kRoomOffer);
  scene()->add(offer, 0, kQuickPay);
}

void SingleGameLayer::AutoLowConnon() {
  changeCannon(g_GlobalUnits.chair, static_cast<uint16_t>(GameHelper::GetCustomMinCannon()));
}

void SingleGameLayer::UpdateShowQuickPayLayer(float) {
  display_->startFreeTime(FirstAidHelper::share()->waitingTime());
}

#include "room/display/UIGameLayer.h"

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/scene/DigitLabel.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/PurchaseMarks.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "room/Notices.h"
#include "room/cannon/GunLayer.h"
#include "room/display/FeatNotices.h"
#include "room/display/GameTips.h"
#include "room/display/NoticeLayer.h"
#include "room/display/PlayerNews.h"
#include "room/display/PropRow.h"
#include "room/display/SideButtons.h"
#include "room/display/TaskPanels.h"
#include "room/display/TimedRewards.h"
#include "room/display/WinEffects.h"
#include "room/fish/FishSprite.h"
#include "room/skills/LightChain.h"
#include "room/skills/LockFish.h"
#include "server/GameMessages.h"
#include "server/LobbyMessages.h"
#include "server/ServerConfig.h"
#include "store/vip/VipDialog.h"
#include "ui/GameScene.h"
#include "ui/SocketSink.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kFreezeSound = 21;

}  // namespace

std::array<Vec2, UIGameLayer::kChairs> UIGameLayer::m_GoldIconPoint;

UIGameLayer* UIGameLayer::create(GameScene* scene) {
  return new UIGameLayer(scene);
}

UIGameLayer::UIGameLayer(GameScene* scene)
    : BaseViewLayer(scene),
      lock_(LockFish::create()),
      buttons_(new SideButtons(this)),
      rewards_(new TimedRewards(this)),
      tasks_(new TaskPanels(this)),
      feats_(new FeatNotices(this)),
      wins_(new WinEffects(this)) {
  constexpr float kFromSide = 104;
  constexpr float kFromEdge = 27;
  m_GoldIconPoint = {
      Vec2{offLeft(kFromSide), offBottom(kFromEdge)}, Vec2{offRight(-kFromSide), offBottom(kFromEdge)},
      Vec2{offRight(-kFromSide), offTop(-kFromEdge)}, Vec2{offLeft(kFromSide), offTop(-kFromEdge)}};
  notice::AutoFire.listen({this, &UIGameLayer::onAutoFire});
  notice::ChangeCannon.listen({this, &UIGameLayer::onChangeCannon});
  notice::PayAddScore.listen({this, &UIGameLayer::onPaid});
  notice::onChangeRCount.listen({this, &UIGameLayer::showExchangePoints});
}

UIGameLayer::~UIGameLayer() = default;

void UIGameLayer::initInterface(FishCallback* room, SocketSink* sink, GunLayer* guns, FishLayer* fish,
                                SubmarineLayer* submarine) {
  room_ = room;
  sink_ = sink;
  guns_ = guns;
  fish_ = fish;
  submarine_ = submarine;
  guns->setDisplay(this);
  lock_->setGunLayer(guns);
}

void UIGameLayer::enter() {
  BaseViewLayer::enter();
  setTouchEnabled(true);
  drawScore(g_GlobalUnits.chair);
  buttons_->draw();
  drawGun(g_GlobalUnits.chair);
  add(lock_.get(), 100);
  drawSkills();
  props_ = new PropRow(this, submarine_);
  rewards_->draw();
  tasks_->draw();
  // The later the room, the faster the hands.
  int room = g_GlobalUnits.room;
  buttons_->selectQuick(room == 2 ? 1 : room >= 3 && room <= 5 ? 2 : 0);
  if (ServerConfig::share()->GetChannelCfg().bShowTips) startNews();
  DailyLandHelper::share()->SetFirstJoinGame(false);
}

void UIGameLayer::leave() {
  buttons_->closeRows();
  BaseViewLayer::leave();
}

void UIGameLayer::startNews() {
  constexpr int kAboveCannons = 9;  // in the scene: no barrel hides the words
  PlayerNews* news = PlayerNews::create();
  news->setPosition({offLeft(95), offTop(-128)});
  scene()->add(news, kAboveCannons);
  news->start(VipLevelHelper::share()->CheckAllNotice());
}

void UIGameLayer::playOnce(const std::string& name, const std::string& movement, Vec2 place) {
  constexpr float kLongest = 5;  // s
  Armature* armature = Armature::create(name);
  armature->setPosition(place);
  armature->play(movement, Repeat::Once);
  armature->run(sequence({delay(kLongest), engine::removeSelf()}));
  add(armature, 100);
}

// --- Touch ---

bool UIGameLayer::touchBegan(const Touch& touch) {
  if (!lockAt(touch.position)) banAt(touch.position);
  bool ownCannon = CheckTouchGun(g_GlobalUnits.chair, touch.position);
  buttons_->PlayVipFunctionAni(ownCannon && !buttons_->isFunctionOpen());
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
  if (tag == kCannonUp || tag == kCannonDown) return changeCannon(g_GlobalUnits.chair, tag == kCannonUp, 0);
  if (rewards_->isPurseOpen() && tag != SideButtons::kPurse && tag != TimedRewards::kTakePurse)
    rewards_->ShowMorrowPurseInfo(0);
  if (!props_->press(tag) && !rewards_->press(tag) && !tasks_->press(tag)) buttons_->press(tag);
}

void UIGameLayer::DialogConfirm(Node*) {
  RemovePopDialog(true);
  VipDialog* levels = VipDialog::create();
  levels->setSocketSink(sink_);
  levels->UpdateVipInfo(1);
  scene()->add(levels);
}

int UIGameLayer::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  int32_t gold = 0;
  if (id == LobbyAnswer::TimedBag && takeRecord(data, size, gold)) {
    rewards_->bagPaid(gold);
    return 1;
  }
  if (id == LobbyAnswer::MorrowPurse && takeRecord(data, size, gold)) {
    rewards_->FnishMorrowPursePrize(gold);
    return 1;
  }
  return tasks_->heard(id, data, size);
}

// --- What the player's cannon may do ---

void UIGameLayer::UpdateAutoFire(bool on) {
  autoFire_ = on;
  on ? guns_->startauto() : guns_->stopauto();
  buttons_->showAutoFire(on);
}

void UIGameLayer::SetJinPao(bool banned) {
  banned_ = banned;
  if (!banned && autoFire_) guns_->startauto();
}

void UIGameLayer::onAutoFire(bool covered) {
  covered_ = covered;
  if (!covered && autoFire_) guns_->startauto();
}

void UIGameLayer::startFreeTime(int seconds) {
  rewards_->startFreeTime(seconds);
}

void UIGameLayer::onChangeCannon(int) {
  drawGun(g_GlobalUnits.chair);
}

void UIGameLayer::onPaid(int) {
  updateVip(g_GlobalUnits.chair);
  if (PurchaseMarks::share()->getFirstOne()) removeByTag(SideButtons::kFirstPurchase);
  buttons_->isHint();
}

// --- What is celebrated and announced ---

void UIGameLayer::addScoreNum(uint16_t chair, Vec2 point, int multiple, bool doubled, int score) {
  DigitLabel* label =
      NumberHelper::createFishScore(std::to_string(score), static_cast<uint16_t>(multiple), doubled);
  if (!label) return;
  if (chair != g_GlobalUnits.chair) {
    if (DigitLabel* others = NumberHelper::createNumberLabel("", "ScoreNumOther.png"))
      label->setCells(*others);
  }
  label->setAnchor({0.5f, 0.5f});
  label->setPosition(point);
  float scale = label->scale();
  label->run(sequence({scaleTo(0.2f, 1.5f * scale), scaleTo(0.2f, scale),
                       spawn({moveBy(0.5f, {0, 50}), engine::fadeOut(0.5f)}), engine::removeSelf()}));
  add(label, 10);
}

void UIGameLayer::addRoundEffect(uint16_t chair, int kind, int score, uint16_t cannon, bool doubled,
                                 int shown) {
  wins_->addRoundEffect(chair, kind, score, cannon, doubled, shown);
}

void UIGameLayer::addGoldSuperposition(uint16_t chair, uint16_t coins, int score) {
  wins_->addGoldSuperposition(chair, coins, score);
}

void UIGameLayer::AddBaoJiEffect(Vec2 point, bool critical) {
  wins_->AddBaoJiEffect(point, critical);
}

void UIGameLayer::flyPrize(int kind, uint16_t chair, Vec2 point, int count) {
  wins_->flyPrize(kind, chair, point, count);
}

Vec2 UIGameLayer::advertFishPlace() const {
  return rewards_->advertFishPlace();
}

void UIGameLayer::taskNotice(const TaskNoticeRecord& notice) {
  NoticeLayer::create(this)->taskNotice(notice);
}

void UIGameLayer::tideNotice() {
  NoticeLayer::create(this)->tideNotice();
}

void UIGameLayer::addTip(Vec2 point, const std::string& text) {
  if (auto* shown = dynamic_cast<GameTips*>(child(kTip)); shown && shown->CheckSameString(text)) return;
  removeByTag(kTip);
  GameTips* tip = GameTips::create(this);
  tip->setTag(kTip);
  tip->tip(point, text);
}

void UIGameLayer::playFreezeEffect() {
  SoundHelper::sharedEngine()->playEffect(kFreezeSound);
}

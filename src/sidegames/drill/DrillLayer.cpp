#include "sidegames/drill/DrillLayer.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/DigitText.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "server/Notices.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/drill/Digger.h"
#include "sidegames/drill/DrillResultDialog.h"
#include "sidegames/drill/DrillSelectDialog.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kMusic = 524;
enum Sound { kDig = 521, kCoin = 522, kFind = 523 };
enum Z { kPlots = 0, kTunnels = 5, kMachine = 20, kMarkers = 30 };

constexpr float kDigTime = 0.5f;   // s, through a cell that isn't dug yet
constexpr float kMoveTime = 0.3f;  // from cell to cell
constexpr float kFindAfter = 0.3f;

constexpr int kMarkerGold = 100;
constexpr int kMarkerPercent = 10;  // how many of the cells have a marker

// Where the bag's slots lie on the screen.
constexpr Vec2 kBag = {639, 596};
constexpr float kSlot = 58;
constexpr float kSlotScale = 0.44f;
constexpr int kFirstTipText = 258;
constexpr int kEndsHereText = 2306;

// Shortens 12345 to "12K", since the bag's slots are small.
std::string shortNumber(int number) {
  return number < 1000 ? std::to_string(number) : std::to_string(number / 1000) + "K";
}

}  // namespace

DrillLayer::DrillLayer() : Dialog("DrillLayer.json"), ground_(Node::create()) {
  setDims(false);
  on("Field", &DrillLayer::touchEventLayout);
  on("bag_{}", &DrillLayer::touchEventUILayout);
  hear(&DrillLayer::started);
  notice::ResetInterface.listen({this, &DrillLayer::begin});
  notice::UpdateServerScore.listen({this, &DrillLayer::scoreChanged});
}

void DrillLayer::fill() {
  SoundHelper* sound = SoundHelper::sharedEngine();
  sound->setWheelGame(true);
  sound->stopAllEffects();
  sound->playBackMusic(kMusic, true);
  get("Field")->add(ground_.get(), 1);
  write(get("num_score"), ownGold());
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("num_score"));
  begin();
}

void DrillLayer::leave() {
  SoundHelper::sharedEngine()->setWheelGame(false);
  SoundHelper::sharedEngine()->changeBackMusic(0);
  Dialog::leave();
}

void DrillLayer::scoreChanged(uint16_t chair) {
  if (chair != g_GlobalUnits.chair) return;
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), ownGold());
}

// --- A run ---

void DrillLayer::begin() {
  reset();
  add(DrillSelectDialog::create());
}

void DrillLayer::reset() {
  ready_ = false;
  cell_ = {};
  path_.clear();
  dug_ = {};
  hitPoints_ = DrillHelper::getHp(0);
  ground_->removeAll();
  drawGezi();
  get("Field")->stopAllActions();
  get("Field")->setPosition(cell_.view());
  updateUI();
}

void DrillLayer::drawGezi() {
  constexpr DrillPoint kStart;
  for (int x = 0; x < DrillHelper::kColumns; ++x) {
    for (int y = 0; y < DrillHelper::kRows; ++y) {
      DrillPoint cell{x, y};
      auto show = [&](const char* picture, int z, int tag) {
        Sprite* sprite = Sprite::create(picture);
        sprite->setPosition(cell.middle());
        ground_->add(sprite, z, tag);
      };
      if ((x + y) % 2 == 1) show("DrillLayer_gezi.png", kPlots, kNoTag);
      // The first cell always has a marker, which pays gold, so that nobody comes up with nothing.
      if (Random::below(100) < kMarkerPercent || cell == kStart.next(DrillDirection::Down))
        show("DrillLayer_score.png", kMarkers, markerTag(cell));
    }
  }
}

void DrillLayer::started(const DrillAnswer& answer) {
  constexpr float kFall = 0.6f;
  hitPoints_ = answer.hitPoints;
  updateUI();
  Digger* digger = Digger::create(answer.kind);
  digger->setPosition(cell_.middle() + Vec2{0, 280});
  ground_->add(digger, kMachine);
  digger->run(sequence({easeBounceOut(moveTo(kFall, cell_.middle())), call({this, &DrillLayer::moveStop})}));
  digger_ = digger;
}

void DrillLayer::destroy() {
  Dialog::destroy();
  removeFromParent();  // at once, without an animation
}

void DrillLayer::subHp() {
  hitPoints_ = std::max(hitPoints_ - 1, 0);
  updateUI();
}

void DrillLayer::gameOver() {
  ready_ = false;
  add(DrillResultDialog::create());
}

// The first press only asks: the rest of the run would be lost.
void DrillLayer::keyPressed(Key key) {
  constexpr float kAsksFor = 4;  // s
  if (key != Key::Back || !digger_ || hitPoints_ == 0) return;
  if (!askedForEnd_) {
    askedForEnd_ = true;
    Scheduler::once({this, &DrillLayer::readQuestion}, Touches::kUnasked);
    Scheduler::once({this, &DrillLayer::forgetBack}, kAsksFor);
    PopDialog::say(kEndsHereText);
    return;
  }
  if (!hasReadQuestion_) return;
  hitPoints_ = 0;
  updateUI();
  if (ready_) gameOver();  // else as soon as the machine has made its step
}

// --- On its way ---

void DrillLayer::touchEventLayout(Widget* field, TouchEvent event) {
  if (event != TouchEvent::Ended || !ready_) return;
  DrillPoint target = DrillPoint::at(field->toLocal(field->touch().start));
  if (!target.isGround()) return;
  checkDirection(target);
  if (!path_.empty()) moveStart();
}

// Plans the way: first up or down, then to the side, and no further than the machine can dig.
void DrillLayer::checkDirection(const DrillPoint& target) {
  path_.clear();
  int digs = 0;
  for (DrillPoint cell = cell_; cell != target && digs < hitPoints_;) {
    DrillDirection direction = cell.y != target.y
                                   ? (cell.y > target.y ? DrillDirection::Down : DrillDirection::Up)
                                   : (cell.x > target.x ? DrillDirection::Left : DrillDirection::Right);
    cell = cell.next(direction);
    if (!isDug(cell)) ++digs;
    path_.push_back(direction);
  }
}

void DrillLayer::moveStart() {
  ready_ = false;
  step_ = 0;
  drillMove();
}

void DrillLayer::drillMove() {
  if (!digger_) return;
  if (hitPoints_ == 0 || step_ == path_.size()) return moveStop();
  DrillDirection direction = path_[step_++];
  DrillPoint next = cell_.next(direction);
  bool digs = !isDug(next);
  cell_ = next;
  digger_->move(direction);
  if (digs) playDetritus(next);
  float wait = digs ? kDigTime : 0;
  digger_->run(sequence({delay(wait), moveTo(kMoveTime, next.middle())}));
  std::vector<Action*> rest = {delay(wait + kMoveTime), call({this, &DrillLayer::drillMove})};
  if (digs) rest.insert(rest.begin() + 1, call({this, &DrillLayer::subHp}));
  ground_->run(sequence(rest));
  get("Field")->run(sequence({delay(wait), moveTo(kMoveTime, next.view())}));
}

void DrillLayer::moveStop() {
  if (hitPoints_ == 0) return gameOver();
  if (digger_) digger_->stand();
  ready_ = true;
}

// --- What it finds ---

void DrillLayer::playDetritus(const DrillPoint& cell) {
  constexpr float kBurst = 0.9f;
  SoundHelper::sharedEngine()->playEffect(kDig);
  dug_[cell.x][cell.y] = true;
  Armature* burst = Armature::create("qiehuandangtou");
  burst->setPosition(cell.middle());
  burst->play("shikuaibao");
  burst->run(sequence({delay(kBurst), removeSelf()}));
  ground_->add(burst, kMachine);
  Sprite* tunnel = Sprite::create("DrillLayer_1.png");
  tunnel->setPosition(cell.middle());
  tunnel->setOpacity(0);
  tunnel->run(sequence({delay(kFindAfter), call({this, &DrillLayer::detritusFinish}), fadeTo(0.4f, 255)}));
  ground_->add(tunnel, kTunnels);
  takeMarker(cell);
}

void DrillLayer::takeMarker(const DrillPoint& cell) {
  Node* marker = ground_->child(markerTag(cell));
  if (!marker) return;
  SoundHelper::sharedEngine()->playEffect(kCoin);
  DrillHelper::share()->addReward({kGoldReward, kMarkerGold});
  updateBag();
  marker->setTag(kNoTag);
  marker->run(sequence({easeBackOut(moveBy(0.5f, {0, 90})), engine::fadeOut(0.2f), removeSelf()}));
}

// The machine still stands in front of the cell that bursts, but `cell_` is that cell already.
void DrillLayer::detritusFinish() {
  DrillRewardInfo found = DrillHelper::share()->getReward(cell_.x, cell_.y);
  if (found.type == kNoReward || found.value <= 0) return;
  SoundHelper::sharedEngine()->playEffect(kFind);
  DrillHelper::share()->addReward(found);
  Armature* stars = Armature::create("qiehuandangtou");
  stars->setPosition(cell_.middle());
  stars->play("xingxingliz");
  stars->run(sequence({delay(1), removeSelf()}));
  ground_->add(stars, kMarkers);
  flyToBag(found);
}

void DrillLayer::flyToBag(const DrillRewardInfo& reward) {
  Sprite* find = Sprite::create(SeaPrizeLook::of(prizeOf(PrizeNumbers::kDrill, reward.type)).picture);
  find->setPosition(ground_->toScreen(cell_.middle()));
  find->setScale(0.5f);
  Vec2 slot = {kBag.x + kSlot * (reward.type - 1), kBag.y};
  find->run(sequence({easeBackOut(scaleTo(0.3f, 1.4f)), delay(0.15f),
                      spawn({easeIn(moveTo(0.5f, slot), 2), scaleTo(0.5f, kSlotScale)}),
                      call({this, &DrillLayer::updateBag}), removeSelf()}));
  get("UILayer")->add(find, 1);
}

// --- The display above ---

void DrillLayer::updateUI() {
  write(get("num_hp"), hitPoints_);
  updateBag();
}

void DrillLayer::updateBag() {
  constexpr uint8_t kEmpty = 90;
  std::array<int, kDrillRewards> found{};
  for (const DrillRewardInfo& reward : DrillHelper::share()->getAllReward())
    found[reward.type - 1] = reward.value;
  for (int slot = 0; slot < kDrillRewards; ++slot) {
    get("bag_{}", slot)->setOpacity(found[slot] > 0 ? 255 : kEmpty);
    write(get("bag_num_{}", slot), found[slot] > 0 ? shortNumber(found[slot]) : "");
  }
}

void DrillLayer::touchEventUILayout(int slot) {
  constexpr float kFurthest = 1010;  // further right the tip would leave the screen
  Widget* tip = get("tip");
  tip->stopAllActions();
  if (tip->isVisible()) return tip->setVisible(false);
  write(get("LabelHelp"), FileString::getStringByID(kFirstTipText + slot));
  tip->setPosition({std::min(kBag.x + kSlot * slot + 20, kFurthest), tip->position().y});
  tip->setVisible(true);
  tip->run(sequence({delay(2), hide()}));
}

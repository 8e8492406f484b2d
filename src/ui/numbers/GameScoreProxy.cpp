#include "ui/numbers/GameScoreProxy.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/TextTools.h"
#include "engine/action/Action.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Director.h"
#include "engine/scene/Particles.h"
#include "engine/ui/DigitText.h"
#include "server/player/UserScoreHelper.h"
#include "ui/numbers/NumberScroll.h"

using namespace engine;

namespace {

constexpr float kBurstTime = 2.5f;  // s
constexpr float kAddTime = 0.05f;
constexpr int kBurstZ = 3000;

// One burst of coins and what follows it. It is added to the running scene and removes itself.
class ScoreBurst : public Node {
 public:
  static ScoreBurst* create(emType type, int64_t score, const Handler<>& finished) {
    ScoreBurst* burst = new ScoreBurst;
    burst->type_ = type;
    burst->score_ = score;
    burst->finished_ = finished;
    return burst;
  }

  void showCoins() {
    Particles* coins = Particles::create(type_ == kPearls ? "baobaoshi.plist" : "baojinbi.plist");
    coins->setPosition({kDesignWidth / 2, kDesignHeight / 2});
    coins->keepSize();
    add(coins);
    setZ(kBurstZ);
  }

  void addScore() {
    GameScoreProxy* scores = GameScoreProxy::share();
    if (type_ != GameScoreProxy::ownScore()) return scores->addScore(type_, score_);
    scores->updateScore(type_, ownGold());
  }
  void finish() { finished_(); }
  void forget(const Object* target) {
    if (finished_.target() == target) finished_ = {};
  }

 private:
  emType type_ = kSeatScore;
  int64_t score_ = 0;
  Handler<> finished_;
};

template <class Label>
void hangRoll(emType type, Label* label) {
  int64_t shown = 0;
  CharToNumber(label->text(), shown);
  NumberScroll::create(label, shown, shown, 0)->setType(type);
}

}  // namespace

GameScoreProxy* GameScoreProxy::share() {
  static auto* only = new GameScoreProxy;
  return only;
}

emType GameScoreProxy::ownScore() {
  uint16_t chair = g_GlobalUnits.chair;
  return chair == CGlobalUnits::kNoChair ? kSeatScore : emType(kSeatScore + chair);
}

void GameScoreProxy::eachRoll(Node* node, emType type, const std::function<void(NumberScroll*)>& act) {
  if (!node) return;
  for (const auto& child : node->children()) {
    auto* roll = dynamic_cast<NumberScroll*>(child.get());
    if (roll && roll->type() == type) {
      act(roll);
    } else {
      eachRoll(child.get(), type, act);
    }
  }
}

void GameScoreProxy::addLabelAtlas(emType type, DigitLabel* label) {
  hangRoll(type, label);
}

void GameScoreProxy::addLabelAtlas(emType type, DigitText* label) {
  hangRoll(type, label);
}

void GameScoreProxy::updateScore(emType type, int64_t value) {
  eachRoll(Director::runningScene(), type, [value](NumberScroll* roll) {
    roll->reInit(value);
    roll->run();
  });
}

void GameScoreProxy::addScore(emType type, int64_t delta) {
  eachRoll(Director::runningScene(), type, [delta](NumberScroll* roll) {
    roll->reInit(roll->getEndScore() + delta);
    roll->run();
  });
}

void GameScoreProxy::flyScore(emType type, int64_t score, bool add, const Handler<>& finished, bool quiet) {
  if (score <= 0) {
    addScore(type, score);
    finished();
    return;
  }
  Scene* scene = Director::runningScene();
  if (!scene) return;
  ScoreBurst* burst = ScoreBurst::create(type, score, finished);
  scene->add(burst);
  if (!quiet) burst->showCoins();
  burst->run(sequence({delay(kBurstTime), call({burst, &ScoreBurst::finish}), removeSelf()}));
  if (add) burst->run(sequence({delay(kAddTime), call({burst, &ScoreBurst::addScore})}));
  SoundHelper::sharedEngine()->playEffect(SoundHelper::kScore);
}

void GameScoreProxy::stopCallback(const Object* target) {
  Scene* scene = Director::runningScene();
  if (!scene) return;
  for (const auto& child : scene->children()) {
    if (auto* burst = dynamic_cast<ScoreBurst*>(child.get())) burst->forget(target);
  }
}

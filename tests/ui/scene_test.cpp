#include "core/Notices.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Stencil.h"
#include "support/Stage.h"
#include "ui/PopDialog.h"
#include "ui/StudioLayer.h"
#include "ui/Ways.h"

using namespace engine;

namespace {

class SceneTest : public Stage {
 protected:
  // Counts the touches that pass through all that a screen shows.
  TouchCounter* ground() {
    auto* counter = new TouchCounter(Layer::kTouchPriority + 1);
    layer_->add(counter, -1);
    return counter;
  }
  const Vec2 kButton = {568, 320}, kBeside = {100, 100};
};

// A page with one button in the middle.
class OneButtonPage : public Fruit::StudioLayer {
 public:
  OneButtonPage() : StudioLayer("OneButton.json") { on("Btn_OK", &OneButtonPage::click); }
  void click() { ++clicks; }
  int clicks = 0;
};

struct Answers : Object {
  int ok = 0;
  void pressed(Node*) { ++ok; }
};

}  // namespace

TEST_F(SceneTest, APageStopsTouchesThatItHasNoUseForOnlyWhenItIsTold) {
  Files::makeFolder("FishDownload");
  Files::write("FishDownload/OneButton.json",
               "panel OneButton size=100x50\n  button Btn_OK size=100x50 at=50,25\n");
  TouchCounter* below = ground();
  auto* page = new OneButtonPage;
  layer_->add(page);
  tap(kButton);
  EXPECT_EQ(page->clicks, 1);
  EXPECT_EQ(below->touches, 0);
  tap(kBeside);
  EXPECT_EQ(below->touches, 1);

  page->setBlock(true);
  tap(kBeside);
  EXPECT_EQ(below->touches, 1);
  tap(kButton);
  EXPECT_EQ(page->clicks, 2);
}

TEST_F(SceneTest, NothingOfAScreenReactsOnceTheNextIsOnItsWay) {
  TouchCounter* below = ground();
  auto* next = new GameLayer(GameScene::create());
  next->scene()->add(next);
  GameLayer::ReplaceMainGameLayer(next);
  press(kBeside);
  EXPECT_EQ(below->touches, 0);
  EXPECT_EQ(Director::runningScene(), next->scene());
}

// The dice board and the yachts have no screen below them that could tell the player.
TEST_F(SceneTest, APageThatStandsAloneSaysOnceThatTheGoldWasChanged) {
  Ways::toPage(make<Layer>());
  pass(2 * kFrame);
  for (int i = 0; i < 2; ++i) notice::SIGNERROR.post();
  pass(kFrame);
  EXPECT_EQ(PopDialog::boxesOn(Director::runningScene()).size(), 1u);
}

TEST_F(SceneTest, SparksFlyFromAFingerAlsoOnAMessageBox) {
  Ref<Answers> answers = new Answers;
  PopDialog::createOk("Sure", {answers.get(), &Answers::pressed});
  pass(0.5f);
  press({568, 230});
  EXPECT_NE(scene_->find<Particles>(), nullptr);
  release({568, 230});
  EXPECT_EQ(answers->ok, 1);
  pass(1.1f);
  EXPECT_EQ(scene_->find<Particles>(), nullptr);
}

TEST_F(SceneTest, TwoSpotlightsRunSideBySide) {
  auto spotlights = [this] {
    int count = 0;
    for (const auto& child : scene_->children().back()->children()) {
      count += dynamic_cast<Stencil*>(child.get()) != nullptr;
    }
    return count;
  };
  Vec2 cannon = {400, 50};
  notice::ShowGunShadow.post(cannon);
  pass(0.5f);
  notice::ShowGunShadow.post(cannon);
  EXPECT_EQ(spotlights(), 2);
  pass(1.7f);
  EXPECT_EQ(spotlights(), 1);
  pass(0.5f);
  EXPECT_EQ(spotlights(), 0);
}

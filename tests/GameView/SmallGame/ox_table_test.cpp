#include "GameView/SmallGame/ox/GameOxHundredView.h"
#include "core/DateHelper.h"
#include "engine/ui/CheckBox.h"
#include "server/FishesManageServer.h"
#include "support/Stage.h"

using namespace engine;

class OxTable : public Stage {
 protected:
  OxTable() {
    DateHelper::share()->setWebTime(static_cast<uint32_t>(Clock::now().seconds));
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(10'000'000, false);
    layer_->add(page_.get());
  }
  Widget* get(const std::string& name) { return page_->find<TouchGroup>()->find<Widget>()->get(name); }
  void click(const std::string& name) { tap(get(name)->toScreen(get(name)->anchorPoint())); }
  void waitForBetting() {
    while (!get("Btn_HOx_Chip_0")->isBright()) pass(0.5f);
  }

  Ref<GameOxHundredView> page_ = GameOxHundredView::create();
};

// A player who has bet nothing yet has nothing to repeat, and may still bet.
TEST_F(OxTable, RepeatsOnlyWhatWasBet) {
  pass(30);  // the first round may have begun without the player
  waitForBetting();
  auto* repeat = dynamic_cast<CheckBox*>(get("CheckBox_HOx_Hook"));
  click("CheckBox_HOx_Hook");
  EXPECT_FALSE(repeat->isSelected());
  pass(3);  // until the message is gone
  click("Btn_HOx_Chip_1");
  click("Btn_HOx_AreaScore0");
  EXPECT_TRUE(get("Img_HOx_Stake_Bg0")->isVisible());
  click("CheckBox_HOx_Hook");
  EXPECT_TRUE(repeat->isSelected());
}

// With ten million a second bet of one million could cost too much.
TEST_F(OxTable, KeepsTheChosenChipForTheNextRound) {
  pass(30);
  waitForBetting();
  click("Btn_HOx_Chip_4");
  click("Btn_HOx_AreaScore0");
  click("Btn_HOx_AreaScore1");
  EXPECT_FALSE(get("Img_HOx_Chosen4")->isVisible());
  pass(16);
  waitForBetting();
  EXPECT_TRUE(get("Img_HOx_Chosen4")->isVisible());
}

TEST_F(OxTable, RepeatsNothingThatIsTooDear) {
  pass(30);
  waitForBetting();
  click("Btn_HOx_Chip_4");
  click("Btn_HOx_AreaScore0");
  pass(16);
  waitForBetting();
  auto* server = FishSpace::FishesManageServer::share(true);
  server->UpdateServerScore(1'000'000 - server->getRealScore(), false);
  click("CheckBox_HOx_Hook");
  EXPECT_FALSE(dynamic_cast<CheckBox*>(get("CheckBox_HOx_Hook"))->isSelected());
  pass(3);  // the message goes
  click("Btn_HOx_Chip_1");
  click("Btn_HOx_AreaScore1");
  EXPECT_TRUE(get("Img_HOx_Stake_Bg1")->isVisible());
}

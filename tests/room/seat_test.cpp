#include "core/CGlobalUnits.h"
#include "support/Stage.h"
#include "ui/scene/BaseViewLayer.h"

TEST_F(Stage, AnEmptySeatReadsAsNothingAndKeepsNothing) {
  engine::Ref<BaseViewLayer> layer = new BaseViewLayer(scene_.get());
  g_GlobalUnits.chair = 2;
  layer->setScore(50);
  layer->setCannon(1, 100);
  EXPECT_EQ(layer->getScore(), 0);
  EXPECT_EQ(layer->getCannon(1), 0);
  EXPECT_FALSE(layer->setSkillStatus(SkillKind::kLock, true));

  Table::seatPlayer(2, {.score = 10});
  Table::seatPlayer(1, {.score = 20});
  EXPECT_EQ(layer->getScore(), 10);
  EXPECT_EQ(layer->getScore(1), 20);
  EXPECT_EQ(layer->getScore(7), 0);
  for (int i = 0; i < 7; ++i) layer->setCannon(100);
  EXPECT_EQ(Table::ownSeat()->cannonChanges, 1);
  EXPECT_FALSE(layer->setSkillStatus(SkillKind{7}, true));
  EXPECT_TRUE(layer->setSkillStatus(SkillKind::kCannonBan, true));
  EXPECT_TRUE(layer->getSkillStatus(SkillKind::kCannonBan));
  EXPECT_FALSE(layer->getSkillStatus(SkillKind{0}));
}

#include "engine/animation/Armature.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/ImageView.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/FishesManageServer.h"
#include "support/Stage.h"

using namespace engine;

namespace {

// An event page that goes on when the player has collected.
struct EventPage : Object {
  EventPage() { notice::ClickGetPrize.listen({this, &EventPage::collected}); }
  void collected() { ++collections; }
  int collections = 0;
};

class PrizePopUp : public Stage {
 protected:
  void show(const std::vector<SeaPrizeInfo>& prizes) {
    layer_->removeAll();
    popUp_ = GetSeaPrizeLayer::create();
    popUp_->SetSeaPrizeInfo(prizes);
    layer_->add(popUp_.get());
    pass(0.5f);
  }
  Widget* slot(int number) { return popUp_->find<Panel>()->get("Prize_" + std::to_string(number)); }
  std::string countIn(int number) { return slot(number)->find<DigitText>()->text(); }

  Ref<GetSeaPrizeLayer> popUp_;
};

}  // namespace

TEST_F(PrizePopUp, StandInARowThatIsAsWideAsThereAreOfThem) {
  show({{kGoldPrize, 500}, {17, 3}, {39, 1}});
  EXPECT_EQ(slot(0)->position().x, 360);
  EXPECT_EQ(slot(1)->position().x, 560);
  EXPECT_EQ(slot(2)->position().x, 760);
  EXPECT_FALSE(slot(3)->isVisible());
  EXPECT_EQ(countIn(0), "500");
  EXPECT_EQ(slot(1)->find<ImageView>()->shownPicture(), "Img_UserInfo_SkillBag.png");
  EXPECT_FALSE(slot(2)->find<DigitText>()->isVisible());  // a single cannon shows no count

  show({{}, {kGoldFinger, 8000}, {kBetterLuck, 1}});
  EXPECT_FALSE(slot(0)->isVisible());
  EXPECT_EQ(slot(1)->position().x, 660);
  EXPECT_EQ(slot(2)->position().x, 760);
  EXPECT_EQ(countIn(1), "1");
  EXPECT_TRUE(slot(1)->find<Armature>()->isVisible());
  EXPECT_FALSE(slot(2)->find<Armature>()->isVisible());  // nothing to celebrate
}

TEST_F(PrizePopUp, AreCollectedOnceByTouchOrByThemselvesAndPayNothing) {
  int64_t gold = FishSpace::FishesManageServer::share(true)->getRealScore();
  Ref<EventPage> page = new EventPage;
  show({{kGoldPrize, 500}});
  Ref<Dialog> wheel = new Dialog;
  layer_->add(wheel.get());
  popUp_->SetGoldFingerZhuanPan(wheel.get());
  wheel->removeFromParent();
  tap({560, 100});
  tap({560, 100});
  pass(6);
  EXPECT_EQ(page->collections, 1);
  EXPECT_EQ(popUp_->parent(), nullptr);
  EXPECT_TRUE(wheel->isClosing());

  show({{kGoldPrize, 500}});
  pass(4);
  EXPECT_EQ(page->collections, 1);
  pass(1);
  EXPECT_EQ(page->collections, 2);
  EXPECT_EQ(FishSpace::FishesManageServer::share(true)->getRealScore(), gold);
}

#include "core/saved/LocalDataHelper.h"
#include "engine/scene/Label.h"
#include "server/player/UserScoreHelper.h"
#include "support/Stage.h"
#include "ui/PopDialog.h"
#include "ui/lobby/PlazaLayer.h"

TEST_F(Stage, TheLobbyTellsOnceWhatTheLastRunHasOwed) {
  LocalDataHelper::setObject("__DATA_SIGN_DEBTS__", R"({"Card":{"gold":700,"text":0}})");
  UserScoreHelper::share();  // the start pays it
  for (bool isTold : {true, false}) {
    engine::Ref<PlazaLayer> lobby = GameScene::with<PlazaLayer>();
    engine::Director::replaceScene(lobby->scene());
    pass(1);
    auto boxes = PopDialog::boxesOn(engine::Director::runningScene());
    ASSERT_EQ(boxes.size(), isTold ? 1u : 0u);
    if (isTold) EXPECT_NE(boxes[0]->find<engine::Label>()->text().find("700"), std::string::npos);
  }
}

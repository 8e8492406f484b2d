#include <gtest/gtest.h>

#include "FishFolder.h"
#include "core/config/ReadIniHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/FishesManage.h"
#include "server/sea/books/FishGroup.h"

using namespace FishSpace;

namespace {

// A server that writes down what the stage asks of it.
class Notes : public FishesManage {
 public:
  void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                  const std::vector<FishInSwatch>& swatch, int) override {
    lastAsked = step;
    for (const ScriptFrame& frame : frames) fromLineup.push_back({step, frame.fishType});
    if (!script)
      for (const FishInSwatch& entry : swatch) fromSwatch.push_back({step, entry.fishType});
  }
  void SendTollGateInfoToClient(bool starts, int background) override {
    tides.push_back({step, starts ? background : 0});
  }

  using Steps = std::vector<std::pair<int, int>>;  // step, fish type or background
  int step = 0;
  int lastAsked = 0;
  Steps fromLineup;
  Steps fromSwatch;
  Steps tides;
};

TEST(FishTollGate, LastsItsTimeAndChangesWithTheTide) {
  ReadIniHelper file;
  file.SetData("[1]\nTOLL_GATE_BACKGROUND=3,4\nTOLL_GATE_CON_TIME=2\n[2]\nTOLL_GATE_BACKGROUND=3\n");
  FishTollGate::ParseTollGates(file);
  EXPECT_EQ(FishTollGate::m_mapTollGate.size(), 1u) << "a stage without a duration is left out";
  FishRandSwatch::m_mapVCFishInSwatch[1] = {{1, 7, 10, 1}, {2, 7, 35, 1}};
  FishLineup::m_mapVCFishInLineup[1] = {{30, 40, {{1, 0}}}};
  FishScript::SetOneScript(1, {{true, 3, 1, 8, 0, 0}});

  for (int stage : {1, 5}) {
    FishTollGate::m_mapTollGate[5] = FishTollGate::m_mapTollGate[1];
    Notes server;
    FishTollGate gate(&server);
    gate.SetNowTollGateInfo(stage, 0, 0, 255, 0);
    EXPECT_EQ(gate.GetTollGateLeftTime(), 2);
    EXPECT_EQ(gate.AddNowTollGateFishMaxID(), 256);
    gate.RandBGID(stage);
    int background = gate.GetNowTollGateBackID();
    for (server.step = 1; server.step <= 80 + 240 + 10; ++server.step) {
      gate.Update(0);
      if (server.step == 80 + 240) {
        EXPECT_EQ(server.lastAsked, 80) << "no fish while the sea changes";
      }
    }
    // The tide comes a second after the stage's end, and is over after six.
    EXPECT_EQ(server.tides, (Notes::Steps{{121, 7 - background}, {321, 0}}));
    EXPECT_EQ(gate.AddNowTollGateFishMaxID(), 257) << "ids go on in the next stage";
    EXPECT_EQ(server.fromLineup, (Notes::Steps{{32, 8}}));
    if (stage == 5)  // the boss room's swatch doesn't wait for line-ups
      EXPECT_EQ(server.fromSwatch, (Notes::Steps{{10, 7}, {35, 7}}));
    else
      EXPECT_EQ(server.fromSwatch, (Notes::Steps{{10, 7}}));
  }
}

TEST(FishGroup, IsFinishedOnceAllMembersHaveCome) {
  FishFolder folder;
  folder.write("tracksmall.dat", "small/501.dat\n");
  folder.writeTrack("small/501.dat", "5", 10);
  folder.write("toll1_fish.conf", "[5]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=2\n");
  FishTrack::LoadAllTrackData();
  FishConfInfo::InitConfInfo(1);
  FishScript::SetOneScript(1, {{false, 1, 0, 5, 0, 10}, {false, 3, 0, 5, 0, 20}});
  FishScript::SetOneScript(2, std::vector<ScriptFrame>(32, {false, 1, 501, 5, 0, 0}));
  FishScript::SetOneScript(3, {{false, 1, 77, 5, 0, 0}});

  Notes server;
  FishGroup* group = server.CreatFishGroup(1, 501, 300, 0);
  ASSERT_NE(group, nullptr);
  EXPECT_EQ(server.CreatFishGroup(1, 501, 300, 0), nullptr) << "the group's id is taken";
  EXPECT_TRUE(group->Update(0, -1, 0));
  EXPECT_FALSE(group->isFinished());
  EXPECT_TRUE(group->Update(0, -1, 0));
  EXPECT_TRUE(group->Update(0, -1, 0));
  EXPECT_TRUE(group->isFinished());
  ASSERT_EQ(server.getVCFish().size(), 2u);
  EXPECT_EQ(server.getVCFish()[1]->mainId, 300);
  EXPECT_EQ(server.getVCFish()[1]->subId, 2);
  EXPECT_EQ(server.getVCFish()[1]->offsetY, 20);

  FishGroup full(&server, 301, 2, 0, 0);
  EXPECT_TRUE(full.Update(0, -1, 0));
  EXPECT_EQ(server.getVCFish().size(), 34u);
  EXPECT_FALSE(full.isFinished());

  FishGroup lost(&server, 302, 3, 0, 0);
  EXPECT_FALSE(lost.Update(0, -1, 0)) << "its track doesn't exist";
}

}  // namespace

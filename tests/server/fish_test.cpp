#include <gtest/gtest.h>

#include <algorithm>

#include "FishFolder.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Random.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/sea/books/FishLineup.h"
#include "server/sea/books/FishRandSwatch.h"
#include "server/sea/books/FishScript.h"

using namespace FishSpace;

namespace {

constexpr int kOrdinary = FishBase::kOrdinary;

ReadIniHelper fileWith(const std::string& text) {
  ReadIniHelper file;
  file.SetData(text);
  return file;
}

class FishTest : public testing::Test {
 protected:
  FishTest() {
    folder.write("trackbig.dat", "big/1.dat\nbig/2.dat\nbig/9.dat\n");
    folder.write("tracksmall.dat", "small/501.dat\n");
    folder.write("tracktask.dat", "task/1.dat\ntask/7.dat\n");
    folder.writeTrack("big/1.dat", "3,4", 5);
    folder.writeTrack("big/2.dat", "4", 8);
    folder.write("big/9.dat", "1\n");
    folder.writeTrack("small/501.dat", "5", 6);
    folder.writeTrack("task/1.dat", "6,12", 3);
    folder.writeTrack("task/7.dat", "6", 4);
    folder.write(
        "toll1_fish.conf",
        "[3]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=20,40\nPOINT_INFO=0,10,7|0,-10,5\nFRAME_PREFIX=shell,90\n"
        "[4]\nPLIST_NAME=b.plist\nLIFE_GOLD_VALUE=30\nPOINT_INFO=1,2\nSCALE=15\nIF_BIG_FISH=1\n"
        "[5]\nLIFE_GOLD_VALUE=30\n"
        "[6]\nPLIST_NAME=c.plist\nLIFE_GOLD_VALUE=6\n"
        "[8]\nPLIST_NAME=d.plist\nLIFE_GOLD_VALUE=9,2\n");
    folder.write("toll1_task.ini", "[6]\nPLIST_NAME=boss.plist\nLIFE_GOLD_VALUE=300\n");
    FishTrack::LoadAllTrackData();
    FishConfInfo::InitConfInfo(1);
    FishTask::share()->readConfig(1);
  }

  FishFolder folder;
  FishBase fish;
};

TEST_F(FishTest, SwimsItsTrackToTheEnd) {
  ASSERT_TRUE(fish.SetFishInfo(256, 0, 4, 1, kOrdinary, true, 0, 0, 0, 0));
  EXPECT_EQ(fish.track.GetNextTrackPoint(true)->x, 0);
  for (int i = 0; i < 4; ++i) EXPECT_FALSE(fish.UpdateFish());
  EXPECT_EQ(fish.track.GetNextTrackPoint(true)->x, 40);
  EXPECT_EQ(fish.stepsMoved, 4);
  EXPECT_TRUE(fish.UpdateFish());

  EXPECT_TRUE(fish.SetFishInfo(256, 0, 4, 1, kOrdinary, true, 0, 0, 0, 4));
  EXPECT_FALSE(fish.SetFishInfo(256, 0, 4, 1, kOrdinary, true, 0, 0, 0, 5))
      << "it would start past the end of its track";
  EXPECT_FALSE(fish.SetFishInfo(256, 0, 4, 9, kOrdinary, true, 0, 0, 0, 0))
      << "a track without points can't be used";
  EXPECT_FALSE(fish.SetFishInfo(256, 0, 5, 1, kOrdinary, true, 0, 0, 0, 0)) << "no such type";
}

TEST_F(FishTest, FindsTracksInTheRightBook) {
  FishTrack track(1, true);
  EXPECT_EQ(track.type(), FishTrack::kBig);
  track.Reset(1, FishTrack::kMonster, true, -1);
  EXPECT_EQ(track.type(), FishTrack::kMonster);
  track.Reset(7, true, -1);
  EXPECT_EQ(track.type(), FishTrack::kMonster);
  track.Reset(501, true, -1);
  EXPECT_EQ(track.type(), FishTrack::kNotFound) << "small tracks are for small fish";
  EXPECT_EQ(track.GetNextTrackPoint(true), nullptr);

  std::vector<int> ids;
  FishTrack::GetTrackIDByFishType(4, FishTrack::kBig, ids);
  EXPECT_EQ(ids, (std::vector<int>{1, 2}));
  FishTrack::GetAllTrackIDByFishType(5, 1, ids);
  EXPECT_EQ(ids, (std::vector<int>{501})) << "1 stands for the small tracks here";
  EXPECT_EQ(FishTrack::GetRandTrackID(6, FishTrack::kMonster, {{1, 0}}), 7);
  EXPECT_EQ(FishTrack::GetRandTrackID(6, FishTrack::kMonster, {{1, 0}, {7, 0}}), -1);
}

TEST_F(FishTest, ReadsPointsWithMissingFields) {
  ReadIniHelper file = fileWith("3, 4\r\n\r\nno point\n(12,30)\n(1,2,-90.5,7)\n(5");
  VectorTrackInfo track;
  ASSERT_TRUE(FishTrack::ParseTrack(file, -2, track));
  EXPECT_EQ(track.fishTypes, (std::vector<int>{3, 4}));
  ASSERT_EQ(track.points.size(), 3u);
  EXPECT_EQ(track.points[0].y, 30);
  EXPECT_EQ(track.points[0].angle, 0);
  EXPECT_EQ(track.points[0].n, -2);
  EXPECT_EQ(track.points[1].angle, -90.5);
  EXPECT_EQ(track.points[1].n, 7);
  EXPECT_EQ(track.points[2].x, 5);
}

TEST_F(FishTest, GetsWhatItsTypeHas) {
  int least = 100, most = 0;
  for (int i = 0; i < 500; ++i) {
    ASSERT_TRUE(fish.SetFishInfo(256, 0, 3, 1, kOrdinary, true, 0, 0, 0, 0));
    least = std::min(least, fish.life);
    most = std::max(most, fish.life);
  }
  EXPECT_EQ(least, 20);
  EXPECT_EQ(most, 40);
  ASSERT_EQ(fish.collisionPoints.size(), 2u);
  EXPECT_EQ(fish.collisionPoints[1].y, -10);
  EXPECT_EQ(fish.fishInfo->framePrefix, "shell");
  EXPECT_EQ(fish.fishInfo->spinRate, 90);

  fish.SetFishInfo(256, 0, 4, 1, kOrdinary, true, 0, 0, 0, 0);
  EXPECT_EQ(fish.life, 30);
  EXPECT_FLOAT_EQ(fish.fishScale, 1.5f);
  EXPECT_TRUE(fish.collisionPoints.empty());

  // A special fish gets the life of its kind, not of the ordinary type with the same number. Only a chained
  // fish gets that of its type.
  fish.SetFishInfo(256, 0, 6, 1, FishTask::kBoss, true, 0, 0, 0, 0);
  EXPECT_EQ(fish.life, 300);
  fish.SetFishInfo(256, 0, 6, 1, FishTask::kChain, true, 0, 0, 0, 0);
  EXPECT_EQ(fish.life, 6);

  EXPECT_EQ(FishConfInfo::GetLifeByType(8), 9) << "a range that ends before it begins";
  EXPECT_TRUE(FishConfInfo::JudgeIfBigFish(4));
  EXPECT_FALSE(FishConfInfo::JudgeIfBigFish(3));
  EXPECT_TRUE(FishConfInfo::JudgeIfBigFish(77)) << "an unknown type counts as big";
}

TEST_F(FishTest, ReadsAStagesTypesOnce) {
  SingleFishInfo* before = FishConfInfo::GetFishInfo(4);
  folder.write("toll1_fish.conf", "");
  FishConfInfo::InitConfInfo(1);
  EXPECT_EQ(FishConfInfo::GetFishInfo(4), before);
  FishConfInfo::InitConfInfo(2);
  EXPECT_EQ(FishConfInfo::GetFishInfo(4), nullptr);
}

TEST(FishScript, LetsFishComeAtTheirSteps) {
  ReadIniHelper file = fileWith("1\n(0,2,1,501,0,5)\n(1,3,4,7,-5,0)\n(1,3,4,8,0,0)\n");
  int mark = 0;
  std::vector<ScriptFrame> frames;
  ASSERT_TRUE(FishScript::ParseScript(file, mark, frames));
  EXPECT_EQ(mark, 1);
  FishScript::AddOneScriptToMap(1, frames);
  FishScript script(1);
  std::vector<size_t> counts;
  for (int step = 1; step <= 5; ++step) {
    std::vector<ScriptFrame> due;
    script.GetNextFrame(due);
    counts.push_back(due.size());
  }
  EXPECT_EQ(counts, (std::vector<size_t>{1, 0, 0, 2, 0}));

  std::string many = "0\n";
  for (int i = 0; i < 40; ++i) many += "(1,1,1,1,0,0)\n";
  ReadIniHelper longFile = fileWith(many);
  frames.clear();
  FishScript::ParseScript(longFile, mark, frames);
  EXPECT_EQ(frames.size(), 32u);
}

TEST(FishLineup, RunsItsScriptsWhileAWindowIsOpen) {
  ReadIniHelper file =
      fileWith("(9,0)\n{10-20}\n(1,0)\n(1,5)\n{0-7}\n(1,1)\n{30-25}\n(1,1)\n{40-41}\n(1,0)\n");
  std::vector<LineupInfo> windows;
  ASSERT_TRUE(FishLineup::ParseLineup(file, windows));
  ASSERT_EQ(windows.size(), 2u) << "the others begin before step 1 or end before they begin";
  EXPECT_EQ(windows[0].fish.size(), 2u);
  FishLineup::m_mapVCFishInLineup[3] = windows;
  FishScript::SetOneScript(1, {{true, 2, 1, 1, 0, 0}, {true, 9, 1, 1, 0, 0}});

  FishLineup lineup;
  lineup.Reset(3, 0);
  std::vector<int> come;
  for (int step = 1; step <= 45; ++step) {
    bool active = false;
    std::vector<ScriptFrame> due;
    lineup.Update(active, due);
    EXPECT_EQ(active, (step >= 10 && step <= 20) || step == 40 || step == 41) << step;
    if (!due.empty()) come.push_back(step);
  }
  // The second script would bring its last fish in step 23, when the window is closed.
  EXPECT_EQ(come, (std::vector<int>{11, 16, 18, 41}));
}

TEST(FishRandSwatch, LosesWhatFallsDueInALineup) {
  ReadIniHelper file =
      fileWith("(1,5,11,0,0,0,0,0,0)\n(2,5,12)\n(3,3,13)\n(100,9,14,15)\n(4,20,16)\n(5,30,17)\n");
  ASSERT_TRUE(FishRandSwatch::ParseSwatch(file, FishRandSwatch::m_mapVCFishInSwatch[7]));
  FishRandSwatch swatch;
  swatch.Reset(7, 0);
  std::vector<std::pair<int, int>> come;  // step, number
  for (int step = 1; step <= 40; ++step) {
    std::vector<FishInSwatch> due;
    swatch.update(step < 15 || step > 25, due);
    for (const FishInSwatch& entry : due) come.push_back({step, entry.number});
  }
  EXPECT_EQ(come, (std::vector<std::pair<int, int>>{{5, 1}, {5, 2}, {9, 4}, {30, 6}}));
  EXPECT_EQ(FishRandSwatch::JudgeIfHaveFish(7, 4)->groupTrack, 15);
  EXPECT_EQ(FishRandSwatch::JudgeIfHaveFish(7, 7), nullptr);
}

}  // namespace

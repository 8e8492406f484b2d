#include <gtest/gtest.h>

#include "FishFolder.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Random.h"
#include "server/FishesManageServer.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/FishLineup.h"
#include "server/sea/books/FishRandSwatch.h"
#include "server/sea/books/FishScript.h"
#include "server/sea/books/FishTrack.h"
#include "server/sea/books/ReadConfigThread.h"

using namespace FishSpace;

namespace {

// A section with that value for every key that fish data has.
std::string sectionOf(const std::string& value) {
  std::string text = "[1]\n";
  for (const char* key :
       {"PLIST_NAME", "POINT_INFO", "LIFE_GOLD_VALUE", "ANIM_NAME", "FRAME_PREFIX", "SCALE", "MIN_FREE",
        "IF_BIG_FISH", "TIME", "RATE", "FISHKIND", "TOLL_GATE_BACKGROUND", "TOLL_GATE_CON_TIME"})
    text += std::string(key) + " = " + value + "\n";
  return text;
}

std::vector<std::string> brokenTexts() {
  std::vector<std::string> texts = {
      "",
      "\n",
      std::string(5, '\0'),
      "(",
      "()\n(\n)",
      "{\n{-}\n{5\n{1-2",
      "[",
      "[]\n=\n[1",
      "1\n" + std::string(100000, '('),
      std::string(100000, ','),
      "1\n(99999999999999999999,-99999999999999999999,1e999,nan)\n(nan,inf,nan,1)",
      "1\n(1,1,2147483647,2147483647,2147483647,2147483647,1,1,1)\n(-1,-1,-1,-1,-1,-1,-1,-1,-1)",
      "{1-2147483647}\n(1,-2147483648)\n(1,0)",
      "1\n(1,2,3,4,5,6)\r\n(1,2,3",
  };
  for (const char* value : {"", ",", "|", "-1", "2147483647", "-2147483648,2147483647",
                            "99999999999999999999,1", "1,2,3|4,5|,,,|||", "%s%n%d", "5,-5"})
    texts.push_back(sectionOf(value));
  std::string many = "1";
  for (int i = 0; i < 5000; ++i) many += ",1";
  texts.push_back(sectionOf(many));
  texts.push_back(sectionOf(std::string(70000, 'x')));
  return texts;
}

// Hands the same bytes to every reader of fish data, whatever they are, and plays a little with what comes
// out.
void readAsFishData(const std::string& bytes) {
  ReadIniHelper file;
  auto again = [&]() -> ReadIniHelper& {
    file.SetData(bytes);
    return file;
  };

  VectorTrackInfo track;
  if (FishTrack::ParseTrack(again(), 0, track)) FishTrack::m_mapVecBigTrackPoint[1] = track;
  int mark = 0;
  std::vector<ScriptFrame> frames;
  if (FishScript::ParseScript(again(), mark, frames)) FishScript::SetOneScript(1, frames);
  std::vector<LineupInfo> windows;
  if (FishLineup::ParseLineup(again(), windows)) FishLineup::m_mapVCFishInLineup[1] = windows;
  std::vector<FishInSwatch> entries;
  if (FishRandSwatch::ParseSwatch(again(), entries)) FishRandSwatch::m_mapVCFishInSwatch[1] = entries;
  FishTollGate::m_mapTollGate.clear();
  FishTollGate::ParseTollGates(again());
  FishTask::share()->ParseConfig(again());

  FishScript::GetLastFrameNum(1);
  FishLineup lineup;
  FishRandSwatch swatch;
  lineup.Reset(1, 0);
  swatch.Reset(1, 0);
  std::vector<ScriptFrame> dueFrames;
  std::vector<FishInSwatch> dueEntries;
  for (int step = 0; step < 50; ++step) {
    bool active = false;
    lineup.Update(active, dueFrames);
    swatch.update(!active, dueEntries);
    FishTask::share()->Update();
  }
}

TEST(BrokenFishData, NeverStopsAReader) {
  for (const std::string& text : brokenTexts()) readAsFishData(text);

  std::string good = "1\n(1,1,1,1,0,0)\n{1-9}\n(1,1)\n" + sectionOf("1,2");
  for (int i = 0; i < 2000; ++i) {
    std::string text = good;
    for (int change = engine::Random::below(5); change >= 0; --change)
      text[engine::Random::below(text.size())] = static_cast<char>(engine::Random::below(256));
    readAsFishData(text.substr(0, engine::Random::below(text.size() + 1)));
  }
}

TEST(BrokenFishData, NeverStopsTheSea) {
  FishFolder folder;
  std::vector<std::string> texts = brokenTexts();
  std::string list;
  for (size_t i = 0; i < texts.size(); ++i) {
    std::string name = "data/" + std::to_string(i + 1) + ".dat";
    folder.write(name, texts[i]);
    list += name + "\n";
  }
  for (const char* name :
       {"trackbig.dat", "tracksmall.dat", "tracktask.dat", "script.dat", "LineUp.dat", "randSwatch.dat"})
    folder.write(name, list + "data\n/\n\n" + std::string(300, 'x') + "\n");
  folder.write("toll.conf", "[1]\nTOLL_GATE_CON_TIME = 5\n");
  ReadConfigThread::share()->wait();
  FishesManageServer* server = FishesManageServer::share(true);
  for (const std::string& text : texts) {
    folder.write("toll1_fish.conf", text);
    folder.write("toll1_task.ini", text);
    FishConfInfo::reset();
    FishConfInfo::InitConfInfo(1);
    FishTask::share()->readConfig(1);
    server->loadCfg();
    server->ShowStartNextTollGateID(1, 0, 0, 1, 0, true);
    for (int step = 0; step < 600; ++step) server->Update(0);
    server->UserLeavel(0);
  }
}

}  // namespace

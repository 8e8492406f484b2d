#include <gtest/gtest.h>

#include <filesystem>

#include "TestFolders.h"
#include "app/App.h"
#include "engine/animation/Armature.h"
#include "engine/base/Log.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/files/Files.h"
#include "engine/scene/Particles.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Widget.h"
#include "support/TemporaryFolder.h"

using namespace engine;

// A line that can't be read, or a missing picture, gives only a log line, and the player sees a gap. This
// test finds it first.
TEST(Resources, AllThatMovesAndEveryLayoutIsWhole) {
  TemporaryFolder player;
  Files::setRoot(BUILD_FOLDER);
  Files::setWritablePath(player.path());
  App::findResources();
  int armatures = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(BUILD_FOLDER "/lumaroke")) {
    std::string file = entry.path().filename().string();
    std::string kind = entry.path().extension().string();
    int errors = Log::errors();
    if (kind == ".ExportJson") {
      EXPECT_TRUE(Armature::addFile(file)) << file;
      ++armatures;
    } else if (kind == ".json" && entry.path().parent_path().filename() == "StudioUI") {
      Ref<Widget> layout = Layouts::load(file);
      EXPECT_TRUE(layout) << file;
    } else if (kind == ".plist") {
      std::string text = Files::read(file);
      if (text.starts_with("delay")) {
        EXPECT_TRUE(FrameAnimations::find(entry.path().stem().string())) << file;
      } else if (("\n" + text).find("\npicture ") != std::string::npos) {
        Ref<Particles> burst = Particles::create(file);
      }
    }
    EXPECT_EQ(Log::errors(), errors) << file;
  }
  EXPECT_GT(armatures, 20);
}

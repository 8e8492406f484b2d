// Files that are cut short, or hold something else than their name says.
#include "engine/base/Log.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/files/PropertyList.h"
#include "engine/scene/Label.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Sprite.h"
#include "support/Screen.h"

using namespace engine;

namespace {

// What a loader is given in place of its file.
struct Fault {
  const char* what;
  std::string (*spoil)(std::string whole);
};

std::string noise(size_t length) {
  std::string bytes;
  uint32_t state = 12345;
  while (bytes.size() < length) bytes += static_cast<char>((state = state * 1664525 + 1013904223) >> 24);
  return bytes;
}

const Fault kFaults[] = {
    {"empty", [](std::string) { return std::string(); }},
    {"cut in the first bytes", [](std::string whole) { return whole.substr(0, 12); }},
    {"cut in the middle", [](std::string whole) { return whole.substr(0, whole.size() / 2); }},
    {"noise", [](std::string) { return noise(5000); }},
    {"noise after a good start",
     [](std::string whole) { return whole.substr(0, whole.size() / 3) + noise(whole.size()); }},
    {"zeros", [](std::string) { return std::string(1000, '\0'); }},
};

// A loader, a good file for it, and what must hold when the file is spoilt.
struct Loader {
  const char* ending;
  std::string (*good)();
  void (*load)(const std::string& file);
};

std::string smallPicture() {
  Image image = {64, 64, std::vector<uint8_t>(64 * 64 * 4)};
  std::string bytes = noise(image.pixels.size());
  image.pixels.assign(bytes.begin(), bytes.end());
  for (size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;
  image.save(Files::searchPaths()[0] + "good.png");
  return Files::read("good.png");
}

std::string smallSheet() {
  return "<plist><dict><key>frames</key><dict><key>a.png</key><dict><key>frame</key><string>{{0,0},{8,8}}</"
         "string>"
         "</dict></dict><key>metadata</key><dict><key>textureFileName</key><string>sheet.png</string></"
         "dict></dict>"
         "</plist>";
}

const Loader kLoaders[] = {
    {".png", smallPicture,
     [](const std::string& file) { EXPECT_TRUE(Sprite::create(file)->showsPlaceholder()); }},
    {"-sheet.plist", smallSheet,
     [](const std::string& file) {
       Pictures::addSheet(file);
       EXPECT_EQ(Pictures::frame("a.png"), nullptr);
     }},
    {"-list.plist", smallSheet,
     [](const std::string& file) { EXPECT_TRUE(PropertyList::read(file).isNothing()); }},
    {"-animation.plist", [] { return std::string("delay 0.1\nframe good.png\nframes good#.png 1 2\n"); },
     [](const std::string& file) {
       EXPECT_EQ(FrameAnimations::find(file.substr(0, file.size() - 6)), nullptr);
     }},
    {"-particles.plist", [] { return std::string("picture good.png\nrate 10\nspeed 1 2\nlife 1 2\n"); },
     [](const std::string& file) { EXPECT_EQ(Particles::create(file)->shownPicture(), ""); }},
    {".ttf", [] { return Files::read(Files::root() + "lumaroke/fonts/wqy-microhei.ttc"); },
     [](const std::string& file) {
       Size size = Label::create("Fish 鱼", file, 20)->size();
       EXPECT_EQ(size, Label::create("Fish 鱼", "Arial", 20)->size());
       EXPECT_GT(size.width, 40);
     }},
};

}  // namespace

class BrokenFiles : public Screen {};

TEST_F(BrokenFiles, GiveWhatIsMissingGivesAndOneLogLineThatNamesTheFile) {
  for (const Loader& loader : kLoaders) {
    std::string good = loader.good();
    int number = 0;
    for (const Fault& fault : kFaults) {
      std::string file = "spoilt" + std::to_string(++number) + loader.ending;
      SCOPED_TRACE(std::string(fault.what) + ", as " + file);
      write(file, fault.spoil(good));
      int errors = Log::errors();
      testing::internal::CaptureStderr();
      loader.load(file);
      loader.load(file);
      std::string log = testing::internal::GetCapturedStderr();
      EXPECT_EQ(Log::errors(), errors + 1) << log;
      EXPECT_NE(log.find(file.substr(0, file.size() - 6)), std::string::npos) << log;
    }
  }
}

TEST_F(BrokenFiles, APictureThatClaimsToBeHugeTakesNoMemory) {
  // A whole PNG header of 30000 x 30000 pixels.
  std::string bomb("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x75\x30\0\0\x75\x30\x08\x06\0\0\0", 29);
  write("bomb.png", bomb + std::string(45, '\0'));
  EXPECT_EQ(Textures::find("bomb.png"), nullptr);
}

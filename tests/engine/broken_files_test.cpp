// Files that are cut short, or hold something else than their name says.
#include <cstring>

#include "engine/animation/Armature.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/files/PropertyList.h"
#include "engine/scene/Label.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Sprite.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Layouts.h"
#include "support/Screen.h"

using namespace engine;

namespace {

// A way to spoil the file that a loader gets.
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

// A loader, and a good file for it. load() returns false when the result is the same as for a missing file.
struct Loader {
  const char* ending;
  std::string (*good)();
  bool (*load)(const std::string& file);
  bool startIsEnough = false;  // the first half of a good file can be used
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
    {".png", smallPicture, [](const std::string& file) { return !Sprite::create(file)->showsPlaceholder(); }},
    {"-sheet.plist", smallSheet,
     [](const std::string& file) { return Pictures::addSheet(file) || Pictures::frame("a.png"); }},
    {"-list.plist", smallSheet,
     [](const std::string& file) { return !PropertyList::read(file).isNothing(); }},
    {"-animation.plist", [] { return std::string("delay 0.1\nframe good.png\nframes good#.png 1 2\n"); },
     [](const std::string& file) {
       return FrameAnimations::find(file.substr(0, file.size() - strlen(".plist"))) != nullptr;
     }},
    {"-particles.plist", [] { return std::string("picture good.png\nrate 10\nspeed 1 2\nlife 1 2\n"); },
     [](const std::string& file) { return !Particles::create(file)->shownPicture().empty(); }},
    {".ttf", [] { return Files::read(Files::root() + "lumaroke/fonts/wqy-microhei.ttc"); },
     [](const std::string& file) {
       Size size = Label::create("Fish 鱼", file, 20)->size();
       return size.width < 40 || size != Label::create("Fish 鱼", "Arial", 20)->size();
     }},
    {".json", [] { return std::string("panel A size=10x10\n  image B picture=good.png\n"); },
     [](const std::string& file) { return Layouts::load(file) != nullptr; }},
    {".ExportJson",
     [] { return std::string("armature A\n  bone B\n  movement go\n    B\n      0 turn=0\n"); },
     [](const std::string& file) { return Armature::addFile(file); }, true},
    {".ogg", [] { return Files::read("ogg/10.ogg"); },
     [](const std::string& file) {
       Clock::startScripted(0);  // a scripted run decodes each effect at once
       return Sound::playEffect(file) >= 0;
     },
     true},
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
      bool loaded = loader.load(file);
      EXPECT_EQ(loader.load(file), loaded);
      std::string log = testing::internal::GetCapturedStderr();
      if (loaded && loader.startIsEnough) continue;
      EXPECT_FALSE(loaded);
      EXPECT_EQ(Log::errors(), errors + 1) << log;
      EXPECT_NE(log.find(file.substr(0, file.rfind('.'))), std::string::npos) << log;
    }
  }
}

// Cut at any place, or with any one byte wrong, a picture is refused or shown, but never read for ever.
TEST_F(BrokenFiles, APictureIsReadToItsEndAndNoFurther) {
  paint("small.png", 4, 4, [](int x, int y) { return 0x10203000u * x + 0xFF - y; });
  const std::string whole = Files::read("small.png");
  for (size_t place = 0; place < whole.size(); ++place) {
    write("cut.png", whole.substr(0, place));
    EXPECT_TRUE(Image::read("cut.png").pixels.empty()) << place;
    for (int bit : {0x01, 0x80}) {
      std::string wrong = whole;
      wrong[place] = static_cast<char>(wrong[place] ^ bit);
      write("wrong.png", wrong);
      Image::read("wrong.png");
    }
  }
  EXPECT_EQ(Image::read("small.png").width, 4);
}

TEST_F(BrokenFiles, APictureThatClaimsToBeHugeTakesNoMemory) {
  // A whole PNG header of 30000 x 30000 pixels.
  std::string bomb("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x75\x30\0\0\x75\x30\x08\x06\0\0\0", 29);
  write("bomb.png", bomb + std::string(45, '\0'));
  EXPECT_EQ(Textures::find("bomb.png"), nullptr);
}

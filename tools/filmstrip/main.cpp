// Draws what moves as a row of moments, to judge it without playing to where it is seen.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "app/App.h"
#include "engine/animation/Armature.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "engine/scene/Canvas.h"
#include "engine/scene/Director.h"
#include "engine/scene/Particles.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Widget.h"
#include "support/TemporaryFolder.h"

using namespace engine;

namespace {

constexpr const char* kUsage =
    "usage: filmstrip FILE.png NAME MOVEMENT [SECONDS] [WIDTHxHEIGHT] [MOMENTS]   an armature\n"
    "       filmstrip FILE.png NAME.plist - [SECONDS] [WIDTHxHEIGHT] [MOMENTS]    particles\n"
    "       filmstrip FILE.png NAME.json - 1 1136x640 1                           a layout, as it opens\n"
    "SECONDS lie between two moments; 0.1, 400x300 and 12 without them.\n";

constexpr int kWidest = 1800;  // pixels

struct Strip {
  float between = 0.1f;
  float width = 400;
  float height = 300;
  int moments = 12;
};

Node* makeFigure(const std::string& name, const std::string& movement) {
  if (name.ends_with(".plist")) return Particles::create(name);
  if (name.ends_with(".json")) return Layouts::load(name);
  Armature* figure = Armature::create(name);
  return figure->play(movement) ? figure : nullptr;
}

bool draw(Node* figure, const Strip& strip, const std::string& file) {
  Scene* scene = Scene::create();
  Sprite* sea = Sprite::create("toll_bg_1.png");
  sea->setPosition({strip.width / 2, strip.height / 2});
  scene->add(sea);
  scene->add(figure);
  bool isLayout = dynamic_cast<Widget*>(figure);  // placed by its corner
  figure->setPosition(isLayout ? Vec2{} : Vec2{strip.width / 2, strip.height / 2});
  Director::replaceScene(scene);
  Director::step(Director::kFrameTime, false);

  int columns = std::clamp(static_cast<int>(kWidest / strip.width), 1, strip.moments);
  int rows = (strip.moments + columns - 1) / columns;
  Ref<Canvas> picture = Canvas::create(columns * strip.width, rows * strip.height);
  for (int moment = 0; moment < strip.moments; ++moment) {
    Canvas* cell = Canvas::create(strip.width - 2, strip.height - 2);
    cell->paint(scene);
    cell->setPosition(
        {(moment % columns + 0.5f) * strip.width, (rows - moment / columns - 0.5f) * strip.height});
    picture->paint(cell);
    for (float left = strip.between; left > Director::kFrameTime / 2; left -= Director::kFrameTime)
      Director::step(Director::kFrameTime, false);
  }
  return picture->save(file);
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 4) {
    std::fputs(kUsage, stderr);
    return 1;
  }
  std::string file = std::filesystem::absolute(arguments[1]).string();
  Strip strip;
  if (count > 4) strip.between = std::max(0.001f, std::strtof(arguments[4], nullptr));
  if (count > 5) std::sscanf(arguments[5], "%fx%f", &strip.width, &strip.height);
  if (count > 6) strip.moments = std::max(1, std::atoi(arguments[6]));

  TemporaryFolder player;
  Clock::startScripted(0);
  Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  Files::setWritablePath(player.path());
  App::findResources();
  if (!Director::open({.title = "filmstrip", .offscreen = true})) return 1;
  Ref<Node> figure = makeFigure(arguments[2], arguments[3]);
  return figure && draw(figure.get(), strip, file) ? 0 : 1;
}

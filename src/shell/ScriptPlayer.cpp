#include "shell/ScriptPlayer.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include "engine/base/Busy.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Director.h"
#include "engine/scene/DrawnTexts.h"
#include "engine/sound/Sound.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "room/SingleGameLayer.h"
#include "shell/CoveredButtons.h"
#include "shell/TextReport.h"
#include "ui/Ways.h"
#include "ui/scene/GameLayer.h"
#include "ui/scene/GameScene.h"

using engine::Director;
using engine::Log;
using engine::Node;
using engine::TextInput;
using engine::Touches;
using engine::Vec2;

namespace {

constexpr float kTap = 0.1f;                            // s, as a quick finger
constexpr auto kLongestWait = std::chrono::seconds(5);  // for one job in the background

Vec2 middleOnScreen(const Node& node) {
  return node.toScreenTransform().apply({node.size().width / 2, node.size().height / 2});
}

// A player would have to scroll first.
bool isScrolledAway(const Node& node) {
  for (const Node* around = node.parent(); around; around = around->parent()) {
    if (dynamic_cast<const engine::ScrollView*>(around) && !around->isUnder(middleOnScreen(node)))
      return true;
  }
  return false;
}

std::string describe(const Node& node) {
  std::string line = node.className();
  if (!node.name().empty()) line += " name=" + node.name();
  if (node.tag() != Node::kNoTag) line += engine::format(" tag=%d", node.tag());
  Vec2 at = middleOnScreen(node);
  line += engine::format(" at=%ld,%ld size=%ldx%ld", std::lround(at.x), std::lround(at.y),
                         std::lround(node.size().width), std::lround(node.size().height));
  if (std::string picture = node.shownPicture(); !picture.empty()) line += " picture=" + picture;
  if (std::string text = node.shownText(); !text.empty()) line += " text=\"" + text + "\"";
  if (!node.isShown()) line += " hidden";
  if (node.takesTouch()) line += " touch";
  return line;
}

void describeBelow(const Node& node, int depth, std::string& text) {
  text += std::string(2 * depth, ' ') + describe(node) + '\n';
  for (const auto& child : node.children()) describeBelow(*child, depth + 1, text);
}

bool isCalled(const Node& node, const std::string& name) {
  return node.name() == name || (node.tag() != Node::kNoTag && std::to_string(node.tag()) == name);
}

// The first node of that name or tag that `good` accepts, depth first.
template <class Test>
const Node* findCalled(const Node& node, const std::string& name, Test good) {
  if (isCalled(node, name) && good(node)) return &node;
  for (const auto& child : node.children()) {
    if (const Node* found = findCalled(*child, name, good)) return found;
  }
  return nullptr;
}

bool stageHas(const std::string& text) {
  return describeStage().find(text) != std::string::npos;
}

}  // namespace

std::string describeStage() {
  std::string text;
  if (Node* scene = Director::runningScene()) describeBelow(*scene, 0, text);
  return text;
}

bool ScriptPlayer::play(const std::string& file) {
  std::ifstream script(file);
  if (script && !std::filesystem::is_directory(file)) return play(script, file);
  Log::error("can't read the script %s", file.c_str());
  return false;
}

bool ScriptPlayer::play(std::istream& script, const std::string& name) {
  std::string line;
  for (int number = 1; std::getline(script, line); ++number) {
    line.erase(line.find_last_not_of(" \t\r") + 1);
    if (line.empty() || line[0] == '#') continue;
    if (Director::isEnding()) {
      Log::error("%s:%d: the game has ended before: %s", name.c_str(), number, line.c_str());
      return false;
    }
    if (obey(line)) continue;
    Log::error("%s:%d: %s", name.c_str(), number, line.c_str());
    return false;
  }
  return true;
}

bool ScriptPlayer::obey(const std::string& line) {
  std::istringstream words(line);
  std::string command;
  words >> command >> std::ws;
  std::string rest;
  std::getline(words, rest);
  std::istringstream numbers(rest);
  Vec2 point;
  bool hasNumber = static_cast<bool>(numbers >> point.x);
  bool hasPoint = static_cast<bool>(numbers >> point.y);
  int finger = 0;
  numbers >> finger;

  if (command == "wait" && hasNumber) {
    wait(point.x);
  } else if (command == "tap" && hasPoint) {
    tap(point);
  } else if (command == "press" && hasPoint) {
    press(point, finger);
  } else if (command == "move" && hasPoint) {
    fingers_[finger] = point;
    Touches::move(finger, point);
    step();
  } else if (command == "release") {
    release(static_cast<int>(point.x));
  } else if (command == "click") {
    return click(rest);
  } else if (command == "room" && hasNumber) {
    Ways::show(SingleGameLayer::open(static_cast<int>(point.x))->scene());
    step();
  } else if (command == "key" && (rest == "back" || rest == "menu")) {
    Director::pressKey(rest == "back" ? engine::Key::Back : engine::Key::Menu);
    step();
  } else if (command == "type") {
    TextInput::type(rest);
    step();
  } else if (command == "shot") {
    return savePicture(rest);
  } else if (command == "record") {
    return record(rest);
  } else if (command == "give" || command == "open") {
    std::string word = rest.substr(0, rest.find(' '));
    ScriptValues values(rest.substr(word.size()));
    return command == "give" ? give(word, values) : open(word, values);
  } else if (command == "seed" && hasNumber) {
    engine::Random::seed(std::strtoll(rest.c_str(), nullptr, 10));
  } else if (command == "tree") {
    return writeTree(rest);
  } else if (command == "expect") {
    return stageHas(rest);
  } else if (command == "absent") {
    return !stageHas(rest);
  } else {
    return false;
  }
  return true;
}

void ScriptPlayer::step() {
  auto start = std::chrono::steady_clock::now();
  while (engine::Busy::count() > stillBusy_) {
    if (std::chrono::steady_clock::now() - start > kLongestWait) stillBusy_ = engine::Busy::count();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  stillBusy_ = std::min(stillBusy_, engine::Busy::count());
  Director::step(Director::kFrameTime, false);
  engine::Sound::recordMore(Director::kFrameTime);
}

void ScriptPlayer::wait(float seconds) {
  for (int frames = static_cast<int>(std::lround(seconds / Director::kFrameTime)); frames > 0; --frames)
    step();
}

void ScriptPlayer::press(Vec2 point, int finger) {
  fingers_[finger] = point;
  Touches::press(finger, point);
  step();
}

void ScriptPlayer::release(int finger) {
  Touches::release(finger, fingers_[finger]);
  step();
}

void ScriptPlayer::tap(Vec2 point) {
  press(point);
  wait(kTap - Director::kFrameTime);
  release();
}

bool ScriptPlayer::click(const std::string& name) {
  Node* scene = Director::runningScene();
  if (!scene) return false;
  const Node* node = findCalled(*scene, name, [](const Node& node) { return node.takesTouch(); });
  if (!node) node = findCalled(*scene, name, [](const Node& node) { return node.isShown(); });
  if (!node || isScrolledAway(*node)) return false;
  tap(middleOnScreen(*node));
  return true;
}

bool ScriptPlayer::give(const std::string& word, const ScriptValues& values) {
  bool known = ScriptWords::doGive(word, values);
  step();
  return known;
}

bool ScriptPlayer::open(const std::string& word, const ScriptValues& values) {
  engine::Ref<Node> opened = ScriptWords::doOpen(word, values);  // it may close in its first frame
  if (!opened) return false;
  Node* scene = Director::runningScene();
  auto* screen = scene ? scene->find<GameLayer>() : nullptr;
  if (!opened->parent() && screen) screen->add(opened.get());
  step();
  return opened->isRunning();
}

bool ScriptPlayer::savePicture(const std::string& file) const {
  std::string covered = Director::runningScene() ? coveredButtons(*Director::runningScene()) : "";
  if (!covered.empty()) Log::error("%s: %s", file.c_str(), covered.c_str());
  if (texts_.empty()) return Director::savePicture(std::filesystem::absolute(file).string());
  engine::DrawnTexts::watch(true);
  engine::DrawnTexts::take();
  bool isSaved = Director::savePicture(std::filesystem::absolute(file).string());
  std::string name = std::filesystem::path(file).stem().string();
  return TextReport::write(texts_ + "/" + name + ".txt") && isSaved;
}

// `record FILE` starts a recording, and `record end` saves it in that file.
bool ScriptPlayer::record(const std::string& file) {
  if (file.empty()) return false;
  if (file == "end") return engine::Sound::endRecording(recorded_);
  recorded_ = std::filesystem::absolute(file).string();
  engine::Sound::startRecording();
  return true;
}

bool ScriptPlayer::writeTree(const std::string& file) const {
  std::ofstream out(file);
  out << describeStage();
  return static_cast<bool>(out.flush());
}

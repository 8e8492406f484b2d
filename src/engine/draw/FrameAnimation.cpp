#include "engine/draw/FrameAnimation.h"

#include <algorithm>
#include <functional>
#include <map>

#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/files/KeyLines.h"
#include "engine/scene/Sprite.h"

namespace engine {
namespace {

// More frames than any animation has; a broken file must not fill the memory.
constexpr int kMostFrames = 1000;

struct Known {
  Ref<FrameAnimation> animation;  // null = to be read again
  std::string file;               // without its ending; empty when it was added by code
};
using Cache = std::map<std::string, Known, std::less<>>;

Cache& cache() {
  static auto* all = new Cache;
  return *all;
}

// "coin##.png" and 7 make "coin07.png".
std::string numbered(std::string pattern, int number) {
  size_t first = pattern.find('#');
  if (first == std::string::npos) return pattern;
  size_t last = pattern.find_first_not_of('#', first);
  int digits = static_cast<int>(std::min(last, pattern.size()) - first);
  return pattern.replace(first, digits, format("%0*d", digits, number));
}

FrameAnimation* read(const std::string& file) {
  KeyLines lines(file);
  std::vector<Ref<Picture>> frames;
  float delay = 0;
  // Frames that are missing are left out.
  auto add = [&](const KeyLines::Line& line, const std::string& name) {
    if (frames.size() >= kMostFrames) return;
    if (Picture* picture = Pictures::findSilently(name)) {
      frames.push_back(picture);
    } else {
      lines.complain(line, "no picture " + name);
    }
  };
  for (const KeyLines::Line& line : lines.lines()) {
    if (line.key == "delay" && line.value(0) > 0) {
      delay = line.value(0);
    } else if (line.key == "frame" && line.values.size() == 1) {
      add(line, line.values[0]);
    } else if (line.key == "frames" && line.values.size() == 3) {
      int from = static_cast<int>(std::clamp(line.value(1), 0.0f, 1e6f));
      int to = static_cast<int>(std::clamp(line.value(2), 0.0f, 1e6f));
      int step = from <= to ? 1 : -1;
      int count = std::min(std::abs(to - from) + 1, kMostFrames);
      for (int i = 0; i < count; ++i) add(line, numbered(line.values[0], from + i * step));
    } else {
      lines.complain(line,
                     "expected \"delay SECONDS\", \"frame PICTURE\" or \"frames PICTURE## FIRST LAST\"");
      return nullptr;
    }
  }
  if (!frames.empty() && delay > 0) return FrameAnimation::create(std::move(frames), delay);
  lines.complain(lines.isEmpty() ? "no such frame animation" : "no frames or no delay");
  return nullptr;
}

// Shows the frames of an animation on a sprite, one after the other.
class Animate : public TimedAction {
 public:
  explicit Animate(FrameAnimation* animation)
      : TimedAction(animation->frames.size() * animation->delay),
        frames_(animation->frames),
        restoresOld_(animation->restoresOld) {}

  void start(Node* node) override {
    TimedAction::start(node);
    sprite_ = dynamic_cast<Sprite*>(node);
    old_ = sprite_ ? sprite_->picture() : nullptr;
    shown_ = nullptr;
  }

  void update(float progress) override {
    if (!sprite_ || frames_.empty()) return;
    Picture* picture = nullptr;
    if (progress >= 1 && restoresOld_ && old_) {
      picture = old_.get();
    } else {
      int last = static_cast<int>(frames_.size()) - 1;
      picture = frames_[std::clamp(static_cast<int>(progress * frames_.size()), 0, last)].get();
    }
    if (picture != shown_) sprite_->setPicture(picture);
    shown_ = picture;
  }

 private:
  std::vector<Ref<Picture>> frames_;
  bool restoresOld_;
  Sprite* sprite_ = nullptr;
  Ref<Picture> old_;
  Picture* shown_ = nullptr;
};

}  // namespace

FrameAnimation* FrameAnimation::create(std::vector<Ref<Picture>> frames, float delay) {
  auto* animation = new FrameAnimation;
  animation->frames = std::move(frames);
  animation->delay = delay;
  return animation;
}

FrameAnimation* FrameAnimations::find(const std::string& name) {
  std::string_view known = std::string_view(name).substr(name.find_last_of("/\\") + 1);
  auto found = cache().find(known);
  if (found != cache().end() && found->second.animation) return found->second.animation.get();
  std::string file = found == cache().end() ? name : found->second.file;
  FrameAnimation* animation = read(file + ".plist");
  if (animation) cache()[std::string(known)] = {animation, file};
  return animation;
}

void FrameAnimations::add(const std::string& name, FrameAnimation* animation) {
  cache()[name] = {animation, ""};
}

void FrameAnimations::drop(const std::string& name) {
  cache().erase(name);
}

void FrameAnimations::dropUnused() {
  for (auto& [name, known] : cache()) {
    if (known.file.empty() || !known.animation || known.animation->owners() > 1) continue;
    known.animation->frames.clear();  // it lives to the end of the frame, but must free its pictures now
    known.animation = nullptr;
  }
}

void FrameAnimations::dropAll() {
  cache().clear();
}

Action* animate(FrameAnimation* animation) {
  return animation ? new Animate(animation) : nullptr;
}

}  // namespace engine

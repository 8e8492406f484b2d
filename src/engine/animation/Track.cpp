#include "engine/animation/Track.h"

#include <algorithm>
#include <cmath>

#include "engine/action/Curves.h"

namespace engine {

// The easing on the way to a key, as named after "ease=".
struct KeyEase {
  const char* name;
  curves::Curve curve;  // null = nothing changes until the key's time
  float bend;
};

namespace {

float straight(float t, float) {
  return t;
}

constexpr KeyEase kEases[] = {
    {"none", straight, 0},
    {"in", curves::sine, 0},
    {"out", curves::out<curves::sine>, 0},
    {"inout", curves::inOut<curves::sine>, 0},
    {"back", curves::out<curves::back>, 0},
    {"bounce", curves::bounceOut, 0},
    {"elastic", curves::out<curves::elastic>, 0.3f},
    {"jump", nullptr, 0},
};
constexpr const KeyEase* kStraight = &kEases[0];

const KeyEase* findEase(const std::string& name) {
  for (const KeyEase& ease : kEases) {
    if (name == ease.name) return &ease;
  }
  return nullptr;
}

float between(float a, float b, float part) {
  return a + (b - a) * part;
}

Vec2 between(Vec2 a, Vec2 b, float part) {
  return a + (b - a) * part;
}

Color between(Color a, Color b, float part) {
  auto mix = [part](uint8_t from, uint8_t to) {
    return static_cast<uint8_t>(std::clamp(between(float(from), float(to), part) + 0.5f, 0.0f, 255.0f));
  };
  return {mix(a.red, b.red), mix(a.green, b.green), mix(a.blue, b.blue)};
}

// A property that can't be interpolated changes at the key's time.
template <class T>
T between(const T& a, const T&, float) {
  return a;
}

template <class T, class Keys>
void addKey(Keys& keys, float time, const T& value, const KeyEase* ease) {
  keys.keys.push_back({time, value, ease});
}

}  // namespace

void Track::read(Outline& file, const Outline::Line& part, Vec2 rest) {
  repeats_ = part.has("loop");
  float stagger = 0;
  for (const auto& [key, value] : part.settings) {
    if (key != "stagger" || !Outline::read(value, stagger))
      return file.fail(part, "can't read " + key + "=" + value);
  }
  later_ = stagger * part.place;
  float before = 0;
  for (const Outline::Line& key : part.below) {
    float time = 0;
    if (!Outline::read(key.word(0), time)) return file.fail(key, "a key begins with its time in seconds");
    if (time < before) return file.fail(key, "keys stand in order of time");
    before = time;
    readKey(file, key, rest, time);
  }
  if (part.below.empty()) file.fail(part, "no keys below " + part.word(0));
}

void Track::readKey(Outline& file, const Outline::Line& line, Vec2 rest, float time) {
  const KeyEase* ease = kStraight;
  float every = 0;
  for (const Outline::Setting& setting : line.settings) {
    if (setting.key == "ease" && !(ease = findEase(setting.value))) {
      return file.fail(line, "no ease \"" + setting.value + "\"");
    }
    if (setting.key == "every" && !(Outline::read(setting.value, every) && every > 0)) {
      return file.fail(line, "every=SECONDS");
    }
  }
  for (size_t i = 1; i < line.words.size(); ++i) {
    const std::string& word = line.words[i];
    if (word != "hidden" && word != "shown") return file.fail(line, "can't read " + word);
    addKey(visible_, time, word == "shown", ease);
  }
  float end = time;
  for (const auto& [key, value] : line.settings) {
    Vec2 point;
    float number = 0;
    uint8_t opacity = 0;
    Color color;
    if (key == "ease" || key == "every") {
      continue;
    } else if ((key == "at" || key == "by") && Outline::read(value, point)) {
      addKey(position_, time, key == "at" ? point : rest + point, ease);
    } else if (key == "scale" && Outline::readOneOrTwo(value, point)) {
      addKey(scale_, time, point, ease);
    } else if (key == "turn" && Outline::read(value, number)) {
      addKey(rotation_, time, number, ease);
    } else if (key == "opacity" && Outline::read(value, opacity)) {
      addKey(opacity_, time, float(opacity), ease);
    } else if (key == "color" && Outline::read(value, color)) {
      addKey(color_, time, color, ease);
    } else if (key == "picture" || (key == "pictures" && every > 0)) {
      Reel reel{{}, every};
      for (const std::string& name : Outline::names(value))
        reel.pictures.push_back(Pictures::findOrPlaceholder(name));
      end += every * reel.pictures.size();
      addKey(reels_, time, reel, kStraight);
    } else {
      return file.fail(line, "can't read " + key + "=" + value);
    }
  }
  end_ = std::max(end_, end);
}

template <class T>
const typename Track::Keys<T>::Key* Track::Keys<T>::last(float time) const {
  auto isLater = [](float time, const Key& key) { return time < key.time; };
  size_t passed = std::upper_bound(keys.begin(), keys.end(), time, isLater) - keys.begin();
  return passed > 0 ? &keys[passed - 1] : nullptr;
}

template <class T>
void Track::Keys<T>::apply(float time, T& value) const {
  if (keys.empty()) return;
  const Key* last = this->last(time);
  const Key* next = last ? last + 1 : &keys.front();
  if (!last) {
    value = next->value;
  } else if (last == &keys.back() || !next->ease->curve) {
    value = last->value;
  } else {
    float part = next->ease->curve((time - last->time) / (next->time - last->time), next->ease->bend);
    value = between(last->value, next->value, part);
  }
}

void Track::apply(float time, Pose& pose) const {
  time = std::max(0.0f, time - later_);
  if (repeats_ && end_ > 0) time = std::fmod(time, end_);
  position_.apply(time, pose.position);
  scale_.apply(time, pose.scale);
  rotation_.apply(time, pose.rotation);
  opacity_.apply(time, pose.opacity);
  color_.apply(time, pose.color);
  visible_.apply(time, pose.visible);
  if (const auto* reel = reels_.last(time)) {
    size_t turn = reel->value.every > 0 ? static_cast<size_t>((time - reel->time) / reel->value.every) : 0;
    pose.picture = reel->value.pictures[turn % reel->value.pictures.size()];
  }
}

}  // namespace engine

#include "engine/scene/Particles.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <numbers>

#include "engine/base/Scheduler.h"
#include "engine/draw/Painter.h"
#include "engine/files/KeyLines.h"

namespace engine {

// What a particle file says. Pairs are the least and the most.
struct ParticleRecipe {
  using Range = float[2];

  std::string picture;
  Blend blend = Blend::Normal;
  bool grouped = false;
  Range most = {100, 100};
  Range rate = {50, 50};  // born each second
  Range lasts = {INFINITY, INFINITY};
  Range life = {1, 1};
  Range area = {0, 0};  // width and height
  Range direction = {0, 360};
  Range speed = {0, 0};
  Range pull = {0, 0};  // to the right and up
  Range outward = {0, 0};
  Range size = {0, 0};     // 0 = as wide as the picture
  Range endSize = {0, 0};  // 0 = as at birth
  Range turn = {0, 0};
  Range spin = {0, 0};
  Range fadeIn = {0, 0};
  std::array<float, 4> color = {255, 255, 255, 255};  // with the opacity
  std::array<float, 4> endColor = {-1, -1, -1, -1};   // below 0 = as at birth
};

namespace {

constexpr float kMostParticles = 2000;
constexpr float kMostBornAStep = 500;
constexpr float kLargestValue = 100000;
constexpr float kShortestLife = 0.001f;

using Recipe = ParticleRecipe;

// The keys that take one or two numbers.
const std::map<std::string, Recipe::Range Recipe::*> kRanges = {
    {"most", &Recipe::most},   {"rate", &Recipe::rate},       {"lasts", &Recipe::lasts},
    {"life", &Recipe::life},   {"area", &Recipe::area},       {"direction", &Recipe::direction},
    {"speed", &Recipe::speed}, {"pull", &Recipe::pull},       {"outward", &Recipe::outward},
    {"size", &Recipe::size},   {"endsize", &Recipe::endSize}, {"turn", &Recipe::turn},
    {"spin", &Recipe::spin},   {"fadein", &Recipe::fadeIn},
};

// Returns what is wrong with the line; empty when it is right.
std::string readLine(const KeyLines::Line& line, Recipe& recipe) {
  auto range = kRanges.find(line.key);
  size_t count = line.values.size();
  if (range != kRanges.end()) {
    float first = line.value(0, INFINITY);
    float second = count > 1 ? line.value(1, INFINITY) : first;
    if (count < 1 || count > 2 || !(std::abs(first) <= kLargestValue && std::abs(second) <= kLargestValue))
      return "expected one or two numbers";
    (recipe.*range->second)[0] = first;
    (recipe.*range->second)[1] = second;
    return "";
  }
  if (line.key == "color" || line.key == "endcolor") {
    std::array<float, 4>& color = line.key == "color" ? recipe.color : recipe.endColor;
    for (size_t i = 0; i < 4; ++i) color[i] = std::clamp(line.value(i, 255), 0.0f, 255.0f);
    return count == 3 || count == 4 ? "" : "expected red, green, blue and opacity";
  }
  if (line.key != "picture" && line.key != "blend" && line.key != "grouped") return "no such key";
  if (count != 1) return "expected one word";
  const std::string& word = line.values[0];
  if (line.key == "picture") {
    recipe.picture = word;
    if (!Pictures::findSilently(word)) return "no picture " + word;
  } else if (line.key == "blend" && (word == "normal" || word == "additive")) {
    recipe.blend = word == "additive" ? Blend::Additive : Blend::Normal;
  } else if (line.key == "grouped" && (word == "yes" || word == "no")) {
    recipe.grouped = word == "yes";
  } else {
    return "no such value";
  }
  return "";
}

std::shared_ptr<const Recipe> read(const std::string& file) {
  KeyLines lines(file);
  auto recipe = std::make_shared<Recipe>();
  for (const KeyLines::Line& line : lines.lines()) {
    std::string fault = readLine(line, *recipe);
    if (fault.empty()) continue;
    lines.complain(line, fault);
    return nullptr;
  }
  if (lines.isEmpty()) lines.complain("no particles there");
  return lines.isEmpty() ? nullptr : recipe;
}

// Files are read once: a touch on the screen makes a new burst each time.
std::shared_ptr<const Recipe> recipeOf(const std::string& file) {
  static auto* known = new std::map<std::string, std::shared_ptr<const Recipe>>;
  auto found = known->find(file);
  if (found != known->end()) return found->second;
  std::shared_ptr<const Recipe> recipe = read(file);
  if (recipe) known->emplace(file, recipe);
  return recipe;
}

size_t mostAlive(const Recipe& recipe) {
  return static_cast<size_t>(std::clamp(recipe.most[1], 0.0f, kMostParticles));
}

float mix(float from, float to, float share) {
  return from + (to - from) * share;
}

// Degrees clockwise from up.
Vec2 heading(float degrees) {
  float angle = degrees * std::numbers::pi_v<float> / 180;
  return {std::sin(angle), std::cos(angle)};
}

}  // namespace

Particles::Particles() {
  static unsigned number = 0;
  random_.seed(++number);
}

Particles::~Particles() = default;

Particles* Particles::create() {
  return make<Particles>();
}

Particles* Particles::create(const std::string& file) {
  Particles* particles = create();
  particles->recipe_ = recipeOf(file);
  particles->isMissing_ = !particles->recipe_;
  if (particles->isMissing_) return particles;
  particles->grouped_ = particles->recipe_->grouped;
  particles->living_.reserve(mostAlive(*particles->recipe_));
  particles->setPicture(particles->recipe_->picture);
  return particles;
}

void Particles::setPicture(const std::string& picture) {
  if (picture.empty()) return;
  if (Picture* known = Pictures::find(picture)) picture_ = known;
}

void Particles::stop() {
  stopped_ = true;
}

bool Particles::isFinished() const {
  if (!recipe_) return isMissing_;
  return living_.empty() && (stopped_ || age_ >= recipe_->lasts[1]);
}

void Particles::enter() {
  Node::enter();
  Scheduler::every({this, &Particles::step});
}

float Particles::between(const float (&range)[2]) {
  return mix(range[0], range[1], std::uniform_real_distribution<float>(0, 1)(random_));
}

void Particles::bear() {
  const Recipe& recipe = *recipe_;
  Particle particle;
  particle.born = toScreen({});
  particle.position = {between({-recipe.area[0] / 2, recipe.area[0] / 2}),
                       between({-recipe.area[1] / 2, recipe.area[1] / 2})};
  float speed = between(recipe.speed);
  particle.speed = heading(between(recipe.direction)) * speed;
  particle.life = std::max(between(recipe.life), kShortestLife);
  particle.size = between(recipe.size);
  if (particle.size <= 0 && picture_) particle.size = picture_->size.width;
  particle.endSize = between(recipe.endSize);
  if (keepsSize_ || particle.endSize <= 0) particle.endSize = particle.size;
  particle.turn = between(recipe.turn);
  particle.spin = between(recipe.spin);
  living_.push_back(particle);
}

void Particles::step(float dt) {
  if (recipe_) drift(dt);
  if (removesItself_ && isFinished()) removeFromParent();
}

void Particles::drift(float dt) {
  const Recipe& recipe = *recipe_;
  for (Particle& particle : living_) particle.age += dt;
  std::erase_if(living_, [](const Particle& particle) { return particle.age >= particle.life; });
  for (Particle& particle : living_) {
    float far = length(particle.position);
    Vec2 outward = far > 0 ? particle.position * (recipe.outward[0] / far) : Vec2{};
    particle.speed += (Vec2{recipe.pull[0], recipe.pull[1]} + outward) * dt;
    particle.position += particle.speed * dt;
    particle.turn += particle.spin * dt;
  }
  if (!stopped_) {
    due_ += std::clamp(recipe.lasts[1] - age_, 0.0f, dt) * recipe.rate[1];
    due_ = std::min(due_, kMostBornAStep);
    for (; due_ >= 1; --due_)
      if (living_.size() < mostAlive(recipe)) bear();
  }
  age_ += dt;
}

void Particles::draw(Painter& painter, const Affine& local) {
  if (!recipe_ || !picture_) return;
  const Recipe& recipe = *recipe_;
  const Size& whole = picture_->size;
  for (const Particle& particle : living_) {
    float share = particle.age / particle.life;
    float scale = mix(particle.size, particle.endSize, share) / whole.width;
    Vec2 up = heading(particle.turn) * scale;
    Affine own = {up.y, -up.x, up.x, up.y, particle.position.x, particle.position.y};
    Affine place = local;
    if (!grouped_) place.x0 = particle.born.x, place.y0 = particle.born.y;
    place = place.after(own);
    Vec2 corner = place.apply({-whole.width / 2, -whole.height / 2});
    place.x0 = corner.x;
    place.y0 = corner.y;

    float channels[4];
    for (int i = 0; i < 4; ++i)
      channels[i] =
          recipe.endColor[i] < 0 ? recipe.color[i] : mix(recipe.color[i], recipe.endColor[i], share);
    if (share < recipe.fadeIn[0]) channels[3] *= share / recipe.fadeIn[0];
    Color color = {static_cast<uint8_t>(channels[0]), static_cast<uint8_t>(channels[1]),
                   static_cast<uint8_t>(channels[2])};
    painter.picture(*picture_, place, color, static_cast<uint8_t>(channels[3]), recipe.blend);
  }
}

}  // namespace engine

#include "engine/scene/DrawnTexts.h"

#include <utility>

namespace engine {
namespace {

bool watched = false;
const Node* owner = nullptr;
std::vector<DrawnText> noted;

}  // namespace

DrawnTexts::By::By(const Node& node) : isOutermost_(!owner) {
  if (isOutermost_) owner = &node;
}

DrawnTexts::By::~By() {
  if (isOutermost_) owner = nullptr;
}

void DrawnTexts::watch(bool on) {
  watched = on;
}

bool DrawnTexts::isWatched() {
  return watched;
}

void DrawnTexts::note(const Node& label, DrawnText text) {
  text.owner = owner ? owner : &label;
  noted.push_back(std::move(text));
}

std::vector<DrawnText> DrawnTexts::take() {
  return std::exchange(noted, {});
}

}  // namespace engine

#include "shell/TextReport.h"

#include <algorithm>
#include <fstream>
#include <set>
#include <vector>

#include "engine/base/Text.h"
#include "engine/scene/DrawnTexts.h"
#include "engine/scene/Node.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/TouchGroup.h"

using engine::DrawnText;
using engine::Node;
using engine::Rect;

namespace {

const Rect kScreen = {0, 0, engine::kDesignWidth, engine::kDesignHeight};

constexpr float kFoot = 6;  // points above the lower edge, where captions hang

std::string placeOf(const Node& node) {
  const Node* parent = node.parent();
  if (!parent) return node.className();
  const auto& siblings = parent->children();
  auto place =
      std::find_if(siblings.begin(), siblings.end(), [&](const auto& each) { return each.get() == &node; });
  std::string name = node.name().empty() ? node.className() : node.name();
  return placeOf(*parent) + "/" + name + engine::format("%ld", static_cast<long>(place - siblings.begin()));
}

std::string groupOf(const Node& node) {
  const Node* group = &node;
  while (group->parent() && !dynamic_cast<const engine::TouchGroup*>(group)) group = group->parent();
  return placeOf(*group);
}

// The picture that the text stands on, or the screen. A caption that hangs out of its button doesn't stand on
// it.
Rect groundOf(const Node& node, const Rect& text) {
  for (const Node* ground = &node; ground; ground = ground->parent()) {
    if (ground->shownPicture().empty()) continue;
    Rect box = engine::apply(ground->toScreenTransform(), Rect({}, ground->size()));
    if (text.y >= box.y + kFoot && text.top() <= box.top()) return box;
  }
  return kScreen;
}

// Whether most of the text is scrolled out of its view.
bool isScrolledAway(const Node& node, const Rect& text) {
  for (const Node* view = node.parent(); view; view = view->parent()) {
    if (!dynamic_cast<const engine::ScrollView*>(view)) continue;
    Rect box = engine::apply(view->toScreenTransform(), Rect({}, view->size()));
    engine::Vec2 middle = text.middle();
    if (middle.x < box.x || middle.x > box.right() || middle.y < box.y || middle.y > box.top()) return true;
  }
  return false;
}

// The pictures that stand beside a text: the coin before a number.
std::vector<const Node*> neighboursOf(const Node& node) {
  std::vector<const Node*> pictures;
  if (!node.parent()) return pictures;
  for (const auto& each : node.parent()->children()) {
    if (dynamic_cast<const engine::ImageView*>(each.get()) && each->isVisible() &&
        !each->shownPicture().empty())
      pictures.push_back(each.get());
  }
  return pictures;
}

// Whether another window of the same page lies over the text.
bool isCovered(const Node& node, const Rect& text) {
  for (const Node* below = &node; below->parent(); below = below->parent()) {
    const auto& siblings = below->parent()->children();
    auto place =
        std::find_if(siblings.begin(), siblings.end(), [&](const auto& each) { return each.get() == below; });
    bool isUnder = std::any_of(std::next(place), siblings.end(), [&text](const auto& above) {
      if (!above->isVisible() || above->shownPicture() != "Img_Kit_Window.png") return false;
      Rect window = engine::apply(above->toScreenTransform(), Rect({}, above->size()));
      return window.contains({text.x, text.y}) && window.contains({text.right(), text.top()});
    });
    if (isUnder) return true;
  }
  return false;
}

std::string boxText(const Rect& box) {
  return engine::format("%.0f %.0f %.0f %.0f", box.x, box.y, box.width, box.height);
}

std::string oneLine(std::string text) {
  std::replace(text.begin(), text.end(), '\n', ' ');
  std::replace(text.begin(), text.end(), '\t', ' ');
  return text;
}

}  // namespace

bool TextReport::write(const std::string& file) {
  std::vector<DrawnText> all = engine::DrawnTexts::take();
  std::erase_if(all, [](const DrawnText& text) {
    return isScrolledAway(*text.owner, text.box) || isCovered(*text.owner, text.box);
  });
  std::set<const Node*> pictures;
  for (size_t i = 0, texts = all.size(); i < texts; ++i) {
    for (const Node* picture : neighboursOf(*all[i].owner)) {
      if (!pictures.insert(picture).second) continue;
      Rect box = engine::apply(picture->toScreenTransform(), Rect({}, picture->size()));
      all.push_back({picture, picture->shownPicture(), box});
    }
  }
  std::ofstream out(file);
  for (const DrawnText& text : all) {
    out << placeOf(*text.owner) << '\t' << groupOf(*text.owner) << '\t' << text.letters << '\t'
        << (text.isCut ? "cut" : "fits") << '\t' << boxText(text.box) << '\t'
        << boxText(groundOf(*text.owner, text.box)) << '\t' << oneLine(text.text) << '\n';
  }
  return static_cast<bool>(out.flush());
}

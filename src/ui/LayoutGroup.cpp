#include "ui/LayoutGroup.h"

#include <charconv>
#include <utility>

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"

using namespace engine;

namespace {

constexpr const char* kNumberMark = "{}";

// The number that stands in the name where `form` has "{}"; -1 when the name doesn't have that form.
int numberIn(const std::string& name, const std::string& form) {
  size_t mark = form.find(kNumberMark);
  if (mark == std::string::npos) return -1;
  std::string behind = form.substr(mark + 2);
  if (name.size() <= form.size() - 2 || !name.starts_with(form.substr(0, mark)) || !name.ends_with(behind)) {
    return -1;
  }
  int number = -1;
  const char* end = name.data() + name.size() - behind.size();
  auto read = std::from_chars(name.data() + mark, end, number);
  return read.ec == std::errc() && read.ptr == end ? number : -1;
}

bool isCalled(const std::string& name, const std::string& form) {
  return name == form || numberIn(name, form) >= 0;
}

bool hasCalled(const Node* node, const std::string& form) {
  if (isCalled(node->name(), form)) return true;
  for (const auto& child : node->children()) {
    if (hasCalled(child.get(), form)) return true;
  }
  return false;
}

void reportSilentButtons(const Node* node, const std::string& layout) {
  const auto* button = dynamic_cast<const Button*>(node);
  if (button && button->isShown() && button->takesTouch() && !button->hasTouchListener()) {
    Log::error("%s: nobody answers %s", layout.c_str(), button->name().c_str());
  }
  for (const auto& child : node->children()) reportSilentButtons(child.get(), layout);
}

}  // namespace

LayoutGroup* LayoutGroup::create() {
  return make<LayoutGroup>();
}

void LayoutGroup::answer(const std::string& name, const Answer& answer, int sound) {
  std::erase_if(bound_, [&](const Bound& bound) { return bound.name == name; });
  bound_.push_back({name, answer, sound});
}

bool LayoutGroup::show(const std::string& layout) {
  layout_ = layout;
  templates_.clear();
  if (root_) root_->removeFromParent();
  Widget* read = layout.empty() ? Widget::create() : Layouts::load(layout);
  root_ = read ? read : Widget::create();
  listenTo(root_);
  add(root_);
  Size size = root_->size();
  setPosition({(kDesignWidth - size.width) / 2, (kDesignHeight - size.height) / 2});
  return read;
}

void LayoutGroup::listenTo(Node* node) {
  auto* widget = dynamic_cast<Widget*>(node);
  if (auto* field = dynamic_cast<TextField*>(node)) {
    field->setListener({this, &LayoutGroup::written});
  } else if (widget && boundTo(widget)) {
    if (auto* box = dynamic_cast<CheckBox*>(widget)) {
      box->setListener({this, &LayoutGroup::switched});
    } else {
      widget->setTouchListener({this, &LayoutGroup::touched});
    }
  }
  for (const auto& child : node->children()) listenTo(child.get());
}

// An exact name wins over one with a number.
const LayoutGroup::Bound* LayoutGroup::boundTo(const Widget* widget) const {
  const Bound* numbered = nullptr;
  for (const Bound& bound : bound_) {
    if (widget->name() == bound.name) return &bound;
    if (isCalled(widget->name(), bound.name)) numbered = &bound;
  }
  return numbered;
}

void LayoutGroup::setRows(const std::string& name, int count, const Handler<Widget*, int>& fill) {
  Template& rows = templates_[name];
  if (!rows.row) {
    rows.row = root_->get(name);
    rows.parent = dynamic_cast<Widget*>(rows.row->parent());
    rows.row->removeFromParent();
  }
  // The old copies go only when the new ones are there, so that a list stays where it was scrolled to.
  auto old = std::exchange(rows.copies, {});
  for (int number = 0; number < count && rows.parent; ++number) {
    Widget* row = rows.row->clone();
    row->setTag(number);
    row->setVisible(true);
    rows.copies.push_back(row);
    rows.parent->take(row);
    listenTo(row);
    fill(row, number);
  }
  for (const auto& copy : old) copy->removeFromParent();
}

int LayoutGroup::rowOf(const Widget* widget) const {
  for (const Node* node = widget; node; node = node->parent()) {
    if (templates_.contains(node->name())) return node->tag();
  }
  return -1;
}

void LayoutGroup::touched(Widget* widget, TouchEvent event) {
  const Bound* bound = boundTo(widget);
  if (!bound) return;
  if (auto* steps = std::get_if<Handler<Widget*, TouchEvent>>(&bound->answer)) {
    (*steps)(widget, event);
  } else if (event == TouchEvent::Ended) {
    click(*bound);
    if (auto* itself = std::get_if<Handler<Widget*>>(&bound->answer)) {
      (*itself)(widget);
    } else {
      tapped(widget, *bound);
    }
  }
}

void LayoutGroup::press(const std::string& button) {
  Widget* widget = root_->findBelow(button);
  if (widget && widget->isShown() && widget->takesTouch() && widget->isBright())
    touched(widget, TouchEvent::Ended);
}

void LayoutGroup::click(const Bound& bound) {
  SoundHelper* sounds = SoundHelper::sharedEngine();
  bound.sound == kUsualClick ? sounds->playClick() : sounds->playEffect(bound.sound);
}

void LayoutGroup::tapped(const Widget* widget, const Bound& bound) {
  int number = numberIn(widget->name(), bound.name);
  if (auto* plain = std::get_if<Handler<>>(&bound.answer)) (*plain)();
  if (auto* numbered = std::get_if<Handler<int>>(&bound.answer)) {
    (*numbered)(number >= 0 ? number : rowOf(widget));
  }
}

void LayoutGroup::switched(CheckBox* box, bool on) {
  const Bound* bound = boundTo(box);
  if (!bound) return;
  click(*bound);
  int number = numberIn(box->name(), bound->name);
  if (auto* plain = std::get_if<Handler<bool>>(&bound->answer)) {
    (*plain)(on);
  } else if (auto* numbered = std::get_if<Handler<int, bool>>(&bound->answer)) {
    (*numbered)(number >= 0 ? number : rowOf(box), on);
  } else {
    tapped(box, *bound);
  }
}

// The phone's keyboard covers the lower half of the screen: the layout rises while the player writes there.
void LayoutGroup::makeRoom(const TextField* field, bool isWriting) {
  constexpr float kLift = 200;    // points
  constexpr int kLifting = 1010;  // tag of the action
  // The field's place without the lift: the layout may still be on its way down.
  float low = field->toScreen({}).y - root_->position().y;
  bool isCovered = isWriting && low < kDesignHeight / 2;
  root_->stopAction(kLifting);
  root_->run(moveTo(0.2f, {root_->position().x, isCovered ? kLift : 0}))->setTag(kLifting);
}

void LayoutGroup::written(TextField* field, TextFieldEvent event) {
  if (event == TextFieldEvent::Attached) makeRoom(field, true);
  if (event == TextFieldEvent::Detached) makeRoom(field, false);
  const Bound* bound = boundTo(field);
  if (!bound) return;
  if (auto* steps = std::get_if<Handler<TextField*, TextFieldEvent>>(&bound->answer)) (*steps)(field, event);
  bool changed = event == TextFieldEvent::Inserted || event == TextFieldEvent::Deleted;
  auto* text = std::get_if<Handler<const std::string&>>(&bound->answer);
  if (text && changed) (*text)(field->text());
}

bool LayoutGroup::exists(const std::string& name) const {
  if (hasCalled(root_, name)) return true;
  for (const auto& [row, rows] : templates_) {
    if (hasCalled(rows.row.get(), name)) return true;
  }
  return false;
}

void LayoutGroup::reportGaps() const {
  for (const Bound& bound : bound_) {
    if (bound.name != kCloseButton && !exists(bound.name))
      Log::error("%s has no %s", layout_.c_str(), bound.name.c_str());
  }
  reportSilentButtons(root_, layout_);
}

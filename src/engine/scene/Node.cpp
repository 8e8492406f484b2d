#include "engine/scene/Node.h"

#include <algorithm>

#include "engine/action/Action.h"
#include "engine/base/Log.h"
#include "engine/base/Prefetch.h"
#include "engine/base/Scheduler.h"

namespace engine {
namespace {

// The same transform, with its points counted from another place.
Affine countedFrom(const Affine& affine, Vec2 origin) {
  if (origin == Vec2{}) return affine;
  Affine result = affine;
  Vec2 zero = affine.apply(origin);
  result.x0 = zero.x;
  result.y0 = zero.y;
  return result;
}

}  // namespace

Node* Node::create() {
  return make<Node>();
}

Node::~Node() {
  stopAllActions();
  for (const Ref<Node>& child : children_) child->parent_ = nullptr;
}

void Node::setPosition(Vec2 position) {
  position_ = position;
}

void Node::setRotation(float degrees) {
  rotation_ = degrees;
}

void Node::setScale(float x, float y) {
  scaleX_ = x;
  scaleY_ = y;
}

void Node::setAnchor(Vec2 anchor) {
  anchor_ = anchor;
}

void Node::setSize(Size size) {
  size_ = size;
}

Rect Node::box() const {
  return apply(toParent(), Rect({}, size()));
}

bool Node::isShown() const {
  const Node* node = this;
  while (node && node->visible_) node = node->parent_;
  return !node;
}

void Node::add(Node* child) {
  if (child) add(child, child->z_, child->tag_);
}

void Node::add(Node* child, int z) {
  if (child) add(child, z, child->tag_);
}

void Node::add(Node* child, int z, int tag) {
  if (!child) return;
  if (child->parent_ || child == this) {
    std::string name = child->className() + " " + child->name_;
    if (Log::firstTime("added twice " + name)) Log::error("%s has a parent already", name.c_str());
    return;
  }
  static uint32_t arrivals = 0;
  child->z_ = z;
  child->tag_ = tag;
  child->arrival_ = ++arrivals;
  child->parent_ = this;
  if (!children_.empty() && children_.back()->z_ > z) unsorted_ = true;
  children_.push_back(child);
  if (!running_) return;
  child->enter();
  if (settled_ && child->running_) child->entered();
}

void Node::remove(Node* child, bool cleanUp) {
  if (!child || child->parent_ != this) return;
  letGo(child, cleanUp);
  if (!child->parent_) children_.erase(std::find(children_.begin(), children_.end(), child));
}

void Node::removeByTag(int tag, bool cleanUp) {
  remove(child(tag), cleanUp);
}

void Node::removeAll(bool cleanUp) {
  std::vector<Ref<Node>> all = children();
  for (const Ref<Node>& child : all) {
    if (child->parent_ == this) letGo(child.get(), cleanUp);
  }
  std::erase_if(children_, [this](const Ref<Node>& child) { return child->parent_ != this; });
}

void Node::removeFromParent(bool cleanUp) {
  if (parent_) parent_->remove(this, cleanUp);
}

// The child leaves the stage and has no parent any more; the caller takes it off the list. While it is
// leaving, it may itself ask to be removed.
void Node::letGo(Node* child, bool cleanUp) {
  if (child->leaving_) return;
  child->leaving_ = true;
  if (child->running_) child->leave();
  child->leaving_ = false;
  if (cleanUp) child->cleanUp();
  child->parent_ = nullptr;
}

void Node::cleanUp() {
  stopAllActions();
  Scheduler::stopAll(this);
  for (const Ref<Node>& child : children_) child->cleanUp();
}

const std::vector<Ref<Node>>& Node::children() const {
  if (unsorted_) {
    std::sort(children_.begin(), children_.end(), [](const Ref<Node>& a, const Ref<Node>& b) {
      return a->z_ != b->z_ ? a->z_ < b->z_ : a->arrival_ < b->arrival_;
    });
    unsorted_ = false;
  }
  return children_;
}

Node* Node::child(int tag) const {
  for (const Ref<Node>& child : children()) {
    if (child->tag_ == tag) return child.get();
  }
  return nullptr;
}

void Node::setZ(int z) {
  if (z != z_ && parent_) parent_->unsorted_ = true;
  z_ = z;
}

void Node::enter() {
  if (running_) return;
  running_ = true;
  if (children_.empty()) return;
  std::vector<Ref<Node>> all = children();
  for (const Ref<Node>& child : all) {
    if (child->parent_ == this && !child->running_) child->enter();
  }
}

void Node::entered() {
  if (settled_ || !running_) return;
  settled_ = true;
  if (children_.empty()) return;
  std::vector<Ref<Node>> all = children();
  for (const Ref<Node>& child : all) {
    if (child->parent_ == this && child->running_ && !child->settled_) child->entered();
  }
}

void Node::leave() {
  if (!running_) return;
  running_ = false;
  settled_ = false;
  if (children_.empty()) return;
  std::vector<Ref<Node>> all = children();
  for (const Ref<Node>& child : all) {
    if (child->parent_ == this && child->running_) child->leave();
  }
}

Vec2 Node::toScreen(Vec2 point) const {
  return toScreenTransform().apply(point + childOrigin());
}

Vec2 Node::toLocal(Vec2 screenPoint) const {
  return toScreenTransform().inverse().apply(screenPoint) - childOrigin();
}

Vec2 Node::anchorPoint() const {
  Size size = this->size();
  return {anchor_.x * size.width, anchor_.y * size.height};
}

Affine Node::toParent() const {
  Vec2 anchor = anchorPoint();
  Vec2 place = placedByCorner_ ? position_ + anchor : position_;
  Affine result = turned(rotation_, {scaleX_, scaleY_});
  result.x0 = place.x - result.a * anchor.x - result.c * anchor.y;
  result.y0 = place.y - result.b * anchor.x - result.d * anchor.y;
  return result;
}

Affine Node::toScreenTransform() const {
  Affine result = toParent();
  for (const Node* node = parent_; node; node = node->parent_) {
    result = countedFrom(node->toParent(), node->childOrigin()).after(result);
  }
  return result;
}

bool Node::isUnder(Vec2 screenPoint) const {
  Affine inverse = toScreenTransform().inverse();
  if (inverse.a == 0 && inverse.b == 0) return false;  // scaled to nothing
  return Rect({}, size()).contains(inverse.apply(screenPoint));
}

Action* Node::run(Action* action) {
  return Actions::run(action, this);
}

void Node::stopAction(Action* action) {
  if (action && action->node() == this) Actions::stop(action);
}

void Node::stopAction(int tag) {
  Actions::stop(this, tag);
}

void Node::stopAllActions() {
  Actions::stopAll(this);
}

Action* Node::action(int tag) const {
  return Actions::find(this, tag);
}

void Node::visit(Painter& painter, const Affine& parent) {
  if (!visible_) return;
  if (lens_ && !throughLens_) {
    throughLens_ = true;
    lens_->show(*this, painter, parent);
    throughLens_ = false;
    return;
  }
  Affine local = parent.after(toParent());
  if (children_.empty()) {
    draw(painter, local);
    return;
  }
  const std::vector<Ref<Node>>& all = children();
  Affine inner = countedFrom(local, childOrigin());
  size_t next = 0;
  while (next < all.size() && all[next]->z_ < 0) all[next++]->visit(painter, inner);
  draw(painter, local);
  while (next < all.size()) {
    prefetch(all, next, 0, sizeof(Node));
    all[next++]->visit(painter, inner);
  }
}

void Node::draw(Painter&, const Affine&) {}

}  // namespace engine

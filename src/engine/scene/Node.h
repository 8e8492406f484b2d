#pragma once

#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include "engine/scene/Lens.h"

namespace engine {

class Action;
class Painter;

// Makes an object and initialises it; null when that fails. The create() functions are built on it.
template <class T, class... Args>
T* make(Args&&... args) {
  T* object = new T;
  return object->init(std::forward<Args>(args)...) ? object : nullptr;
}

// Anything that has a place on the screen. Nodes form a tree below the running scene: a child moves, turns,
// scales and hides with its parent, but keeps its own colour and opacity.
//
// Origin lower left, y up; rotation in degrees clockwise, 0 = upright; a negative scale mirrors.
class Node : public Object {
 public:
  static constexpr int kNoTag = -1;

  static Node* create();
  Node() = default;
  ~Node() override;
  bool init() { return true; }

  // Where the anchor lies in the parent, in points from the parent's child origin. Actions go through these
  // operations too, so a subclass may watch or change them.
  virtual void setPosition(Vec2 position);
  Vec2 position() const { return position_; }
  virtual void setRotation(float degrees);
  float rotation() const { return rotation_; }
  virtual void setScale(float x, float y);
  void setScale(float scale) { setScale(scale, scale); }
  float scaleX() const { return scaleX_; }
  float scaleY() const { return scaleY_; }
  // The scale as callers see it; a subclass may be drawn with another one.
  virtual float scale() const { return scaleX_; }
  // As parts of the size: (0, 0) is the lower left corner, (0.5, 0.5) the middle.
  virtual void setAnchor(Vec2 anchor);
  Vec2 anchor() const { return anchor_; }
  // The same in points from the lower left corner.
  Vec2 anchorPoint() const;
  // The position becomes that of the lower left corner; turning and scaling still go about the anchor.
  // Layers, menus and touch groups are placed so.
  void setPlacedByCorner(bool byCorner) { placedByCorner_ = byCorner; }
  // In points, before scaling.
  virtual void setSize(Size size);
  virtual Size size() const { return size_; }
  // The box in the parent's space, scale and rotation included.
  Rect box() const;

  virtual void setVisible(bool visible) { visible_ = visible; }
  bool isVisible() const { return visible_; }
  // Visible together with all its parents.
  bool isShown() const;

  // Only some kinds of node have colour and opacity; the others keep the values and show nothing of them.
  virtual bool hasColor() const { return false; }
  virtual void setColor(Color color) { color_ = color; }
  Color color() const { return color_; }
  virtual void setOpacity(uint8_t opacity) { opacity_ = opacity; }
  uint8_t opacity() const { return opacity_; }

  // Lower z is drawn first, equal z in order of adding; below 0 lies behind the parent's own picture. A child
  // of a running parent enters inside the add call. One that already has a parent is not added again.
  void add(Node* child);
  void add(Node* child, int z);
  void add(Node* child, int z, int tag);
  // Clean-up stops the actions and timers of the child and of all below it; without it they wait for the next
  // adding. Removing what isn't there does nothing.
  virtual void remove(Node* child, bool cleanUp = true);
  virtual void removeByTag(int tag, bool cleanUp = true);
  virtual void removeAll(bool cleanUp = true);
  void removeFromParent(bool cleanUp = true);
  void cleanUp();

  Node* parent() const { return parent_; }
  // In drawing order. The list may change while you walk it: walk a copy when your calls may add or remove.
  const std::vector<Ref<Node>>& children() const;
  // The first drawn among the direct children with that tag, or null.
  Node* child(int tag) const;
  // The first of that class below this node, depth first, or null.
  template <class T>
  T* find() const;

  void setZ(int z);
  int z() const { return z_; }
  void setTag(int tag) { tag_ = tag; }
  int tag() const { return tag_; }
  void setName(const std::string& name) { name_ = name; }
  const std::string& name() const { return name_; }
  // Free for the game.
  void setUserData(void* data) { userData_ = data; }
  void* userData() const { return userData_; }

  // Called when the node comes to the stage, when the change of scene that brought it is over (right after
  // enter() when there is none), and when it leaves. A subclass calls its base first in enter() and last in
  // leave(); the base does nothing for a node that has entered or left already.
  virtual void enter();
  virtual void entered();
  virtual void leave();
  bool isRunning() const { return running_; }
  bool hearsTime() const override { return running_ && Object::hearsTime(); }

  // Convert between the screen and the space in which the positions of this node's children count:
  // node->toScreen(child->position()) is where the child's anchor is on the screen.
  Vec2 toScreen(Vec2 point) const;
  Vec2 toLocal(Vec2 screenPoint) const;
  // From this node's lower left corner to the space it is placed in, and to the screen.
  Affine toParent() const;
  Affine toScreenTransform() const;
  // Whether a point of the screen lies in the node's box as it is drawn, turned and scaled.
  bool isUnder(Vec2 screenPoint) const;

  // Starts the action on this node and returns it; it first advances on the next frame.
  Action* run(Action* action);
  void stopAction(Action* action);
  void stopAction(int tag);
  void stopAllActions();
  Action* action(int tag) const;

  // What a player sees of this node and whether he can touch it: scripted runs read and find it by these.
  virtual std::string shownPicture() const { return {}; }
  virtual std::string shownText() const { return {}; }
  virtual bool takesTouch() const { return false; }

  // Draws the node and all below it through a lens, such as moving water; null = none.
  void setLens(Lens* lens) { lens_ = lens; }
  Lens* lens() const { return lens_.get(); }

  // Draws the node and its children, in order. `parent` leads from the parent's child origin to the screen.
  virtual void visit(Painter& painter, const Affine& parent);

 protected:
  // What the node itself shows; `local` leads from its lower left corner to the screen.
  virtual void draw(Painter& painter, const Affine& local);
  // The point of this node, from its lower left corner, that its children's positions count from.
  virtual Vec2 childOrigin() const { return {}; }

 private:
  friend class Actions;

  void letGo(Node* child, bool cleanUp);

  Vec2 position_;
  Vec2 anchor_;
  Size size_;
  float rotation_ = 0;
  float scaleX_ = 1;
  float scaleY_ = 1;
  Color color_;
  uint8_t opacity_ = 255;
  bool visible_ = true;
  bool placedByCorner_ = false;
  bool running_ = false;
  bool settled_ = false;  // entered() has been called
  bool leaving_ = false;
  bool throughLens_ = false;  // while its lens draws it
  mutable bool unsorted_ = false;
  int z_ = 0;
  int tag_ = kNoTag;
  uint32_t arrival_ = 0;  // orders children of equal z
  void* userData_ = nullptr;
  Node* parent_ = nullptr;
  Action* firstAction_ = nullptr;  // the newest action on this node
  mutable std::vector<Ref<Node>> children_;
  std::string name_;
  Ref<Lens> lens_;
};

template <class T>
T* Node::find() const {
  for (const Ref<Node>& child : children()) {
    if (T* found = dynamic_cast<T*>(child.get())) return found;
    if (T* found = child->template find<T>()) return found;
  }
  return nullptr;
}

}  // namespace engine

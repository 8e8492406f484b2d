#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "engine/EmptyStage.h"
#include "engine/scene/Menu.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string> asked;

// Claims every touch and writes down what it gets.
struct Pad : Layer {
  Pad(const std::string& name, int priority, bool swallows = true) {
    setName(name);
    setTouchPriority(priority);
    setTouchSwallows(swallows);
    setTouchEnabled(true);
  }
  bool touchBegan(const Touch& touch) override {
    start = touch.start;
    asked.push_back(name());
    if (onTouch) onTouch();
    return true;
  }
  void touchMoved(const Touch&) override { asked.push_back(name() + " moved"); }
  void touchEnded(const Touch&) override { asked.push_back(name() + " ended"); }
  void touchCancelled(const Touch&) override { asked.push_back(name() + " cancelled"); }

  std::function<void()> onTouch;
  Vec2 start;
};

std::vector<std::string> press(int finger = 0, Vec2 point = {10, 10}) {
  asked.clear();
  Touches::press(finger, point);
  stepFrames(1);
  return asked;
}

std::vector<std::string> release(int finger = 0, Vec2 point = {10, 10}) {
  asked.clear();
  Touches::release(finger, point);
  stepFrames(1);
  return asked;
}

struct Counter : Object {
  void chosen(Node* item) { items.push_back(item); }
  std::vector<Node*> items;
};

MenuItem* itemAt(Vec2 position, Counter* counter) {
  Node* picture = Node::create();
  picture->setSize({100, 50});
  MenuItem* item = MenuItem::create(picture, Node::create(), nullptr, {counter, &Counter::chosen});
  item->setPosition(position);
  return item;
}

}  // namespace

TEST(Touches, AskTheLowerNumberThenTheLatest) {
  Scene* scene = openStage();
  scene->add(new Pad("screen", -128, false));
  scene->add(new Pad("cannon", 0));
  scene->add(new Pad("watcher", -1280, false));
  Pad* dialog = new Pad("dialog", -256);
  scene->add(dialog);
  EXPECT_THAT(press(), ElementsAre("watcher", "dialog"));
  EXPECT_THAT(release(), ElementsAre("watcher ended", "dialog ended"));

  Pad* upper = new Pad("upper dialog", -256);
  scene->add(upper);
  EXPECT_THAT(press(), ElementsAre("watcher", "upper dialog"));
  dialog->setTouchEnabled(true);  // touch is enabled already
  EXPECT_THAT(press(), ElementsAre("watcher cancelled", "upper dialog cancelled", "watcher", "upper dialog"));
  dialog->setTouchPriority(-256);  // registers anew
  EXPECT_THAT(press(1), ElementsAre("watcher", "dialog"));
  scene->remove(dialog);
  scene->remove(upper);
  EXPECT_THAT(release(1), ElementsAre("watcher ended"));
  EXPECT_THAT(press(1), ElementsAre("watcher", "screen", "cannon"));
}

TEST(Touches, ALayerIsNeverAskedBeforeWhatHangsInIt) {
  Scene* scene = openStage();
  auto openDialog = [&](const std::string& name) {
    Pad* dialog = new Pad(name, -256);
    dialog->setTouchEnabled(false);
    scene->add(dialog);
    Node* frame = Node::create();
    dialog->add(frame);
    Pad* buttons = new Pad(name + "'s buttons", -256, false);
    frame->add(buttons);
    dialog->setTouchEnabled(true);
    return buttons;
  };
  openDialog("lower");
  Pad* buttons = openDialog("upper");
  EXPECT_THAT(press(), ElementsAre("upper's buttons", "upper"));
  buttons->setTouchEnabled(false);
  EXPECT_THAT(press(1), ElementsAre("upper"));
}

TEST(Touches, MayChangeWhileTheyAreDelivered) {
  Scene* scene = openStage();
  Pad* last = new Pad("last", 2, false);
  Pad* first = new Pad("first", 1, false);
  scene->add(last);
  scene->add(first);
  first->onTouch = [&] {
    scene->removeAll();  // the scene is the last owner of both
    scene->add(new Pad("new", 3));
  };
  EXPECT_THAT(press(), ElementsAre("first"));
  EXPECT_THAT(release(), IsEmpty());

  Pad* other = new Pad("other", 1);
  scene->add(other);
  other->onTouch = [] { Touches::removeAll(); };
  EXPECT_THAT(press(), ElementsAre("other"));
  EXPECT_THAT(release(), IsEmpty());
  EXPECT_THAT(press(), IsEmpty());
}

TEST(Touches, EachFingerKnowsWhereItBegan) {
  Scene* scene = openStage();
  Pad* pad = new Pad("pad", 0);
  scene->add(pad);
  press(1, {10, 10});
  press(2, {500, 300});
  EXPECT_EQ(pad->start, (Vec2{500, 300}));
  EXPECT_THAT(release(1, {20, 20}), ElementsAre("pad moved", "pad ended"));
  EXPECT_THAT(release(1), IsEmpty());
  press(1);
  asked.clear();
  Touches::cancelAll();
  stepFrames(1);
  EXPECT_THAT(asked, ElementsAre("pad cancelled", "pad cancelled"));
  EXPECT_THAT(release(1), IsEmpty());
  pad->Layer::enter();  // one registration, however often it enters
  EXPECT_THAT(press(1), ElementsAre("pad"));
}

TEST(Menu, ChoosesTheItemUnderTheLiftedFinger) {
  Scene* scene = openStage();
  Ref<Counter> counter = new Counter;
  MenuItem* left = itemAt({100, 100}, counter.get());
  MenuItem* right = itemAt({300, 100}, counter.get());
  Menu* menu = Menu::create({left, right});
  Node* panel = Node::create();
  scene->add(new Pad("below", -128));
  scene->add(panel);
  panel->add(menu);

  EXPECT_THAT(press(0, {140, 120}), IsEmpty());
  EXPECT_TRUE(left->looksPressed());
  EXPECT_FALSE(left->normal()->isVisible());
  press(1, {300, 100});  // the menu follows the first finger only
  release(0, {310, 90});
  EXPECT_FALSE(right->looksPressed());
  release(0, {300, 100});
  EXPECT_THAT(counter->items, ElementsAre(right));

  press(0, {300, 100});
  release(0, {600, 400});  // beside all items
  press(0, {300, 100});
  menu->setEnabled(false);
  release(0, {300, 100});
  EXPECT_THAT(press(0, {300, 100}), IsEmpty()) << "the items of a disabled menu still hide what lies below";
  release(0, {300, 100});
  EXPECT_THAT(press(0, {600, 400}), ElementsAre("below"));
  release(0, {600, 400});
  menu->setEnabled(true);
  EXPECT_EQ(counter->items.size(), 1u);

  menu->setOpacity(0);  // a transparent menu still takes touches
  EXPECT_EQ(right->normal()->opacity(), 0);
  EXPECT_THAT(press(0, {300, 100}), IsEmpty());
  release(0, {300, 100});
  EXPECT_EQ(counter->items.size(), 2u);

  right->setEnabled(false);
  EXPECT_THAT(press(0, {300, 100}), ElementsAre("below"));
  panel->setVisible(false);
  EXPECT_THAT(press(0, {100, 100}), ElementsAre("below cancelled", "below"));
}

TEST(Menu, IsNotPressedByWhoTapsOnFromBeforeItCame) {
  constexpr Vec2 kPlace = {100, 100};
  openStage();
  Ref<Counter> counter = new Counter;
  auto tap = [](Vec2 point) {
    press(0, point);
    release(0, point + Vec2{3, 0});  // fingers tremble
    stepFrames(10);
  };
  tap(kPlace);
  openStage()->add(Menu::create({itemAt(kPlace, counter.get())}));
  for (int taps = 0; taps < 8; ++taps) tap(kPlace);
  EXPECT_THAT(counter->items, IsEmpty());
  tap(kPlace + Vec2{-45, 0});
  EXPECT_EQ(counter->items.size(), 1u) << "a tap at another place is meant";
  stepFrames(10);
  tap(kPlace);
  tap(kPlace);
  EXPECT_EQ(counter->items.size(), 3u);
}

TEST(Menu, TheSecondTapOnAnItemThatIsGoneIsNotMeantForWhatLayBelow) {
  constexpr Vec2 kPlace = {100, 100};
  Ref<Counter> counter = new Counter;
  Ref<Pad> sea = new Pad("sea", 0);
  bool isMeant = true;
  sea->onTouch = [&] { isMeant = Touches::mayPress({0, kPlace, kPlace, kPlace}); };
  Scene* stage = openStage();
  Menu* menu = Menu::create({itemAt(kPlace, counter.get())});
  stage->add(sea.get());
  stage->add(menu);
  auto tap = [&] {
    press(0, kPlace);
    release(0, kPlace);
  };
  tap();
  EXPECT_EQ(counter->items.size(), 1u);
  menu->removeFromParent();
  tap();
  EXPECT_FALSE(isMeant);
  stepFrames(40);
  tap();
  EXPECT_TRUE(isMeant);
}

#include "engine/ui/Widgets.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextInput.h"
#include "support/TemporaryFolder.h"

namespace engine {
namespace {

using Events = std::vector<TouchEvent>;
constexpr TouchEvent Began = TouchEvent::Began;
constexpr TouchEvent Moved = TouchEvent::Moved;
constexpr TouchEvent Ended = TouchEvent::Ended;
constexpr TouchEvent Cancelled = TouchEvent::Cancelled;

// Writes down the events that widgets report.
struct Ear : Object {
  void touched(Widget* widget, TouchEvent event) {
    events.push_back(event);
    fingers.push_back(widget->touch().position);
  }
  void checked(CheckBox*, bool selected) { checks.push_back(selected); }
  void scrolled(ScrollView*, ScrollEvent event) { ends.push_back(event); }

  Events events;
  std::vector<Vec2> fingers;
  std::vector<bool> checks;
  std::vector<ScrollEvent> ends;
};

class Widgets : public testing::Test {
 protected:
  Widgets() {
    Director::replaceScene(scene.get());
    step();
    scene->add(group.get());
  }
  ~Widgets() override { Director::close(); }

  void step(int frames = 1) {
    while (frames-- > 0) Director::step(Director::kFrameTime, false);
  }
  // A finger goes from point to point and lifts at the last.
  void swipe(const std::vector<Vec2>& points) {
    Touches::press(0, points.front());
    for (Vec2 point : points) {
      Touches::move(0, point);
      step();
    }
    Touches::release(0, points.back());
    step();
  }
  void tap(Vec2 point) {
    Touches::press(0, point);
    step(6);  // as long as a quick tap takes
    Touches::release(0, point);
    step();
  }
  // The events that the widget gets from a tap.
  Events tapped(Widget* widget, Vec2 point) {
    ear->events.clear();
    widget->setTouchListener({ear.get(), &Ear::touched});
    tap(point);
    return ear->events;
  }
  template <class T>
  T* placed(T* widget, Vec2 position, Size size, Widget* parent = nullptr) {
    widget->setPosition(position);
    widget->setSize(size);
    if (parent) {
      parent->take(widget);
    } else {
      group->add(widget);
    }
    return widget;
  }

  Ref<Scene> scene = Scene::create();
  Ref<TouchGroup> group = TouchGroup::create();
  Ref<Ear> ear = new Ear;
};

TEST_F(Widgets, PlaceTheirChildrenFromTheAnchorOrTheCorner) {
  struct Case {
    const char* name;
    Node* parent;
    Vec2 child;
  };
  for (const Case& c :
       {Case{"button", Button::create(), {50, 25}}, Case{"image", ImageView::create(), {50, 25}},
        Case{"panel", Panel::create(), {0, 0}}, Case{"scroll view", ScrollView::create(), {0, 0}},
        Case{"sprite", Sprite::create(), {0, 0}}}) {
    c.parent->setSize({100, 50});
    c.parent->setPosition({c.parent->anchor().x * 100, c.parent->anchor().y * 50});
    group->add(c.parent);
    Node* child = Node::create();
    c.parent->add(child);
    EXPECT_EQ(child->toScreen({0, 0}), c.child) << c.name;
  }
}

TEST_F(Widgets, OnlyTheTopMostTouchableOneHearsATouch) {
  Button* outer = placed(Button::create(), {100, 100}, {100, 100});
  Button* inner = placed(Button::create(), {0, 0}, {20, 20}, outer);
  outer->setTouchListener({ear.get(), &Ear::touched});
  tap({100, 100});
  EXPECT_EQ(ear->events, Events{}) << "the button around the touched one";
  EXPECT_EQ(tapped(inner, {100, 100}), (Events{Began, Ended}));

  inner->setTouchable(false);
  EXPECT_EQ(tapped(outer, {100, 100}), Events{}) << "a quick second tap was meant for the inner one";
  step(40);
  EXPECT_EQ(tapped(outer, {100, 100}), (Events{Began, Ended}));
  EXPECT_FALSE(group->touchBegan({0, {300, 300}, {300, 300}, {300, 300}}))
      << "a touch beside all widgets passes on";
}

TEST_F(Widgets, WithOtherWordsAreOtherButtonsForQuickTaps) {
  Button* button = placed(Button::create(), {100, 100}, {100, 100});
  button->setTitle("Auto");
  scene->add(TouchGroup::create());  // as a message that lies over it
  EXPECT_EQ(tapped(button, {100, 100}), (Events{Began, Ended}));
  EXPECT_EQ(tapped(button, {100, 100}), (Events{Began, Ended})) << "quick taps on the same words are meant";
  button->setTitle("Stop");
  EXPECT_EQ(tapped(button, {100, 100}), Events{});
  EXPECT_EQ(tapped(button, {100, 100}), Events{}) << "the quick taps go on";
  step(20);
  EXPECT_EQ(tapped(button, {100, 100}), (Events{Began, Ended})) << "a tap after a pause is meant";
}

TEST_F(Widgets, CanBePressedRightAfterATapBesideThem) {
  ScrollView* list = placed(ScrollView::create(), {0, 0}, {300, 300});
  Button* button = placed(Button::create(), {100, 100}, {50, 50}, list);
  tap({130, 100});
  EXPECT_EQ(tapped(button, {120, 100}), (Events{Began, Ended}));
}

TEST_F(Widgets, TellWhereTheFingerIs) {
  Panel* panel = placed(Panel::create(), {0, 0}, {200, 200});
  panel->setTouchable(true);
  panel->setTouchListener({ear.get(), &Ear::touched});
  swipe({{20, 30}, {50, 30}, {300, 40}});
  EXPECT_EQ(ear->fingers, (std::vector<Vec2>{{20, 30}, {50, 30}, {300, 40}, {300, 40}}));
  EXPECT_EQ(panel->touch().start, (Vec2{20, 30}));
}

TEST_F(Widgets, VisibleTouchableAndEnabledAreStatesOfTheirOwn) {
  Panel* panel = placed(Panel::create(), {0, 0}, {200, 200});
  Button* button = placed(Button::create(), {100, 100}, {50, 50}, panel);
  panel->setVisible(false);
  button->setVisible(false);
  EXPECT_EQ(tapped(button, {100, 100}), (Events{Began, Ended})) << "hidden, but touchable";
  panel->setEnabled(false);
  EXPECT_EQ(tapped(button, {100, 100}), Events{}) << "in a panel that is not enabled";
  panel->setEnabled(true);
  panel->setClips(true);
  panel->setSize({90, 200});
  EXPECT_EQ(tapped(button, {100, 100}), Events{}) << "outside a clipping panel";
  EXPECT_EQ(tapped(button, {85, 100}), (Events{Began, Ended}));
}

TEST_F(Widgets, ATouchEndsOnTheWidgetOrIsCancelled) {
  Button* button = placed(Button::create(), {100, 100}, {50, 50});
  button->setTouchListener({ear.get(), &Ear::touched});
  swipe({{100, 100}, {300, 100}});
  EXPECT_EQ(ear->events, (Events{Began, Moved, Cancelled}));

  ear->events.clear();
  Touches::press(0, {100, 100});
  step();
  button->setTouchable(false);
  button->setTouchable(true);
  Touches::release(0, {100, 100});
  step();
  EXPECT_EQ(ear->events, Events{Began}) << "switched off meanwhile";
}

TEST_F(Widgets, ADragInAScrollingViewIsNoTap) {
  ListView* list = placed(ListView::create(), {0, 0}, {100, 100});
  Button* item = Button::create();
  item->setSize({100, 50});
  list->append(item);
  item->setTouchListener({ear.get(), &Ear::touched});
  swipe({{50, 75}, {50, 65}});
  EXPECT_EQ(ear->events.back(), Ended) << "10 points";
  swipe({{50, 75}, {39, 75}, {50, 75}});
  EXPECT_EQ(ear->events.back(), Cancelled) << "11 points, though nothing can scroll";
}

TEST_F(Widgets, AreScrolledAlsoByWhoMayPressNoneOfThem) {
  ListView* list = placed(ListView::create(), {0, 0}, {100, 100});
  for (int i = 0; i < 9; ++i) {
    Button* item = Button::create();
    item->setSize({100, 40});
    list->append(item);
  }
  swipe({{50, 30}, {50, 45}, {50, 65}});  // so short that it may have been a tap
  step(25);
  float before = list->item(0)->toScreen({}).y;
  swipe({{50, 30}, {50, 60}, {50, 90}});
  EXPECT_GT(list->item(0)->toScreen({}).y, before + 20);
}

// A dialog as the game makes them: it claims all touches below it, and switches touch on last.
Button* openDialog(Scene* scene, Vec2 button, Ear* ear) {
  struct Dialog : Layer {};
  Dialog* dialog = new Dialog;
  dialog->setTouchPriority(-256);
  dialog->setTouchSwallows(true);
  scene->add(dialog);
  TouchGroup* group = TouchGroup::create();
  group->setTouchPriority(-256);
  dialog->add(group);
  Button* result = Button::create();
  result->setSize({50, 50});
  result->setPosition(button);
  result->setTouchListener({ear, &Ear::touched});
  group->add(result);
  dialog->setTouchEnabled(true);
  return result;
}

TEST_F(Widgets, ButtonsOfTheUpperDialogWorkAndThoseOfTheLowerDoNot) {
  openDialog(scene.get(), {100, 100}, ear.get());
  tap({100, 100});
  EXPECT_EQ(ear->events, (Events{Began, Ended}));
  Ref<Ear> upper = new Ear;
  openDialog(scene.get(), {300, 100}, upper.get());
  ear->events.clear();
  tap({100, 100});
  EXPECT_EQ(ear->events, Events{});
  tap({300, 100});
  EXPECT_EQ(upper->events, (Events{Began, Ended}));
}

TEST_F(Widgets, AreFoundByNameBelowTheOneAsked) {
  Widget* cell = Widget::create();
  cell->setName("Btn");
  Button* button = Button::create();
  button->setName("Btn");
  cell->add(button);
  EXPECT_EQ(cell->find("Btn"), button);
  EXPECT_EQ(cell->find<Button>("Btn"), button);
  EXPECT_EQ(cell->find<CheckBox>("Btn"), nullptr) << "a button is no check box";
  EXPECT_EQ(button->find("Btn"), nullptr);
}

TEST_F(Widgets, WhatAScreenCannotDoWithoutIsNeverNull) {
  Widget* root = Widget::create();
  Widget* other = Widget::create();
  other->setName("Btn");
  root->add(other);
  Button* standIn = root->get<Button>("Btn");
  EXPECT_FALSE(standIn->isVisible());
  EXPECT_FALSE(standIn->takesTouch());
  EXPECT_EQ(root->get<Button>("Btn"), standIn);
  EXPECT_EQ(Log::errors(), 1);
  EXPECT_EQ(root->get("Btn"), other);
}

TEST_F(Widgets, KeepWidgetsAndHungNodesApart) {
  Widget* parent = Widget::create();
  Widget* widget = Widget::create();
  Node* node = Node::create();
  parent->add(widget, 2, 7);
  parent->add(node, 1, 7);
  EXPECT_EQ(parent->child(7), node) << "the first drawn";
  EXPECT_EQ(parent->widget(7), widget);
  EXPECT_EQ(parent->hungNode(7), node);
  parent->removeHungNodes();
  EXPECT_EQ(parent->widgets(), std::vector<Widget*>{widget});
  EXPECT_TRUE(parent->hungNodes().empty());
}

TEST_F(Widgets, ACloneHasAllButListenersAndHungNodes) {
  Button* button = placed(Button::create(), {100, 100}, {50, 50});
  button->setName("Btn_Buy");
  button->setTag(3);
  button->setTitle("Buy");
  button->setTouchListener({ear.get(), &Ear::touched});
  button->add(TextLabel::create("10"));
  button->add(Node::create());
  Button* clone = button->clone();
  button->removeFromParent();
  group->add(clone);
  tap({100, 100});
  EXPECT_EQ(ear->events, Events{});
  EXPECT_EQ(clone->name(), "Btn_Buy");
  EXPECT_EQ(clone->tag(), 3);
  EXPECT_EQ(clone->title(), "Buy");
  ASSERT_EQ(clone->widgets().size(), 1u);
  EXPECT_EQ(clone->widgets()[0]->shownText(), "10");
  EXPECT_TRUE(clone->hungNodes().empty());
}

TEST_F(Widgets, ACheckBoxTellsOnlyWhatThePlayerDoes) {
  CheckBox* box = placed(CheckBox::create(), {100, 100}, {50, 50});
  box->setListener({ear.get(), &Ear::checked});
  box->setSelected(true);
  tap({100, 100});
  EXPECT_EQ(ear->checks, std::vector<bool>{false});
}

TEST_F(Widgets, ALoadingBarIgnoresImpossibleValues) {
  LoadingBar* bar = LoadingBar::create("", 40);
  for (int percent : {-1, 101}) bar->setPercent(percent);
  EXPECT_EQ(bar->percent(), 40);
}

TEST_F(Widgets, TheInnerAreaIsNeverSmallerThanTheView) {
  ScrollView* view = placed(ScrollView::create(), {0, 0}, {300, 200});
  view->setInnerSize({100, 100});
  EXPECT_EQ(view->innerSize(), (Size{300, 200}));
  view->setInnerSize({300, 1000});
  EXPECT_EQ(view->innerPosition(), (Vec2{0, -800})) << "shows its top";
  view->scrollDown(50);
  EXPECT_EQ(view->innerPosition(), (Vec2{0, -400}));
  view->scrollDown(100, 0.5f);
  step(31);
  EXPECT_EQ(view->innerPosition(), (Vec2{0, 0}));
}

TEST_F(Widgets, ItemsLineUpAtOnceAndKeepTheirOrder) {
  ListView* list = placed(ListView::create(), {0, 0}, {100, 100});
  std::vector<Ref<Widget>> items;
  for (int i = 0; i < 4; ++i) {
    items.push_back(Panel::create({100, 40}));
    list->append(items.back().get());
  }
  EXPECT_EQ(list->innerSize(), (Size{100, 160}));
  EXPECT_EQ(items[0]->toScreen({0, 0}), (Vec2{0, 60})) << "the first is at the top";
  EXPECT_EQ(items[3]->toScreen({0, 0}), (Vec2{0, -60}));

  list->removeItem(0);
  EXPECT_EQ(items[0]->parent(), nullptr) << "a template lives on while it is held";
  EXPECT_EQ(items[1]->toScreen({0, 0}), (Vec2{0, 60}));
  EXPECT_EQ(list->indexOf(items[3].get()), 2);
  list->append(items[0].get());
  EXPECT_EQ(list->item(3), items[0].get());
  list->removeItems();
  EXPECT_EQ(list->count(), 0);
}

TEST_F(Widgets, AListTellsItsEndAndStaysWhereItIsWhenItGrows) {
  ListView* list = placed(ListView::create(), {0, 0}, {100, 100});
  list->setScrollListener({ear.get(), &Ear::scrolled});
  for (int i = 0; i < 5; ++i) list->append(Panel::create({100, 40}));
  swipe({{50, 10}, {50, 30}, {50, 90}, {50, 190}});
  step(60);
  EXPECT_EQ(ear->ends, std::vector<ScrollEvent>{ScrollEvent::Bottom});
  Vec2 last = list->item(4)->toScreen({0, 0});
  EXPECT_EQ(last, (Vec2{0, 0}));
  for (int i = 0; i < 500; ++i) list->append(Panel::create({100, 40}));
  EXPECT_EQ(list->item(4)->toScreen({0, 0}), last);
}

TEST_F(Widgets, PagesTurnByHandAndByCodeWhereverTheyStand) {
  PageView* view = placed(PageView::create(), {0, 0}, {400, 200});
  for (int i = 0; i < 3; ++i) view->addPage(Panel::create({400, 200}));
  swipe({{300, 100}, {250, 100}, {150, 100}});
  step(60);
  EXPECT_EQ(view->currentPage(), 1);
  EXPECT_EQ(view->page(1)->toScreen({0, 0}), (Vec2{0, 0}));
  view->scrollToPage(3);
  EXPECT_EQ(view->currentPage(), 1);

  view->page(0)->setPosition({-400, 0});
  view->page(1)->setPosition({0, 0});
  view->jumpToPage(1);
  view->scrollToPage(0);
  step(60);
  EXPECT_EQ(view->page(0)->toScreen({0, 0}), (Vec2{0, 0}));
}

// Refuses "bad" as a name by opening the keyboard again.
struct Writer : Object {
  void wrote(TextField* field, TextFieldEvent event) {
    events.push_back(event);
    if (event == TextFieldEvent::Detached && field->text() == "bad") field->openKeyboard();
  }
  std::vector<TextFieldEvent> events;
};

TEST_F(Widgets, ATextFieldIsWrittenOnTheKeyboard) {
  TextField* field = placed(TextField::create("your name"), {100, 100}, {200, 40});
  Ref<Writer> writer = new Writer;
  field->setListener({writer.get(), &Writer::wrote});
  TextInput::type("x");
  field->closeKeyboard();
  EXPECT_TRUE(writer->events.empty());

  tap({100, 100});
  field->setLongest(4);
  TextInput::type("鱼王ab!");
  EXPECT_EQ(field->text(), "鱼王ab");
  for (int i = 0; i < 3; ++i) TextInput::erase();
  EXPECT_EQ(field->text(), "鱼");
  field->setText("bad");
  TextInput::close();
  EXPECT_TRUE(field->hasKeyboard()) << "opened again while it closed";
  field->setText("good");
  TextField* other = placed(TextField::create(), {100, 200}, {200, 40});
  other->openKeyboard();
  EXPECT_FALSE(field->hasKeyboard());
  EXPECT_TRUE(other->hasKeyboard());
  tap({400, 400});
  EXPECT_FALSE(other->hasKeyboard()) << "after a tap beside it";
  using E = TextFieldEvent;
  EXPECT_EQ(writer->events, (std::vector<E>{E::Attached, E::Inserted, E::Deleted, E::Deleted, E::Deleted,
                                            E::Detached, E::Attached, E::Detached}));
}

TEST_F(Widgets, AnUnknownPictureChangesNothing) {
  TemporaryFolder folder;
  Files::setSearchPaths({folder.path()});
  Image red{4, 2, std::vector<uint8_t>(4 * 2 * 4, 255)};
  ASSERT_TRUE(red.save(folder.path() + "red.png"));
  ImageView* image = ImageView::create("red.png");
  EXPECT_EQ(image->size(), (Size{4, 2}));
  int errors = Log::errors();
  image->setPicture("none.png");
  image->setPicture("none.png");
  EXPECT_EQ(image->shownPicture(), "red.png");
  DigitText* digits = DigitText::create("12", "red.png", 4, 2);
  digits->setCells("none.png", 30, 40);
  EXPECT_EQ(digits->size(), (Size{8, 2}));
  EXPECT_EQ(digits->clone()->size(), (Size{8, 2}));
  EXPECT_EQ(Log::errors(), errors + 1);
}

}  // namespace
}  // namespace engine

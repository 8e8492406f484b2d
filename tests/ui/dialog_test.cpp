#include "ui/Dialog.h"

#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/ui/Button.h"
#include "support/Stage.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

// A dialog with one button in the middle of the screen.
class OneButton : public Dialog {
 public:
  void enter() override {
    Dialog::enter();
    setJsonFile("");
    button = Button::create();
    button->setSize({100, 50});
    button->setTouchListener({this, &OneButton::clicked});
    root()->add(button);
    display(true);
    setTouchEnabled(true);
  }
  void clicked(Widget*, TouchEvent event) { clicks += event == TouchEvent::Ended; }

  Button* button = nullptr;
  int clicks = 0;
};

class DialogTest : public Stage {
 protected:
  OneButton* open() {
    OneButton* dialog = new OneButton;
    layer_->add(dialog);
    pass(0.5f);
    return dialog;
  }
  int shadows() {
    int count = 0;
    for (const auto& child : layer_->children()) count += dynamic_cast<ColorLayer*>(child.get()) != nullptr;
    return count;
  }

  const Vec2 kMiddle = {568, 320};
  const Vec2 kBeside = {100, 100};
};

struct Answers : Object {
  int ok = 0;
  void pressed(Node*) { ++ok; }
};

PopDialog* box(GameScene* scene) {
  auto boxes = PopDialog::boxesOn(scene);
  return boxes.empty() ? nullptr : boxes.back();
}

}  // namespace

TEST_F(DialogTest, BlocksWhatIsBelowAndKeepsItsButtons) {
  auto* below = new TouchCounter(Layer::kTouchPriority);
  layer_->add(below);
  OneButton* lower = open();
  Ref<OneButton> upper = open();
  EXPECT_EQ(shadows(), 2);
  tap(kMiddle);
  tap(kBeside);
  EXPECT_EQ(upper->clicks, 1);
  EXPECT_EQ(lower->clicks, 0);
  EXPECT_EQ(below->touches, 0);

  upper->destroy();
  tap(kMiddle);  // it is still closing, and no longer there for the player
  pass(0.5f);
  EXPECT_EQ(upper->clicks, 1);
  EXPECT_EQ(lower->clicks, 1);
  EXPECT_EQ(shadows(), 1);  // the lower dialog keeps its own
}

TEST_F(DialogTest, LeavesWhenItsLayoutCannotBeRead) {
  Ref<Dialog> dialog = new Dialog;
  layer_->add(dialog.get());
  EXPECT_FALSE(dialog->setJsonFile("NoSuchLayout.json"));
  EXPECT_EQ(dialog->parent(), nullptr);
  EXPECT_EQ(dialog->root(), nullptr);
  dialog->setInitalZOlder(0);
  layer_->add(dialog.get());
  EXPECT_EQ(dialog->z(), 100);
}

TEST_F(DialogTest, AMessageBoxStandsAboveDialogsUntilItIsAnswered) {
  OneButton* dialog = open();
  Ref<Answers> answers = new Answers;
  PopDialog::createOkAndCancel("Two\nlines\nand one", {answers.get(), &Answers::pressed});
  pass(0.5f);
  tap(kMiddle);
  tap(kBeside);
  EXPECT_EQ(dialog->clicks, 0);
  auto* text = box(scene_.get())->find<Label>();
  EXPECT_FLOAT_EQ(text->textBox().height, 3 * 30 + 20);
  tap({438, 230});
  EXPECT_EQ(answers->ok, 1);
  tap({698, 230});  // Cancel closes it
  pass(0.5f);
  EXPECT_FALSE(PopDialog::isHavePopDialog());
  tap(kMiddle);
  EXPECT_EQ(dialog->clicks, 1);
}

TEST_F(DialogTest, SwappedButtonsChangePlacesAndTags) {
  Ref<Answers> answers = new Answers;
  PopDialog::createOkAndCancel("", {answers.get(), &Answers::pressed}, {answers.get(), &Answers::pressed},
                               true);
  pass(0.5f);
  EXPECT_EQ(box(scene_.get())->find<Label>(), nullptr);
  auto* ok = dynamic_cast<Menu*>(box(scene_.get())->child(1));
  ASSERT_NE(ok, nullptr);
  EXPECT_EQ(ok->position(), (Vec2{698, 230}));
}

TEST_F(DialogTest, AToastClosesBoxesLetsTouchesThroughAndGoesByItself) {
  auto* below = new TouchCounter(Layer::kTouchPriority);
  layer_->add(below);
  PopDialog::createOk("Wait", {});
  pass(0.5f);
  PopDialog::createSimpleMsg("Saved");
  pass(0.5f);
  EXPECT_EQ(PopDialog::boxesOn(scene_.get()).size(), 1u);
  tap(kMiddle);
  EXPECT_EQ(below->touches, 1);
  pass(2.2f);
  EXPECT_FALSE(PopDialog::isHavePopDialog());
}

TEST_F(DialogTest, TheWaitingOverlayBlocksDialogsButNotMessageBoxes) {
  OneButton* dialog = open();
  LoadDialog::create("", 2);
  LoadDialog::create("Loading", 1);
  EXPECT_EQ(scene_->find<LoadDialog>()->find<Label>()->text(), "Loading");
  tap(kMiddle);
  EXPECT_EQ(dialog->clicks, 0);
  Ref<Answers> answers = new Answers;
  PopDialog::createOk("Stop", {answers.get(), &Answers::pressed});
  pass(0.5f);
  tap({568, 230});
  EXPECT_EQ(answers->ok, 1);
  PopDialog::RemovePopDialog();
  pass(0.6f);
  EXPECT_EQ(scene_->find<LoadDialog>(), nullptr);
  tap(kMiddle);
  EXPECT_EQ(dialog->clicks, 1);
}

TEST(NoScene, ThereIsNothingToShowABoxOn) {
  EXPECT_EQ(PopDialog::createSimpleMsg("early"), nullptr);
  EXPECT_EQ(LoadDialog::create("early", 0), nullptr);
  LoadDialog::removeLoadLayer();
  PopDialog::RemovePopDialog();
}

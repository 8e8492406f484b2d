#include "ui/Dialog.h"

#include "engine/files/Files.h"
#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "support/Stage.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

// A dialog with one button in the middle of the screen.
class OneButton : public Dialog {
 public:
  OneButton() : Dialog("OneButton.json") { on("Btn_OK", &OneButton::click); }
  void click() { ++clicks; }

  int clicks = 0;
};

class DialogTest : public Stage {
 protected:
  DialogTest() {
    Files::makeFolder("FishDownload");
    Files::write(folder_.path() + "FishDownload/OneButton.json",
                 "panel OneButton size=200x100\n"
                 "  button Btn_OK size=100x50 at=100,50\n");
  }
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

// Its cross has a name of its own, and is dark while a wheel turns.
class WheelDialog : public Dialog {
 public:
  WheelDialog() : Dialog("Wheel.json") { closeBy("Btn_Leave"); }
  Widget* cross() { return get("Btn_Leave"); }
};

// The room below the dialogs, which the back key leaves.
class Room : public Layer {
 public:
  Room() { setKeysEnabled(true); }
  void keyPressed(Key) override { ++left; }
  int left = 0;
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
  pass(0.5f);
  tap(kMiddle);
  EXPECT_EQ(upper->clicks, 1);
  EXPECT_EQ(lower->clicks, 1);
  EXPECT_EQ(shadows(), 1);  // the lower dialog keeps its own
}

TEST_F(DialogTest, TheSecondTapOfTwoPressesNothingWhileADialogComesOrGoes) {
  auto* sea = new TouchCounter(0);
  layer_->add(sea);
  OneButton* lower = open();
  Ref<OneButton> dialog = new OneButton;
  layer_->add(dialog.get());
  tap(kBeside);
  tap(kMiddle);
  pass(0.5f);
  EXPECT_EQ(dialog->clicks, 0);
  tap(kMiddle);
  EXPECT_EQ(dialog->clicks, 1);
  dialog->destroy();
  pass(0.1f);
  press(kMiddle);
  pass(0.6f);
  release(kMiddle);
  EXPECT_EQ(lower->clicks, 0) << "a slow second tap";
  pass(0.5f);
  tap(kMiddle);
  EXPECT_EQ(lower->clicks, 1);
  lower->destroy();
  press(kMiddle);
  EXPECT_EQ(sea->touches, 1) << "the sea has no buttons, and gets every touch";
}

TEST_F(DialogTest, WhoTapsOnAtOnePlacePressesNothingAndElsewhereHeDoes) {
  auto tapOn = [this](Vec2 point) {
    for (int taps = 0; taps < 8; ++taps) {
      tap(point);
      pass(0.05f);
    }
  };
  OneButton* lower = open();
  tap(kMiddle);
  Ref<OneButton> dialog = new OneButton;
  layer_->add(dialog.get());
  tapOn(kMiddle);
  EXPECT_EQ(dialog->clicks, 0);
  press(kMiddle, 1);
  pass(0.5f);
  tap(kMiddle);
  EXPECT_EQ(dialog->clicks, 1) << "a resting thumb isn't a row of taps";
  release(kMiddle, 1);
  EXPECT_EQ(dialog->clicks, 1);
  dialog->destroy();
  tapOn(kMiddle);
  EXPECT_EQ(lower->clicks, 1);
  dialog = new OneButton;
  layer_->add(dialog.get());
  tapOn(kBeside);
  tapOn(kMiddle);
  EXPECT_EQ(dialog->clicks, 8);
}

TEST_F(DialogTest, WhoTapsOnWhenADialogClosesByItselfPressesNothingBelow) {
  OneButton* lower = open();
  Ref<Dialog> dialog = new Dialog;
  layer_->add(dialog.get());
  pass(0.5f);
  tap(kMiddle);
  dialog->destroy();
  tap(kMiddle);
  EXPECT_EQ(lower->clicks, 0);
}

TEST_F(DialogTest, TheBackKeyPressesTheCrossOfTheUppermostDialog) {
  Files::write(folder_.path() + "FishDownload/Wheel.json", "panel Wheel size=200x100\n  button Btn_Leave\n");
  Room* room = new Room;
  layer_->add(room);
  auto back = [this] {
    Director::pressKey(Key::Back);
    pass(0.5f);
  };
  open();  // has no cross
  Ref<WheelDialog> wheel = new WheelDialog;
  layer_->add(wheel.get());
  Ref<Answers> answers = new Answers;
  PopDialog::createOkAndCancel("Sure?", {}, {answers.get(), &Answers::pressed});
  pass(0.5f);

  back();
  EXPECT_EQ(answers->ok, 1) << "back is Cancel";
  EXPECT_FALSE(PopDialog::isHavePopDialog());
  PopDialog::createSimpleMsg("A toast is in nobody's way");
  wheel->cross()->setBright(false);
  back();
  wheel->cross()->setBright(true);
  wheel->cross()->setVisible(false);
  back();
  EXPECT_TRUE(wheel->parent());
  wheel->cross()->setVisible(true);
  Director::pressKey(Key::Back);
  pass(0.1f);
  back();  // it is closing already
  EXPECT_FALSE(wheel->parent());
  back();
  EXPECT_EQ(room->left, 0);
  layer_->find<OneButton>()->removeFromParent();
  back();
  EXPECT_EQ(room->left, 1);
}

TEST_F(DialogTest, LeavesAtOnceWithoutItsLayout) {
  Files::remove("FishDownload/OneButton.json");
  Ref<OneButton> dialog = new OneButton;
  layer_->add(dialog.get());
  EXPECT_EQ(dialog->parent(), nullptr);
  EXPECT_EQ(shadows(), 0);
  EXPECT_FALSE(Touches::has(dialog.get()));
}

TEST_F(DialogTest, StandsWhereItIsToldAmongItsSiblings) {
  Ref<OneButton> dialog = new OneButton;
  dialog->setInitalZOlder(0);
  layer_->add(dialog.get());
  EXPECT_EQ(dialog->z(), 100);
  dialog->removeFromParent();
  dialog->setInitalZOlder(80);
  layer_->add(dialog.get());
  EXPECT_EQ(dialog->z(), 80);
}

TEST_F(DialogTest, DimsTheDialogThatIsOpenAlready) {
  Ref<OneButton> below = open();
  Ref<OneButton> above = open();
  const ColorLayer* shadow = nullptr;
  for (const auto& child : layer_->children()) {
    if (auto* found = dynamic_cast<ColorLayer*>(child.get())) shadow = found;
  }
  EXPECT_LT(below->z(), shadow->z());
  EXPECT_LT(shadow->z(), above->z());
}

// Three lines each. Thai and Khmer letters take three bytes, and between their words are unseen breaks.
TEST_F(DialogTest, AMessageStaysAsLongInEveryLanguage) {
  for (const char* message :
       {"You still have gold. Help is for those who have none.",
        "你需要一根鱼竿。炮台超过50倍时，大鱼会掉落。",
        "คุณ\u200Bยัง\u200Bมี\u200Bทอง\u200Bอยู่ ทองกู้ชีพ\u200Bเอา\u200Bไว้\u200Bช่วย\u200Bคน\u200Bหมดตัว\u200Bนะ",
        "អ្នក\u200Bនៅ\u200Bមាន\u200Bមាស។ មាស\u200Bសង្គ្រោះ\u200Bទុក\u200Bសម្រាប់\u200Bអ្នក\u200Bអស់\u200Bមាស។"}) {
    PopDialog::createSimpleMsg(message);
    pass(2.1f);
    EXPECT_TRUE(PopDialog::isHavePopDialog()) << message;
    pass(1.2f);
    EXPECT_FALSE(PopDialog::isHavePopDialog()) << message;
  }
}

TEST_F(DialogTest, AMessageBoxStandsAboveDialogsUntilItIsAnswered) {
  OneButton* dialog = open();
  Ref<Answers> answers = new Answers;
  PopDialog::createOkAndCancel("Two\nlines\nand one", {answers.get(), &Answers::pressed});
  pass(0.5f);
  tap(kMiddle);
  tap(kBeside);
  EXPECT_EQ(dialog->clicks, 0);
  tap({438, 230});
  tap({438, 230});  // the box has been answered already
  EXPECT_EQ(answers->ok, 1);
  pass(0.5f);
  EXPECT_FALSE(PopDialog::isHavePopDialog());
  tap(kMiddle);
  EXPECT_EQ(dialog->clicks, 1);
}

TEST_F(DialogTest, AMessageBoxClosesAlsoWhenNobodyWaitsForItsAnswer) {
  Ref<Answers> answers = new Answers;
  PopDialog::createOkAndCancel("Who asked has left meanwhile.", {answers.get(), &Answers::pressed});
  answers = nullptr;
  pass(0.5f);
  tap({438, 230});
  pass(0.5f);
  EXPECT_FALSE(PopDialog::isHavePopDialog());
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

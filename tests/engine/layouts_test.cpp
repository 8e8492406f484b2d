#include <gtest/gtest.h>

#include <random>
#include <sstream>

#include "TestFolders.h"
#include "engine/base/Log.h"
#include "engine/base/NumberedTexts.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Image.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/ui/Widgets.h"
#include "support/TemporaryFolder.h"

namespace engine {
namespace {

// Counts the timelines that have ended, and writes down the events of armatures.
struct Listener : Object {
  void ended() { ++ends; }
  void moved(Armature* armature, ArmatureEvent event, const std::string& movement) {
    events.push_back(movement + (event == ArmatureEvent::Completed ? " ended" : " again"));
    if (removes) armature->removeFromParent();
  }
  int ends = 0;
  std::vector<std::string> events;
  bool removes = false;
};

class LayoutFiles : public testing::Test {
 protected:
  LayoutFiles() {
    Files::setWritablePath(folder.path());
    Files::setSearchPaths({folder.path()});
    Director::replaceScene(scene.get());
    step();
  }
  ~LayoutFiles() override {
    Director::close();
    Armature::dropFile("Chest.ExportJson");
  }

  void step(int frames = 1) {
    while (frames-- > 0) Director::step(Director::kFrameTime, false);
  }
  Ref<Widget> load(const std::string& text, const std::string& name = "Test.json") {
    Files::write(folder.path() + name, text);
    return Layouts::load(name);
  }

  TemporaryFolder folder;
  Ref<Scene> scene = Scene::create();
  Ref<Listener> listener = new Listener;
};

TEST_F(LayoutFiles, SayWhatStandsWhereAndWhatItLooksLike) {
  NumberedTexts::setSource([](int number) { return "text " + std::to_string(number); });
  Ref<Widget> root = load(R"(# a comment
panel Root size=560x340
  button Btn_Close at=500,300 size=40x40 tag=7 hidden notouch string=87   # another
    label Label_Title text="Two\nlines of \"text\"" color=255,204,0 font=30
  list Rows size=300x100 at=20,20 gap=5
    panel Row_{1..3} size=300x60
      checkbox Box_{} selected disabled
  image Star_{03..01} at=100,50 step=10,-20 columns=2 opacity=128
    digits Num_{OK,No} text={5|7}
  label Next_{8,9} text={+1}
)");
  ASSERT_TRUE(root);
  EXPECT_EQ(root->size(), (Size{560, 340}));
  EXPECT_EQ(root->position(), (Vec2{0, 0}));
  Button* button = root->find<Button>("Btn_Close");
  ASSERT_TRUE(button);
  EXPECT_EQ(button->position(), (Vec2{500, 300}));
  EXPECT_EQ(button->tag(), 7);
  EXPECT_FALSE(button->isVisible());
  EXPECT_FALSE(button->isTouchable());
  EXPECT_EQ(button->title(), "text 87");
  TextLabel* title = button->find<TextLabel>("Label_Title");
  ASSERT_TRUE(title);
  EXPECT_EQ(title->text(), "Two\nlines of \"text\"");
  EXPECT_EQ(title->color(), (Color{255, 204, 0}));
  ListView* rows = root->find<ListView>("Rows");
  ASSERT_TRUE(rows);
  ASSERT_EQ(rows->count(), 3);
  EXPECT_EQ(rows->innerSize(), (Size{300, 190}));
  CheckBox* box = rows->item(2)->find<CheckBox>("Box_3");
  ASSERT_TRUE(box);
  EXPECT_TRUE(box->isSelected());
  EXPECT_FALSE(box->isEnabled());
  EXPECT_EQ(root->find("Num_No")->shownText(), "7");
  EXPECT_EQ(root->find("Next_9")->shownText(), "10");
  Widget* star = root->find("Star_01");
  ASSERT_TRUE(star);
  EXPECT_EQ(star->position(), (Vec2{100, 30})) << "the third of the range begins the second row";
  EXPECT_EQ(star->opacity(), 128);
}

TEST_F(LayoutFiles, TheExamplesOfTheGuideWork) {
  std::istringstream guide(Files::read(SOURCE_FOLDER "/resources/README.md"));
  std::string example;
  bool inside = false;
  int layouts = 0;
  int armatures = 0;
  for (std::string line; std::getline(guide, line);) {
    if (line.rfind("```", 0) != 0) {
      if (inside) example += line + "\n";
      continue;
    }
    inside = !inside;
    if (inside) continue;
    if (example.find("\narmature Chest") != std::string::npos) {
      Files::write(folder.path() + "Chest.ExportJson", example);
      EXPECT_TRUE(Ref(Armature::create("Chest"))->play("open"));
      ++armatures;
    } else if (example.find("panel ") != std::string::npos) {
      std::string name = "Example" + std::to_string(++layouts) + ".json";
      EXPECT_TRUE(load(example, name)) << example;
    }
    example.clear();
  }
  EXPECT_EQ(layouts, 2);
  EXPECT_EQ(armatures, 1);
}

TEST_F(LayoutFiles, WithSomethingWrongGiveNothingAndOneLogLine) {
  std::mt19937 random(1);
  std::string noise(5000, ' ');
  for (char& byte : noise) byte = static_cast<char>(random());
  std::string deep;
  for (int i = 0; i < 100; ++i) deep += std::string(i, ' ') + "panel\n";
  struct Case {
    const char* what;
    std::string text;
  };
  const Case cases[] = {
      {"empty", ""},
      {"cut", "panel Root size=56"},
      {"noise", noise},
      {"a picture", std::string("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16)},
      {"an unknown kind", "panel\n  knob\n"},
      {"an unknown key", "panel colour=#FFFFFF"},
      {"a value of another form", "panel size=large"},
      {"no number", "panel at=nan,inf"},
      {"a quote without an end", "panel\n  label text=\"Hello\n"},
      {"two roots", "panel\npanel\n"},
      {"a root that is no panel", "button"},
      {"a range without end", "panel\n  image A_{1..2000000000}"},
      {"ranges in ranges", "panel\n  panel A_{1..999}\n    panel B_{1..999}\n      panel C_{1..999}"},
      {"too deep", deep},
      {"a timeline of a widget that isn't there", "panel\ntimeline In\n  Btn\n    0 at=1,1\n"},
      {"a timeline out of order", "panel A\n  panel B\ntimeline In\n  B\n    1 at=1,1\n    0 at=1,1\n"},
  };
  for (const Case& c : cases) {
    int errors = Log::errors();
    std::string name = std::string(c.what) + ".json";
    EXPECT_FALSE(load(c.text, name)) << c.what;
    EXPECT_FALSE(Layouts::load(name)) << c.what;
    EXPECT_EQ(Log::errors(), errors + 1) << c.what;

    errors = Log::errors();
    name = std::string(c.what) + ".ExportJson";
    Files::write(folder.path() + name, c.text);
    Ref<Armature> armature = Armature::create(c.what);
    ASSERT_TRUE(armature) << c.what;
    EXPECT_FALSE(armature->play("Animation1")) << c.what;
    EXPECT_EQ(Log::errors(), errors + 1) << c.what;
  }
  EXPECT_FALSE(Layouts::load("Missing.json"));
}

TEST_F(LayoutFiles, TimelinesMoveTheNewestRootOfTheirFile) {
  const char* text = R"(panel Root
  panel Door at=100,0
  image Lamp_{1..2}
timeline open
  Door
    0    by=0,0
    0.5  by=50,0
  Lamp_{1..2} stagger=0.25
    0    opacity=0
    0.25 opacity=200
timeline sway loop
  Door
    0    turn=0
    0.1  turn=10
)";
  Ref<Widget> older = load(text);
  Ref<Widget> root = load(text);
  ASSERT_TRUE(older && root);
  EXPECT_FALSE(Timelines::play("Test.json", "close", {listener.get(), &Listener::ended}));
  EXPECT_TRUE(Timelines::play("Test.json", "open", {listener.get(), &Listener::ended}));
  step(60);
  EXPECT_EQ(listener->ends, 0) << "off the stage time stands still";
  scene->add(root.get());
  step(15);
  EXPECT_NEAR(root->find("Door")->position().x, 125, 0.01);
  EXPECT_EQ(root->find("Lamp_2")->opacity(), 0);
  step(16);
  EXPECT_EQ(listener->ends, 1);
  EXPECT_EQ(root->find("Door")->position(), (Vec2{150, 0})) << "it stops exactly at the end";
  EXPECT_EQ(root->find("Lamp_2")->opacity(), 200);
  EXPECT_EQ(older->find("Door")->position(), (Vec2{100, 0}));
  EXPECT_FALSE(Timelines::isPlaying("Test.json", "open"));

  EXPECT_TRUE(Timelines::play("Test.json", "sway"));
  step(100);
  EXPECT_TRUE(Timelines::isPlaying("Test.json", "sway"));
  Timelines::stop("Test.json", "sway");
  EXPECT_FALSE(Timelines::isPlaying("Test.json", "sway"));

  root->removeFromParent();
  root = nullptr;
  step();
  EXPECT_TRUE(Timelines::play("Test.json", "open")) << "now the older one is the newest";
  EXPECT_EQ(older->find("Lamp_1")->opacity(), 0);
}

constexpr const char* kChest = R"(armature Chest size=200x100
  bone Box
    bone Lid at=0,40
  movement open
    Lid
      0   turn=0
      0.5 turn=90
  movement shake loop
    Box
      0   turn=-5
      0.2 turn=5
)";

TEST_F(LayoutFiles, ABonesPictureCanBeTakenBack) {
  Image{4, 4, std::vector<uint8_t>(4 * 4 * 4, 255)}.save(folder.path() + "own.png");
  Image{8, 8, std::vector<uint8_t>(8 * 8 * 4, 255)}.save(folder.path() + "other.png");
  Files::write(folder.path() + "Chest.ExportJson", "armature Chest\n  bone Lid picture=own.png\n");
  Ref<Armature> chest = Armature::create("Chest");
  Bone* lid = chest->bone("Lid");
  ASSERT_TRUE(lid);
  EXPECT_EQ(lid->picture(), nullptr) << "the movement's own picture is shown";
  lid->setPicture("other.png");
  lid->setPicture("unknown.png");
  EXPECT_EQ(lid->picture()->name, "other.png");
  lid->setPicture("");
  EXPECT_EQ(lid->picture(), nullptr);
}

TEST_F(LayoutFiles, ArmaturesPlayMovementsByName) {
  Files::write(folder.path() + "Chest.ExportJson", kChest);
  Ref<Armature> chest = Armature::create("Chest");
  chest->setListener({listener.get(), &Listener::moved});
  chest->setPosition({300, 200});
  scene->add(chest.get());
  Node* hung = Node::create();
  chest->add(hung);
  EXPECT_EQ(hung->toScreen({0, 0}), (Vec2{300, 200})) << "what hangs on it counts from the skeleton's origin";
  EXPECT_EQ(chest->name(), "Chest");
  EXPECT_TRUE(chest->bone("Lid"));
  EXPECT_FALSE(chest->bone("Key"));

  EXPECT_TRUE(chest->play("shake"));
  step(13);
  EXPECT_EQ(listener->events, std::vector<std::string>{"shake again"});
  EXPECT_FALSE(chest->play("burn"));
  EXPECT_EQ(chest->movement(), "shake") << "an unknown movement changes nothing";
  EXPECT_TRUE(chest->isPlaying());

  listener->events.clear();
  chest->setSpeed(2);
  EXPECT_TRUE(chest->play("open"));
  Armature::dropFile("Chest.ExportJson");
  step(10);
  chest->pause();
  step(60);
  EXPECT_TRUE(listener->events.empty());
  chest->resume();
  listener->removes = true;
  step(6);
  EXPECT_EQ(listener->events, std::vector<std::string>{"open ended"})
      << "it plays on though its file was dropped";
  EXPECT_EQ(chest->parent(), nullptr);

  listener->removes = false;
  listener->events.clear();
  EXPECT_TRUE(chest->play("shake", Repeat::Once));
  scene->add(chest.get());
  step(10);
  EXPECT_EQ(listener->events, std::vector<std::string>{"shake ended"});
}

}  // namespace
}  // namespace engine

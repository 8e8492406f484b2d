#include "core/Notice.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/CheckBox.h"
#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLabel.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "support/Stage.h"
#include "ui/PopDialog.h"
#include "ui/StudioLayer.h"

using namespace engine;

namespace {

Notice<> sale;

struct News {
  static constexpr uint16_t kAnswer = 1;
};

constexpr const char* kShop =
    "panel Shop size=600x400\n"
    "  button Btn_Tab_{0,1} size=100x50 at=60,370 step=110,0\n"
    "  panel Panel_{0,1} size=10x10\n"
    "  list Goods size=300x300 at=0,0\n"
    "    panel Row size=300x60\n"
    "      label Label_Price at=60,30\n"
    "      button Btn_Buy size=100x50 at=200,30\n"
    "  checkbox Check_Sound size=50x50 at=400,100\n"
    "  field Field_Code size=200x50 at=450,160\n"
    "  button Btn_Close size=50x50 at=570,370\n";

// A page with something of everything: tabs, a list of goods with their prices, a switch, a field to write
// in.
class ShopPage : public Fruit::StudioLayer, public CLobbyDataSink {
 public:
  ShopPage() : StudioLayer("Shop.json") {
    on("Btn_Tab_{}", &ShopPage::turnTo);
    on("Btn_Buy", &ShopPage::buy);
    on("Check_Sound", &ShopPage::switchSound);
    on("Field_Code", &ShopPage::read);
    overhear(&ShopPage::told);
  }
  using StudioLayer::get;

  int tab = 0;
  int bought = -1;
  bool sound = false;
  std::string code;
  int calls = 0;  // of timers, notices and the server

 private:
  void fill() override {
    chooseOne(root(), "Btn_Tab_{}", tab);
    showOne(root(), "Panel_{}", tab);
    setRows("Row", 3, &ShopPage::fillRow);
    Scheduler::every({this, &ShopPage::tick}, 0.1f);
    sale.listen({this, &ShopPage::notice});
  }
  void fillRow(Widget* row, int number) { showPrice(row->get("Label_Price"), 100 * number, 150); }
  void turnTo(int number) {
    tab = number;
    fill();
  }
  void buy(int row) { bought = row; }
  void switchSound(bool on) { sound = on; }
  void read(const std::string& text) { code = text; }
  void tick(float) { ++calls; }
  void notice() { ++calls; }
  void told(const News&) { ++calls; }
};

class KitTest : public Stage {
 protected:
  void open(const std::string& layout) {
    Files::makeFolder("FishDownload");
    Files::write("FishDownload/Shop.json", layout);
    page_ = new ShopPage;
    layer_->add(page_.get());
    pass(kFrame);
  }
  void click(Widget* widget) {
    tap(widget->toScreenTransform().apply({widget->size().width / 2, widget->size().height / 2}));
  }

  Ref<ShopPage> page_;
};

}  // namespace

TEST_F(KitTest, EveryKindOfWidgetLeadsToTheOperationThatIsBoundToIt) {
  int errors = Log::errors();
  open(kShop);
  EXPECT_EQ(Log::errors(), errors);

  ListView* goods = page_->get<ListView>("Goods");
  ASSERT_EQ(goods->count(), 3);
  EXPECT_EQ(goods->item(2)->get<TextLabel>("Label_Price")->text(), "200");
  EXPECT_NE(goods->item(2)->get("Label_Price")->color(), goods->item(1)->get("Label_Price")->color());
  click(goods->item(2)->get("Btn_Buy"));
  EXPECT_EQ(page_->bought, 2);

  EXPECT_FALSE(page_->get("Panel_{}", 1)->isVisible());
  click(page_->get("Btn_Tab_{}", 1));
  EXPECT_EQ(page_->tab, 1);
  EXPECT_TRUE(page_->get("Panel_{}", 1)->isVisible());
  EXPECT_FALSE(page_->get("Btn_Tab_{}", 1)->isTouchable());
  EXPECT_EQ(goods->count(), 3);  // filled anew

  click(page_->get("Check_Sound"));
  EXPECT_TRUE(page_->sound);
  click(page_->get("Field_Code"));
  TextInput::type("PEARL");
  EXPECT_EQ(page_->code, "PEARL");
}

TEST_F(KitTest, AListStaysWhereItWasScrolledWhenItsRowsAreFilledAnew) {
  std::string layout = kShop;
  open(layout.replace(layout.find("300x60"), 6, "300x200"));
  ListView* goods = page_->get<ListView>("Goods");
  goods->scrollDown(50);
  Vec2 place = goods->innerPosition();
  click(page_->get("Btn_Tab_{}", 1));
  EXPECT_EQ(goods->innerPosition(), place);
}

TEST_F(KitTest, APhonesKeyboardDoesNotCoverWhatIsWritten) {
  open(kShop);
  auto* field = dynamic_cast<TextField*>(page_->get("Field_Code"));
  float before = field->toScreen({}).y;
  click(field);
  pass(0.3f);
  EXPECT_GT(field->toScreen({}).y, kDesignHeight / 2);
  field->closeKeyboard();
  field->openKeyboard();  // before the layout has moved down, as when the player goes on to another field
  pass(0.3f);
  EXPECT_GT(field->toScreen({}).y, kDesignHeight / 2);
  field->closeKeyboard();
  pass(0.3f);
  EXPECT_EQ(field->toScreen({}).y, before);
  field->openKeyboard();
  PopDialog::createOk("A window");
  EXPECT_FALSE(field->hasKeyboard());
}

TEST_F(KitTest, WhatHasClosedHearsNothingMore) {
  open(kShop);
  pass(0.2f);
  EXPECT_GT(page_->calls, 0);
  page_->calls = 0;
  sale.post();
  tell(News{});
  EXPECT_EQ(page_->calls, 2);
  click(page_->get("Btn_Close"));
  EXPECT_EQ(page_->parent(), nullptr);
  page_->destroy();

  layer_->add(page_.get());  // as if it were still fading
  int before = page_->calls;
  pass(0.2f);
  sale.post();
  tell(News{});
  EXPECT_EQ(page_->calls, before);
}

TEST_F(KitTest, SaysWhatTheLayoutLacksAndWhichButtonNobodyAnswers) {
  int errors = Log::errors();
  std::string layout = kShop;
  layout.replace(layout.find("Check_Sound"), 11, "Check_Music");  // bound, but not in the layout
  open(layout + "  button Btn_Gift size=10x10\n  button Btn_Later size=10x10 hidden\n");
  EXPECT_EQ(Log::errors(), errors + 2);
}

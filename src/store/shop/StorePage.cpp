#include "store/shop/StorePage.h"

#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/ImageView.h"
#include "progression/bag/GemHelper.h"

using namespace engine;

namespace {

constexpr const char* kCard = "Btn_Buy_0";
constexpr int kDaysText = 2410;
constexpr int64_t kDay = 24 * 3600;
constexpr Color kGrey = {150, 150, 150};

struct Style {
  const char* ground;
  const char* button;
};
constexpr Style kStyles[] = {{"Img_Kit_Cell.png", "Btn_Kit_Blue.png"},
                             {"Img_Kit_Cell_Gold.png", "Btn_Kit_Gold.png"},
                             {"Img_Kit_Cell_Gold.png", "Btn_Kit_Green.png"},
                             {"Img_Kit_Cell.png", "Btn_Kit_Dark.png"},
                             {"Img_Kit_Cell.png", "Btn_Kit_Dark.png"}};

void writeOrHide(Widget* label, const std::string& text) {
  label->setVisible(!text.empty());
  write(label, text);
}

void greyOut(Widget* widget) {
  for (Widget* child : widget->widgets()) {
    if (dynamic_cast<ImageView*>(child)) child->setColor(kGrey);
    greyOut(child);
  }
}

void fillThings(Widget* card, const std::vector<SeaPrizeInfo>& things) {
  constexpr int kPlaces = 3;
  constexpr float kApart = 52;
  auto shown = static_cast<int>(things.size());
  for (int i = 0; i < kPlaces; ++i) {
    auto* image = card->get<ImageView>(numbered("Img_Thing_{}", i));
    image->setVisible(i < shown);
    if (i >= shown) continue;
    showPicture(image, SeaPrizeLook::of(things[i].type).picture);
    image->setPosition(
        {(static_cast<float>(i) - static_cast<float>(shown - 1) / 2) * kApart, image->position().y});
  }
}

}  // namespace

StorePage::StorePage() : StudioLayer("StorePage.json") {
  on("Btn_Buy_{}", &StorePage::choose);
}

void StorePage::fill() {
  Scheduler::every({this, &StorePage::tick}, 1);
  showCards();
}

void StorePage::tick(float) {
  if (hasChanged()) return showCards();
  write(get("Label_Date"), headline());
  countDown();
}

void StorePage::showCards() {
  cards_ = cards();
  setRows(kCard, cards_.size(), &StorePage::fillCard);
  write(get("Label_Date"), headline());
}

void StorePage::fillCard(Widget* widget, int number) {
  const StoreCard& card = cards_[number];
  widget->setName(numbered("Btn_Buy_{}", card.id));
  showPicture(widget, kStyles[card.look].ground);
  showPicture(widget->get("Img_Button"), kStyles[card.look].button);
  auto* picture = widget->get<ImageView>("Img_Picture");
  showPicture(picture, card.picture);
  picture->setScale(card.scale);
  fillThings(widget, card.things);
  writeOrHide(widget->get("Label_Name"), card.name);
  writeOrHide(widget->get("Label_Small"), card.small);
  writeOrHide(widget->get("Label_Large"), card.large);

  widget->get("Img_Sticker")->setVisible(!card.sticker.empty());
  write(widget->get("Label_Sticker"), card.sticker);
  if (card.isPercent) showPicture(widget->get("Img_Sticker"), "Img_StoreDialog_Percent.png");

  widget->get("Img_Gem")->setVisible(card.price > 0);
  widget->get("Label_Price")->setVisible(card.price > 0);
  // A price that the player can't pay is red, which is hard to read on gold.
  if (!showPrice(widget->get("Label_Price"), card.price, GemHelper::share()->getCount()))
    showPicture(widget->get("Img_Button"), kStyles[StoreCard::kPlain].button);
  writeOrHide(widget->get("Label_Caption"), card.price > 0 ? "" : card.caption);
  writeOrHide(widget->get("Label_Old"), card.oldPrice > 0 ? std::to_string(card.oldPrice) : "");
  widget->get("Img_Lock")->setVisible(card.look == StoreCard::kLocked);
  if (card.look == StoreCard::kGone) greyOut(widget);
}

std::string StorePage::timeLeft(int64_t seconds) {
  std::string hours = DateHelper::FormatToHour(seconds % kDay);
  return seconds < kDay ? hours : FileString::getStringByID(kDaysText, {seconds / kDay, hours});
}

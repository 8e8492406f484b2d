#include "sidegames/yacht/YachtSale.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/ui/ScrollView.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

enum Text { kTooManyText = 614, kInHarbourText = 2339, kAtSeaText = 2340, kWornText = 2341 };

constexpr int kColumns = 4;
constexpr float kCellWidth = 172;
constexpr float kCellHeight = 166;
constexpr int kLeastRows = 2;  // the window has room for this many

}  // namespace

YachtSale::YachtSale() : Dialog("YachtSale.json") {
  on("YachtSale", &YachtSale::choose);
  notice::updateYachtMain.listen({this, &YachtSale::UpdateScollView});
}

void YachtSale::UpdateScollView() {
  yachts_.clear();
  for (int kind = 0; kind < YachtHelper::kKinds; ++kind) {
    for (const MyYachtInfo& yacht : YachtHelper::share()->GetMyYachtInfo(kind))
      yachts_.push_back({kind, yacht});
  }
  auto* window = get<ScrollView>("ScrollView_4");
  int rows = std::max((static_cast<int>(yachts_.size()) + kColumns - 1) / kColumns, kLeastRows);
  window->growInner(
      {window->size().width, std::max(window->size().height, kCellHeight * static_cast<float>(rows))});
  setRows("YachtSale", yachts_.size(), &YachtSale::fillCell);
}

void YachtSale::fillCell(Widget* cell, int number) {
  const Entry& entry = yachts_[number];
  float top = get<ScrollView>("ScrollView_4")->innerSize().height;
  cell->setPosition({86 + kCellWidth * static_cast<float>(number % kColumns),
                     top - kCellHeight * (static_cast<float>(number / kColumns) + 0.5f)});
  bool isAtSea = entry.yacht.iStatus != 0;
  bool isWorn = entry.yacht.iDurability == 0;
  showPicture(cell->get("Img_Yacht"), SeaPrizeLook::of(kFirstYachtPrize + entry.kind).picture);
  write(cell->get("Label_Trips"), entry.yacht.iDurability);
  write(cell->get("Label_State"),
        isAtSea || isWorn ? FileString::getStringByID(isAtSea ? kAtSeaText : kWornText) : "");
  cell->get("Img_Yacht")->setOpacity(isAtSea ? 110 : 255);
  cell->setTouchable(!isAtSea);
}

void YachtSale::choose(int number) {
  YachtSale_Small* sale = YachtSale_Small::create();
  sale->SetSaleYacht(yachts_[number].kind, yachts_[number].yacht.iId);
  add(sale);
}

YachtSale_Small::YachtSale_Small() : Dialog("YachtSale_Small.json") {
  on("Btn_Reduce", &YachtSale_Small::fewer);
  on("Btn_Add", &YachtSale_Small::more);
  on("Btn_Sure", &YachtSale_Small::sell);
  on("Btn_Cancel", &YachtSale_Small::destroy);
}

void YachtSale_Small::SetSaleYacht(int kind, int id) {
  kind_ = kind;
  id_ = id;
}

int YachtSale_Small::idle() const {
  return static_cast<int>(YachtHelper::share()->GetYachtNum(kind_, -1, 0).size());
}

void YachtSale_Small::UpdateYachtSale_Small() {
  showPicture(get("Img_Yacht"), SeaPrizeLook::of(kFirstYachtPrize + kind_).picture);
  write(get("Label_Sale"), count_);
  write(get("Label_Have"), FileString::getStringByID(kInHarbourText, {idle()}));
  write(get("Label_Gold"), int64_t{count_} * YachtHelper::GetSaleYachtPrize(kind_));
}

void YachtSale_Small::fewer() {
  count_ = std::max(count_ - 1, 1);
  UpdateYachtSale_Small();
}

void YachtSale_Small::more() {
  count_ = std::max(std::min(count_ + 1, idle()), 1);
  UpdateYachtSale_Small();
}

void YachtSale_Small::sell() {
  SeaPrizes gold = YachtHelper::share()->sell(kind_, id_, count_);
  if (gold.empty()) {
    PopDialog::say(kTooManyText);
    return;
  }
  GetSeaPrizeLayer* prize = GetSeaPrizeLayer::create();
  prize->SetSeaPrizeInfo(gold);
  prize->setBought();
  parent()->add(prize);
  destroy();
}

#include "progression/unused/GetGiftCardLayer.h"

#include <algorithm>
#include <cstring>

#include "app/bridge/JniSink.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "core/texts/Texts.h"
#include "engine/ui/TextField.h"
#include "net/service/GiftMessages.h"
#include "net/service/LobbySocketSink.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kTooManyText = 2024;
constexpr int kNothingInItText = 2025;
constexpr int kDeleteText = 2026;

constexpr int kMostWait = 10;  // s

}  // namespace

GetGiftCardLayer::GetGiftCardLayer() : Dialog("GetGiftCardLayer.json") {
  on("btn_get", &GetGiftCardLayer::order);
  on("Btn_AllCopy", &GetGiftCardLayer::copyAll);
  on("Btn_Copy", &GetGiftCardLayer::copyOne);
}

void GetGiftCardLayer::showCodes() {
  setRows("Row_Code", codes_.size(), &GetGiftCardLayer::fillRow);
}

void GetGiftCardLayer::fillRow(engine::Widget* row, int number) {
  write(row->get("Label_Code"), codes_[number]);
}

void GetGiftCardLayer::order() {
  auto written = [this](const char* field) { return longNumberAt(get<engine::TextField>(field)->text()); };
  GiftCardsRequest request{written("gold"), written("gem"), 0};
  int64_t count = written("count");
  if (count > kMostGiftCards) return PopDialog::say(kTooManyText);
  if (request.gold == 0 && request.gems == 0) return PopDialog::say(kNothingInItText);
  request.count = static_cast<int32_t>(std::max<int64_t>(count, 1));
  LobbySocketSink::share()->SendMobileData(this, LobbySocketSink::kGiftCards,
                                           {reinterpret_cast<const char*>(&request), sizeof request});
  LoadDialog::create(FileString::getStringByID(text::kWait), kMostWait);
}

bool GetGiftCardLayer::OnEventTCPSocketLink(bool connected) {
  if (connected) return true;
  LoadDialog::removeLoadLayer();
  PopDialog::say(text::kNoConnection);
  return true;
}

bool GetGiftCardLayer::OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) {
  if (command.sub != kGiftCardsAnswer) return true;
  LoadDialog::removeLoadLayer();
  int32_t count = 0;
  if (size < sizeof count) return true;
  std::memcpy(&count, data, sizeof count);
  count = std::min(count, static_cast<int32_t>((size - sizeof count) / kGiftCodeSize));
  if (count < 1) return true;
  codes_.clear();
  const char* code = static_cast<const char*>(data) + sizeof count;
  for (int i = 0; i < count; ++i, code += kGiftCodeSize)
    codes_.emplace_back(code, strnlen(code, kGiftCodeSize));
  showCodes();
  return true;
}

void GetGiftCardLayer::copyOne(int number) {
  copied_ = codes_[number];
  JniSink::share()->CopyText(copied_);
  PopDialog::createOkAndCancel(FileString::getStringByID(kDeleteText, {copied_}),
                               {this, &GetGiftCardLayer::deleteItem});
}

void GetGiftCardLayer::deleteItem(engine::Node*) {
  std::erase(codes_, copied_);
  showCodes();
}

void GetGiftCardLayer::copyAll() {
  std::string all;
  for (const std::string& code : codes_) all += code + '\n';
  JniSink::share()->CopyText(all);
  PopDialog::say(text::kCopied);
}

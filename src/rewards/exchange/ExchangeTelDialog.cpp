#include "rewards/exchange/ExchangeTelDialog.h"

#include <algorithm>

#include "engine/ui/TextField.h"
#include "rewards/exchange/ExchangeHelpDialog.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kStillPendingText = 666;
constexpr int kOrderedText = 2006;
constexpr int kNoNumberText = 2007;

std::string digitsOf(std::string text) {
  std::erase_if(text, [](char letter) { return letter < '0' || letter > '9'; });
  return text;
}

}  // namespace

ExchangeTelDialog::ExchangeTelDialog() : Dialog("ExchangeTelDialog.json") {
  on("tel", &ExchangeTelDialog::checkNumb);
  on("Btn_OK", &ExchangeTelDialog::order);
  on("Btn_Help", &ExchangeTelDialog::help);
}

void ExchangeTelDialog::fill() {
  write(get("Label_Prize"), GetPrzieName(prize_));
}

void ExchangeTelDialog::checkNumb(TextField* field, TextFieldEvent event) {
  if (event != TextFieldEvent::Detached && event != TextFieldEvent::Inserted) return;
  std::string digits = digitsOf(field->text());
  if (digits != field->text()) field->setText(digits);
}

void ExchangeTelDialog::order() {
  auto* field = get<TextField>("tel");
  field->closeKeyboard();  // it would cover the answer
  std::string number = digitsOf(field->text());
  ExchangeHelper* exchange = ExchangeHelper::share();
  int said = kOrderedText;
  if (number.empty()) {
    said = kNoNumberText;
  } else if (exchange->isNoSend()) {
    said = kStillPendingText;
  } else if (!exchange->exchange(prize_, number)) {
    return;
  }
  PopDialog::say(said);
}

void ExchangeTelDialog::help() {
  openOver(this, ExchangeHelpDialog::create());
}

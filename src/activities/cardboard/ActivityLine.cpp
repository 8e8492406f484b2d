#include "activities/cardboard/ActivityLine.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/cardboard/ActivityLineFresh.h"
#include "activities/cardboard/ActivityLineHelper.h"
#include "activities/cardboard/CardLines.h"
#include "activities/list/EventRules.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

using Board = ActivityLineHelper;

namespace {

constexpr int kTakeLineText = 216;
constexpr int kNotYetText = 551;
constexpr int kLightText = 2664;
constexpr int kAnewText = 2665;
constexpr int kRulesText = 2739;
constexpr int kEntrance = 11;  // in the statistics of purchases

}  // namespace

ActivityLine::ActivityLine() : EventPage("ActivityLine.json") {
  on("Btn{}", &ActivityLine::ClickCard);
  on("Btn_GetPrize", &ActivityLine::takeLine);
  on("Btn_Help", &ActivityLine::showRules);
  on("Btn_Rule", &ActivityLine::showLines);
  on("ImgLine", &ActivityLine::hideLines);
  hear(&ActivityLine::won);
  PanStatisticsHelper::share()->setSub1ID(kEntrance);
}

void ActivityLine::update() {
  std::vector<int> line = Board::share()->line();
  for (int card = 0; card < Board::kCards; ++card)
    showCard(card, std::find(line.begin(), line.end(), card) != line.end());
  write(get("AtlasLabel_Prize"), grouped(Board::share()->GetPrizeScore()));
  showButton(get("Btn_GetPrize"), !line.empty());
}

void ActivityLine::showCard(int card, bool shines) {
  constexpr Color kGrey = {140, 150, 170};
  Board::Status status = Board::share()->GetActivityLineStatus(card);
  bool isUp = status == Board::kTurned || status == Board::kPrized;
  Widget* button = get("Btn{}", card);
  showPicture(button, isUp ? "Img_Line_1.png" : "Img_Line_0.png");
  showPicture(button->get("Img_Face"),
              engine::format("Img_LineFace_%d.png", isUp ? Board::share()->GetActivityLineReasult(card) : 0));
  bool isPale = status == Board::kMissed || status == Board::kPrized;
  button->setColor(isPale ? kGrey : Color{255, 255, 255});
  button->get("Img_Face")->setColor(isPale ? kGrey : Color{255, 255, 255});
  showDue(button, false);  // stopAllActions() would stop the light's pulse, but leave the light
  button->stopAllActions();
  button->setRotation(0);
  button->setScale(1);
  if (status == Board::kOpen)
    button->run(
        forever(sequence({rotateBy(0.08f, 5), rotateBy(0.16f, -10), rotateBy(0.08f, 5), delay(0.9f)})));
  showDue(button, shines);
}

void ActivityLine::ClickCard(int card) {
  Board::share()->SetFreshDay(card);
  switch (Board::share()->GetActivityLineStatus(card)) {
    case Board::kOpen:
      SoundHelper::sharedEngine()->playEffect(kPaper);
      ask(LineCardRequest{card});
      break;
    case Board::kToCome:
      PopDialog::say(kNotYetText);
      break;
    case Board::kMissed:
      PopDialog::createOkAndCancel(FileString::getStringByID(kLightText), {this, &ActivityLine::light});
      break;
    case Board::kPrized:
      openOver(this,
               ActivityLineFresh::create(Board::share()->GetActivityLineReasult(card),
                                         {this, &ActivityLine::light}, {this, &ActivityLine::drawAnew}));
      break;
    default:
      PopDialog::createOkAndCancel(FileString::getStringByID(kAnewText), {this, &ActivityLine::drawAnew});
  }
}

void ActivityLine::light(Node*) {
  PanStatisticsHelper::share()->setSub2ID(11);
  sell(PayId::CardLit, SellerId::CardBoard);
}

void ActivityLine::drawAnew(Node*) {
  PanStatisticsHelper::share()->setSub2ID(12);
  sell(PayId::CardsFresh, SellerId::CardBoard);
}

void ActivityLine::takeLine() {
  if (Board::share()->line().size() == Board::kCards) return confirmLine(nullptr);
  PopDialog::createOkAndCancel(
      FileString::getStringByID(kTakeLineText, {grouped(Board::share()->GetPrizeScore())}),
      {this, &ActivityLine::confirmLine});
}

void ActivityLine::confirmLine(Node*) {
  ask(LinePrizeRequest{});
}

void ActivityLine::won(const LineAnswer& answer) {
  celebrate({answer.won});
}

// Shows, over the board, the nine lines along which equal faces count.
void ActivityLine::showLines() {
  showButton(get("ImgLine"), true);
  for (int line = 0; line < std::ssize(kCardLines); ++line) {
    for (int column = 0; column < std::ssize(kCardLines[line]); ++column) {
      int card = kCardLines[line][column] * std::ssize(kCardLines[line]) + column;
      showPicture(get("Line_{}", line)->get(numbered("Img_Card_{}", card)), "Img_Line_1.png");
    }
  }
}

void ActivityLine::hideLines() {
  showButton(get("ImgLine"), false);
}

void ActivityLine::showRules() {
  EventRules::open(this, event::kCardBoard, kRulesText);
}

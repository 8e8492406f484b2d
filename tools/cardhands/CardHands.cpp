#include "CardHands.h"

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/rules/CardsByGrade.h"
#include "cardgame/table/CardTable.h"
#include "engine/base/Random.h"

using namespace KVCardGame;

namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

constexpr int kMostTurns = 300;  // three players of 20 cards can't pass more often

void append(std::vector<CARDLIST>& plays, const std::vector<CARDLIST>& more) {
  plays.insert(plays.end(), more.begin(), more.end());
}

// All that a seat can lead; what is carried is the lowest card or pair.
std::vector<CARDLIST> leads(const CARDLIST& hand) {
  CardsByGrade held(hand);
  std::vector<CARDLIST> plays;
  constexpr int kShortestRun[] = {5, 3, 2};
  for (int width = 1; width <= 4; ++width) {
    append(plays, held.atLeast(width));
    for (int length = 12; width < 4 && length >= kShortestRun[width - 1]; --length) {
      append(plays, held.runs(length, width, 0));
    }
  }
  for (const CARDLIST& triple : held.atLeast(3)) {
    for (int width : {1, 2}) {
      for (CARDLIST kicker : held.atLeast(width)) {
        if (rules.getCardGrade(kicker[0]) == rules.getCardGrade(triple[0])) continue;
        kicker.insert(kicker.end(), triple.begin(), triple.end());
        plays.push_back(kicker);
        break;
      }
    }
  }
  return plays;
}

void playAtRandom(CardTable& table) {
  const CARDLIST& hand = table.hand(table.turn());
  std::vector<CARDLIST> plays =
      table.leads() ? leads(hand) : rules.PromptAllOutCard(hand, table.lastPlay()).groups;
  size_t choice = engine::Random::below(static_cast<int>(plays.size()) + !table.leads());
  if (choice < plays.size()) {
    table.play(table.turn(), plays[choice]);
  } else {
    table.pass(table.turn());
  }
}

// How many cards the other side has; of two farmers, the one who has fewer.
size_t rivalCards(const CardTable& table, int seat) {
  size_t fewest = kDeckSize;
  for (int other = 0; other < CardTable::kSeats; ++other) {
    bool isRival = (other == table.landlord()) != (seat == table.landlord());
    if (isRival) fewest = std::min(fewest, table.hand(other).size());
  }
  return fewest;
}

}  // namespace

void CardHands::play(int hands, Player landlord, Player farmers) {
  for (int i = 0; i < hands; ++i) {
    CardTable table(1, 0);
    table.deal();
    table.startBidding();
    while (table.bidding() == CardTable::Bidding::GoesOn) table.computerBid();
    table.chooseLandlord();
    table.giveBottomCards();
    table.startPlay();
    for (int turns = 0; table.state() == CardTable::State::Playing; ++turns) {
      if (turns == kMostTurns) {
        ++stalledHands_;
        break;
      }
      int seat = table.turn();
      if ((seat == table.landlord() ? landlord : farmers) == Player::Random) {
        playAtRandom(table);
        continue;
      }
      CARDLIST toBeat = table.leads() ? CARDLIST() : table.lastPlay();
      bool wasted = toBeat.size() == 1 && rules.getCardGrade(toBeat[0]) <= 10 && rivalCards(table, seat) > 4;
      CARDLIST hand = table.hand(seat);
      CARDLIST cards = table.computerPlay();
      if (cards.empty() && !toBeat.empty()) continue;
      ++plays_;
      bool holds = rules.getRemainCards(hand, cards).size() + cards.size() == hand.size();
      if (!holds || !rules.isCanPlayCard(toBeat, cards)) {
        ++illegalPlays_;
        break;
      }
      CARDSTYLE style = rules.getCardStyle(cards);
      if (style != CARDSTYLE::Bomb && style != CARDSTYLE::Rocket) continue;
      ++bombs_;
      wastedBombs_ += wasted;
    }
    ++played_;
    landlordWins_ += table.hasWon(table.landlord());
  }
}

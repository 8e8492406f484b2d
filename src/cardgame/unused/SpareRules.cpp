// Nothing in the game calls this: a deck of the rules' own, a bid by high cards alone, and the files of the
// voices.

#include <algorithm>
#include <numeric>

#include "cardgame/rules/CardGameLogic.h"
#include "engine/base/Random.h"

namespace KVCardGame {
namespace {

constexpr const char* kStyleFiles[] = {"3tiao", "zhadan", "huojian", "shunzi", "liandui", "feiji",
                                       "3dai1", "3dai2",  "feiji",   "feiji",  "4dai2",   "4dai2dui"};

std::string voiceFile(bool female, const std::string& name) {
  return name.empty() ? "" : (female ? "woman/" : "man/") + name + ".mp3";
}

}  // namespace

CARDLIST CardGameLogic::getSortByIdAscCards(CARDLIST cards) const {
  std::sort(cards.begin(), cards.end());
  return cards;
}

CARDLIST CardGameLogic::getShuffleCards() const {
  CARDLIST deck(kDeckSize);
  std::iota(deck.begin(), deck.end(), 0);
  for (int& card : deck) std::swap(card, deck[engine::Random::below(kDeckSize)]);
  return deck;
}

CARDLIST CardGameLogic::dealt(const CARDLIST& deck, size_t first) const {
  CARDLIST hand;
  for (size_t place = first; place + 3 < deck.size(); place += 3) hand.push_back(deck[place]);
  return hand;
}

CARDLIST CardGameLogic::getDiCards(const CARDLIST& deck) const {
  return CARDLIST(deck.end() - std::min<size_t>(deck.size(), 3), deck.end());
}

int CardGameLogic::getSystemCallScore(const CARDLIST& hand) const {
  constexpr int kHighCards = 6;
  int score = 6 * getAllBombCount(hand) / 4;
  CARDLIST cards = getSortByGradeDescCards(hand);
  if (cards.size() >= 2 && getCardGrade(cards[1]) == kGradeSmallJoker) {
    score += 8;
  } else {
    int twos = 0;
    for (size_t i = 0; i < cards.size() && i < kHighCards; ++i) {
      int grade = getCardGrade(cards[i]);
      twos += grade == kGradeTwo;
      if (grade > kGradeTwo) score += grade == kGradeBigJoker ? 4 : 3;
    }
    score += twos == 4 ? 2 : 2 * twos;  // four 2s count as a bomb already
  }
  if (score > 6) return 3;
  return score >= 5 ? 2 : score >= 3 ? 1 : 0;
}

int CardGameLogic::getSmallCardIdToPlay(const CARDLIST& cards, int grade) const {
  if (grade < 3 || grade > kGradeBigJoker) return -1;
  for (int id : getSortByGradeAscCards(cards)) {
    if (getCardGrade(id) > grade) return id;
  }
  return -1;
}

int CardGameLogic::getMinCardGradeToPlay(const CARDLIST& cards, int grade) const {
  return getCardGrade(getSmallCardIdToPlay(cards, grade));
}

std::string CardGameLogic::getPlaySoundName(bool female, CARDSTYLE style, int grade, bool pass) const {
  static constexpr const char* kPasses[] = {"buyao", "yaobuqi", "rangnichu"};
  static constexpr const char* kHighCards[] = {"j", "q", "k", "a", "2", "xiaowang", "dawang"};
  if (pass) return voiceFile(female, kPasses[engine::Random::below(3)]);
  if (style == CARDSTYLE::None) return "";
  if (style > CARDSTYLE::Pair) {
    return voiceFile(female, kStyleFiles[static_cast<int>(style) - static_cast<int>(CARDSTYLE::Triple)]);
  }
  if (grade < kLowestGrade || grade > kGradeBigJoker) return "";
  std::string card = grade <= 10 ? std::to_string(grade) : kHighCards[grade - 11];
  return voiceFile(female, style == CARDSTYLE::Pair ? card + card : card);
}

std::string CardGameLogic::getCallSoundName(bool female, int bid) const {
  static constexpr const char* kBids[] = {"bujiao", "1fen", "2fen", "3fen"};
  return bid >= 0 && bid <= 3 ? voiceFile(female, kBids[bid]) : "";
}

}  // namespace KVCardGame

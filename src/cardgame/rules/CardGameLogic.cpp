#include "cardgame/rules/CardGameLogic.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace KVCardGame {
namespace {

constexpr int kSuitSize = 13;

bool isCard(int id) {
  return id >= 0 && id < kDeckSize;
}

}  // namespace

const CardGameLogic* CardGameLogic::sharedCardGameLogic() {
  static const CardGameLogic rules;
  return &rules;
}

int CardGameLogic::getCardType(int id) const {
  if (!isCard(id)) return 0;
  return id < kSmallJoker ? id / kSuitSize + 1 : id - kSmallJoker + 5;
}

CARDNUM CardGameLogic::getCardNum(int id) const {
  if (!isCard(id)) return CARDNUM::None;
  if (id == kSmallJoker) return CARDNUM::SmallJoker;
  if (id == kBigJoker) return CARDNUM::BigJoker;
  return static_cast<CARDNUM>(id % kSuitSize + 1);
}

int CardGameLogic::getCardGrade(int id) const {
  return getCardGrade(getCardNum(id));
}

int CardGameLogic::getCardGrade(CARDNUM number) const {
  int value = static_cast<int>(number);
  if (value < 1 || number > CARDNUM::BigJoker) return -1;
  if (number > CARDNUM::King) return value + 2;
  return value < 3 ? value + kSuitSize : value;  // the ace and the 2 lie above the king
}

std::vector<int> CardGameLogic::getAllCardGrades(const CARDLIST& cards) const {
  std::vector<int> grades;
  grades.reserve(cards.size());
  for (int id : cards) grades.push_back(getCardGrade(id));
  return grades;
}

std::string CardGameLogic::getCardName(int id, int size) const {
  if (!isCard(id) || size < 0 || size > 2) return "";
  char letter = "SMB"[size];
  if (id == kSmallJoker) return engine::format("Card_XW_%c.png", letter);
  if (id == kBigJoker) return engine::format("Card_DW_%c.png", letter);
  int suit = id / kSuitSize;
  switch (CARDNUM number = getCardNum(id)) {
    case CARDNUM::Ace:
      return engine::format("Card_%d_A_%c.png", suit, letter);
    case CARDNUM::Jack:
      return engine::format("Card_%d_J_%c.png", suit, letter);
    case CARDNUM::Queen:
      return engine::format("Card_%d_Q_%c.png", suit, letter);
    case CARDNUM::King:
      return engine::format("Card_%d_K_%c.png", suit, letter);
    default:
      return engine::format("Card_%d_%d_%c.png", suit, static_cast<int>(number), letter);
  }
}

CARDLIST CardGameLogic::getSortByGradeDescCards(CARDLIST cards) const {
  std::sort(cards.begin(), cards.end(), [this](int a, int b) {
    int gradeA = getCardGrade(a);
    int gradeB = getCardGrade(b);
    return gradeA != gradeB ? gradeA > gradeB : a < b;
  });
  return cards;
}

CARDLIST CardGameLogic::getSortByGradeAscCards(CARDLIST cards) const {
  std::sort(cards.begin(), cards.end(), [this](int a, int b) {
    int gradeA = getCardGrade(a);
    int gradeB = getCardGrade(b);
    return gradeA != gradeB ? gradeA < gradeB : a < b;
  });
  return cards;
}

int CardGameLogic::getDiType(const CARDLIST& bottom) const {
  if (bottom.size() != 3) return 0;
  CARDLIST cards = getSortByGradeDescCards(bottom);
  int high = getCardGrade(cards[0]);
  int middle = getCardGrade(cards[1]);
  int low = getCardGrade(cards[2]);
  if (high == kGradeBigJoker) return middle == kGradeSmallJoker ? 1 : 3;
  if (high == middle && middle == low) return 2;
  if (high == kGradeSmallJoker) return 4;
  if (getCardType(cards[0]) == getCardType(cards[1]) && getCardType(cards[1]) == getCardType(cards[2]))
    return 5;
  if (high <= kGradeAce && high == middle + 1 && middle == low + 1) return 6;
  return high == middle || middle == low ? 7 : 0;
}

int CardGameLogic::getMultiple(const CARDLIST& bottom) const {
  int type = getDiType(bottom);
  if (type == 0) return 1;
  return type <= 2 ? 3 : 2;
}

int CardGameLogic::getFirstCallIndex() const {
  return engine::Random::below(3);
}

int CardGameLogic::getLevel(int64_t gold) const {
  return static_cast<int>(std::upper_bound(std::begin(kRoomGold), std::end(kRoomGold), gold) - kRoomGold);
}

CARDLIST CardGameLogic::getLandlordCards(const CARDLIST& hand, const CARDLIST& bottom) const {
  CARDLIST cards = hand;
  cards.insert(cards.end(), bottom.begin(), bottom.end());
  return getSortByGradeDescCards(cards);
}

}  // namespace KVCardGame

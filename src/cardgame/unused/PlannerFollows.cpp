// Nothing in the game calls this: what the planner puts on another's play, the cheapest answer, weighed
// against what the others hold. The seats think in cardgame/computer/.

#include <algorithm>

#include "cardgame/unused/CardSets.h"

namespace KVCardGame {
namespace {

constexpr int kJack = 11;
constexpr int kQueen = 12;
constexpr int kKing = 13;

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

int gradeOf(int id) {
  return rules.getCardGrade(id);
}

// One seat that has to beat a play. For the landlord the others are his two rivals, for a farmer the landlord
// and the partner.
class Follow {
 public:
  Follow(const CARDLIST& own, const CARDLIST& previous, const CARDLIST& first, const CARDLIST& second,
         bool firstPlayed)
      : own_(rules.getSortByGradeDescCards(own)),
        previous_(rules.getSortByStyleCards(previous)),
        first_(first),
        second_(second),
        firstPlayed_(firstPlayed),
        style_(rules.getCardStyle(previous)),
        toBeat_(previous_.empty() ? 0 : gradeOf(previous_[0])),
        best_(rules.analyseBestFollowOutCardType(own, previous).pCards()),
        found_(rules.analyseActiveOutCardType(own)),
        bombs_(rules.getAllBombCards(own)),
        rest_(rules.getRemainCards(own_, bombs_.pCards())),
        left_(rules.getRemainCards(own_, best_)) {
    CARDSTYLE style = rules.getCardStyle(best_);
    bestIsBomb_ = style == CARDSTYLE::Bomb || style == CARDSTYLE::Rocket;
    singles_ = rules.getRemainCards(found_[CARDSTYLE::Single].pCards(), best_);
    others_ = std::max(highestGrade(first_), highestGrade(second_));
  }

  CARDLIST ofBanker();
  CARDLIST ofUpside();
  CARDLIST ofUnderside();

 private:
  // What every seat checks first. True when that decides the play, which is then in `chosen_`.
  bool isDecided();
  CARDLIST bombOfBombs() const;

  bool startsWithRocket() const { return bombs_.bFound() && bombs_.groups[0].size() == 2; }
  int looseWithout(const CARDLIST& cards) const { return rules.getMinSingleCount(own_, cards); }
  int loose() const { return looseWithout({}); }
  // How many other plays the bombs make up for: two each.
  int bombPlays() const { return 2 * (bombs_.iCount() / 4); }
  CARDSTYLE styleOf(const CARDGROUPS& answer) const { return rules.getCardStyle(answer.pCards()); }
  bool hasAnswerOfStyle(const CARDLIST& hand) const {
    return styleOf(rules.analyseBestFollowOutCardType(hand, previous_)) == style_;
  }

  CARDLIST playAsBanker() const;
  bool mayPlayAsBanker() const;
  CARDLIST bombAsBanker() const;
  bool isAllowed() const;
  bool mayGoOut(int loose, int topSingle) const;
  CARDLIST againstLastCard(bool partnersSingleCounts) const;
  CARDLIST strongSingle() const;
  CARDLIST onLandlord() const;
  CARDLIST onPartner(bool upside) const;
  CARDLIST singleOnPartner() const;
  bool overtakes(bool upside) const;
  CARDLIST bombTest(bool banker) const;
  bool bombsFollowEachOther(int strongest) const;
  CARDLIST brokenBomb(int strongest) const;

  CARDLIST own_;  // the highest first
  CARDLIST previous_;
  CARDLIST first_;
  CARDLIST second_;
  bool firstPlayed_;
  CARDSTYLE style_;
  int toBeat_;
  CARDLIST best_;  // the cheapest answer
  CARDANALYSIS found_;
  CARDGROUPS bombs_;
  CARDLIST rest_;     // the hand without its bombs
  CARDLIST left_;     // and without the cheapest answer
  CARDLIST singles_;  // the hand's single cards that aren't in the answer
  CARDLIST chosen_;
  bool bestIsBomb_ = false;
  int others_ = 0;  // the highest grade that another holds
};

bool Follow::isDecided() {
  if (best_.empty()) return true;
  if (startsWithRocket()) {
    CARDLIST others = rules.getRemainCards(own_, bombs_.groups[0]);
    if (others.empty() || isSet(others)) {
      chosen_ = bombs_.groups[0];
      return true;
    }
  }
  if (rest_.empty()) {
    chosen_ = bombOfBombs();
    return true;
  }
  return false;
}

CARDLIST Follow::bombOfBombs() const {
  if (style_ != CARDSTYLE::Bomb) return bombs_.groups.back();
  for (auto bomb = bombs_.groups.rbegin(); bomb != bombs_.groups.rend(); ++bomb) {
    if (rules.isCanPlayCard(previous_, *bomb)) return *bomb;
  }
  return {};
}

CARDLIST Follow::ofBanker() {
  if (isDecided()) return chosen_;
  return bestIsBomb_ ? bombAsBanker() : playAsBanker();
}

// Whether to spend a 2 or a joker: not on a low play while the rival who made it still has many cards.
bool Follow::mayPlayAsBanker() const {
  int high = highestGrade(best_);
  if (high < kGradeTwo) return true;
  const CARDLIST& player = firstPlayed_ ? first_ : second_;
  if (toBeat_ >= highestGrade(player)) return true;
  if (player.size() >= 4 && toBeat_ <= kQueen) return false;
  return !(own_.size() > 5 && toBeat_ <= kGradeAce && high >= kGradeSmallJoker);
}

CARDLIST Follow::playAsBanker() const {
  CARDLIST rest = rules.getRemainCards(left_, bombs_.pCards());
  bool rivalsAreLow = first_.size() < 6 && second_.size() < 6;
  if (isSet(rest) && (highestGrade(rest) >= others_ || rivalsAreLow)) return best_;
  return mayPlayAsBanker() ? best_ : CARDLIST();
}

CARDLIST Follow::bombAsBanker() const {
  const CARDLIST& singles = found_[CARDSTYLE::Single].pCards();
  int strongest = std::max(others_, highestGrade(singles));
  int after = looseWithout(best_);
  if (first_.size() == 1 || second_.size() == 1) {
    if (after < 2 || (after == 2 && highestGrade(rest_) == strongest)) return best_;
    int plays = bombPlays();
    if (best_.size() == 4 && bombs_.iCount() >= 8 &&
        (after < plays || (after == plays && highestGrade(singles) == strongest))) {
      return best_;
    }
    if (startsWithRocket() && (after - plays < 2 || (after - plays == 2 && !singles.empty())))
      return bombs_.groups[0];
  }
  return isSet(rest_) ? best_ : bombTest(true);
}

// Whether a farmer may spend the answer.
bool Follow::isAllowed() const {
  int high = highestGrade(best_);
  int landlords = highestGrade(first_);
  if (own_.size() < 5 || toBeat_ >= landlords) return true;
  if (style_ != CARDSTYLE::Single && first_.size() >= 4 && toBeat_ <= kQueen && high >= kGradeTwo)
    return false;
  return toBeat_ > kGradeAce || high < kGradeSmallJoker;
}

// Whether the hand may go out when that many loose cards are left, the highest of them `topSingle`.
bool Follow::mayGoOut(int loose, int topSingle) const {
  return loose < 2 || (loose == 2 && topSingle >= (singles_.empty() ? -1 : others_));
}

// The landlord has one card left.
CARDLIST Follow::againstLastCard(bool partnersSingleCounts) const {
  int after = looseWithout(best_);
  int top = highestGrade(singles_);
  bool lowSingle = best_.size() == 1 && highestGrade(best_) < (singles_.empty() ? -1 : others_);
  if (!lowSingle || (partnersSingleCounts && !firstPlayed_)) {
    if (mayGoOut(after, top)) return best_;
  }
  if (best_.size() == 4 && bombs_.iCount() >= 8 &&
      (after < bombPlays() || (after == bombPlays() && top == others_))) {
    return best_;
  }
  if (startsWithRocket() && bestIsBomb_) {
    int plays = after - bombPlays();
    if (plays < 2 || (plays == 2 && top == others_)) return bombs_.groups[0];
  }
  if (!lowSingle || singles_.empty() || top <= toBeat_) return {};
  int without = looseWithout({singles_[0]});
  int second = singles_.size() > 1 ? gradeOf(singles_[1]) : 0;
  bool goesOut = singles_.size() == 1 || without < 2 || (without == 2 && second >= others_);
  return goesOut ? CARDLIST{singles_[0]} : CARDLIST();
}

// On the landlord's single: a 2, or whatever is just above a high card.
CARDLIST Follow::strongSingle() const {
  int grade = toBeat_ < kGradeAce ? static_cast<int>(kGradeTwo) : toBeat_ + 1;
  int strong = static_cast<int>(
      std::count_if(rest_.begin(), rest_.end(), [&](int id) { return gradeOf(id) >= grade; }));
  if (own_.size() < 6 && strong == 1) return best_;
  int card = rules.getSmallCardIdToPlay(rest_, grade - 1);
  if (card != -1) return {card};
  return highestGrade(rest_) > toBeat_ ? CARDLIST{rest_[0]} : CARDLIST();
}

CARDLIST Follow::onLandlord() const {
  if (bestIsBomb_) {
    if ((first_.size() == 1 && loose() <= 1) || isSet(rest_)) return best_;
    return bombTest(false);
  }
  return best_.size() == 1 || isAllowed() ? best_ : CARDLIST();
}

CARDLIST Follow::ofUpside() {
  if (isDecided()) return chosen_;
  if (left_.empty()) return best_;
  if (!firstPlayed_ && first_.size() == 1 && second_.size() == 1 &&
      (style_ != CARDSTYLE::Single || toBeat_ >= (singles_.empty() ? -1 : others_))) {
    return bestIsBomb_ && isSet(rest_) ? best_ : CARDLIST();
  }
  if (first_.size() == 1) {
    CARDLIST cards = againstLastCard(false);
    if (!cards.empty()) return cards;
  }
  bool landlordCanAnswer = hasAnswerOfStyle(first_);
  if (!firstPlayed_ && !landlordCanAnswer &&
      (first_.size() <= 5 ? style_ != CARDSTYLE::Single : second_.size() == 1)) {
    return {};
  }
  if (!bestIsBomb_ && first_.size() <= 5 && (firstPlayed_ || (toBeat_ < kQueen && landlordCanAnswer))) {
    // Goes above the landlord's highest answer to the play.
    CARDLIST landlords = rules.analyseMaxFollowOutCardType(first_, previous_).pCards();
    if (rules.getCardStyle(landlords) != style_) return firstPlayed_ ? best_ : CARDLIST();
    for (const CARDGROUPS& answer : {rules.analyseBestFollowOutCardType(own_, landlords),
                                     rules.analyseMaxFollowOutCardType(own_, previous_)}) {
      if (styleOf(answer) == style_) return answer.pCards();
    }
    return best_;
  }
  if (!firstPlayed_) return onPartner(true);
  if (style_ == CARDSTYLE::Single) {
    CARDLIST card = strongSingle();
    if (!card.empty()) return card;
  }
  return onLandlord();
}

CARDLIST Follow::ofUnderside() {
  if (isDecided()) return chosen_;
  if (left_.empty()) return best_;
  if (first_.size() == 1) {
    CARDLIST cards = againstLastCard(true);
    if (!cards.empty()) return cards;
  }
  if (firstPlayed_) {
    bool partnerCanAnswer = rules.analyseBestFollowOutCardType(second_, previous_).bFound();
    if (style_ == CARDSTYLE::Single) {
      if (first_.size() == 1 && best_.size() == 1 && highestGrade(rest_) > toBeat_) return {rest_[0]};
      CARDLIST card = partnerCanAnswer ? CARDLIST() : strongSingle();
      if (!card.empty()) return card;
    }
    if (bestIsBomb_ && second_.size() == 1 && lowestGrade(rest_) < highestGrade(second_)) return best_;
    CARDLIST cards = onLandlord();
    return cards.empty() && !bestIsBomb_ && first_.size() <= 4 && !partnerCanAnswer ? best_ : cards;
  }
  if (second_.size() == 1) {
    // If this seat gets the lead, it can let the partner go out on a low card.
    if (lowestGrade(left_) >= highestGrade(second_) || !bestIsBomb_) return {};
    int top = singles_.empty() ? -1 : others_;
    bool tooRisky = (top == kGradeBigJoker && highestGrade(left_) < kGradeBigJoker) ||
                    (first_.size() >= 4 && highestGrade(best_) < top);
    return best_.size() == 2 || !tooRisky ? best_ : CARDLIST();
  }
  if (first_.size() < 6 && second_.size() < 6 && toBeat_ <= kKing && rules.getCardStyle(best_) == style_) {
    int after = looseWithout(best_);
    return after < 2 || (after == 2 && highestGrade(singles_) == others_) ? best_ : CARDLIST();
  }
  if (best_.size() == 1) {
    return own_.size() == 1 || (own_.size() < 6 && highestGrade(best_) < kGradeTwo) ? best_ : CARDLIST();
  }
  return onPartner(false);
}

CARDLIST Follow::onPartner(bool upside) const {
  if (bestIsBomb_) return {};
  if (best_.size() == 1) return singleOnPartner();
  if (own_.size() < 6) return best_;
  int high = highestGrade(best_);
  bool tests = high <= kJack || (high <= kKing && static_cast<int>(singles_.size()) > loose());
  return tests && overtakes(upside) ? best_ : CARDLIST();
}

bool Follow::overtakes(bool upside) const {
  CARDLIST strongest = rules.analyseMaxFollowOutCardType(upside ? own_ : first_, previous_).pCards();
  if (rules.getCardStyle(strongest) != style_) return false;
  int low = lowestGrade(best_);
  int top = gradeOf(strongest[0]);
  if (!upside) return low < top;
  return top >= kGradeAce && top > low && (second_.size() > 5 || low <= kJack) &&
         (first_.size() <= 5 || toBeat_ < kJack);
}

CARDLIST Follow::singleOnPartner() const {
  int answer = highestGrade(best_);
  CARDLIST candidate;
  bool plays = false;
  if (toBeat_ <= 10 && answer <= 10) {
    int strong = rules.getSmallCardIdToPlay(singles_, 10);
    if (strong == -1) strong = rules.getSmallCardIdToPlay(singles_, toBeat_);
    if (strong != -1) candidate = {strong};
    plays = candidate.empty();
  } else if (toBeat_ <= 10) {
    plays = true;
  }
  if (own_.size() < 6) plays = toBeat_ < kGradeTwo || own_.size() == 1;
  if (toBeat_ >= kJack && loose() < static_cast<int>(singles_.size()) && answer < kGradeAce) plays = true;
  if (first_.size() == 1 && highestGrade(own_) > toBeat_) {
    int top = own_[startsWithRocket() && own_.size() >= 3 ? 2 : 0];
    if (gradeOf(top) > others_ && toBeat_ >= others_) return candidate;
    if (gradeOf(top) > toBeat_) return {top};
  }
  return plays && (second_.size() != 1 || first_.size() < 5) ? best_ : candidate;
}

// Whether a bomb is worth it while there is more in the hand than one play.
CARDLIST Follow::bombTest(bool banker) const {
  size_t fewest = banker ? std::min(first_.size(), second_.size()) : first_.size();
  size_t most = banker ? std::max(first_.size(), second_.size()) : first_.size();
  size_t player = banker && !firstPlayed_ ? second_.size() : first_.size();
  int loose = banker ? looseWithout(best_) : this->loose();
  int top = highestGrade(rest_);
  int strongest = std::max(top, others_);
  int size = static_cast<int>(rest_.size());
  if (most < 4 && loose <= 1 && size > 4) {
    return strongest < kGradeBigJoker || best_.size() == 2 || top == kGradeBigJoker ? best_ : CARDLIST();
  }
  if (size == loose && most <= 5 && (loose <= 1 || (loose == 2 && top == strongest))) return best_;
  CARDGROUPS singles = rules.getBigSingleCards(rest_, {});
  auto low = std::count_if(singles.groups.begin(), singles.groups.end(),
                           [](const CARDLIST& single) { return gradeOf(single[0]) < kJack; });
  if (low < 2 && top == strongest && player >= 2 && player <= 4 && loose < static_cast<int>(player))
    return best_;
  if (fewest <= 5) {
    int limit = std::min<int>(strongest, kGradeTwo);
    bool twoOfTop = rest_.size() >= 2 && gradeOf(rest_[0]) == limit && gradeOf(rest_[1]) == limit;
    if (twoOfTop && isSet(CARDLIST(rest_.begin() + 2, rest_.end()))) return best_;
    if (loose == 1 && top == limit && isSet(rules.getRemainCards(rest_, singles.pCards()))) return best_;
  }
  bool follows = bombsFollowEachOther(strongest);
  if (fewest < 3 && style_ == CARDSTYLE::Single && best_.size() == 2) return {kSmallJoker};
  if (bombs_.groups.size() == 1 && best_.size() == 4 && gradeOf(best_[0]) > toBeat_ &&
      loose >= static_cast<int>(fewest)) {
    CARDLIST broken = brokenBomb(strongest);
    if (!broken.empty()) return broken;
  }
  return follows ? best_ : CARDLIST();
}

bool Follow::bombsFollowEachOther(int strongest) const {
  int groups = bombs_.iGroupCount();
  if (groups < 2) return false;
  int spared = startsWithRocket() ? groups - 2 : groups - 1;
  int loose = std::max(this->loose() - 2 * spared, 0);
  if (static_cast<int>(own_.size()) - 4 * (groups - 1) > 9) return false;
  if (first_.size() == 1) return loose < 2 || (loose == 2 && highestGrade(rest_) >= strongest);
  return first_.size() < 3 || loose < 3;
}

// Beats the play with some cards of the only bomb, if that is worth it.
CARDLIST Follow::brokenBomb(int strongest) const {
  int top = highestGrade(rest_);
  int four = gradeOf(best_[0]);
  bool keeps = (loose() >= 4 || strongest >= four) && (loose() >= 5 || top < strongest || four < kGradeAce);
  if (keeps) return {};
  int reduction = top >= strongest;
  CARDLIST cards;
  int limit = 4;
  if (style_ == CARDSTYLE::Pair) {
    cards = {best_[0], best_[1]};
  } else if (style_ == CARDSTYLE::TripleWithOne) {
    cards = {best_[0], best_[1], best_[2], rest_.back()};
    limit = 3;
  } else if (style_ == CARDSTYLE::Single) {
    cards = {best_[0]};
    limit = std::min(static_cast<int>(first_.size()), 4);
    reduction = 0;
  }
  return !cards.empty() && looseWithout(cards) - reduction < limit ? cards : CARDLIST();
}

CARDGROUPS answer(const CARDLIST& previous, const CARDLIST& cards) {
  return rules.isCanPlayCard(previous, cards) ? CARDGROUPS{rules.getCardStyle(cards), {cards}} : CARDGROUPS();
}

}  // namespace

CARDGROUPS CardGameLogic::BankerFollowOutCard(const CARDLIST& own, const CARDLIST& previous,
                                              const CARDLIST& first, const CARDLIST& second,
                                              bool firstPlayed) const {
  return answer(previous, Follow(own, previous, first, second, firstPlayed).ofBanker());
}

CARDGROUPS CardGameLogic::UpsideOfBankerFollowOutCard(const CARDLIST& own, const CARDLIST& previous,
                                                      const CARDLIST& banker, const CARDLIST& partner,
                                                      bool bankerPlayed) const {
  return answer(previous, Follow(own, previous, banker, partner, bankerPlayed).ofUpside());
}

CARDGROUPS CardGameLogic::UndersideOfBankerFollowOutCard(const CARDLIST& own, const CARDLIST& previous,
                                                         const CARDLIST& banker, const CARDLIST& partner,
                                                         bool bankerPlayed) const {
  return answer(previous, Follow(own, previous, banker, partner, bankerPlayed).ofUnderside());
}

}  // namespace KVCardGame

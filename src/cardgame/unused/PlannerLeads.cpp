// Nothing in the game calls this: what the planner leads. It sees all hands, so it knows what nobody can
// beat. The seats think in cardgame/computer/.

#include <algorithm>

#include "cardgame/unused/CardSets.h"

namespace KVCardGame {
namespace {

constexpr int kJack = 11;

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

bool isFourWithKickers(CARDSTYLE style) {
  return style == CARDSTYLE::FourWithTwo || style == CARDSTYLE::FourWithTwoPairs;
}

// One seat that leads, and the three hands.
class Lead {
 public:
  Lead(const CARDLIST& own, const CARDLIST& up, const CARDLIST& under, const CARDLIST& banker, USERTYPE role)
      : own_(rules.getSortByGradeDescCards(own)),
        up_(up),
        under_(under),
        banker_(banker),
        role_(role),
        found_(rules.analyseActiveOutCardType(own)) {}

  CARDLIST combination();
  CARDLIST choose();

 private:
  size_t size() const { return own_.size(); }
  bool isBanker() const { return role_ == USERTYPE::Banker; }
  const CARDLIST& partner() const { return role_ == USERTYPE::Upside ? under_ : up_; }
  const CARDLIST& first() const { return isBanker() ? up_ : banker_; }
  const CARDLIST& second() const { return isBanker() ? under_ : partner(); }
  // How many cards the other side has; of two farmers, the one who has fewer.
  size_t rivalCards() const { return isBanker() ? std::min(up_.size(), under_.size()) : banker_.size(); }
  bool canBeat(const CARDLIST& hand, const CARDLIST& cards) const {
    return rules.analyseMaxFollowOutCardType(hand, cards).bFound();
  }
  bool holdsLead(const CARDLIST& cards) const;
  bool startsWithRocket() const { return found_[CARDSTYLE::Rocket].bFound(); }

  CARDLIST tripleRun(const CARDLIST& run) const;
  CARDLIST triple() const;
  CARDLIST pair() const;
  bool staysOnTop(const CARDLIST& cards, CARDSTYLE category) const;
  bool accepts(const CARDLIST& cards, int loose) const;
  CARDLIST withoutLastCard() const;
  CARDLIST wholeHand() const;
  CARDLIST fourWithTwo() const;
  CARDLIST forLastCardOfPartner() const;
  CARDLIST single() const;
  CARDLIST singleOfNoLoose() const;

  CARDLIST own_;  // the highest first
  CARDLIST up_;
  CARDLIST under_;
  CARDLIST banker_;
  USERTYPE role_;
  CARDANALYSIS found_;
};

// Whether the lead stays on this side.
bool Lead::holdsLead(const CARDLIST& cards) const {
  if (isBanker()) return !canBeat(up_, cards) && !canBeat(under_, cards);
  return canBeat(partner(), cards) || !canBeat(banker_, cards);
}

// The run with what it can carry: single cards, else pairs, else the lowest of both.
CARDLIST Lead::tripleRun(const CARDLIST& run) const {
  size_t wings = run.size() / 3;
  const CARDGROUPS& singles = found_[CARDSTYLE::Single];
  const CARDGROUPS& pairs = found_[CARDSTYLE::Pair];
  if (singles.groups.size() >= wings) return joined(run, lowestGroups(singles, wings));
  if (pairs.groups.size() >= wings) return joined(run, lowestGroups(pairs, wings));
  CARDLIST loose = joined(singles.pCards(), pairs.pCards());
  if (loose.size() < wings) {
    loose = joined(loose, rules.getRemainCards(found_[CARDSTYLE::Triple].pCards(), run));
  }
  CARDLIST small = loose;
  std::erase_if(small, [](int id) { return rules.getCardGrade(id) >= kGradeTwo; });
  if (small.size() >= wings) loose = small;
  if (loose.size() < wings || (small.size() < wings && loose.size() > wings + 1)) return run;
  loose = rules.getSortByGradeAscCards(loose);
  loose.resize(wings);
  return joined(run, loose);
}

CARDLIST Lead::triple() const {
  CARDLIST triple = found_[CARDSTYLE::Triple].groups.back();
  for (CARDSTYLE kicker : {CARDSTYLE::Single, CARDSTYLE::Pair}) {
    if (found_[kicker].bFound()) return joined(triple, found_[kicker].groups.back());
  }
  return triple;
}

// The lowest pair, or the next one when a rival waits for a low pair.
CARDLIST Lead::pair() const {
  const std::vector<CARDLIST>& pairs = found_[CARDSTYLE::Pair].groups;
  size_t waiting = isBanker() ? under_.size() : banker_.size();
  bool second = pairs.size() >= 2 && (waiting == 2 || 2 * pairs.size() == size());
  return pairs[pairs.size() - (second ? 2 : 1)];
}

// A lead that can be beaten is still good when the hand has the highest of its kind as well.
bool Lead::staysOnTop(const CARDLIST& cards, CARDSTYLE category) const {
  const CARDGROUPS& all = found_[category];
  int highest = keyGrade(all.groups[0]);
  if (category == CARDSTYLE::PairRun) return highest == kGradeAce;
  if (category == CARDSTYLE::Pair || highest < (category == CARDSTYLE::Triple ? kGradeTwo : kGradeAce))
    return false;
  size_t own = all.groups.back().size();
  if (cards.size() == own || all.groups.size() == 1) return true;
  size_t wings = own / 3;
  bool pairs = cards.size() > own + wings;
  return found_[pairs ? CARDSTYLE::Pair : CARDSTYLE::Single].groups.size() >= 2 * wings;
}

bool Lead::accepts(const CARDLIST& cards, int loose) const {
  int up = static_cast<int>(up_.size());
  int under = static_cast<int>(under_.size());
  int banker = static_cast<int>(banker_.size());
  if (!rules.CanFind(loose, up, under, banker, role_)) return false;
  switch (rules.getCardStyle(cards)) {
    case CARDSTYLE::Pair:
    case CARDSTYLE::Triple:
    case CARDSTYLE::TripleWithOne:
    case CARDSTYLE::TripleWithPair: {
      CARDLIST left = rules.getRemainCards(own_, cards);
      return left.empty() || rules.CanPlay(up, under, banker, role_, left, keyGrade(cards));
    }
    default:
      return true;
  }
}

CARDLIST Lead::combination() {
  CARDLIST fewestLoose;
  int fewest = 0;
  for (CARDSTYLE category :
       {CARDSTYLE::Straight, CARDSTYLE::PairRun, CARDSTYLE::TripleRun, CARDSTYLE::Triple, CARDSTYLE::Pair}) {
    if (!found_[category].bFound()) continue;
    CARDLIST cards = found_[category].groups.back();
    if (category == CARDSTYLE::TripleRun) cards = tripleRun(cards);
    if (category == CARDSTYLE::Triple) cards = triple();
    if (category == CARDSTYLE::Pair) cards = pair();
    int loose = rules.getMinSingleCount(own_, cards);
    if (fewestLoose.empty() || loose < fewest) {
      fewestLoose = cards;
      fewest = loose;
    }
    bool passes = category == CARDSTYLE::Straight || holdsLead(cards) || staysOnTop(cards, category);
    if (passes && accepts(cards, loose)) return cards;
  }
  bool goesOn = !fewestLoose.empty() && found_[CARDSTYLE::Single].iGroupCount() >= fewest;
  return goesOn && accepts(fewestLoose, fewest) ? fewestLoose : CARDLIST();
}

// A run and one card more: the run first.
CARDLIST Lead::withoutLastCard() const {
  const std::pair<CARDGROUPS, CARDSTYLE> kRuns[] = {
      {rules.getAllSingleLineCards(own_), CARDSTYLE::Straight},
      {rules.getAllThreeCards(own_), CARDSTYLE::TripleRun},
      {rules.getAllDoubleCards(own_), CARDSTYLE::PairRun},
  };
  for (const auto& [cards, style] : kRuns) {
    CARDLIST run = cards.pCards();
    if (run.size() + 1 == size() && rules.getCardStyle(run) == style) return run;
  }
  return {};
}

// The whole hand is one play. For a four it can be better to play first what it carries.
CARDLIST Lead::wholeHand() const {
  CARDSTYLE style = rules.getCardStyle(own_);
  if (!isFourWithKickers(style)) return own_;
  size_t width = style == CARDSTYLE::FourWithTwo ? 1 : 2;
  if (rivalCards() <= width) return own_;
  CARDLIST sorted = rules.getSortByStyleCards(own_);
  int four = keyGrade(sorted);
  int high = rules.getCardGrade(sorted[4]);
  int low = rules.getCardGrade(sorted.back());
  int rivals = std::max(highestGrade(first()), highestGrade(second()));
  int limit = std::min(rivals, kJack);
  bool jokerIsOut = rivals > kGradeSmallJoker && (width == 2 || high < kGradeSmallJoker);
  if (high < rivals && four < limit && (jokerIsOut || low < limit)) return own_;
  return CARDLIST(sorted.end() - width, sorted.end());
}

// The lowest four with the two lowest singles, when little else stays.
CARDLIST Lead::fourWithTwo() const {
  const CARDGROUPS& fours = found_[CARDSTYLE::Bomb];
  const CARDGROUPS& singles = found_[CARDSTYLE::Single];
  if (rivalCards() != 1 || !fours.bFound() || singles.groups.size() < 2) return {};
  CARDLIST two = lowestGroups(singles, 2);
  CARDLIST cards = joined(fours.groups.back(), two);
  CARDLIST rest = rules.getRemainCards(rules.getRemainCards(own_, fours.pCards()), two);
  int loose = rules.getMinSingleCount(own_, cards) - 2 * (fours.iGroupCount() - 1);
  int rivals = std::max(highestGrade(first()), highestGrade(second()));
  bool leads = loose <= 1 || rules.getCardStyle(rest) != CARDSTYLE::None ||
               (loose == 2 && highestGrade(rest) >= rivals);
  return leads ? cards : CARDLIST();
}

// What the farmer after the landlord leads when his partner has only one card left.
CARDLIST Lead::forLastCardOfPartner() const {
  if (role_ != USERTYPE::Underside || up_.size() != 1) return {};
  if (rules.getCardGrade(own_.back()) >= highestGrade(up_)) return {};
  if (startsWithRocket()) return {kBigJoker, kSmallJoker};
  const CARDGROUPS& fours = found_[CARDSTYLE::Bomb];
  int own = highestGrade(own_);
  int rivals = std::max({highestGrade(banker_), highestGrade(up_), own});
  bool bombs =
      fours.bFound() &&
      (rivals < keyGrade(fours.groups[0]) ||
       (banker_.size() <= 3 && !(rivals == kGradeBigJoker && own < kGradeSmallJoker && banker_.size() > 1)));
  return bombs ? fours.groups[0] : CARDLIST{own_.back()};
}

CARDLIST Lead::single() const {
  CARDLIST loose = rules.getAllLeaveSingleCards(own_, {});
  if (found_[CARDSTYLE::Single].groups.size() < loose.size()) loose = found_[CARDSTYLE::Single].pCards();
  if (loose.empty()) return singleOfNoLoose();
  size_t rivals = rivalCards();
  CARDLIST nextToLast = {loose[loose.size() < 2 ? 0 : loose.size() - 2]};
  if (rivals == 1) {
    if (role_ == USERTYPE::Underside) return loose.size() >= 3 ? nextToLast : CARDLIST{loose[0]};
    return {loose[loose.size() > 2 ? 1 : 0]};
  }
  if (rivals <= 4) return nextToLast;
  if (role_ == USERTYPE::Upside) {
    // A jack or more, so that the landlord has to spend a high card on it.
    int strong = rules.getSmallCardIdToPlay(loose, kJack - 1);
    int grade = rules.getCardGrade(strong);
    int own = highestGrade(own_);
    bool holdsBest = own >= std::max(highestGrade(banker_), highestGrade(under_));
    if (size() == 3 && loose.size() == 3 && holdsBest && keyGrade({loose[2]}) < grade && grade < own)
      return {loose[1]};
    if (strong != -1 && (size() < 4 || grade < kGradeAce)) return {strong};
  }
  return {loose.back()};
}

CARDLIST Lead::singleOfNoLoose() const {
  size_t rivals = rivalCards();
  bool rocketFirst = startsWithRocket() && size() >= 3;
  if (rivals == 1) return {own_[rocketFirst ? 2 : 0]};
  if (role_ == USERTYPE::Underside) return {size() < 3 && rivals < 5 ? own_.front() : own_.back()};
  if (size() >= 3 || rivals > 4) return {own_.back()};
  int others = std::max(highestGrade(first()), highestGrade(second()));
  return {highestGrade(own_) == others ? own_.front() : own_.back()};
}

CARDLIST Lead::choose() {
  if (own_.empty()) return {};
  CARDLIST cards = withoutLastCard();
  if (!cards.empty()) return cards;
  CARDLIST rest = rules.getRemainCards(own_, {kBigJoker, kSmallJoker});
  if (startsWithRocket()) {
    CARDSTYLE style = rules.getCardStyle(rest);
    if (isFourWithKickers(style) && rivalCards() > 4 && rules.getCardGrade(own_[6]) >= kGradeAce) {
      return CARDLIST(own_.end() - (style == CARDSTYLE::FourWithTwo ? 1 : 2), own_.end());
    }
    if (style != CARDSTYLE::None || size() <= 3) return {kBigJoker, kSmallJoker};
  }
  const CARDGROUPS& fours = found_[CARDSTYLE::Bomb];
  if (fours.bFound() && fours.pCards().size() == rest.size()) return fours.groups.back();
  if (rules.getCardStyle(own_) != CARDSTYLE::None) return wholeHand();
  CARDGROUPS singles = rules.getAllSingleCards(own_);
  if (size() >= 3 && singles.bFound()) {
    CARDLIST best = singles.groups[0];
    rest = rules.getRemainCards(own_, best);
    CARDSTYLE style = rules.getCardStyle(rest);
    if (style != CARDSTYLE::None && !isFourWithKickers(style) && holdsLead(rest)) return rest;
    if (holdsLead(best)) return best;
  }
  cards = combination();
  if (cards.empty()) cards = fourWithTwo();
  if (cards.empty()) cards = forLastCardOfPartner();
  return cards.empty() ? single() : cards;
}

}  // namespace

CARDGROUPS CardGameLogic::ActiveOutCard(const CARDLIST& own, const CARDLIST& up, const CARDLIST& under,
                                        const CARDLIST& banker, USERTYPE role) const {
  return oneGroup(Lead(own, up, under, banker, role).combination());
}

CARDGROUPS CardGameLogic::BankerActiveOutCard(const CARDLIST& own, const CARDLIST& up,
                                              const CARDLIST& under) const {
  return oneGroup(Lead(own, up, under, own, USERTYPE::Banker).choose());
}

CARDGROUPS CardGameLogic::UpsideOfBankerActiveOutCard(const CARDLIST& own, const CARDLIST& banker,
                                                      const CARDLIST& under) const {
  return oneGroup(Lead(own, own, under, banker, USERTYPE::Upside).choose());
}

CARDGROUPS CardGameLogic::UndersideOfBankerActiveOutCard(const CARDLIST& own, const CARDLIST& banker,
                                                         const CARDLIST& up) const {
  return oneGroup(Lead(own, up, own, banker, USERTYPE::Underside).choose());
}

}  // namespace KVCardGame

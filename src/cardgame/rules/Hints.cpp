// What could be played on the previous play: all of it for the hint button, the best for an absent player.

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/rules/CardsByGrade.h"

namespace KVCardGame {
namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

void append(std::vector<CARDLIST>& groups, const std::vector<CARDLIST>& more) {
  groups.insert(groups.end(), more.begin(), more.end());
}

void append(CARDLIST& cards, const CARDLIST& more) {
  cards.insert(cards.end(), more.begin(), more.end());
}

// How many cards of a grade count in a play of this style.
int widthOf(CARDSTYLE style) {
  switch (style) {
    case CARDSTYLE::Single:
    case CARDSTYLE::Straight:
      return 1;
    case CARDSTYLE::Pair:
    case CARDSTYLE::PairRun:
      return 2;
    case CARDSTYLE::Bomb:
    case CARDSTYLE::FourWithTwo:
    case CARDSTYLE::FourWithTwoPairs:
      return 4;
    default:
      return 3;
  }
}

// A hand that has to beat a play.
class Answers {
 public:
  Answers(const CARDLIST& hand, const CARDLIST& previous)
      : hand_(hand),
        previous_(rules.getSortByStyleCards(previous)),
        style_(rules.getCardStyle(previous)),
        toBeat_(previous_.empty() ? 0 : rules.getCardGrade(previous_[0])),
        rest_(rules.getRemainCards(hand, rules.getAllBombCards(hand).pCards())) {}

  CARDSTYLE style() const { return style_; }
  std::vector<CARDLIST> all() const;
  CARDLIST best() const;

 private:
  bool isRun() const;
  int runLength() const;
  std::vector<CARDLIST> allOfStyle() const;
  std::vector<CARDLIST> bestOfStyle() const;
  std::vector<CARDLIST> fours(int toBeat) const;
  CARDLIST rocket() const;
  CARDLIST withKickers(CARDLIST carriers, const CARDLIST& from) const;
  CARDLIST withWings(CARDLIST triples) const;

  CARDLIST hand_;
  CARDLIST previous_;
  CARDSTYLE style_;
  int toBeat_;
  CARDLIST rest_;  // the hand without its fours and the rocket
};

bool Answers::isRun() const {
  return style_ == CARDSTYLE::Straight || style_ == CARDSTYLE::PairRun || style_ == CARDSTYLE::TripleRun;
}

int Answers::runLength() const {
  int size = static_cast<int>(previous_.size());
  if (style_ == CARDSTYLE::TripleRunWithSingles) return size / 4;
  return style_ == CARDSTYLE::TripleRunWithPairs ? size / 5 : size / widthOf(style_);
}

std::vector<CARDLIST> Answers::fours(int toBeat) const {
  return CardsByGrade(hand_).exactly(4, toBeat);
}

CARDLIST Answers::rocket() const {
  CARDGROUPS bombs = rules.getAllBombCards(hand_);
  return bombs.bFound() && bombs.groups[0].size() == 2 ? bombs.groups[0] : CARDLIST();
}

// Adds what the play must carry, from the cards of `from`: first what lies loose, the lowest first, then what
// breaks the least. Empty when there is too little.
CARDLIST Answers::withKickers(CARDLIST carriers, const CARDLIST& from) const {
  size_t size = previous_.size();
  CARDLIST left = rules.getRemainCards(from, carriers);
  // A single triple that is part of a bomb doesn't carry the bomb's fourth card.
  for (int id : carriers) {
    if (runLength() > 1) break;
    std::erase_if(left, [id](int other) { return rules.getCardGrade(other) == rules.getCardGrade(id); });
  }
  CardsByGrade loose(left);
  bool pairs = style_ == CARDSTYLE::TripleWithPair || style_ == CARDSTYLE::TripleRunWithPairs ||
               style_ == CARDSTYLE::FourWithTwoPairs;
  std::vector<CARDLIST> kickers = loose.exactly(pairs ? 2 : 1);
  if (pairs) {
    append(kickers, loose.exactly(3));
    for (CARDLIST& pair : kickers) pair.erase(pair.begin(), pair.end() - 2);
  } else if (style_ != CARDSTYLE::FourWithTwo) {
    for (int id : rules.getSortByGradeAscCards(left)) {
      if (loose.count(rules.getCardGrade(id)) > 1) kickers.push_back({id});
    }
  }
  for (const CARDLIST& kicker : kickers) {
    if (carriers.size() < size) append(carriers, kicker);
  }
  return carriers.size() == size ? carriers : CARDLIST();
}

// The single cards that a triple run of the hint list carries: the lowest that lie loose in the whole hand;
// when they are too few, the highest of the others as well.
CARDLIST Answers::withWings(CARDLIST triples) const {
  size_t size = previous_.size();
  CARDLIST left = rules.getSortByGradeDescCards(rules.getRemainCards(hand_, triples));
  for (const CARDLIST& single : CardsByGrade(left).exactly(1)) {
    if (triples.size() < size) append(triples, single);
  }
  for (int id : rules.getRemainCards(left, triples)) {
    if (triples.size() < size) triples.push_back(id);
  }
  return triples.size() == size ? triples : CARDLIST();
}

std::vector<CARDLIST> Answers::allOfStyle() const {
  CardsByGrade hand(hand_);
  CardsByGrade rest(rest_);
  if (isRun()) return hand.runs(runLength(), widthOf(style_), toBeat_);
  std::vector<CARDLIST> found;
  switch (style_) {
    case CARDSTYLE::Single:
    case CARDSTYLE::Pair: {
      int width = widthOf(style_);
      found = rest.exactly(width, toBeat_);
      for (int grade = kGradeTwo; grade > toBeat_; --grade) {
        if (hand.count(grade) > width) found.push_back(hand.take(grade, width));
      }
      if (style_ == CARDSTYLE::Single && !rocket().empty()) append(found, {{kSmallJoker}, {kBigJoker}});
      break;
    }
    case CARDSTYLE::Triple:
    case CARDSTYLE::TripleWithOne:
    case CARDSTYLE::TripleWithPair: {
      std::vector<CARDLIST> triples = rest.exactly(3, toBeat_);
      for (CARDLIST& four : fours(toBeat_)) triples.push_back({four[0], four[1], four[2]});
      for (const CARDLIST& triple : triples) {
        CARDLIST whole = withKickers(triple, rest_);
        found.push_back(whole.empty() ? withKickers(triple, hand_) : whole);
      }
      break;
    }
    case CARDSTYLE::TripleRunWithSingles:
      for (const CARDLIST& run : hand.runs(runLength(), 3, toBeat_)) found.push_back(withWings(run));
      break;
    case CARDSTYLE::TripleRunWithPairs:
      for (const CARDLIST& run : hand.runs(runLength(), 3, toBeat_)) found.push_back(withKickers(run, rest_));
      break;
    case CARDSTYLE::FourWithTwo:
    case CARDSTYLE::FourWithTwoPairs:
      for (const CARDLIST& four : fours(toBeat_)) found.push_back(withKickers(four, rest_));
      break;
    default:
      break;
  }
  return found;
}

std::vector<CARDLIST> Answers::all() const {
  if (style_ == CARDSTYLE::None || style_ == CARDSTYLE::Rocket) return {};
  std::vector<CARDLIST> found = allOfStyle();
  append(found, fours(style_ == CARDSTYLE::Bomb ? toBeat_ : 0));
  if (!rocket().empty()) found.push_back(rocket());
  std::erase_if(found, [this](const CARDLIST& cards) { return !rules.isCanPlayCard(previous_, cards); });
  return found;
}

// Plays that break fewer combinations come first.
std::vector<CARDLIST> Answers::bestOfStyle() const {
  CardsByGrade rest(rest_);
  if (isRun()) return rest.runs(runLength(), widthOf(style_), toBeat_);
  std::vector<CARDLIST> found;
  switch (style_) {
    case CARDSTYLE::Single:
    case CARDSTYLE::Pair: {
      int width = widthOf(style_);
      found = rest.exactly(width, toBeat_);
      // Then the highest card or pair, even if it breaks a pair or a triple.
      std::vector<CARDLIST> broken = rest.atLeast(width, toBeat_);
      if (!broken.empty()) found.push_back(broken.back());
      break;
    }
    case CARDSTYLE::FourWithTwo:
    case CARDSTYLE::FourWithTwoPairs:
      for (const CARDLIST& four : fours(toBeat_)) found.push_back(withKickers(four, rest_));
      break;
    default:
      for (const CARDLIST& run :
           runLength() > 1 ? rest.runs(runLength(), 3, toBeat_) : rest.exactly(3, toBeat_)) {
        found.push_back(withKickers(run, rest_));
      }
      break;
  }
  return found;
}

CARDLIST Answers::best() const {
  if (style_ == CARDSTYLE::None || style_ == CARDSTYLE::Rocket) return {};
  std::vector<CARDLIST> found;
  if (style_ != CARDSTYLE::Bomb) found = bestOfStyle();
  append(found, fours(style_ == CARDSTYLE::Bomb ? toBeat_ : 0));
  found.push_back(rocket());
  for (const CARDLIST& cards : found) {
    if (rules.isCanPlayCard(previous_, cards)) return cards;
  }
  return {};
}

}  // namespace

CARDGROUPS CardGameLogic::PromptAllOutCard(const CARDLIST& hand, const CARDLIST& previous) const {
  Answers answers(hand, previous);
  CARDGROUPS hints = {CARDSTYLE::None, answers.all()};
  if (hints.bFound()) hints.style = answers.style();
  return hints;
}

CARDGROUPS CardGameLogic::PromptBestOutCard(const CARDLIST& hand, const CARDLIST& previous) const {
  CARDLIST best = Answers(hand, previous).best();
  return best.empty() ? CARDGROUPS() : CARDGROUPS{getCardStyle(best), {best}};
}

}  // namespace KVCardGame

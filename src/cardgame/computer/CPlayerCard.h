#pragma once

#include <array>
#include <cstddef>
#include <vector>

#include "cardgame/computer/CCardRecord.h"
#include "cardgame/computer/CPoker.h"

namespace KVCardGame {

class CPlayerCard;
using Seats = std::array<CPlayerCard, 3>;

// A computer player: what it holds, what it has seen, how much the hand is worth to it, and what it plays.
// The user's seat has one too, so that the others can count his cards.
//
// It thinks in plays: the hand is split into combinations, lone pairs and lone single cards, so that it goes
// out with as few plays as possible.
class CPlayerCard {
 public:
  enum Role { kLandlord, kAfterLandlord, kBeforeLandlord };

  // Takes the seat's cards and makes up its mind about the bid.
  void SetPoker(CPoker& deck, int seat);
  // This seat is the landlord and takes the bottom cards.
  void SetLord(CPoker& deck);
  void setRole(Role role) { role_ = role; }

  // The seat's turn. `play` is the play to beat, if there is one, and becomes the seat's own play. Returns
  // false for a pass.
  bool PlayCard(CCardType& play, bool lead, Seats& seats);
  // These cards of the seat have been played, and everybody has seen them. False when it doesn't hold them.
  bool PlayNeedCard(CCardType& play, const std::vector<int>& values, Seats& seats);

  int bid() const { return bid_; }  // what it would like to bid, 0 to 3
  int cardCount() const { return hand_.total(); }
  const std::vector<CCard*>& cards() const { return cards_; }
  const CCardRecord& hand() const { return hand_; }

  // --- Nothing in the game calls these (cardgame/unused/Valuation.cpp) ---

  // The seat's cards and the bottom cards from a list of values, and both in one go.
  void SetPoker(const std::vector<int>& values);
  void SetLord(const std::vector<int>& values);
  void SetLordPlus(CPoker& deck, int seat);
  void SetLordPlus(const std::vector<int>& values);
  // Somebody has shown this card.
  void SaveCardRecord(int value) { ++known_[value]; }
  void SaveCardRecord(const CCard& card);
  // How many combinations of a kind the hand has, and what they weigh on the average; 0 without any.
  int ReturnBombOrMissile() const { return ReturnBombCounter() + holdsRocket(); }
  int ReturnBombCounter() const { return countOf(CCardType::kBomb); }
  int ReturnTreeCounter() const { return countOf(CCardType::kTriple); }
  int ReturnStraightCounter() const { return countOf(CCardType::kStraight); }
  int ReturnStraightPairCounter() const { return countOf(CCardType::kPairRun); }
  int ReturnStraightTreeCounter() const { return countOf(CCardType::kTripleRun); }
  int ReturnTreeValue() const { return weightOf(CCardType::kTriple); }
  int ReturnStraightValue() const { return weightOf(CCardType::kStraight); }
  int ReturnStraightPairValue() const { return weightOf(CCardType::kPairRun); }
  int ReturnStraightTreeValue() const { return weightOf(CCardType::kTripleRun); }
  int ReturnBombMissleValue() const;
  int ReturnBreakStraightValue() const;  // of the cards that lie in no combination
  int GetCardValue() const;              // of all cards
  void GetOnePairCardValue(int& singles, int& pairs) const;

 private:
  friend class CCardRecord;

  // What it looks at when it chooses a play.
  struct Turn {
    CCardType& play;
    Seats& seats;
    bool partners = false;  // the play to beat is the partner's
    bool force = false;     // beat it, even at a cost
    int rivals = 0;         // how many cards the other side has; of two farmers, the one who has fewer
    int partner = 0;        // how many cards the other farmer has; for the landlord, his own
  };
  static constexpr int kMostCombinations = 6;
  using Held = std::array<int, CCardRecord::kValues>;  // by value

  // Splitting the hand into combinations, and judging it by them.
  void CalMinHandCounter();
  void CalRealNeedHandCounter();
  void takeBackWhatIsAside(CCardRecord& record);
  int ToBid() const;
  int ReturnCompetitorHandCardCounter(const Seats& seats) const;
  int ReturnFriendHandCardCounter(const Seats& seats) const;
  int ReturnRealOneCardCounter() const;
  int CalRealOneCardPlus() const;
  int CalRealNeedHandCounterPlus() const;
  bool IsAllBomb() const;
  bool IsForcePlayCard(const Seats& seats) const;
  bool isRival(const CPlayerCard& other) const { return (role_ == kLandlord) != (other.role_ == kLandlord); }
  int loose() const { return smallSingles_ + smallPairs_; }
  bool knows(int joker) const { return known_[joker] > 0; }
  bool knowsBothJokers() const { return knows(CCard::kBigJoker) && knows(CCard::kSmallJoker); }
  bool knowsAJoker() const { return knows(CCard::kBigJoker) || knows(CCard::kSmallJoker); }
  bool holdsRocket() const { return hand_[CCard::kBigJoker] > 0 && hand_[CCard::kSmallJoker] > 0; }

  int countOf(CCardType::Type type) const;
  int weightOf(CCardType::Type type) const;

  // What it leads.
  bool lead(Turn& turn);
  bool leadForLastCards(Turn& turn);
  bool leadAgainstOneCard(Turn& turn);
  bool leadToSpoilTwoCards(Turn& turn);
  bool leadAgainstTwoCards(Turn& turn);
  bool leadStrongSingle(Turn& turn);
  bool leadToGoOut(Turn& turn);
  bool leadNextToLast(Turn& turn);
  bool leadFromFullHand(Turn& turn);
  bool leadSingleOrPair(Turn& turn);
  bool leadMostFrequentType(Turn& turn);
  bool leadToBlock(Turn& turn);
  bool hasMasterSingle() const;
  bool holdsLowCard() const;

  // What it puts on another's play.
  bool follow(Turn& turn);
  bool takeTheLeadForPartner(Turn& turn);
  bool leavesItToPartner(const Turn& turn) const;
  bool mayTakeFromPartner(const Turn& turn) const;
  bool partnerBeatMe(const Turn& turn) const;
  bool mustBomb(const Turn& turn) const;
  bool bombAfterAll(Turn& turn);
  bool bombAtAnyCost(Turn& turn);
  int playsThatNeedLuck() const;

  // The answers to each kind of play.
  bool answer(Turn& turn);
  bool ReturnPlayCardStrightTree(Turn& turn);  // triple runs, also those that carry something
  bool ReturnPlayCardStrightPair(Turn& turn);
  bool ReturnPlayCardStrightSingle(Turn& turn);
  bool ReturnPlayCardTree(Turn& turn);  // triples, also those that carry something
  bool ReturnPlayCardPair(Turn& turn);
  bool ReturnPlayCardSingle(Turn& turn);
  bool ReturnPlayCardBomb(Turn& turn);
  bool ReturnPlayCardFourOneOne(Turn& turn);  // fours that carry two cards or two pairs
  bool ReturnAllCardType(Turn& turn);
  bool answerTwo(Turn& turn);
  bool answerSmallJoker(Turn& turn);
  bool answerSmallSingle(Turn& turn);
  bool bombOrStrongSingle(Turn& turn);
  bool blockWithSingle(Turn& turn);
  bool payForSingle(Turn& turn);
  bool breakForSingle(Turn& turn);
  bool breakForPair(Turn& turn);
  bool putHighestPair(Turn& turn);
  bool putTriple(Turn& turn, int value);
  int kickerFor(const CCardType& play, int triple) const;
  bool putRunFromHand(Turn& turn, int width);
  bool putPartOfRun(Turn& turn, CCardType::Type type, int longest);
  bool putHighestStraight(Turn& turn);
  bool wingsFor(CCardType& triples, const CCardType& play) const;

  bool put(Turn& turn, CCardType chosen);
  bool putSingle(Turn& turn, int value);
  bool putPair(Turn& turn, int value);
  // The lowest and the highest value of those held between two values, 0 for none.
  int lowest(const Held& held, int from, int to) const;
  int highest(const Held& held, int from, int to) const;
  // The lowest values to be carried: those of lone singles or pairs, or first of singles and then of pairs.
  std::vector<int> lowestOf(const Held& held, int count) const;
  std::vector<int> lowestLoose(int count) const;
  void carry(CCardType& triples, std::vector<int> kickers, bool pairs) const;
  void addWings(CCardType& triples, int wings) const;
  void carryBigCards(CCardType& triples) const;

  // Each plays one kind of combination out of the split hand, if there is one.
  bool PlayCardBomb(Turn& turn);
  bool PlayCardBombWith2(Turn& turn);
  bool PlayCardMissile(Turn& turn);
  bool playAnyBomb(Turn& turn);  // the first that there is of these three
  bool PlayCardSingleWithKing(Turn& turn);
  bool PlayCardSingleWithQueen(Turn& turn);
  bool PlayCardSingleWith2(Turn& turn);
  bool PlayCardPairWith2(Turn& turn);
  bool PlayCardTreeWith2(Turn& turn);
  bool PlayCardSingle(Turn& turn);
  bool PlayCardSingleSecondSmall(Turn& turn);
  bool PlayCardSingleFromLarge(Turn& turn);
  bool PlayCardPair(Turn& turn);
  bool PlayCardPairFromLarge(Turn& turn);
  bool PlayCardSingleOrPair(Turn& turn);
  bool PlayCardSingleOrPairFromLarge(Turn& turn);  // nothing in the game calls this
  bool PlayCardForceSingle(Turn& turn);
  bool PlayCardFourOneOne(Turn& turn);
  bool PlayAnyCardType(Turn& turn);
  bool PlayAnyCardType(Turn& turn, size_t slot, int wings);

  std::vector<CCard*> cards_;  // as they were dealt
  CCardRecord hand_;
  CCardRecord known_;   // its own cards and those that it has seen others play
  CCardRecord bottom_;  // the bottom cards, which all have seen
  Role role_ = kLandlord;
  int bid_ = 0;

  std::vector<CCardType> combinations_;  // the lowest first
  Held singles_{};                       // 1 for each value that is held as a lone single, or as a lone pair
  Held pairs_{};
  int singleCount_ = 0;
  int smallSingles_ = 0;  // without the 2 and the jokers
  int pairCount_ = 0;
  int smallPairs_ = 0;  // without the 2s
  int bigCards_ = 0;    // 2s, jokers and bombs
  int needed_ = 0;      // how many plays the hand still takes
  int carriers_ = 0;    // triples that can carry a card
};

}  // namespace KVCardGame

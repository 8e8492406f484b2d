#pragma once

#include <cstdint>
#include <string>

#include "cardgame/rules/Cards.h"

namespace KVCardGame {

// The rules of the landlord game, for whoever holds cards: what may be played together, what beats what, what
// one could play, and what the three bottom cards are worth. It keeps nothing and leaves the cards it is
// shown as they are.
class CardGameLogic {
 public:
  // The gold that one needs in each room.
  static constexpr int64_t kRoomGold[] = {3200, 85000, 500000};

  static const CardGameLogic* sharedCardGameLogic();

  // A card. Its type is 1 to 4 for the suits, 5 and 6 for the jokers, 0 for what is no card.
  int getCardType(int id) const;
  CARDNUM getCardNum(int id) const;
  // -1 for what is no card.
  int getCardGrade(int id) const;
  int getCardGrade(CARDNUM number) const;
  std::vector<int> getAllCardGrades(const CARDLIST& cards) const;
  bool compareGrade(int a, int b) const { return a < b; }
  // The picture of a card: in the hand (small), played (middle), or at the bottom and after the hand (big).
  std::string getSmallCardName(int id) const { return getCardName(id, 0); }
  std::string getMiddleCardName(int id) const { return getCardName(id, 1); }
  std::string getBigCardName(int id) const { return getCardName(id, 2); }
  std::string getCardName(int id, int size) const;

  // Cards in order; those of one grade lie by their ids.
  CARDLIST getSortByGradeDescCards(CARDLIST cards) const;
  CARDLIST getSortByGradeAscCards(CARDLIST cards) const;
  CARDLIST getSortByIdAscCards(CARDLIST cards) const;
  // As a play lies on the table: the highest card of what counts comes first, what is carried last.
  CARDLIST getSortByStyleCards(const CARDLIST& cards) const;

  // What a set is. Some sets are two things at once, and getCardStyle() says which one counts.
  CARDSTYLE getCardStyle(const CARDLIST& cards) const;
  bool isSingle(const CARDLIST& cards) const;
  bool isTwoPairs(const CARDLIST& cards) const;  // one pair
  bool isThree(const CARDLIST& cards) const;
  bool isBomb(const CARDLIST& cards) const;
  bool isFriedKing(const CARDLIST& cards) const;  // the rocket
  bool isThreeWithOne(const CARDLIST& cards) const;
  bool isThreeWithTwo(const CARDLIST& cards) const;
  bool isSingleStraight(const CARDLIST& cards) const;
  bool isDoubleStraight(const CARDLIST& cards) const;
  bool isAircraft(const CARDLIST& cards) const;  // a triple run
  bool isAircraftWithWings(const CARDLIST& cards) const;
  bool isAircraftWithDoubleWings(const CARDLIST& cards) const;
  bool isFourWithTwo(const CARDLIST& cards) const;
  bool isFourWithTwoPairs(const CARDLIST& cards) const;
  // Whether the cards may be played on the previous ones; whoever leads has none to beat.
  bool isCanPlayCard(const CARDLIST& previous, const CARDLIST& cards) const;

  // What a hand falls into, the highest first. More cards of a grade than are asked for give a group too, but
  // only four of a kind are a bomb and only a card without another of its grade is a single. The rocket is
  // the first bomb.
  CARDGROUPS getAllSingleCards(const CARDLIST& cards) const;
  CARDGROUPS getAllDoubleCards(const CARDLIST& cards) const;
  CARDGROUPS getAllThreeCards(const CARDLIST& cards) const;
  CARDGROUPS getAllBombCards(const CARDLIST& cards) const;
  int getAllBombCount(const CARDLIST& cards) const;  // in cards, without the rocket
  // One card of each grade, the highest first.
  CARDLIST getOneGradeIdCards(const CARDLIST& cards) const;
  int getOneGradeCount(const CARDLIST& cards) const;
  CARDLIST getRemainCards(const CARDLIST& all, const CARDLIST& taken) const;
  // The lowest card above a grade, and its grade; -1 when there is none.
  int getSmallCardIdToPlay(const CARDLIST& cards, int grade) const;
  int getMinCardGradeToPlay(const CARDLIST& cards, int grade) const;

  // The bottom cards: 0 nothing, 1 both jokers, 2 three of a kind, 3 the big joker, 4 the small joker, 5 one
  // suit, 6 a straight, 7 a pair; by how much they multiply the stake; and the number of their banner, or -1.
  int getDiType(const CARDLIST& bottom) const;
  int getMultiple(const CARDLIST& bottom) const;
  int getPromptIndex(const CARDLIST& bottom) const { return getDiType(bottom) - 1; }

  // The seat that bids first.
  int getFirstCallIndex() const;
  // The highest room that a player with this gold may enter, 0 for none.
  int getLevel(int64_t gold) const;
  // The landlord's hand, the highest first.
  CARDLIST getLandlordCards(const CARDLIST& hand, const CARDLIST& bottom) const;

  // The hint button: all that beats the previous play, in the order in which it is offered.
  CARDGROUPS PromptAllOutCard(const CARDLIST& hand, const CARDLIST& previous) const;
  // What is played for a player who lets the clock run out or has handed over: an answer, and a lead.
  CARDGROUPS PromptBestOutCard(const CARDLIST& hand, const CARDLIST& previous) const;
  CARDGROUPS DepositOutCard(const CARDLIST& hand) const;
  // What stays up of the cards over which a finger was drawn.
  CARDGROUPS PromptSelectLineCard(const CARDLIST& selected) const;
  // Whether a seat has so little to think about that it may play at once. `standingSeat` made the standing
  // play, -1 when there is none.
  bool shortenWaitTime(CARDSTYLE standing, int standingSeat, int seat, const CARDLIST& hand) const;

  // The numbers of the voices' sounds; `grade` is that of the play's first card.
  int getPlaySoundId(bool female, CARDSTYLE style, int grade, bool pass) const;
  int getCallSoundId(bool female, int bid) const;
};

}  // namespace KVCardGame

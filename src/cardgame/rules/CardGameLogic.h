#pragma once

#include <cstddef>
#include <cstdint>
#include <string>

#include "cardgame/rules/Cards.h"

namespace KVCardGame {

// The rules of the landlord game, for whoever holds cards: what may be played together, what beats what, what
// one could play, and what the three bottom cards are worth. It has no state, and never changes the cards
// that it is given.
class CardGameLogic {
 public:
  // The gold that one needs in each room.
  static constexpr int64_t kRoomGold[] = {3200, 85000, 500000};

  static const CardGameLogic* sharedCardGameLogic();

  // A card's type: 1 to 4 for the suits, 5 and 6 for the jokers, 0 when there is no such card.
  int getCardType(int id) const;
  CARDNUM getCardNum(int id) const;
  // -1 when there is no such card.
  int getCardGrade(int id) const;
  int getCardGrade(CARDNUM number) const;
  std::vector<int> getAllCardGrades(const CARDLIST& cards) const;
  // The picture of a card: in the hand (small), played (middle), or at the bottom and after the hand (big).
  std::string getSmallCardName(int id) const { return getCardName(id, 0); }
  std::string getMiddleCardName(int id) const { return getCardName(id, 1); }
  std::string getBigCardName(int id) const { return getCardName(id, 2); }
  std::string getCardName(int id, int size) const;

  // Sorted cards; those of one grade are sorted by their ids.
  CARDLIST getSortByGradeDescCards(CARDLIST cards) const;
  CARDLIST getSortByGradeAscCards(CARDLIST cards) const;
  // In the order in which a play lies on the table: the combination first, from its highest card down, then
  // what it carries.
  CARDLIST getSortByStyleCards(const CARDLIST& cards) const;

  // What a set of cards is. Some sets are two things at once, and getCardStyle() says which one counts.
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

  // The groups in a hand, the highest first. Three or four of a kind also count as a pair, and four also as a
  // triple; a single has no other card of its grade. The rocket is the first bomb.
  CARDGROUPS getAllSingleCards(const CARDLIST& cards) const;
  CARDGROUPS getAllDoubleCards(const CARDLIST& cards) const;
  CARDGROUPS getAllThreeCards(const CARDLIST& cards) const;
  CARDGROUPS getAllBombCards(const CARDLIST& cards) const;
  int getAllBombCount(const CARDLIST& cards) const;  // 4 for each bomb; the rocket doesn't count
  int getOneGradeCount(const CARDLIST& cards) const;
  CARDLIST getRemainCards(const CARDLIST& all, const CARDLIST& taken) const;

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
  // What is played for a player who lets the clock run out or has switched to automatic play: an answer, and
  // a lead.
  CARDGROUPS PromptBestOutCard(const CARDLIST& hand, const CARDLIST& previous) const;
  CARDGROUPS DepositOutCard(const CARDLIST& hand) const;
  // Which of the cards that a finger was drawn over stay raised.
  CARDGROUPS PromptSelectLineCard(const CARDLIST& selected) const;
  // Whether a seat has so little to think about that it may play at once. `standingSeat` made the standing
  // play, -1 when there is none.
  bool shortenWaitTime(CARDSTYLE standing, int standingSeat, int seat, const CARDLIST& hand) const;

  // The voices, by the numbers of their sounds; `grade` is that of the play's first card.
  int getPlaySoundId(bool female, CARDSTYLE style, int grade, bool pass) const;
  int getCallSoundId(bool female, int bid) const;

  // --- Nothing in the game calls these (cardgame/unused/) ---

  // The planner: another way to choose a play, for whoever may see all three hands. It gives one group, or
  // nothing for a pass.
  CARDGROUPS BankerActiveOutCard(const CARDLIST& own, const CARDLIST& up, const CARDLIST& under) const;
  CARDGROUPS UpsideOfBankerActiveOutCard(const CARDLIST& own, const CARDLIST& banker,
                                         const CARDLIST& under) const;
  CARDGROUPS UndersideOfBankerActiveOutCard(const CARDLIST& own, const CARDLIST& banker,
                                            const CARDLIST& up) const;
  // `first` and `second` are the other hands; for a farmer the landlord's comes first. The flag says whether
  // the first of them made the previous play.
  CARDGROUPS BankerFollowOutCard(const CARDLIST& own, const CARDLIST& previous, const CARDLIST& first,
                                 const CARDLIST& second, bool firstPlayed) const;
  CARDGROUPS UpsideOfBankerFollowOutCard(const CARDLIST& own, const CARDLIST& previous,
                                         const CARDLIST& banker, const CARDLIST& partner,
                                         bool bankerPlayed) const;
  CARDGROUPS UndersideOfBankerFollowOutCard(const CARDLIST& own, const CARDLIST& previous,
                                            const CARDLIST& banker, const CARDLIST& partner,
                                            bool bankerPlayed) const;
  // The best combination to lead, nothing when a single card is better.
  CARDGROUPS ActiveOutCard(const CARDLIST& own, const CARDLIST& up, const CARDLIST& under,
                           const CARDLIST& banker, USERTYPE role) const;

  // How the planner sees a hand, without the cards in `taken`. Runs come first, and triples carry loose
  // cards: the lowest, or for getSmallSingleCards() the highest.
  CARDANALYSIS analyseActiveOutCardType(const CARDLIST& hand) const;
  CARDGROUPS getAllSingleLineCards(const CARDLIST& hand) const;
  CARDGROUPS getAllDoubleLineCards(const CARDLIST& hand) const;
  CARDGROUPS getAllThreeLineCards(const CARDLIST& hand) const;
  CARDLIST getAllLeaveCards(const CARDLIST& hand, const CARDLIST& taken) const;  // in no bomb and no straight
  CARDLIST getAllLeaveSingleCards(const CARDLIST& hand, const CARDLIST& taken) const;
  CARDGROUPS getBigSingleCards(const CARDLIST& hand, const CARDLIST& taken) const;
  CARDGROUPS getSmallSingleCards(const CARDLIST& hand, const CARDLIST& taken) const;
  int getMinSingleCount(const CARDLIST& hand, const CARDLIST& taken) const;
  // The loose singles of a whole hand, and the pairs beside its triples.
  CARDGROUPS getRemainSingleCards(const CARDLIST& hand) const { return getBigSingleCards(hand, {}); }
  CARDGROUPS getRemainDoubleCards(const CARDLIST& hand) const;
  // The strongest and the cheapest answer to a play.
  CARDGROUPS analyseMaxFollowOutCardType(const CARDLIST& hand, const CARDLIST& previous) const;
  CARDGROUPS analyseBestFollowOutCardType(const CARDLIST& hand, const CARDLIST& previous) const;
  // Whether a lead is good, judged by how many cards each seat holds and by what stays in the hand: how many
  // loose cards, or which cards.
  bool CanFind(int loose, int upside, int underside, int banker, USERTYPE role) const;
  bool CanPlay(int upside, int underside, int banker, USERTYPE role, const CARDLIST& left, int grade) const;

  // A shuffled deck, and what each seat and the bottom get of it.
  CARDLIST getShuffleCards() const;
  CARDLIST getFirstCards(const CARDLIST& deck) const { return dealt(deck, 0); }
  CARDLIST getSecondCards(const CARDLIST& deck) const { return dealt(deck, 1); }
  CARDLIST getThirdCards(const CARDLIST& deck) const { return dealt(deck, 2); }
  CARDLIST getDiCards(const CARDLIST& deck) const;
  // Cards sorted by their ids; one card of each grade, the highest first; and what is left of a hand.
  bool compareGrade(int a, int b) const { return a < b; }
  CARDLIST getSortByIdAscCards(CARDLIST cards) const;
  CARDLIST getOneGradeIdCards(const CARDLIST& cards) const;
  CARDLIST getLastCards(const CARDLIST& all, const CARDLIST& played) const {
    return getRemainCards(all, played);
  }
  static int getLastCardCount(int all, int played) { return all > played ? all - played : 0; }
  // The lowest card above a grade, and its grade; -1 when there is none.
  int getSmallCardIdToPlay(const CARDLIST& cards, int grade) const;
  int getMinCardGradeToPlay(const CARDLIST& cards, int grade) const;
  // A bid for a hand by its bombs and high cards alone.
  int getSystemCallScore(const CARDLIST& hand) const;
  // isHaveData() is false at the first call ever, then true. initData() saves a new player's first gold,
  // which nothing reads.
  bool isHaveData() const;
  bool initData() const;
  // The files of the voices.
  std::string getPlaySoundName(bool female, CARDSTYLE style, int grade, bool pass) const;
  std::string getCallSoundName(bool female, int bid) const;

 private:
  CARDLIST dealt(const CARDLIST& deck, size_t first) const;
};

}  // namespace KVCardGame

// The voices that call out bids and plays, by the numbers of their sounds.

#include "cardgame/rules/CardGameLogic.h"
#include "engine/base/Random.h"

namespace KVCardGame {
namespace {

// A voice's first sound is "no bid".
constexpr int kMale = 900;
constexpr int kFemale = 948;
constexpr int kPass = 4;         // three ways to say it
constexpr int kFirstSingle = 7;  // the 3
constexpr int kFirstPair = 22;

// In the order of CARDSTYLE, from the triple on.
constexpr int kStyles[] = {35, 40, 41, 42, 43, 44, 36, 37, 44, 44, 38, 39};

}  // namespace

int CardGameLogic::getPlaySoundId(bool female, CARDSTYLE style, int grade, bool pass) const {
  int voice = female ? kFemale : kMale;
  if (pass) return voice + kPass + engine::Random::below(3);
  switch (style) {
    case CARDSTYLE::None:
      return 0;
    case CARDSTYLE::Single:
      return voice + kFirstSingle + grade - 3;
    case CARDSTYLE::Pair:
      return voice + kFirstPair + grade - 3;
    default:
      return voice + kStyles[static_cast<int>(style) - static_cast<int>(CARDSTYLE::Triple)];
  }
}

int CardGameLogic::getCallSoundId(bool female, int bid) const {
  return (female ? kFemale : kMale) + (bid >= 0 && bid <= 3 ? bid : 0);
}

}  // namespace KVCardGame

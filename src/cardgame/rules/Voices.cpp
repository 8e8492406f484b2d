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

constexpr const char* kStyleFiles[] = {"3tiao", "zhadan", "huojian", "shunzi", "liandui", "feiji",
                                       "3dai1", "3dai2",  "feiji",   "feiji",  "4dai2",   "4dai2dui"};

std::string voiceFile(bool female, const std::string& name) {
  return name.empty() ? "" : (female ? "woman/" : "man/") + name + ".mp3";
}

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

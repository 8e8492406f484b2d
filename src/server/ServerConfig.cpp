#include "server/ServerConfig.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <type_traits>

#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/config/IniStore.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/Md5.h"
#include "core/texts/FileString.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "server/player/VipLevels.h"

namespace {

constexpr const char* kGameFile = "GameConfig.ini";
constexpr const char* kQuizFile = "Question.ini";
constexpr const char* kChannelFile = "ChannelConfig_New.ini";
constexpr const char* kOffersFile = "ActiveFavorableScore.ini";
constexpr const char* kScoreFile = "ScoreConfig.ini";

constexpr int kMostQuestions = 500;
constexpr int kMostChannels = 200;
constexpr int kRoomsWithOwnRate = 5;  // the last of them stands for all later rooms
constexpr int kOtherQuestionType = 1;
constexpr int32_t kSceneTime = 3 * 24 * 3600;

static_assert(std::is_trivially_copyable_v<SystemConfig>);

// One section of a configuration file. A key that isn't there leaves the value as it is.
class Section {
 public:
  Section(const ReadIniHelper& file, std::string name) : file_(file), name_(std::move(name)) {}
  Section(const ReadIniHelper& file, int number) : Section(file, std::to_string(number)) {}

  template <class Number>
  void read(const std::string& key, Number& out) const {
    if (std::string text = value(key); !text.empty()) out = as<Number>(text);
  }
  // Keys that end in a number, counted from 0.
  template <class Number, size_t N>
  void readEach(const std::string& key, Number (&out)[N]) const {
    for (size_t i = 0; i < N; ++i) read(key + std::to_string(i), out[i]);
  }
  // Numbers separated by commas; surplus ones are ignored.
  template <class List>
  void readList(const std::string& key, List& out) const {
    std::vector<int32_t> numbers = file_.readSplitInt(key, name_);
    std::copy_n(numbers.begin(), std::min(numbers.size(), std::size(out)), std::begin(out));
  }
  void readHundredths(const std::string& key, float& out) const {
    if (std::string text = value(key); !text.empty()) out = as<int32_t>(text) / 100.0f;
  }
  void readText(const std::string& key, std::string& out) const {
    if (std::string text = value(key); !text.empty()) out = text;
  }
  template <size_t N>
  void readText(const std::string& key, char (&out)[N]) const {
    std::string text = value(key);
    if (text.empty()) return;
    std::memset(out, 0, N);
    text.copy(out, N - 1);
  }

 private:
  std::string value(const std::string& key) const { return file_.GetValueStr(key, name_); }

  template <class Number>
  static Number as(const std::string& text) {
    if constexpr (std::is_floating_point_v<Number>) {
      return std::strtof(text.c_str(), nullptr);
    } else {
      return static_cast<Number>(std::strtoll(text.c_str(), nullptr, 10));
    }
  }

  const ReadIniHelper& file_;
  std::string name_;
};

// The offer for a product code of PayPoints.h. `backrate` is the bonus in per cent: what it gives beyond the
// gold that its gems are worth.
ActiveFavorableCfg goldPack(const std::string& code) {
  ActiveFavorableCfg pack;
  JniSink::getPayValue(code, pack.type, pack.money, pack.favorablescore);
  pack.score = pack.money * (VipLevels::kGoldForMoney / VipLevels::kGemsForMoney);
  if (pack.score > 0) pack.backrate = static_cast<int>(int64_t{100} * pack.favorablescore / pack.score) - 100;
  return pack;
}

void readRoomRates(const Section& section, const std::string& key, float (&out)[30]) {
  for (int room = 0; room < 30; ++room) {
    section.readHundredths(key + std::to_string(std::min(room, kRoomsWithOwnRate - 1)), out[room]);
  }
}

void readMiniGames(const ReadIniHelper& file, MiniGameConfig& games) {
  Section(file, "YANG").readEach("YangRate", games.YangRate);
  Section(file, "DDZ").readEach("Open_DDZ", games.Open_DDZ);
  Section boxBombs(file, "BOXBOMB");
  boxBombs.readEach("BoxBomb_BaseScore", games.BoxBomb_BaseScore);
  boxBombs.readEach("BoxBomb_Score", games.BoxBomb_Score);
  boxBombs.readEach("BoxBomb_Mulity", games.BoxBomb_Mulity);
  Section submarine(file, "SUBMARINE");
  submarine.readEach("Submarine_Score", games.Submarine_Score);
  submarine.readEach("Submarine_Mulity", games.Submarine_Mulity);
}

void readRatesAndRewards(const ReadIniHelper& file, SystemConfig& system) {
  Section config(file, "CONFIG");
  readRoomRates(config, "SysFee", system.SysFee);
  config.readHundredths("KeyFee", system.KeyFee);
  config.readHundredths("BigFee", system.BigFee);
  config.read("GemRate", system.GemRate);
  config.readHundredths("PayAddLimitRate", system.PayAddLimitRate);
  config.readHundredths("RandFishDeadRate", system.RandFishDeadRate);
  readRoomRates(config, "AndroidRate", system.AndroidRate);
  config.read("SceneTime", system.SceneTime);
  if (system.SceneTime == 0) system.SceneTime = kSceneTime;
  config.read("LowSendScore", system.LowSendScore);
  config.readList("LandedScore", system.LandedScore);
  config.readList("LandedGem", system.LandedGem);
  config.read("LandBoxScore", system.LandBoxScore);
  config.read("LandBoxGem", system.LandBoxGem);
  config.read("InitUserScore", system.InitUserScore);
  config.read("InitUserGem", system.InitUserGem);
  Section skills(file, "SKILL");
  for (size_t i = 0; i < std::size(system.skills); ++i) {
    std::string kind = std::to_string(i + 1);
    skills.read("SkillTime" + kind, system.skills[i].SkillTime);
    skills.read("SkillGem" + kind, system.skills[i].SkillGem);
  }
  config.readList("LevelUpGold", system.LevelUpGold);
  config.readList("LevelUpGem", system.LevelUpGem);
  config.readHundredths("PayReduceRate", system.PayReduceRate);
  config.readList("NewRewardTime", system.NewRewardTime);
  config.readList("NewRewardScore", system.NewRewardScore);
  for (size_t i = 0; i < std::size(system.onlineRewards); ++i) {
    Section step(file, static_cast<int>(i));
    SystemConfig::OnlineReward& reward = system.onlineRewards[i];
    step.read("time", reward.time);
    step.read("score", reward.score);
    step.read("gem", reward.gem);
    step.read("vip", reward.vip);
  }
}

void readPayoutControl(const ReadIniHelper& file, SystemConfig& system) {
  Section config(file, "NEW_CONFIG");
  config.read("SysRate", system.SysRate);
  config.read("StopControl", system.StopControl);
  config.read("PaySysRate", system.PaySysRate);
  config.read("AddControlRate", system.AddControlRate);
  config.read("SubControlRate", system.SubControlRate);
  config.read("PayAddControlRate", system.PayAddControlRate);
  config.read("PaySubControlRate", system.PaySubControlRate);
  Section noPay(file, "NEW_NOPAY");
  noPay.read("OpenMinGold", system.OpenMinGold);
  noPay.read("OpenMaxGold", system.OpenMaxGold);
  noPay.read("CloseMinGold", system.CloseMinGold);
  noPay.read("CloseMaxGold", system.CloseMaxGold);
  noPay.read("Count", system.NoPayCount);
  Section pay(file, "NEW_PAY");
  pay.read("PayGive", system.PayGive);
  pay.read("OneGiveRate", system.OneGiveRate);
  pay.read("OpenMinRate", system.OpenMinRate);
  pay.read("OpenMaxRate", system.OpenMaxRate);
  pay.read("Count", system.PayCount);
}

void readSwitches(const ReadIniHelper& file, SystemConfig& system) {
  Section raffle(file, "RAFFLE");
  constexpr const char* kStakes[] = {"Score0_1_", "Score1_10_", "Score10_100_", "Score100_1000_",
                                     "Score1000_MAX_"};
  for (size_t i = 0; i < std::size(kStakes); ++i) raffle.readEach(kStakes[i], system.raffle[i]);
  Section open(file, "OPEN");
  open.read("NeedNet", system.NeedNet);
  open.read("bRaffle", system.bRaffle);
  open.read("bRaffle_BaiDu", system.bRaffle_BaiDu);
  open.read("PanStatistics", system.PanStatistics);
  open.readList("iPayDoubleMark", system.iPayDoubleMark);
  Section ip(file, "IP");
  ip.readText("LoginIp", system.LoginIp);
  ip.read("LoginPort", system.LoginPort);
  ip.readText("Version", system.Version);
  ip.readText("VersionCPS", system.VersionCPS);
  Section rerand(file, "RE_JINPAO");
  rerand.readEach("ReRandType", system.ReRandType);
  rerand.readEach("ReRandOne", system.ReRandOne);
  rerand.readEach("ReRandTwo", system.ReRandTwo);
  rerand.readEach("ReRandMove", system.ReRandMove);
  rerand.read("ReTime", system.ReTime);
  Section(file, "NEWCONFIG").read("OutLawDeadRate", system.OutLawDeadRate);
  Section ox(file, "GAME_HOX");
  ox.read("iJoin_MinScore", system.iJoin_MinScore);
  ox.read("fHOxGameRate", system.fHOxGameRate);
  ox.read("fHOxGoldRate", system.fHOxGoldRate);
}

void readHouse(const ReadIniHelper& file, HouseConfig& house) {
  Section section(file, "HOUSE");
  constexpr const char* kFees[] = {"ManyFishFee", "DoubleFee", "HaiXiaoFee", "MaryFee"};
  for (size_t i = 0; i < std::size(kFees); ++i) section.readHundredths(kFees[i], house.fees[i]);
  section.readList("InitHouse", house.InitHouse);
}

void readBigFish(const ReadIniHelper& file, BigFishConfig& bigFish) {
  Section section(file, "BIGFISH");
  section.readList("InitSendScope", bigFish.InitSendScope);
  section.read("SendOpenRate", bigFish.SendOpenRate);
  section.read("NextScopeRate", bigFish.NextScopeRate);
  section.read("InitCLeanScore", bigFish.InitCLeanScore);
  section.read("AddRateRate", bigFish.AddRateRate);
  section.read("AddBigFishLife", bigFish.AddBigFishLife);
  section.readList("DayLimitScore", bigFish.DayLimitScore);
}

ChannelConfig channelOf(const Section& section) {
  ChannelConfig channel;
  section.read("channelid", channel.channelid);
  section.readText("favorabledate", channel.favorabledate);
  section.readText("describle", channel.describle);
  section.read("iSmallGame", channel.iSmallGame);
  for (size_t i = 0; i < channel.iSmallGames.size(); ++i) {
    section.read("iSmallGame" + std::to_string(i), channel.iSmallGames[i]);
  }
  section.read("bShare", channel.bShare);
  section.read("iSmallGameStartTime", channel.iSmallGameStartTime);
  section.read("iSmallGameEndTime", channel.iSmallGameEndTime);
  section.read("bOffset", channel.bOffset);
  section.read("bAutoOffset", channel.bAutoOffset);
  section.read("bExChangeTel_Shu", channel.bExChangeTel_Shu);
  section.read("bExChangeTel_HW", channel.bExChangeTel_HW);
  section.read("bOx", channel.bOx);
  section.read("bWeiXin", channel.bWeiXin);
  section.read("IOSReviewTime", channel.IOSReviewTime);
  section.read("bExChange", channel.bExChange);
  section.read("bChannelOpen", channel.bChannelOpen);
  section.read("bHideRank", channel.bHideRank);
  section.read("bIsOpenNewPlayTask", channel.bIsOpenNewPlayTask);
  section.read("bIsOpenBoss", channel.bIsOpenBoss);
  section.read("bAdvertising", channel.bAdvertising);
  section.read("bAdvertising_NEW", channel.bAdvertising_NEW);
  section.readList("iLanguage", channel.iLanguage);
  section.read("bCustomer", channel.bCustomer);
  section.read("bShowUniPin", channel.bShowUniPin);
  section.read("bShowTips", channel.bShowTips);
  channel.bTouchOpen = 1;  // both are on in every channel, whatever its section says
  channel.bAllOpen = 1;
  return channel;
}

ChannelConfig loadChannel(int wanted) {
  ReadIniHelper file;
  file.ReadFileData(kChannelFile);
  for (int i = 0; i < kMostChannels; ++i) {
    int id = file.GetValueInt("channelid", std::to_string(i));
    if (id == 0) break;
    if (id == wanted) return channelOf(Section(file, i));
  }
  return {};
}

ScoreConfig loadScores() {
  ReadIniHelper file;
  file.ReadFileData(kScoreFile);
  ScoreConfig score{};
  Section daily(file, "DAILYLAND");
  daily.read("iDailyScore", score.iDailyScore);
  daily.readList("iDailyContinueVip", score.iDailyContinueVip);
  daily.readList("iDailyContinueScore", score.iDailyContinueScore);
  daily.readList("iDailyContinueSkillBag", score.iDailyContinueSkillBag);
  daily.readList("iDailyContinueJinPao", score.iDailyContinueJinPao);
  daily.readList("iDailyTotalVip", score.iDailyTotalVip);
  daily.readList("iDailyTotalScore", score.iDailyTotalScore);
  daily.readList("iDailyTotalSkillBag", score.iDailyTotalSkillBag);
  daily.readList("iDailyTotalJinPao", score.iDailyTotalJinPao);
  daily.readList("iDailyNewSignPrizeType", score.iDailyNewSignPrizeType);
  daily.readList("iDailyNewSignPrizeCount", score.iDailyNewSignPrizeCount);
  daily.readList("iDailyTotalType", score.iDailyTotalType);
  daily.readList("iDailyTotalCount", score.iDailyTotalCount);
  Section medals(file, "FRUTION");
  medals.readList("iTodayFrutionScore", score.iTodayFrutionScore);
  medals.readList("iTodayGetScore", score.iTodayGetScore);
  medals.readList("iTodayGetSkillCount", score.iTodayGetSkillCount);
  medals.readList("iTodayGetJinPaoCount", score.iTodayGetJinPaoCount);
  medals.readList("iTodayGetSeaLotteryCount", score.iTodayGetSeaLotteryCount);
  medals.readList("iTodayGetFreshenCardCount", score.iTodayGetFreshenCardCount);
  medals.readList("iTodayGetNewProp", score.iTodayGetNewProp);
  return score;
}

std::vector<uint8_t> inverted(const SystemConfig& system) {
  std::vector<uint8_t> bytes(sizeof system);
  std::memcpy(bytes.data(), &system, sizeof system);
  for (uint8_t& byte : bytes) byte = ~byte;
  return bytes;
}

}  // namespace

ServerConfig* ServerConfig::share() {
  if (!m_pCfg) new ServerConfig;
  return m_pCfg;
}

ServerConfig::ServerConfig() {
  m_pCfg = this;
  std::memset(&system_, 0, sizeof system_);  // the gaps between the fields are signed too
}

void ServerConfig::loadcfg(bool reload) {
  if (loaded_ && !reload) return;
  loaded_ = true;
  ClearConfInfo(kGameFile);  // so that the ini store reads the file anew, too
  ReadIniHelper file;
  file.ReadFileData(kGameFile);
  readMiniGames(file, miniGames_);
  readRatesAndRewards(file, system_);
  readPayoutControl(file, system_);
  readSwitches(file, system_);
  readHouse(file, house_);
  readBigFish(file, bigFish_);
  Section task(file, "TASK");
  task.read("NoneFrame", task_.NoneFrame);
  task.read("ThresholdDouble", task_.ThresholdDouble);
  sign_ = makeSign();
  signed_ = inverted(system_);
  loadQuestions();
  channel_ = loadChannel(FileString::getChannelByFile());
  loadOffers();
  score_ = loadScores();
}

void ServerConfig::loadQuestions() {
  questions_.clear();
  otherQuestions_.clear();
  ReadIniHelper file;
  file.ReadFileData(kQuizFile);
  for (int i = 0; i < kMostQuestions; ++i) {
    Section section(file, i);
    GameQuestion question;
    section.read("answer", question.answer);
    if (question.answer == 0) break;
    question.id = i;
    section.readText("question", question.question);
    section.readText("A", question.A);
    section.readText("B", question.B);
    section.readText("C", question.C);
    int type = 0;
    section.read("type", type);
    (type == kOtherQuestionType ? otherQuestions_ : questions_).push_back(std::move(question));
  }
}

void ServerConfig::loadOffers() {
  offers_ = {};
  ReadIniHelper file;
  file.ReadFileData(kOffersFile);
  for (size_t i = 0; i < offers_.size(); ++i) {
    Section section(file, static_cast<int>(i));
    std::string code;
    section.readText("code", code);
    ActiveFavorableCfg offer = goldPack(code);
    offer.ID = static_cast<int>(i);
    // Other values in the section replace those of the pack.
    section.read("money", offer.money);
    section.read("score", offer.score);
    section.read("favorablescore", offer.favorablescore);
    section.read("type", offer.type);
    section.read("backrate", offer.backrate);
    section.read("ID", offer.ID);
    if (offer.money == 0 && code.empty()) break;
    if (!JniSink::isSold(offer.type, offer.money, offer.favorablescore))
      engine::Log::error("%s: PayPoints.h doesn't sell offer [%zu]", kOffersFile, i);
    offers_[i] = offer;
  }
}

ActiveFavorableCfg ServerConfig::GetActiveFavorableCfg(int index) const {
  return index >= 0 && index < static_cast<int>(offers_.size()) ? offers_[index] : ActiveFavorableCfg{};
}

std::string ServerConfig::makeSign() const {
  return md5_str({reinterpret_cast<const char*>(&system_), sizeof system_});
}

bool ServerConfig::checkSign() const {
  // This runs at every change of the score, and comparing the bytes is much cheaper than a digest.
  return isAsSigned() || makeSign() == sign_;
}

bool ServerConfig::isAsSigned() const {
  auto* bytes = reinterpret_cast<const uint8_t*>(&system_);
  uint8_t changed = signed_.size() == sizeof system_ ? 0 : 1;
  for (size_t i = 0; i < signed_.size(); ++i) changed |= bytes[i] ^ static_cast<uint8_t>(~signed_[i]);
  return changed == 0;
}

bool ServerConfig::IsOpenSmallGame(int index) const {
  if (index < 0 || index >= static_cast<int>(channel_.iSmallGames.size())) return false;
  if (channel_.iSmallGames[index] == 1) return true;
  int hour = engine::Clock::local(DateHelper::now()).tm_hour;
  int start = channel_.iSmallGameStartTime;
  int end = channel_.iSmallGameEndTime;
  return start <= end ? hour >= start && hour < end : hour >= start || hour < end;
}

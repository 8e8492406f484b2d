#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/CGlobalUnits.h"

// The records below keep the names of their keys in the configuration files. "Hundredths" are written as
// whole numbers and held divided by 100: the key 150 is the value 1.5.

// What the small games beside the sea pay.
struct MiniGameConfig {
  int32_t YangRate[7];  // per cent of rounds lost at once, by step of the fish market
  int32_t Open_DDZ[3];  // card rooms: primary, middle, senior
  // Box bombs, by kind: the gold that is always paid, the pool that decides what is caught, the multiple.
  int32_t BoxBomb_BaseScore[4];
  int32_t BoxBomb_Score[4];
  int32_t BoxBomb_Mulity[4];
  int32_t Submarine_Score[3];
  int32_t Submarine_Mulity[3];
};

// "GameConfig.ini". These bytes are signed, so that a change in memory is noticed before the score is saved:
// plain numbers and letters only, nothing that points elsewhere.
struct SystemConfig {
  struct Skill {
    uint16_t SkillTime;  // seconds
    uint16_t SkillGem;
  };
  struct OnlineReward {
    int32_t time;
    int32_t score;
    int32_t gem;
    bool vip;
  };

  float SysFee[30];  // by room, hundredths; one key serves all rooms from the fifth on
  float KeyFee;
  float BigFee;
  uint16_t GemRate;
  float PayAddLimitRate;
  float RandFishDeadRate;  // how far luck moves a table-mate's catch rate, hundredths
  float AndroidRate[30];   // a table-mate's catch rate by room, hundredths
  int32_t SceneTime;       // seconds after which a locked scene opens
  uint16_t LowSendScore;
  uint16_t PearlPump[2];  // no key fills them
  int32_t LandedScore[7];
  int32_t LandedGem[7];
  int32_t LandBoxScore;
  int32_t LandBoxGem;
  int32_t InitUserScore;
  int32_t InitUserGem;
  Skill skills[6];  // kinds 1 to 6
  int32_t LevelUpGold[50];
  int32_t LevelUpGem[50];
  float PayReduceRate;
  OnlineReward onlineRewards[11];
  int32_t NewRewardTime[8];  // seconds to wait for each timed bag
  int32_t NewRewardScore[8];

  // Sections NEW_CONFIG, NEW_NOPAY and NEW_PAY.
  float SysRate;
  float StopControl;
  float PaySysRate;
  float AddControlRate;
  float SubControlRate;
  float PayAddControlRate;
  float PaySubControlRate;
  int32_t OpenMinGold;
  int32_t OpenMaxGold;
  int32_t CloseMinGold;
  int32_t CloseMaxGold;
  int32_t NoPayCount;
  int32_t PayGive;
  int32_t OneGiveRate;
  int32_t OpenMinRate;
  int32_t OpenMaxRate;
  int32_t PayCount;

  // Per cent, first by stake (below 10,000, 100,000, 1 million, 10 million, and above), then by result.
  int32_t raffle[5][4];
  bool NeedNet;
  bool bRaffle;
  bool bRaffle_BaiDu;
  char LoginIp[64];
  int32_t LoginPort;
  int32_t ReRandType[3];
  int32_t ReRandOne[3];
  int32_t ReRandTwo[3];
  int32_t ReRandMove[3];
  int32_t ReTime;
  int32_t OutLawDeadRate;  // per cent
  int32_t iJoin_MinScore;
  float fHOxGameRate;     // per cent
  float fHOxGoldRate;     // per cent
  int32_t PanStatistics;  // seconds after which usage counters are put aside for an upload
  char Version[16];
  char VersionCPS[16];
  int32_t iPayDoubleMark[10];
};

// The four pools of the house and what each shot adds to them.
struct HouseConfig {
  int64_t pools[4];  // thousandths; kept by the ledger (FishContral), no key fills them
  float fees[4];     // ManyFishFee, DoubleFee, HaiXiaoFee, MaryFee: hundredths of the cannon
  int32_t InitHouse[4];
};

struct BigFishConfig {
  int32_t InitSendScope[2];
  float SendOpenRate;
  uint16_t NextScopeRate;
  int32_t InitCLeanScore;
  uint16_t AddRateRate;  // per cent
  uint16_t AddBigFishLife;
  int32_t DayLimitScore[2];
};

struct TaskConfig {
  uint16_t NoneFrame;
  int32_t ThresholdDouble;
};

struct GameQuestion {
  int32_t id = 0;
  std::string question;
  std::string A;
  std::string B;
  std::string C;
  int32_t answer = 0;
};

// The switches of the channel, which is the store that this build was made for.
struct ChannelConfig {
  int32_t channelid = 0;
  std::string favorabledate;
  std::string describle;
  int32_t iSmallGame = 0;
  // Keys iSmallGame0 and so on; 1 = open all day.
  std::array<int32_t, CGlobalUnits::kMiniGames> iSmallGames{};
  int32_t bShare = 0;
  int32_t iSmallGameStartTime = 0;  // hours
  int32_t iSmallGameEndTime = 0;
  int32_t bOffset = 0;
  bool bAutoOffset = false;
  int32_t bExChangeTel_Shu = 0;
  int32_t bExChangeTel_HW = 0;
  int32_t bOx = 0;
  int32_t bWeiXin = 0;
  int32_t bTouchOpen = 0;
  int32_t bAllOpen = 0;
  int32_t IOSReviewTime = 0;
  bool bExChange = false;
  bool bChannelOpen = false;
  bool bHideRank = false;
  bool bIsOpenNewPlayTask = false;
  bool bIsOpenBoss = false;
  int32_t bAdvertising = 0;
  int32_t bAdvertising_NEW = 0;
  std::array<int32_t, 21> iLanguage{};
  int32_t bCustomer = 0;
  int32_t bShowUniPin = 0;
  int32_t bShowTips = 0;
};

// Gold for gems, as the store offers it.
struct ActiveFavorableCfg {
  int32_t money = 0;  // gems
  int32_t score = 0;
  int32_t favorablescore = 0;
  int32_t type = 0;
  int32_t backrate = 0;
  int32_t ID = 0;
};

// "ScoreConfig.ini": what signing in and the day's medals bring.
struct ScoreConfig {
  int32_t iDailyScore;
  int32_t iDailyContinueVip[7];
  int32_t iDailyContinueScore[7];
  int32_t iDailyContinueSkillBag[7];
  int32_t iDailyContinueJinPao[7];
  int32_t iDailyTotalVip[2];
  int32_t iDailyTotalScore[2];
  int32_t iDailyTotalSkillBag[2];
  int32_t iDailyTotalJinPao[2];
  int32_t iDailyNewSignPrizeType[31];  // by day of the month
  int32_t iDailyNewSignPrizeCount[31];
  int32_t iDailyTotalType[2];
  int32_t iDailyTotalCount[2];
  int32_t iTodayFrutionScore[6];
  int32_t iTodayGetScore[6];
  int32_t iTodayGetSkillCount[6];
  int32_t iTodayGetJinPaoCount[6];
  int32_t iTodayGetSeaLotteryCount[6];
  int32_t iTodayGetFreshenCardCount[6];
  int32_t iTodayGetNewProp[12];  // six pairs: prop, count
};

// The numbers the game is balanced with: rates, fees, prices, rewards, switches, the quiz, the channel's
// record and the store's gold offers.
class ServerConfig {
 public:
  static ServerConfig* share();

  // Reads the files once; with reload, once more. A key that has gone from a file keeps its value.
  void loadcfg(bool reload);

  static SystemConfig& sharedCfg() { return share()->system_; }
  SystemConfig& getSysCfg() { return system_; }
  HouseConfig& getHouseCfg() { return house_; }
  BigFishConfig& getBigFishCfg() { return bigFish_; }
  const MiniGameConfig& getMiniGameCfg() const { return miniGames_; }
  const ChannelConfig& GetChannelCfg() const { return channel_; }
  const ScoreConfig& GetScoreCfg() const { return score_; }
  // All zero for a number without an offer.
  ActiveFavorableCfg GetActiveFavorableCfg(int index) const;

  // 32 hexadecimal digits over the bytes of the system block.
  std::string makeSign() const;
  // False once a value of the system block was changed in memory.
  bool checkSign() const;

  bool IsOpenSmallGame(int index) const;
  bool isShowExchange() const { return channel_.bExChangeTel_HW != 0 && channel_.bAllOpen != 0; }

  static inline ServerConfig* m_pCfg = nullptr;

  // --- Nothing in the game calls these (server/unused/SpareServer.cpp) ---

  TaskConfig& getTaskCfg() { return task_; }
  // The id of a question drawn at random.
  int RandGameQuestion() const;
  GameQuestion GetGameQuestion(int id) const;
  bool IsOpenActiveFavorable() const { return true; }
  void SetChannelCfgAllOpen(bool open) { channel_.bAllOpen = open; }

 private:
  ServerConfig();
  void loadQuestions();
  void loadOffers();
  bool isAsSigned() const;

  MiniGameConfig miniGames_{};
  SystemConfig system_;
  HouseConfig house_{};
  BigFishConfig bigFish_{};
  TaskConfig task_{};
  std::vector<GameQuestion> questions_;
  std::vector<GameQuestion> otherQuestions_;  // those of type 1
  ChannelConfig channel_;
  std::array<ActiveFavorableCfg, 8> offers_{};
  ScoreConfig score_{};
  bool loaded_ = false;
  std::string sign_;
  // The system block as it was signed, with all bits inverted: somebody who searches the memory for a value
  // finds it only once.
  std::vector<uint8_t> signed_;
};

#pragma once

// The files of a saved game, in the writable folder. Beside them there are "KeyValues.txt" with small texts
// (LocalDataHelper) and the gold itself, "GiftInfo2019-8-20.dat" with the gift codes that can still be used,
// "GiftCodes.txt" with those of gift cards, and the events' files: a new one for each period, such as
// "Banger2027-1-25.dat", and for each season one of its own (ActivityNewActivityHelper) and one of its
// exchange (PayAwardHelper).
namespace saved {

// --- What the player owns ---

constexpr char kSkillPropInfo[] = "SkillPropInfo.dat";    // the bag: skills and all other things, by kind
constexpr char kGem[] = "GemHelper.dat";                  // gems
constexpr char kVipLevel[] = "VipLevel.dat";              // the VIP level, cannons, marks of purchases
constexpr char kRaffle[] = "Raffle.dat";                  // raffle tickets
constexpr char kBox[] = "Box.dat";                        // keys and boxes
constexpr char kBossProp[] = "BossProp.dat";              // prestige, and what the boss shop has sold
constexpr char kYachtInfo[] = "YachtInfo.dat";            // yachts, their parts, rods and trips
constexpr char kFestivalCoins[] = "FestivalCoins.dat";    // coins of the festivals
constexpr char kFirecrackers[] = "Firecrackers.dat";      // firecrackers that aren't lit yet
constexpr char kCrazyPan[] = "CrazyPan.dat";              // turns of the crazy wheel that were bought
constexpr char kActivityYarvel[] = "ActivityYarvel.dat";  // shells of the event with phones as prizes
constexpr char kSellFish[] = "SellFish.dat";              // the fish market's fish

// --- How far the player has come ---

constexpr char kUserInfo[] = "UserInfo.dat";                 // name, portrait, sex
constexpr char kUserClass[] = "UserClass.dat";               // what kind of player the game takes him for
constexpr char kMedalLevel[] = "MedalLevel.dat";             // medals and their tasks
constexpr char kHonorLevel[] = "HonorLevel.dat";             // titles
constexpr char kFeatInfo[] = "FeatInfo.dat";                 // feats and ranks
constexpr char kThroughTask[] = "ThroughTask.dat";           // the rooms' tasks, and the board's stages
constexpr char kEveryDayTask[] = "EveryDayTask1.dat";        // daily tasks of the rooms
constexpr char kNewPlayTaskInfo[] = "NewPlayTaskInfo1.dat";  // the new player's chain of tasks
constexpr char kNewPlayerActive[] = "NewPlayerActive.dat";   // his first seven days
constexpr char kGuideStep[] = "GuideStep.dat";               // how far the game has explained itself
constexpr char kGoldenFishery[] = "GoldenFishery.dat";       // the dice board: energy, islands, farm
constexpr char kDrillPrizes[] = "DrillPrizes.dat";           // what the drill has found on this trip
constexpr char kBossInfo[] = "BossInfo.dat";    // the boss room: the boss, his life, attacks left
constexpr char kBossGun[] = "BossGun.dat";      // the cannons in the boss room
constexpr char kMatchInfo[] = "MatchInfo.dat";  // what the player has won and paid in each match room
constexpr char kWorldBoss[] = "WorldBoss.dat";  // the boss whom all fight together

// --- What a day has given ---

constexpr char kDailyLand[] = "DailyLand.dat";                // sign-in
constexpr char kFirstAid[] = "FirstAid.dat";                  // relief
constexpr char kTimeBag[] = "TimeBag.dat";                    // timed bags
constexpr char kMorrowPurse[] = "MorrowPurse.dat";            // tomorrow's purse
constexpr char kTimeReward[] = "TimeReward.dat";              // hourly rewards
constexpr char kShareDay[] = "ShareDay.dat";                  // sharing
constexpr char kAdverts[] = "AdpRrizeInfo.data";              // adverts that the player watches for prizes
constexpr char kWishDragon[] = "WishDragon.dat";              // the dragon's wishes
constexpr char kScratch[] = "ScratchHelper.dat";              // scratch cards
constexpr char kGoldFinger[] = "GoldFingerHelper.dat";        // the gold finger
constexpr char kReturnPoint[] = "ReturnPointHelper.dat";      // taps on card fish
constexpr char kExchangeInfo[] = "ExchangeInfo.dat";          // points and what they were exchanged for
constexpr char kExchangeTaskInfo[] = "ExchangeTaskInfo.dat";  // the exchange's task
constexpr char kHolidayGift[] = "HolidayGift.dat";            // the gift of a holiday

// --- Store and events ---

constexpr char kNewStore[] = "NewStore.dat";    // which bags can be bought now, and the day's discount
constexpr char kOrders[] = "IDFA_1.dat";        // the ledger of orders
constexpr char kPayRecord[] = "PayRecord.dat";  // old purchases
constexpr char kTodayFavorable[] = "TodayFavorable.dat";  // the offer of the day
constexpr char kHolidayActive[] = "HolidayActive1.dat";   // which file each event has now

// --- Odds and tables ---

constexpr char kLuck[] = "FishControlHelper_2.dat";     // luck
constexpr char kPanStatistics[] = "PanStatistics.dat";  // how often rooms and functions were used
constexpr char kGameHox[] = "GameHox.dat";              // the ox table's pools of gold, and its last rounds
constexpr char kGameMonster[] = "GameMonster.dat";      // the dice monster's last rounds
constexpr char kPlayer[] = "Player.dat";                // always "null": the table-mates are new each time

// --- Services ---

constexpr char kNewLanguage[] = "NewLanguage.dat";        // the language that was chosen
constexpr char kVersionInfo[] = "VersionInfo.dat";        // the version, and whether its gift was taken
constexpr char kTimeStatistics[] = "TimeStatistics.dat";  // time played
constexpr char kWriteLog[] = "WriteLog.dat";              // how many lines the log has

}  // namespace saved

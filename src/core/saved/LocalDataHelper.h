#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

struct SetUpSwitches;

// What the game remembers between runs: small texts under fixed keys, and one file for each feature. The
// features that store these texts also sign and check them. A text that was never stored reads as empty.
//
// A change shows at once and reaches the disk within a second.
class LocalDataHelper {
 public:
  // The record of the player's own score.
  static void SaveUserScore(const std::string& text);
  static std::string GetUserScore();

  static void setLockScene(int stage, const std::string& text);
  static std::string getLockScene(int stage);
  static void setLowReceive(const std::string& text);
  static std::string getLowReceive();
  static void setAccumulate(const std::string& text);
  static std::string getAccumulate();

  // The switches of the settings dialog. Damaged ones leave `switches` as it is.
  static void setSetUp(const SetUpSwitches& switches);
  static void getSetUp(SetUpSwitches& switches);

  // Purchases, each under its order's key or id.
  static void setOrder(const std::string& id, const std::string& text);
  static std::string getOrder(const std::string& id);
  static void setOrderNums(const std::string& text);
  static std::string getOrderNums();
  static void setPatchOrder(const std::string& text);
  static std::string getPatchOrder();
  static void setQuickPayData(const std::string& text);
  static std::string getQuickPayData();
  static void setBigParams(const std::string& text);
  static std::string getBigParams();
  static void setWeiCard(const std::string& text);
  static std::string getWeiCard();
  static void setUseCard(const std::string& text);
  static std::string getUseCard();

  static void setShareInfo(const std::string& text);
  static std::string getShareInfo();

  // The first start of the game, in seconds since 1970; only the first call stores it.
  static void setInstallTime();
  static int32_t getInstallTime();
  // Remembers that the guide has been shown.
  static void SaveGuide();
  static void saveIOSReview(const std::string& key);
  static bool getIOSReview(const std::string& key);

  // All of the above use these two.
  static void setObject(const std::string& key, const std::string& text);
  static std::string getObject(const std::string& key);

  // Whole files of the writable folder. Features that keep JSON use json::loadState() and json::saveState().
  static std::string readFileByName(const std::string& name);
  static bool writeFileByName(const std::string& name, const std::string& bytes, bool replace = true);

  // --- Nothing in the game calls these (core/unused/SpareData.cpp) ---

  static void setEveryTask(int index, const std::string& text);
  static std::string getEveryTask(int index);
  static void setEveryTaskReceiveDate(int32_t date);
  static int32_t getEveryTaskReceiveDate();
  static void setLanded(const std::string& text);
  static std::string getLanded();
  static void setOrderData(const std::string& key, const std::string& text);
  static std::string getOrderData(const std::string& key);
  static void setPayJson(const std::string& id, const std::string& text);
  static std::string getPayJson(const std::string& id);
  static void setPaySuccessScore(const std::string& text);
  static std::string getPaySuccessScore();
  static void setTodayShareData(const std::string& text);
  static std::string getTodayShareData();
  static void setTodayShareTimesData(const std::string& text);
  static std::string getTodayShareTimesData();
  // Old purchases, one record after another in "PayRecord.dat".
  struct BuyRecordInfo {
    std::array<uint8_t, 4144> bytes{};
  };
  static bool writeBuyRecord(const BuyRecordInfo& record);
  static std::vector<BuyRecordInfo> readFileBuyRecord();
};

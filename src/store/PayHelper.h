#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/config/ReadIniHelper.h"

// A ledger of purchases, kept as short texts in the key-value store. The game has another one (IDFAHelper).
// From this one it only asks for the player's level as a buyer, and for the average that he pays a day;
// nothing depends on either.
class PayHelper {
 public:
  static PayHelper* share();
  // For scripts: `give gold 5000` and `give vip 3`, as purchases bring them.
  static void registerWords();

  // Adds to the sum of payments. Returns their average a day, multiplied by the configured PayAddLimitRate; 0
  // when nothing has changed.
  int64_t checkAndAddActive(int64_t amount);

  // The player's level as a buyer, 0 to 2. It depends on the first paid order that wasn't a very small one.
  uint16_t GetQuickIndex();

  // One order.
  struct BuyRecordInfo {
    std::string szOrderNo;
    uint8_t cbItem = 0;
    uint8_t cbIsPaid = 0;
    int64_t lAmount = 0;
    int64_t lValue = 0;
    uint32_t dwTime = 0;
  };

  // --- Nothing in the game calls these (store/unused/SpareRecords.cpp) ---

  void CancelQuickPay();
  void UseQuickPay();
  void AddBuyRecord(const std::string& order, uint8_t item, int amount, int value);
  BuyRecordInfo* FindPayRecord(const std::string& order);
  // False when the order isn't known, or was paid before.
  bool OrderSuccess(const std::string& order);
  static void AddOrderData(const std::string& order, const std::string& text);
  static std::string GetOrderData(const std::string& order);
  struct PaySuccessRecord {
    std::string text;
    std::array<int64_t, 4> values{};
  };
  static void AddAndSavePaySuccess(const PaySuccessRecord& record);
  static std::vector<PaySuccessRecord> LoadPayScoreRecord(bool clear);
  static void SavePayScoreRecord(const std::vector<PaySuccessRecord>& records);

 private:
  void loadBuyRecord();
  void GetUserQuickPay();
  void SaveUserQuickPay() const;
  static void save(const BuyRecordInfo& record);
  static bool load(const std::string& order, BuyRecordInfo& record);

  std::vector<BuyRecordInfo> records_;
  bool isQuickPayRead_ = false;
  int m_iQuickIndex = -1;  // -1 = not worked out yet
  int m_wCanncel = 0;
};

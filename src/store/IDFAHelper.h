#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "net/web/WebclientCallback.h"

namespace notice {
inline Notice<> ReissueFinish;  // the payment service has told which orders were paid
}

// One order in the ledger.
struct PayRecord {
  std::string strPayOrderNum;
  std::string strPaySignNum;  // what was bought for gems: a code of PayPoints.h
  bool isGranted = false;     // the player has it
  int32_t iCount = 0;         // how many answers of the payment service came without confirming it
  int32_t iGemCount = 0;      // gems bought for money
  int32_t iPayDoor = 0;       // the page on which they were bought
};

// The ledger of the player's orders: each is written down before it is paid, and what it was for is given
// once, however often and however late the phone's shop says that it was paid.
//
// The class also prepares the device's reports (IDFAReports.cpp). None is sent yet.
class IDFAHelper : public engine::Object, public WebclientCallback {
 public:
  static IDFAHelper* share();

  // --- Orders (IDFAHelper.cpp) ---

  void AddPayRecord(const std::string& order, const std::string& code, int gems, int payDoor);
  // Notes that the player has got what he ordered for gems.
  void SetPayRecord(const std::string& order);
  // Whether the ledger has an order with that number.
  bool isKnown(const std::string& order) { return find(order); }
  // Whether gems were bought for money on that page.
  bool hasBoughtAt(int payDoor) const;
  // What an order is for: a line of PayPoints.h, all 0 when it is for nothing that is sold.
  struct Order {
    int payId = 0;
    int price = 0;
    int amount = 0;
    bool isGranted = false;
  };
  Order GetPayValue(const std::string& order);
  const std::vector<PayRecord>& records() const { return m_vecPayRecord; }
  // Whether the player has yet to get the gems of an order for money.
  bool IsNeedRecord() const;
  // Nothing in the game calls this: the newest order, for a shop that doesn't say which one it answers.
  PayRecord GetLastPayRecord() const { return m_vecPayRecord.empty() ? PayRecord{} : m_vecPayRecord.back(); }

  // The phone's shop was paid: "door,order,gems". Gives the gems that were ordered, unless that order has
  // brought them already. The shop's number of gems counts only for an order that the ledger doesn't know.
  void moneyPaid(const std::string& answer);

  // Ask the payment service which of the open orders were paid. Each does so only in the editions that have
  // its service.
  void SendPayRecord();
  void SendPayRecordZQ();
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  // --- Reports (IDFAReports.cpp) ---

  // Whether this edition is for stores overseas: such editions have a title and a start report of their own.
  bool getIsQuorvel() const;
  // Whether the edition is translated into the player's language.
  bool getIsLocalized() const;

  // Asks for the average that players pay.
  void statisticAveragePay();
  // Reports how far into the game the player came today.
  void statisticTruePlay(int kind);
  // Makes that report if it is due: most steps count once, on the player's first day.
  void reportTruePlay(int kind);
  // Reports what the player owns, once a day and with each purchase.
  void statisticUserInfo();
  bool CheckSendUserInfoTime() const;
  void SetSendUserInfoTime();
  void statisticGooglePay(int payType, int gems, const std::string& order);
  // The player has logged in. This is reported repeatedly until the service has it.
  void statisticGooglePlayer(int loginType);
  void sendGooglePlayer();
  int getSendLanguageCount() const { return m_iLanguageSendCount; }  // -1 = no report is due
  // Reports the record of purchases, when the player hands it in to customer service.
  void writelog(const std::string& log);

  // The report that was made last, as the file keeps it. Nothing in the game reads it.
  static std::string load();
  static void save(const std::string& report);

 private:
  IDFAHelper();
  Json::Value state() const;
  void load1();
  void gemOrder(const std::string& order, const std::string& code) { AddPayRecord(order, code, 0, 0); }
  PayRecord* find(const std::string& order);
  int giveGems(const std::string& order);
  void ask(int requestId, const char* host, const char* path);
  void repair(const std::string& paidOrders, int requestId);
  void reportAnswered(const std::string& answer, int requestId);
  bool CheckSendTruePlayTime() const;

  std::vector<PayRecord> m_vecPayRecord;  // the oldest first

  std::string report_;  // the last one that was made
  std::string playerReport_;
  int32_t m_iAveragePay = 0;
  int32_t m_lSendTruePlayTime = 0;
  bool m_bSendTruePlay = false;
  int32_t m_iLanguageSendCount = 0;
  int32_t m_lSendUserInfoTime = 0;
  StateFile file_;
};

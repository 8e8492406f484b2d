#pragma once

#include <string>

#include "engine/base/Object.h"

// The ledger of the player's orders, with the statistics that are drawn from it.
//
// Not in the game yet: nothing of it is kept or given.
class IDFAHelper : public engine::Object {
 public:
  static IDFAHelper* share();

  // An order that is not confirmed yet, with its product code.
  void AddPayRecord(const std::string& order, const std::string& code, int count, int gems, int payDoor);

  // Editions for some stores have a title and a start report of their own.
  bool getIsQuorvel() const;
  int getSendLanguageCount() const;  // -1 = no report is due

  // Usage reports. CheckSendUserInfoTime() tells whether today's is due.
  void statisticTruePlay(int kind);
  void statisticGooglePlayer(int how);
  bool CheckSendUserInfoTime() const;
  void statisticUserInfo();
  // Asked for when the money paid has changed.
  void statisticAveragePay();
  // The record of purchases, which the player hands in to customer service.
  void writelog(const std::string& log);

 private:
  IDFAHelper();
  void gemOrder(const std::string& order, const std::string& code) { AddPayRecord(order, code, 0, 0, 0); }

  std::string report_;  // what the statistics service would be told; nothing is sent yet
};

#pragma once

#include <gtest/gtest.h>

#include "engine/files/KeyValueStore.h"
#include "server/FishesManageServer.h"
#include "support/NewDevice.h"

// Somebody with much gold who has never been at a table before.
class Guest : public testing::Test {
 protected:
  static constexpr int64_t kGold = 6000000000;  // more than 32 bits hold

  Guest() {
    device_.knowTheTime();
    server()->UpdateServerScore(kGold - gold(), false);
  }
  static FishSpace::FishesManageServer* server() { return FishSpace::FishesManageServer::share(true); }
  static int64_t gold() { return server()->getRealScore(); }
  static int stored(const std::string& key) { return engine::KeyValueStore::number(key); }
  static void store(const std::string& key, int value) { engine::KeyValueStore::setNumber(key, value); }

  NewDevice device_;
};

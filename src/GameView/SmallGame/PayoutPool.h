#pragma once

#include <cstdint>

// The gold from which a table pays its wins. Stakes feed it, and while it stands below its floor it pays
// nothing. It starts with the floor and is kept from one start of the game to the next.
class PayoutPool {
 public:
  constexpr PayoutPool(const char* key, int32_t floor) : key_(key), floor_(floor) {}

  int32_t gold() const;
  int32_t floor() const { return floor_; }
  bool isOpen() const { return gold() >= floor_; }
  bool canPay(int64_t amount) const { return isOpen() && gold() >= amount; }

  // Returns false, without a change, when the pool can't pay the amount.
  bool pay(int64_t amount) const;
  // Takes the amount whatever the pool holds, which may then be below its floor, and even below zero.
  void take(int64_t amount) const { set(gold() - amount); }
  void add(int64_t amount) const { set(gold() + amount); }
  // Adds a share of an amount.
  void feed(int64_t amount, float share) const;
  // Stops at the largest number that can be kept.
  void set(int64_t gold) const;

 private:
  const char* key_;
  int32_t floor_;
};

#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct EveryTaskDef {
  uint16_t id = 0;
  std::string name;
  std::string description;
  uint8_t kind = 0;
  uint8_t status = 0;  // 1 = finished, 2 = finished and paid
  int32_t goal = 0;
  int32_t count = 0;
  int32_t value = 0;
};

struct PropsInfo {
  uint16_t id = 0;
  std::string name;
  int32_t first = 0;
  int32_t second = 0;
};

struct MobileContacts {
  std::string name;
  std::string phone;
};

// The player's room, seat and way of shooting: every part of the game reads them. Main thread only.
class CGlobalUnits {
 public:
  static constexpr uint16_t kNoChair = 0xFFFF;
  static constexpr uint16_t kFastestFire = 4;
  // Numbered from 1. GameView/SmallGame/list/Games.cpp says what they are, SmallGame.json has a card for
  // each.
  static constexpr int kMiniGames = 9;

  uint8_t room = 0;             // 0 = in no room
  uint16_t chair = kNoChair;    // the player's own seat
  uint16_t fireSpeed = 0;       // 0 to kFastestFire
  uint16_t costMultiplier = 0;  // for the player's shots; it multiplies their chance of a catch, too
  bool armatureEffects = true;  // optional animations: chained cannons, new cannons, bursting chests

  // --- Nothing in the game calls these (core/unused/SpareUnits.cpp) ---

  // The player's number; a random one for this run when "userinfo.ini" has none.
  int32_t getUID();

  void AddTask(uint16_t id, const std::string& name, const std::string& description, uint8_t kind,
               int32_t goal, int32_t value);
  EveryTaskDef* GetTask(uint16_t id);
  int GetTaskIndex(uint16_t id) const;  // -1 = none
  EveryTaskDef* GetTaskByIndex(int index);
  int GetTaskCount() const { return static_cast<int>(tasks_.size()); }
  // Returns whether the task is finished and not yet paid.
  bool UpdateTaskStatus(uint16_t id, uint8_t status, int32_t count);
  bool CheckTaskFinish(uint16_t id);

  void AddPropsInfo(uint16_t id, const std::string& name, int32_t first, int32_t second);
  const PropsInfo* GetPropsInfo(uint16_t id) const;
  const PropsInfo* GetPropsInfoByIndex(uint16_t index) const;

  // "name,phone,name,phone"; a phone number has 11 digits. Only the first list counts.
  void AddMobileContacts(const std::string& text);
  const std::vector<MobileContacts>& contacts() const { return contacts_; }

 private:
  std::vector<EveryTaskDef> tasks_;
  std::vector<PropsInfo> props_;
  std::vector<MobileContacts> contacts_;
};

extern CGlobalUnits g_GlobalUnits;

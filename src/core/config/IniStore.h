#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// The game's configuration files in ini form ("GameConfig.ini", "FishControl.ini", ...). A file is read once
// and kept; changed values live in memory only. Main thread only.
//
//   # a comment
//   [section]
//   key = value

enum ConfError {
  kConfFound = 0,
  kConfNoFile = 1,     // missing or empty
  kConfNoSection = 2,  // an entry stands before the first section; the whole file is refused
  kConfNoValue = 3,    // no such key, or its value is empty
};

// Each sets `out` to the value of `key`, or to what `missing` says, and returns a ConfError. Searches all
// sections of that name, or all of the file when none is named; the first value counts.
int GetValueConf(std::string& out, std::string_view key, const std::string& file,
                 std::string_view section = {}, std::string_view missing = {});
int GetValueConf(int32_t& out, std::string_view key, const std::string& file, std::string_view section = {},
                 std::string_view missing = {});
int GetValueConf(uint16_t& out, std::string_view key, const std::string& file, std::string_view section = {},
                 std::string_view missing = {});
int GetValueConf(bool& out, std::string_view key, const std::string& file, std::string_view section = {},
                 std::string_view missing = {});
int GetValueConf(float& out, std::string_view key, const std::string& file, std::string_view section = {},
                 std::string_view missing = {});

// Forgets what was read and changed, so that the next look-up reads the file again.
void ClearConfInfo(const std::string& file);
void ClearConfInfo();

// --- Nothing in the game calls these ---

int GetHex(uint32_t& out, std::string_view key, const std::string& file, std::string_view section = {},
           std::string_view missing = {});
int GetConfErrorCode();  // of the last look-up

// The names of all sections in the order of the file; false when it can't be loaded.
bool GetConfAllSecName(const std::string& file, std::vector<std::string>& names);

void SetValueConf(const std::string& value, const std::string& key, const std::string& file,
                  const std::string& section);
void SetValueConf(int32_t value, const std::string& key, const std::string& file, const std::string& section);
void SetValueConf(float value, const std::string& key, const std::string& file, const std::string& section);

// Writes the file back as it is in memory, under that very name. False when it can't be read or written.
bool FlushConf(const std::string& file);

// A file that is registered here is read from a folder outside the game's own.
void AddExternalConfFile(const std::string& file);
void SetExternalPath(const std::string& folder);  // made when it isn't there

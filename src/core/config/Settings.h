#pragma once

#include <cstdint>
#include <string>

// What a publisher of the game sets once for a build: hosts, ports, keys and salts, each explained in
// "lumaroke/conf/Settings.ini". An empty host means that the service can't be reached.
//
// The file is read from the game's own folder only: a downloaded one must not send the game elsewhere.
class Settings {
 public:
  // `Settings::text("tcp.host")` is the key "host" of the section "tcp".
  static std::string text(const std::string& name);
  // Decimal, or hexadecimal after "0x"; 0 when there is none.
  static int64_t number(const std::string& name);

  // Changes a setting for this run only, such as the host of a service on this machine. Other threads may
  // read settings meanwhile.
  static void set(const std::string& name, const std::string& value);
};

#pragma once

#include <cstdint>
#include <optional>
#include <string>

// What the command line says about a run.
struct Options {
  bool headless = false;        // no window: frames are drawn only where a script wants a picture
  std::string script;           // plays this file instead of a person
  std::optional<int64_t> seed;  // of the game's random numbers
  std::optional<int64_t> date;  // seconds since 1970; the run's clock starts there and moves with the steps
  std::string data;             // where the player's state is kept
  std::string country;          // of the player, "TH": gives a new player's language; empty = the system's
  std::string texts;            // a folder: for each picture of the script, how its texts fit into their room
  int width = 1136;             // of the window, in pixels
  int height = 640;

  static const char* const kHelp;  // a line for each option
  static bool isHelpWanted(int count, char** arguments);
  // Null, after a line on what is wrong with them, when the arguments can't be understood.
  static std::optional<Options> parse(int count, char** arguments);
};

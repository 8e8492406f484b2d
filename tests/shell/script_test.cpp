// The program itself, played by scripts.
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "TestFolders.h"
#include "support/TemporaryFolder.h"

namespace {

// Plays the script as a new player and returns the program's exit status.
int play(const std::string& script, const std::string& folder, const std::string& data = "player") {
  std::ofstream(folder + "script.txt") << script;
  std::string command =
      "cd " + folder +
      " && '" BUILD_FOLDER
      "/tidewick' --headless --script script.txt --seed 7 --date '2026-03-02 10:00:00' --data " +
      data;
  return WEXITSTATUS(std::system(command.c_str()));
}

std::string contentOf(const std::string& file) {
  std::stringstream text;
  text << std::ifstream(file).rdbuf();
  return text.str();
}

}  // namespace

TEST(Script, TheSameSeedAndDateGiveTheSameGame) {
  const char* script = R"(# as somebody would write it
wait 2

expect Button name=Button_Start
absent PlazaLayer
press 140 200
move 140 330
release
tap 568 600
type nothing listens
key menu
tree tree.txt
shot shot.png
)";
  std::string trees[2];
  std::string shots[2];
  for (int i : {0, 1}) {
    TemporaryFolder folder;
    EXPECT_EQ(play(script, folder.path()), 0);
    trees[i] = contentOf(folder.path() + "tree.txt");
    shots[i] = contentOf(folder.path() + "shot.png");
  }
  EXPECT_NE(trees[0].find("name=Button_Start at="), std::string::npos) << trees[0];
  EXPECT_EQ(trees[0], trees[1]);
  EXPECT_GT(shots[0].size(), 10000u);
  EXPECT_TRUE(shots[0] == shots[1]);
}

TEST(Script, RecordsWhatOneHearsInTheGamesTime) {
  constexpr int kSecond = 4 * 44100;  // bytes
  TemporaryFolder folder;
  EXPECT_EQ(play("wait 2\nrecord sound.wav\nwait 1\nrecord end\nwait 5", folder.path()), 0);
  std::string sound = contentOf(folder.path() + "sound.wav");
  EXPECT_NEAR(sound.size(), kSecond, kSecond / 20.0);
  EXPECT_NE(sound.find_first_not_of('\0', sound.size() / 2), std::string::npos)
      << "the login screen has music";
}

TEST(Script, WhatDoesNotHoldEndsTheRunWithAnError) {
  TemporaryFolder folder;
  for (const char* line : {"expect Nobody", "absent Scene", "click Nobody", "wait long", "dance"})
    EXPECT_EQ(play(std::string("wait 0.1\n") + line, folder.path()), 1) << line;
  TemporaryFolder other;
  std::filesystem::create_directory(other.path() + "script.txt");
  EXPECT_EQ(play("", other.path()), 1) << "a folder is no script";
}

TEST(Script, AGameThatCannotSaveGoesOnButEndsWithAnError) {
  TemporaryFolder folder;
  EXPECT_EQ(play("wait 3\ntree tree.txt", folder.path(), "/proc/nowhere"), 1);
  EXPECT_NE(contentOf(folder.path() + "tree.txt").find("Button_Start"), std::string::npos);
}

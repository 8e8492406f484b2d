#include <gtest/gtest.h>

#include <filesystem>

#include "engine/files/Files.h"
#include "engine/files/KeyValueStore.h"
#include "support/TemporaryFolder.h"

using namespace engine;

TEST(Files, FirstFolderWinsAndAnUnknownNameStaysItself) {
  TemporaryFolder folder;
  Files::setRoot(folder.path());
  Files::setWritablePath(folder.path() + "state");
  for (const char* name : {"one", "two"}) {
    Files::makeFolder(folder.path() + name);
    Files::write(folder.path() + name + "/both.txt", name);
  }
  Files::write(folder.path() + "two/second.txt", "2");
  Files::setSearchPaths({"missing", "one", folder.path() + "two", "one/"});
  EXPECT_EQ(Files::read("both.txt"), "one");
  EXPECT_EQ(Files::fullPath("second.txt"), folder.path() + "two/second.txt");
  EXPECT_EQ(Files::fullPath("unknown.txt"), "unknown.txt");
  EXPECT_EQ(Files::read("unknown.txt"), "");
}

TEST(Files, LateWritesAreSeenAtOnceAndSavedTogether) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  std::string path = folder.path() + "Gems.dat";
  int made = 0;
  for (int i = 0; i < 100; ++i) Files::writeLater(path, [i, &made] { return ++made, std::to_string(i); });
  EXPECT_EQ(made, 0);
  EXPECT_EQ(Files::read(path), "99");
  EXPECT_TRUE(Files::exists(path));
  EXPECT_FALSE(std::filesystem::exists(path));
  EXPECT_TRUE(Files::flush());
  EXPECT_EQ(made, 2);
  EXPECT_TRUE(std::filesystem::exists(path));
}

TEST(Files, AFailedWriteLeavesTheOldFile) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  Files::write("state.dat", "old");
  // A folder in the way of the temporary file stands for a disk that refuses; root may write anywhere.
  Files::makeFolder("state.dat.new");
  EXPECT_FALSE(Files::write("state.dat", "new"));
  EXPECT_EQ(Files::read(folder.path() + "state.dat"), "old");
}

TEST(KeyValueStore, KeepsValuesOverAStart) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  EXPECT_EQ(KeyValueStore::number("kills", 7), 7);
  KeyValueStore::setText("note", "a\tb\\n\nc");
  KeyValueStore::setFlag("seen", true);
  KeyValueStore::setNumber("kills", -3);
  KeyValueStore::reopen();
  EXPECT_EQ(KeyValueStore::text("note"), "a\tb\\n\nc");
  EXPECT_TRUE(KeyValueStore::flag("seen"));
  EXPECT_EQ(KeyValueStore::number("kills"), -3);
  EXPECT_EQ(KeyValueStore::text("unknown"), "");
}

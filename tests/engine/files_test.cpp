/*
 * Checks Files, and the KeyValueStore that keeps its values through it, against a real disk. Both
 * are used without an object, so the writable path, the search paths, the waiting writes and the
 * stored values are shared by the whole process; a test therefore points the writable path at its
 * own temporary folder before it stores anything. Setting that path again, or
 * KeyValueStore::reopen, stands for the next start of the game. Failures are brought about by real
 * means: a limit on file size, folders in the way, rights taken away and child processes that are
 * killed.
 */
#include "engine/files/Files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <random>

#include "engine/base/Log.h"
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
  // The order decides: both.txt lies in "one" and "two", and "one" comes first. The list also
  // holds a folder that does not exist, names relative to the root, a full path and the same
  // folder again with a slash at its end.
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
  // A later call for the same path replaces the earlier one, and the text is not made until
  // somebody needs it. The read runs the last function, which gives "99" and sets made to 1; the
  // flush runs it once more, hence 2.
  for (int i = 0; i < 100; ++i) Files::writeLater(path, [i, &made] { return ++made, std::to_string(i); });
  EXPECT_EQ(made, 0);
  EXPECT_EQ(Files::read(path), "99");
  EXPECT_TRUE(Files::exists(path));
  EXPECT_FALSE(std::filesystem::exists(path));
  EXPECT_TRUE(Files::flush());
  EXPECT_EQ(made, 2);
  EXPECT_TRUE(std::filesystem::exists(path));

  Files::writeLater(path, [] { return std::string("gems"); });
  // The disk still holds "99" here, so the append has to work on the waiting text and not on the
  // file.
  Files::append(path, " and gold");
  EXPECT_TRUE(Files::flush());
  EXPECT_EQ(Files::read(path), "gems and gold");
}

TEST(Files, AreWrittenOnceASecondHoweverOftenTheyChange) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  std::string path = folder.path() + "KeyValues.txt";
  int versions = 0;
  std::filesystem::file_time_type last;
  auto start = std::chrono::steady_clock::now();
  // 100 rounds of at least 15 ms take 1.5 s or more, long enough for one write to fall due. A run
  // of 1.6 s may show one version, but not two.
  for (int i = 1; i <= 100; ++i) {
    KeyValueStore::setNumber("shots", i);
    Files::saveDue();
    EXPECT_EQ(KeyValueStore::number("shots"), i);
    usleep(15000);
    std::error_code none;
    // The error code keeps this from throwing while the file does not exist yet.
    auto written = std::filesystem::last_write_time(path, none);
    if (!none && written != last) ++versions;
    if (!none) last = written;
  }
  std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
  EXPECT_GE(versions, 1);
  EXPECT_LE(versions, seconds.count());
}

TEST(Files, AFailedWriteLeavesTheOldFile) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  // A relative name lands in the writable path, as the read by full path further down confirms.
  Files::write("state.dat", "old");
  // A folder in place of the temporary file makes the write fail, even for root.
  Files::makeFolder("state.dat.new");
  EXPECT_FALSE(Files::write("state.dat", "new"));
  EXPECT_EQ(Files::read(folder.path() + "state.dat"), "old");
}

TEST(Files, AFullDiskLeavesTheOldFileAndLosesNothing) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  std::string path = folder.path() + "state.dat";
  Files::write(path, "old");
  // Writing past RLIMIT_FSIZE sends SIGXFSZ, which ends the process by default. When it is
  // ignored, the write fails with an error instead, much as on a full disk.
  signal(SIGXFSZ, SIG_IGN);
  rlimit free;
  getrlimit(RLIMIT_FSIZE, &free);
  // The hard limit stays as it was, so the soft one can be raised again without special rights.
  rlimit full = {1000, free.rlim_max};
  setrlimit(RLIMIT_FSIZE, &full);
  std::string bytes(5000, 'x');
  EXPECT_FALSE(Files::write(path, bytes));
  Files::writeLater(path, [&] { return bytes; });
  EXPECT_FALSE(Files::flush());
  EXPECT_EQ(Files::unsaved(), std::vector{path});
  EXPECT_EQ(Log::warnings(), 1);
  // 3 bytes are "old": nothing of the 5000 has reached the file, although the read below already
  // gives them.
  EXPECT_EQ(std::filesystem::file_size(path), 3u);
  EXPECT_EQ(Files::read(path), bytes);  // the game goes on with what it has
  setrlimit(RLIMIT_FSIZE, &free);
  // No new writeLater is needed, because the failed write has stayed in the queue.
  EXPECT_TRUE(Files::flush());
  EXPECT_TRUE(Files::unsaved().empty());
  EXPECT_EQ(std::filesystem::file_size(path), bytes.size());
}

// Gold that was spent, and what it was spent on, lie in two files.
TEST(Files, StayOldTogetherWhereTheDiskHasNoRoomForOne) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  auto save = [&](const std::string& gold, const std::string& bag) {
    // The texts are captured by value, since a failed flush leaves these functions waiting until
    // after save has returned and its arguments are gone.
    Files::writeLater("Gold.dat", [=] { return gold; });
    Files::writeLater("Bag.dat", [=] { return bag; });
    return Files::flush();
  };
  auto onDisk = [&](const char* name) {
    // Read past Files, which would answer with the text that still waits.
    std::ifstream file(folder.path() + name);
    return std::string(std::istreambuf_iterator<char>(file), {});
  };
  EXPECT_TRUE(save("2000", "empty"));
  signal(SIGXFSZ, SIG_IGN);
  rlimit free;
  getrlimit(RLIMIT_FSIZE, &free);
  rlimit full = {1000, free.rlim_max};
  setrlimit(RLIMIT_FSIZE, &full);
  const std::string largeBag(5000, 'x');
  // "0" alone would fit into the 1000 bytes, the bag does not; yet both files have to stay old and
  // both stay unsaved.
  EXPECT_FALSE(save("0", largeBag));
  EXPECT_EQ(onDisk("Gold.dat") + onDisk("Bag.dat"), "2000empty");
  EXPECT_EQ(Files::unsaved().size(), 2u);
  setrlimit(RLIMIT_FSIZE, &free);
  EXPECT_TRUE(Files::flush());
  EXPECT_EQ(onDisk("Gold.dat") + onDisk("Bag.dat"), "0" + largeBag);
}

TEST(Files, AFolderInTheWayOfOneKeepsNoneFromBeingSaved) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  // The folders block the three places a flush uses: the file itself, its temporary file and the
  // list of files about to be replaced. Where a direct write gives up, the flush moves them aside,
  // which makes three in keptAside.
  for (const char* name : {"Gold.dat", "Bag.dat.new", "taking-over"}) Files::makeFolder(name);
  for (const char* name : {"Gold.dat", "Bag.dat"}) Files::writeLater(name, [] { return std::string("new"); });
  EXPECT_TRUE(Files::flush());
  for (const char* name : {"Gold.dat", "Bag.dat"})
    EXPECT_TRUE(std::filesystem::is_regular_file(folder.path() + name)) << name;
  EXPECT_EQ(Files::keptAside().size(), 3u);
}

// As after one start with sudo: the folder belongs to somebody else, and the game plays without it.
TEST(Files, AFolderThatIsNotOursIsToldOfAndHarmsNothing) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path() + "player");
  KeyValueStore::setNumber("gold", 5);
  EXPECT_TRUE(Files::flush());
  chmod(folder.path().c_str(), 0);
  constexpr uid_t kNobody = 65534;
  uid_t me = geteuid();
  // Root passes over the rights of a folder, so a test run as root continues as another user. For
  // anybody else this call changes nothing.
  ASSERT_EQ(seteuid(me == 0 ? kNobody : me), 0);
  Files::setWritablePath(folder.path() + "player");
  EXPECT_TRUE(Files::claimWritablePath());
  KeyValueStore::reopen();
  // The stored 5 cannot be reached, so the given default counts.
  EXPECT_EQ(KeyValueStore::number("gold", 2000), 2000);
  KeyValueStore::setNumber("gold", 7);
  EXPECT_FALSE(Files::flush());
  EXPECT_EQ(KeyValueStore::number("gold"), 7);
  EXPECT_EQ(Files::unsaved().size(), 1u);
  ASSERT_EQ(seteuid(me), 0);
  chmod(folder.path().c_str(), 0700);
  KeyValueStore::reopen();
  // The file still has its 5; the 7 that could not be saved has not damaged it.
  EXPECT_EQ(KeyValueStore::number("gold"), 5);
}

TEST(Files, AreOldOrNewTogetherWheneverTheGameIsKilled) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  const std::string names[] = {"Gems.dat", "Medals.dat", "Bag.dat"};
  for (const std::string& name : names) Files::write(name, std::string(100000, 'a'));
  std::minstd_rand random(1);
  for (int i = 0; i < 100; ++i) {
    pid_t game = fork();
    // In the child, game is 0 and the loop runs until the kill; the parent does not enter it. Each
    // pass saves all three files with the next letter.
    for (char letter = 'b'; game == 0; letter = letter == 'z' ? 'a' : letter + 1) {
      for (const std::string& name : names)
        Files::writeLater(folder.path() + name, [=] { return std::string(100000, letter); });
      Files::flush();
    }
    usleep(random() % 10000);
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    Files::setWritablePath(folder.path());  // the next start
    // The first file tells which letter to expect in all three. Medals.dat with 'c' beside
    // Gems.dat with 'd' would be a torn save.
    char letter = Files::read(folder.path() + names[0])[0];
    for (const std::string& name : names)
      ASSERT_EQ(Files::read(folder.path() + name), std::string(100000, letter)) << name;
  }
}

// Gold and the things in the bag lie in two files; a kill between them would lose or double one.
TEST(Files, TakeTheirPlacesAtTheNextStartWhenTheGameWasKilledMeanwhile) {
  TemporaryFolder folder;
  auto put = [&](const std::string& name, const std::string& text) {
    std::ofstream(folder.path() + name) << text;
  };
  auto start = [&] {
    Files::setWritablePath(folder.path());
    return Files::read(folder.path() + "Bag.dat") + Files::read(folder.path() + "Gold.dat");
  };
  put("Bag.dat", "old ");
  put("Gold.dat", "old");
  // Without the list "taking-over", a .new file may be half written, so it must not be used. It
  // has to stay, though, because the next start below takes it.
  put("Bag.dat.new", "new ");
  EXPECT_EQ(start(), "old old");  // killed while it wrote
  put("Gold.dat.new", "new");
  put("taking-over", "Bag.dat\nGold.dat\n");
  EXPECT_EQ(start(), "new new");  // killed before the first has taken its place
  // This one is left alone only if the start before has removed its list.
  put("Gold.dat.new", "newer");
  EXPECT_EQ(start(), "new new");
  // Bag.dat.new is gone by now, as after a kill between the two moves. An entry without its .new
  // file must not stop the rest.
  put("taking-over", "Bag.dat\nGold.dat\n");
  EXPECT_EQ(start(), "new newer");  // killed between the two
}

TEST(Files, WhatIsStoredUnderAnotherEndingIsReadInPlaceOfTheName) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  Files::setSearchPaths({folder.path() + "downloads", folder.path() + "own"});
  for (const char* name : {"downloads", "own"}) Files::makeFolder(name);
  Files::write("own/boss.png", "own");
  EXPECT_EQ(Files::read("boss.png"), "own");
  EXPECT_EQ(Files::read("later.png"), "");
  // Both plain names have been looked up already, so whatever was remembered of those searches
  // must give way to the new files.
  Files::write("downloads/boss.png.xbtq", "new");
  Files::write("downloads/later.png.xbtq", "later");
  EXPECT_EQ(Files::read("boss.png"), "new");
  EXPECT_EQ(Files::read("boss.png.xbtq"), "new");
  EXPECT_EQ(Files::read("later.png"), "later") << "an earlier search in vain must not count";
  Files::remove("downloads/boss.png.xbtq");
  EXPECT_EQ(Files::read("boss.png"), "own");
}

// /proc/self/mem gives an error when it is read, even to root.
TEST(Files, WhatCannotBeReadIsKeptAsideAndNeverReplaced) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  std::string path = folder.path() + "KeyValues.txt";
  for (const char* kept : {"KeyValues.txt.unreadable", "KeyValues.txt.unreadable-2"}) {
    // Clears away the file that the flush of the first round has written. The second round finds
    // the first kept name taken and moves on to "-2".
    std::filesystem::remove(path);
    std::filesystem::create_symlink("/proc/self/mem", path);
    KeyValueStore::reopen();
    EXPECT_EQ(KeyValueStore::number("gold", 2000), 2000);
    KeyValueStore::setNumber("gold", 5);
    EXPECT_TRUE(Files::flush());
    EXPECT_TRUE(std::filesystem::is_symlink(folder.path() + kept));
    EXPECT_EQ(Files::keptAside().back(), folder.path() + kept);
  }
  EXPECT_TRUE(Files::read(path).ends_with("gold\t5\n"));
}

TEST(Files, OnlyOneGamePlaysInAFolder) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  pid_t first = fork();
  if (first == 0) {
    // The child holds its claim for as long as it lives; the file "started" tells the parent that
    // it has it.
    if (Files::claimWritablePath()) Files::write("started", "1");
    pause();
  }
  while (!Files::exists(folder.path() + "started")) usleep(1000);
  // The first game is about to put a new file into its place.
  std::ofstream(folder.path() + "Gold.dat.new") << "new";
  std::ofstream(folder.path() + "taking-over") << "Gold.dat\n";
  Files::setWritablePath(folder.path());
  // The list is complete, but carrying it out belongs to the game that holds the folder, so this
  // start must leave it.
  EXPECT_TRUE(std::filesystem::exists(folder.path() + "Gold.dat.new"));
  EXPECT_FALSE(Files::claimWritablePath());
  kill(first, SIGKILL);
  // kill merely sends the signal; the claim is certain to be free once the child has ended.
  waitpid(first, nullptr, 0);
  EXPECT_TRUE(Files::claimWritablePath());
}

TEST(KeyValueStore, KeepsWhatItCanReadOfADamagedFileAndTheFile) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  std::string path = folder.path() + "KeyValues.txt";
  int number = 0;
  for (const char* damaged : {"gold\t1880\nno tab", "", "gold\t1880\nno tab"}) {
    Files::write(path, damaged);
    KeyValueStore::reopen();
    EXPECT_EQ(KeyValueStore::number("gold"), *damaged ? 1880 : 0);
    // The third round has the same content as the first and still gets a name of its own,
    // ".damaged-3", so no kept file is overwritten.
    std::string kept = path + (++number == 1 ? ".damaged" : ".damaged-" + std::to_string(number));
    EXPECT_EQ(Files::read(kept), damaged);
    EXPECT_TRUE(Files::read(path).ends_with(*damaged ? "gold\t1880\n" : ""));
  }
}

TEST(KeyValueStore, KnowsAFileThatWasCutAnywhere) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  std::string path = folder.path() + "KeyValues.txt";
  Files::write(path, "gold\t1880\nroom\t3\n");  // as older versions wrote it
  KeyValueStore::reopen();
  KeyValueStore::setText("score", "MTg4MHwx");
  EXPECT_TRUE(Files::flush());
  EXPECT_TRUE(Files::keptAside().empty());
  const std::string whole = Files::read(path);
  for (size_t size = 0; size < whole.size(); ++size) {
    Files::write(path, whole.substr(0, size));
    KeyValueStore::reopen();
    // Each shorter length has to be noticed, even a cut right after a complete line, so one more
    // file is kept per round.
    ASSERT_EQ(Files::keptAside().size(), size + 1) << whole.substr(0, size);
    for (const char* key : {"gold", "room", "score"}) {
      size_t end = whole.find('\n', whole.find(key));
      // A value counts if the newline of its line survived. For a newline at position 9, a cut to
      // 9 bytes loses the value and a cut to 10 keeps it.
      EXPECT_EQ(KeyValueStore::text(key).empty(), end >= size) << key << " of " << whole.substr(0, size);
    }
  }
  Files::write(path, whole);
  KeyValueStore::reopen();
  EXPECT_EQ(Files::keptAside().size(), whole.size());
}

TEST(KeyValueStore, KeepsValuesOverAStart) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  EXPECT_EQ(KeyValueStore::number("kills", 7), 7);
  // Tab and newline separate the entries in the file, so they have to be escaped, and a written
  // backslash with n must not come back as a newline.
  KeyValueStore::setText("note", "a\tb\\n\nc");
  KeyValueStore::setFlag("seen", true);
  KeyValueStore::setNumber("kills", -3);
  // No flush has been asked for, yet the values must still be there.
  KeyValueStore::reopen();
  EXPECT_EQ(KeyValueStore::text("note"), "a\tb\\n\nc");
  EXPECT_TRUE(KeyValueStore::flag("seen"));
  EXPECT_EQ(KeyValueStore::number("kills"), -3);
  EXPECT_EQ(KeyValueStore::text("unknown"), "");
}

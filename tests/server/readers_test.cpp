#include <gtest/gtest.h>

#include "FishFolder.h"
#include "core/config/ReadIniHelper.h"

namespace {

TEST(ReadIniHelper, LooksUpValuesInTheirSection) {
  ReadIniHelper file;
  file.SetData(
      "# [2] is a comment, and so is\n"
      "# LIFE = 7\n"
      "[1]\nLIFE = 1\n"
      "[2]\r\n#LIFE = 8\r\n  LIFE  =  150  \r\nLIST = 1,-2,,300\r\nBIG = 5000000000\r\n"
      "[3]\nONLY = x\n");
  EXPECT_EQ(file.GetValueStr("LIFE", "2"), "150");
  EXPECT_EQ(file.GetValueInt("LIFE", "2"), 150);
  EXPECT_FLOAT_EQ(file.readFloat("LIFE", "2"), 1.5f);
  EXPECT_EQ(file.readLongLong("BIG", "2"), 5000000000);
  EXPECT_EQ(file.GetValueStr("ONLY", "2", "missing"), "missing");
  EXPECT_EQ(file.GetValueStr("LIFE", "4"), "");
  EXPECT_EQ(file.readSplitInt("LIST", "2"), (std::vector<int32_t>{1, -2, 300}));
  EXPECT_EQ(file.readSplitBYTE("LIST", "2"), (std::vector<uint8_t>{1, 254, 44}));
}

TEST(ReadIniHelper, WalksTheFilesOfAList) {
  FishFolder folder;
  folder.write("list.dat", "big/17.dat\r\nsmall/missing/5.dat\nlost.dat");
  folder.write("big/17.dat", "one\r\n\ntwo");
  ReadIniHelper files;
  files.ReadDirectFile("list.dat");

  ASSERT_TRUE(files.GetNextFileBuffer());
  EXPECT_EQ(files.GetFileID(), 17);
  std::vector<std::string> lines;
  for (std::string line; files.GetNextLine(line);) lines.push_back(line);
  EXPECT_EQ(lines, (std::vector<std::string>{"one\r", "", "two"}));

  std::string line;
  ASSERT_TRUE(files.GetNextFileBuffer()) << "a missing file still has its turn";
  EXPECT_EQ(files.GetFileID(), 5);
  EXPECT_FALSE(files.GetNextLine(line));
  EXPECT_FALSE(files.GetNextFileBuffer()) << "a last line without a line end doesn't count";
}

TEST(RecordText, SkipsEmptyFields) {
  RecordText record("12||5000000000|name|", "|");
  EXPECT_EQ(record.strtokToInt(), 12);
  EXPECT_EQ(record.strtokToLongLong(), 5000000000);
  std::string name = "unchanged";
  EXPECT_TRUE(record.strtokStr(name));
  EXPECT_EQ(name, "name");
  EXPECT_FALSE(record.strtokStr(name));
  EXPECT_EQ(name, "name");
  EXPECT_EQ(record.strtokToInt(), 0);
}

}  // namespace

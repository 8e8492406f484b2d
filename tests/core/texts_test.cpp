#include <gtest/gtest.h>

#include "core/texts/FileString.h"
#include "core/texts/GbkToUtf8.h"
#include "support/NewDevice.h"

namespace {

class TextsTest : public testing::Test {
 protected:
  NewDevice device_;
};

TEST_F(TextsTest, TheLanguageIsThePlayersOrTheShippedOne) {
  device_.put("Language.json", "");
  EXPECT_EQ(FileString::getLanguageByFile(), 3);
  EXPECT_EQ(device_.saved("NewLanguage.dat"), "");

  device_.put("Language.json", "\xEF\xBB\xBF{\"language\": 6}");
  EXPECT_EQ(FileString::getLanguageByFile(), 6);
  EXPECT_EQ(device_.saved("NewLanguage.dat"), "{\"language\":6}");

  struct Case {
    const char* chosen;
    int language, table;
  };
  for (const Case& each : {Case{"{\"language\":0}", 0, 0},
                           {"{\"language\":21}", 21, 4},
                           {"{\"language\":30}", 3, 3},
                           {"{\"language\":-1}", 3, 3},
                           {"{\"language\":\"x\"}", 3, 3},
                           {"{}", 3, 3},
                           {"no JSON", 2, 2}}) {
    device_.put("NewLanguage.dat", each.chosen);
    EXPECT_EQ(FileString::getLanguageByFile(), each.language) << each.chosen;
    EXPECT_EQ(FileString::getCountryByFile(), each.table) << each.chosen;
  }
}

TEST_F(TextsTest, TablesMayBeInTheOldEncoding) {
  // C4 A3 is a character in both encodings: only the whole file tells which one is meant.
  device_.put("string0.json", "{\"1\": \"\xC4\xA3\", \"2\": \"\xB0\xA1!\", \"3\": 5}");
  device_.put("string2.json", "{\"1\": \"\xC4\xA3\", \"2\": \"\xE5\x95\x8A!\"}");
  device_.put("string3.json", "{\"4\": \"%d gold for %s\", \"5\": \"caf\\u00e9\"}");
  FileString::setLanguageByFileName(0);
  EXPECT_EQ(FileString::getStringByID(1), "\xE6\xA8\xA1");
  EXPECT_EQ(FileString::getStringByID(2), "\xE5\x95\x8A!");
  EXPECT_EQ(FileString::getStringByID(3), "");
  EXPECT_EQ(FileString::getStringByID(4, {70, "you"}), "70 gold for you");  // not translated yet
  EXPECT_EQ(FileString::getStringByID(5), "caf\xC3\xA9");
  EXPECT_EQ(FileString::getStringByID(99), "");
  FileString::setLanguageByFileName(2);
  EXPECT_EQ(FileString::getStringByID(1), "\xC4\xA3");
  EXPECT_EQ(FileString::getStringByID(2), "\xE5\x95\x8A!");
}

TEST_F(TextsTest, TheNewsFollowChannelAndLanguage) {
  device_.put("Channel.json", "{}");
  EXPECT_EQ(FileString::getNoticeString(), "NoticeString.txt");
  EXPECT_EQ(FileString::getChannelByFile(), 0);
  device_.put("Channel.json", "{\"channel\": 811}");
  EXPECT_EQ(FileString::getNoticeString(), "NoticeString811_3.txt");
}

TEST(Texts, PlaceHoldersTakeOnlyWhatTheyAreGiven) {
  struct Case {
    const char *text, *filled;
  };
  for (const Case& each : {Case{"%d of %lld", "1 of two"},
                           {"%s%%", "1%"},
                           {"%s %s %s", "1 two %s"},  // a third value was never given
                           {"%n %p", "%n %p"},
                           {"50% down", "50% down"},
                           {"10%-20% off", "10%-20% off"},
                           {"%", "%"},
                           {"%02d:%02s", "01:two"},
                           {"%-3d|%5s|%.2f", "1  |  two|%.2f"}}) {
    EXPECT_EQ(FileString::fill(each.text, {1, "two"}), each.filled);
  }
}

TEST(Gbk, ConvertsTheOldEncoding) {
  struct Case {
    std::string gbk, utf8;
  };
  for (const Case& each : {Case{"plain", "plain"},
                           {"\xB0\xA1", "\xE5\x95\x8A"},
                           {"\xB0\x21", "\xE5\x95\x8A"},  // the second byte's top bit doesn't count
                           {"\xA1\xAC", "\xE2\x88\xA5"},  // the parallel sign, not the double line
                           {"\xA1\xA4\xA1\xAA", "\xE3\x83\xBB\xE2\x80\x95"},
                           {"\xB0\x20", "\xEF\xBF\xBD"},
                           {"\xF8\xA1", "\xEF\xBF\xBD"},
                           {"x\xB0", "x"},       // cut in the middle
                           {"x\xAA\xA1y", "x"},  // unassigned: the text ends there
                           {"\x85", "\xC2\x85"}}) {
    EXPECT_EQ(GbkToUtf8::ConvertGBKToUtf8(each.gbk), each.utf8);
    EXPECT_EQ(GbkToUtf8::ConvertGBKToUtf8(each.utf8), each.utf8);
  }
}

}  // namespace

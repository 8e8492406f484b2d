#include <gtest/gtest.h>

#include "core/config/IniStore.h"
#include "core/config/IniText.h"
#include "support/NewDevice.h"

namespace {

class IniTest : public testing::Test {
 protected:
  NewDevice device_;
};

TEST_F(IniTest, AnswersWithValueOrDefaultAndSaysWhich) {
  device_.put("a.ini",
              "\xEF\xBB\xBF# a comment\r\n\r\n  [ONE]  \r\n  spaced  =  1 2  \r\nempty =\r\nflag\r\n"
              "[TWO]\nnumber=12x\n[ONE]\nempty = second\nlong = 99999999999");
  device_.put("late.ini", "key = 1\n[ONE]\nkey = 2\n");
  struct Case {
    const char *file, *section, *key, *missing, *value;
    int code;
  };
  for (const Case& each : {
           Case{"a.ini", "ONE", "spaced", "d", "1 2", 0},
           {"a.ini", "ONE", "flag", "d", "flag", 0},
           {"a.ini", "ONE", "empty", "d", "second",
            0},  // of two sections with one name, the one that has a value
           {"a.ini", "ONE", "number", "d", "d", 3},
           {"a.ini", "ONE", "SPACED", "d", "d", 3},
           {"a.ini", "", "number", "d", "12x", 0},
           {"none.ini", "ONE", "key", "d", "d", 1},
           {"late.ini", "ONE", "key", "d", "d", 2},
       }) {
    std::string value;
    EXPECT_EQ(GetValueConf(value, each.key, each.file, each.section, each.missing), each.code) << each.key;
    EXPECT_EQ(value, each.value) << each.key;
    EXPECT_EQ(GetConfErrorCode(), each.code);
  }

  int32_t number;
  EXPECT_EQ(GetValueConf(number, "number", "a.ini", "TWO"), 0);
  EXPECT_EQ(number, 12);
  EXPECT_EQ(GetValueConf(number, "none", "a.ini", "TWO", "7"), 3);
  EXPECT_EQ(number, 7);
  GetValueConf(number, "long", "a.ini", "ONE");
  EXPECT_EQ(number, 2147483647);
}

TEST_F(IniTest, ChangesLiveInMemoryUntilTheFileIsCleared) {
  device_.put("a.ini", "[ONE]\nkey = 1\n");
  SetValueConf(5, "key", "a.ini", "ONE");
  SetValueConf(6, "new", "a.ini", "TWO");
  SetValueConf(7, "UID", "none.ini", "INFO");
  int32_t number;
  GetValueConf(number, "key", "a.ini", "ONE");
  EXPECT_EQ(number, 5);
  GetValueConf(number, "new", "a.ini", "TWO");
  EXPECT_EQ(number, 6);
  EXPECT_EQ(GetValueConf(number, "UID", "none.ini", "INFO"), 0);
  EXPECT_EQ(number, 7);
  ClearConfInfo("a.ini");
  GetValueConf(number, "key", "a.ini", "ONE");
  EXPECT_EQ(number, 1);
}

TEST(IniText, FindsAValueInItsOwnSection) {
  const char* text = "[A]\r\nkey = 1\r\n[B]\r\n\tkey\t=  2 x \r\nend = 3";
  std::string value = "kept";
  IniText::GetValueStr(value, "none", "B", text);
  EXPECT_EQ(value, "kept");
  IniText::GetValueStr(value, "key", "B", text);
  EXPECT_EQ(value, "2 x");
  EXPECT_EQ(IniText::GetValueInt("end", "B", text), 3);
  EXPECT_EQ(IniText::GetValueInt("end", "A", text), 0);
}

}  // namespace

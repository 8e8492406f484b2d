#include <gtest/gtest.h>

#include "core/saved/Base64.h"
#include "core/saved/Md5.h"

TEST(Digest, FitsTheStandard) {
  EXPECT_EQ(md5_str(""), "D41D8CD98F00B204E9800998ECF8427E");
  EXPECT_EQ(md5_str("abc"), "900150983CD24FB0D6963F7D28E17F72");
  // One length on each side of every block and padding border.
  std::string all;
  for (size_t length : {55, 56, 63, 64, 65, 119, 120, 128, 1000}) all += md5_str(std::string(length, 'x'));
  EXPECT_EQ(md5_str(all), "1ABA2CAABFD2B539EA946977E797DD1B");
}

TEST(Base64, KeepsAnyBytesAndStopsAtAFault) {
  struct Case {
    std::string data, text;
  };
  for (const Case& each :
       {Case{"", ""}, {"a", "YQ=="}, {"ab", "YWI="}, {"abc", "YWJj"}, {"\xff\xfe\xfd", "//79"}}) {
    EXPECT_EQ(base64_encode(each.data), each.text);
    EXPECT_EQ(base64_decode(each.text), each.data);
  }
  EXPECT_EQ(base64_decode("YWJj\nYWJj"), "abc");
  EXPECT_EQ(base64_decode("YWJjY"), "abc");  // a single character left over gives nothing
  EXPECT_EQ(base64_decode("=YWJj"), "");
}

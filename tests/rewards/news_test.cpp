#include "rewards/news/News.h"

#include "progression/Player.h"

TEST_F(Player, IsToldNewsByThemselvesOnlyWhenTheyHaveChanged) {
  EXPECT_FALSE(News::text().empty());
  EXPECT_FALSE(News::isUnread());  // he has only just come
  save("NoticeString.txt", "A whale was seen.\n");
  EXPECT_EQ(News::text(), "A whale was seen.");
  EXPECT_TRUE(News::isUnread());
  News::setRead();
  EXPECT_FALSE(News::isUnread());
}

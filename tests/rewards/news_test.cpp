#include "rewards/news/News.h"

#include "core/texts/FileString.h"
#include "progression/LonePlayer.h"

TEST_F(LonePlayer, IsToldNewsByThemselvesOnlyWhenTheyHaveChanged) {
  EXPECT_FALSE(News::text().empty());
  EXPECT_FALSE(News::isUnread());  // a new player's first news count as read
  save("NoticeString.txt", "A whale was seen.\n");
  EXPECT_EQ(News::text(), "A whale was seen.");
  EXPECT_TRUE(News::isUnread());
  News::setRead();
  EXPECT_FALSE(News::isUnread());
  save(FileString::getNoticeString(), std::string(10'001, 'x'));
  EXPECT_EQ(News::text(), "A whale was seen.") << "a text of that length is no news";
}

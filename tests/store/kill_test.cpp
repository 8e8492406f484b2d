// Purchases are whole or never were, whenever the game is killed.
#include <signal.h>
#include <sys/mman.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <random>
#include <thread>

#include "Shop.h"
#include "engine/base/Scheduler.h"
#include "progression/LonePlayer.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "server/FishesManageServer.h"
#include "store/IDFAHelper.h"
#include "store/purchase/PayBase.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kPackGems = 60;
constexpr int kPackGold = 60000;
constexpr int kPackSkills = 10;

// What the phone's shop knows, whatever becomes of the game.
struct Books {
  std::atomic<int> paid;  // orders; each counts as soon as it is written down, whenever the game is killed
  char orders[2][64];     // the last two, "door,order,gems"
  int64_t newPlayersGold;
  int newPlayersSkills;
  std::atomic<int> lives;
  std::atomic<int> purchases;
  std::atomic<bool> isPlaying;
  std::atomic<bool> isWrong;

  char* order(int number) { return orders[number % 2]; }
};

struct Seller : PayBase {};

struct Owned {
  int gems = GemHelper::share()->getCount();
  int64_t gold = FishSpace::FishesManageServer::share(true)->getRealScore();
  int skills = SkillPropHelper::share()->GetSkillCount(SkillKind::kLock);
};

int ordersGranted(const char* code) {
  const auto& records = IDFAHelper::share()->records();
  return static_cast<int>(std::count_if(records.begin(), records.end(), [code](const PayRecord& record) {
    return record.strPaySignNum == code && record.isGranted;
  }));
}

void check(Books& books) {
  Owned now;
  int goldPacks = static_cast<int>((now.gold - books.newPlayersGold) / kPackGold);
  int skillPacks = (now.skills - books.newPlayersSkills) / kPackSkills;
  bool isRight = now.gems + kPackGems * (goldPacks + skillPacks) == kPackGems * books.paid;
  constexpr size_t kFullLedger = 200;
  if (IDFAHelper::share()->records().size() < kFullLedger)
    isRight = isRight && ordersGranted("qx002") == goldPacks && ordersGranted("qx003") == skillPacks;
  if (isRight) return;
  books.isWrong = true;
  std::fprintf(stderr, "paid %d: %d gems, %d and %d packs, %d and %d in the ledger\n", kPackGems * books.paid,
               now.gems, goldPacks, skillPacks, ordersGranted("qx002"), ordersGranted("qx003"));
}

// Starts the game, buys gems for money a few times and spends them, and plays on until it is killed.
void play(Books& books) {
  constexpr int kPurchases = 6;  // in each life; with more, the extras of a VIP would blur the sums
  if (books.lives == 0) {
    books.newPlayersGold = Owned().gold;
    books.newPlayersSkills = Owned().skills;
  }
  int number = 0;
  engine::Shell::connect(
      [&](int command, const std::string& request) {
        if (command != ShellCommand::Pay) return;
        // From here on the player has paid, whether the game hears of it or not.
        char* order = books.order(books.paid + 1);
        std::snprintf(order, sizeof books.orders[0], "%s", Shop::answerTo(request).c_str());
        ++books.paid;
        engine::Shell::callBack(ShellAnswer::Paid, order);
      },
      [&](int command, const std::string&) -> std::optional<std::string> {
        if (command != ShellCommand::OrderNumber) return std::nullopt;
        return std::to_string(++number);  // this phone counts anew in each life
      });
  IDFAHelper::share();
  // The shop repeats the last payment, since the game may not have heard of it.
  if (books.paid > 0) engine::Shell::callBack(ShellAnswer::Paid, books.order(books.paid));
  for (int frame = 0; frame < 3; ++frame) engine::stepTime(0.016f);
  check(books);
  ++books.lives;
  books.isPlaying = true;
  Seller page;
  for (int i = 0; i < kPurchases; ++i) {
    if (GemHelper::share()->getCount() < kPackGems) {
      page.payHW(0, kPackGems, 0);
    } else {
      bool gold = ++books.purchases % 2;
      page.pay_unify(gold ? PayId::Gold : PayId::SkillPacks, kPackGems, gold ? kPackGold : kPackSkills, 1, 2);
    }
    engine::stepTime(1);  // nothing is sold right after a sale
  }
  while (true) engine::stepTime(0.016f);
}

}  // namespace

TEST_F(LonePlayer, NoPurchaseIsLostOrPaidTwiceWhenTheGameIsKilled) {
  constexpr int kPlayers = 8;
  constexpr int kLives = 26;
  constexpr int kLongestLife = 80;  // ms
  auto* books = static_cast<Books*>(
      mmap(nullptr, sizeof(Books), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  ASSERT_NE(books, MAP_FAILED);
  std::mt19937 random(7);
  int kills = 0;
  int purchases = 0;
  for (int player = 0; player < kPlayers; ++player) {
    std::string folder = engine::Files::writablePath() + std::to_string(player) + "/";
    std::memset(static_cast<void*>(books), 0, sizeof(Books));
    for (int life = 0; life < kLives; ++life) {
      books->isPlaying = false;
      pid_t game = fork();
      if (game == 0) {
        engine::Files::setWritablePath(folder);
        play(*books);
      }
      while (!books->isPlaying && waitpid(game, nullptr, WNOHANG) == 0)
        std::this_thread::sleep_for(std::chrono::microseconds(100));
      ASSERT_TRUE(books->isPlaying);
      std::this_thread::sleep_for(std::chrono::microseconds(random() % (1000 * kLongestLife)));
      kill(game, SIGKILL);
      waitpid(game, nullptr, 0);
      ++kills;
      ASSERT_FALSE(books->isWrong) << "player " << player << ", life " << life;
    }
    purchases += books->purchases;
  }
  EXPECT_GT(kills, 200);
  EXPECT_GT(purchases, kills / 4) << "they hardly got to buying anything";
  munmap(books, sizeof(Books));
}

#include "rewards/exchange/ExchangePrizeInfo.h"

#include "core/texts/FileString.h"

namespace {

constexpr int kPhoneCreditText = 2000;
constexpr int kGiftCardText = 2001;
constexpr int kScooterText = 2002;
constexpr int kScooterAndCardText = 2003;
constexpr int kPhoneText = 2004;
constexpr int kNoPrizeText = 2005;

// The prizes for ranks: the number of the text, and the worth that it names.
struct RankPrize {
  int type;
  int text;
  int worth;
};
constexpr RankPrize kRankPrizes[] = {
    {6, kPhoneCreditText, 50}, {10, kScooterAndCardText, 1500},
    {11, kGiftCardText, 1500}, {12, kGiftCardText, 500},
    {13, kGiftCardText, 200},  {14, kGiftCardText, 100},
    {15, kGiftCardText, 50},   {16, kScooterText, 0},
    {17, kGiftCardText, 1500}, {18, kGiftCardText, 500},
    {19, kGiftCardText, 200},  {20, kGiftCardText, 100},
    {21, kGiftCardText, 50},   {22, kPhoneText, 0},
    {23, kPhoneText, 0},       {24, kGiftCardText, 888},
    {25, kGiftCardText, 500},  {26, kGiftCardText, 200},
    {27, kGiftCardText, 100},  {28, kGiftCardText, 50},
    {29, kGiftCardText, 50},   {30, kGiftCardText, 20},
    {31, kGiftCardText, 10},
};

}  // namespace

std::string GetPrzieName(int type) {
  for (const ExchangePrizeInfo& prize : g_ExchangeScorePrize) {
    if (prize.iID == type) return FileString::getStringByID(prize.strName, {prize.iCount});
  }
  for (const RankPrize& prize : kRankPrizes) {
    if (prize.type == type) return FileString::getStringByID(prize.text, {prize.worth});
  }
  return FileString::getStringByID(kNoPrizeText);
}

const char* pictureOf(int type) {
  for (const ExchangePrizeInfo& prize : g_ExchangeScorePrize) {
    if (prize.iID == type) return SeaPrizeLook::of(prize.prize).picture;
  }
  return SeaPrizeLook::of(kPhoneCreditPrize).picture;
}

#pragma once

#include "server/Features.h"

// Tells each of the player's features what happens in the sea, one after the other, and answers for them what
// the sea asks. It only calls: what a fish drops and what a task counts is decided in the feature.
class PlayerFeatures : public Features {
 public:
  // Connects the features with the sea, and registers their requests and script words. Start-up, tools and
  // tests call this first.
  static void start();

  void roomOpened() override;
  void seated() override;
  void shotFired(int cost) override;
  void fishMissed(const FishSpace::FishBase& fish, int cannon) override;
  Extra fishCaught(const FishSpace::FishBase& fish, int cannon) override;
  void catchPaid(int gold, int caught, int inNet) override;
  void netClosed() override;
  void skillUsed(SkillKind skill) override;
  void cardsTapped(int taps, int seconds) override;
  void matchEntered(int room) override;
  void matchEnded(int room, int place, int feat) override;
  void moneyPaid(int total) override;
  void secondPassed() override;
  void minutePassed() override;
  void signedIn() override;
  void medalPrizeTaken(int medal) override;

  bool mayStay(int room, int64_t gold) override;
  int skillsLeft(SkillKind skill) override;
  int skillLasts(SkillKind skill) override;
  float tapping() override;
  float luckWithGems(int gems) override;
  int64_t paidADay() override;
  bool mayGiftFishCome() override;
  bool mayFirecrackerFishCome() override;
  bool mayFootballFishCome() override;
  int fishStillNeeded(int room) override;

 private:
  PlayerFeatures();
};

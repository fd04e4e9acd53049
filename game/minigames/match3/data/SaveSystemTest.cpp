/*
 * Checks that progress reaches the preferences only through Save and in a fixed JSON form, that
 * unreadable text yields a new record, and how a booster's count answers to adding and
 * subtracting.
 */
#include "game/minigames/match3/data/SaveSystem.h"

#include "engine/files/Preferences.h"
#include "engine/test/TestGame.h"

namespace match3 {

TEST(SaveSystem, WritesOnlyWhenAskedAndInTheFormThatDevicesHold) {
  TestGame game;
  The<SaveSystem>().Progress().StartLevel(7);
  The<SaveSystem>().Progress().ListBoosterData[1].AddNumber(4);
  EXPECT_FALSE(The<Preferences>().Has(SaveSystem::Key));

  The<SaveSystem>().Save();
  // Compares the beginning alone, so fields that come after these don't matter here.
  EXPECT_THAT(
      The<Preferences>().Text("NorvaneMatch3Data"),
      testing::StartsWith(
          R"({"SessionData":{"IsStartSession":true},"LevelData":{"Number":7,"FakeNumber":2},"ListBoosterData":{"List":[)"
          R"({"BoosterType":0,"Number":0,"CanActivateOnboarding":true,"OnboardingHasBeenActivated":false},)"
          R"({"BoosterType":1,"Number":4,"CanActivateOnboarding":true,"OnboardingHasBeenActivated":false},)"
          R"({"BoosterType":2,"Number":0,"CanActivateOnboarding":true,"OnboardingHasBeenActivated":false}]},)"
          R"("OnboardingData":{"CanPlay":true},"SessionScore":{"Score":0},"MusicSettingData":{"StartTime":0)"));

  game.Restart();
  auto& progress = The<SaveSystem>().Progress();
  EXPECT_EQ(progress.LevelData.Number, 7);
  // Reading must not add the stored boosters to the three that a new record already holds.
  EXPECT_EQ(progress.ListBoosterData.List.size(), 3);
  EXPECT_EQ(progress.ListBoosterData[1].Number, 4);
}

TEST(SaveSystem, BeginsAnewAfterADamagedRecord) {
  TestGame game;
  // Among these are a record that is cut off, a list where an object belongs, and a word where a
  // number belongs.
  for (auto text : {"", "{\"LevelData\":{\"Number\":5", "[1]", R"({"LevelData":{"Number":"many"}})"}) {
    The<Preferences>().Set(SaveSystem::Key, std::string(text));
    EXPECT_EQ(The<SaveSystem>().Load().LevelData.Number, 0) << text;
  }
}

TEST(SaveSystem, TakesNoBoosterFromNone) {
  TestGame game;
  BoosterData booster;
  int updates = 0;
  AddTo(game, booster.Updated->Subscribe([&] { updates++; }));
  booster.SubtractNumber(1);
  // Taking from a count of 0 neither changes it nor tells the subscriber.
  EXPECT_EQ(std::pair(booster.Number, updates), std::pair(0, 0));
  booster.AddNumber(2);
  booster.SubtractNumber(3);
  EXPECT_EQ(std::pair(booster.Number, updates), std::pair(-1, 2));
}

}  // namespace match3

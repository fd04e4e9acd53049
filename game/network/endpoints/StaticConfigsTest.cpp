/*
 * Checks how JSON text fills the static configs: enums, absent keys, unusual key names and letter
 * case.
 */
#include "game/network/endpoints/StaticConfigs.h"

#include "engine/data/Records.h"

namespace network {

TEST(StaticConfigs, DialoguesNameTheirElements) {
  auto onboarding = FromJsonText<TovnikOnboarding>(R"({"stepsDependencies": {"shopItemId": 8},
      "dialogues": {"hello": {"messages": [{"author": "USER", "buttonType": "ARROW", "specialElement": 2}]}}})");

  auto& message = onboarding.Dialogues.at("hello").Messages.at(0);
  EXPECT_EQ(message.Author, Author::USER);
  EXPECT_EQ(message.ButtonType, ButtonType::ARROW);
  // The text does not mention this element, so the default remains.
  EXPECT_EQ(message.BubbleElement, BubbleElement::NONE);
  // The text gives the number 2, which counts from `NONE` as 0 and `PROFIT` as 1. Numbers are thus
  // read as well as names.
  EXPECT_EQ(message.SpecialElement, SpecialElement::ENTERTAINMENT);
  EXPECT_EQ(onboarding.Dependencies.ShopItemId, 8);
}

TEST(StaticConfigs, KeysAreThoseOfTheFilesInAnyLetterCase) {
  auto urls =
      FromJsonText<TovnikUrlsConfig>(R"({"dailyMomentsUrl": "no", "dailyAchievesUrl": "a", "onboaringInfoUrl": "b",
      "universalButtons": [{"icon": "always"}, {"icon": "never", "featureToggles": []}]})");

  // The `no` under `dailyMomentsUrl` is ignored, since this member is filled from
  // `dailyAchievesUrl`.
  EXPECT_EQ(urls.DailyMomentsUrl, "a");
  EXPECT_EQ(urls.OnboaringInfoUrl, "b");
  EXPECT_EQ(urls.OnboardingInfoUrl, "");
  // An absent list leaves the optional without a value, while `[]` gives it an empty list.
  EXPECT_FALSE(urls.UniversalButtons.at(0).FeatureToggles);
  EXPECT_TRUE(urls.UniversalButtons.at(1).FeatureToggles);
  EXPECT_EQ(FromJsonText<NewYearTreeConfig>(R"({"showbubbletime": 4})").ShowBubbleTime, 4);
}

}  // namespace network

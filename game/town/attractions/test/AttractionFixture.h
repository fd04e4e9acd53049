#pragma once

#include "engine/frame/Calendar.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/config/features/FeaturesEntity.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/town/attractions/Pinatas.h"
#include "game/town/input/Interactions.h"
#include "game/town/rewards/LootFlights.h"
#include "game/town/ui/test/TestUi.h"

namespace town::attractions {

// What the map gives an attraction: the designed interface with a HUD, toggles, taps, and one pinata whose claims wait
// until the test answers them.
class AttractionFixture : public testing::Test {
 protected:
  AttractionFixture();

  void Toggle(std::string_view name, bool isOn);
  void Click(Ref<Object> data) { SceneClick->Execute({.Data = std::move(data)}); }
  int Reported(std::string_view event) const { return int(std::ranges::count(Analytics->Names(), event)); }
  // The pinata is empty for an hour from then on.
  void GrantClaim(data::LootBundle loot);

  TestGame Game;
  TestUi Ui{Game};
  Ref<config::FeaturesEntity> Features;
  Ref<content::KeyedAssetLoader> AssetLoader = AddTo(Game, New<content::KeyedAssetLoader>());
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<Command<ClickInteraction>> SceneClick = New<Command<ClickInteraction>>();
  Ref<Property<bool>> IsMainScreenIdle = New<Property<bool>>(false);
  Ref<Command<>> OpenHudOnCloseWebView = New<Command<>>();
  std::vector<std::string> Links;

  LootFlights Loot{New<Command<RewardFxSceneEvent>>(), New<Command<RewardReceivedEvent>>()};
  std::vector<RewardFxSceneEvent> Flights;

  // Without one, the backend fails to tell.
  std::optional<DateTime> PinataTime = DateTime();
  int PinataQuestions = 0;
  std::vector<CompletionSource<std::optional<data::PinataCollectReward>>> Claims;
  GetPinataFunction GetPinata;
  GetPinataRewardFunction GetPinataReward;

 private:
  config::FeatureValues _toggles;
};

}  // namespace town::attractions

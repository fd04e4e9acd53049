/*
 * Sets up the surroundings of an attraction and records what comes out of it. Route events drive
 * IsMainScreenIdle, reward effects pile up in Flights, and the pinata functions stand in for the
 * backend: a question is answered at once from PinataTime, while a claim stays open in Claims
 * until the test completes it.
 */
#include "game/town/attractions/test/AttractionFixture.h"

#include "engine/assets/Assets.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::attractions {

AttractionFixture::AttractionFixture() {
  Features = AddTo(Game, New<config::FeaturesEntity>(
                             {.Config = The<Assets>().Load<config::FeaturesConfig>("config/FeaturesConfig")}));
  AddTo(Game, Ui.Root->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    IsMainScreenIdle->Set(event.IsCompleted() && event.Contains(UiWidgetIds::HudMain));
  }));
  AddTo(Game, Loot.PlayRewardFx->Subscribe([this](const RewardFxSceneEvent& flight) { Flights.push_back(flight); }));
  GetPinata = [this](std::string) {
    ++PinataQuestions;
    std::optional<data::PinataAvalibility> pinata;
    if (PinataTime) pinata = {.NextRewardAvailableAt = *PinataTime};
    return Task<std::optional<data::PinataAvalibility>>::Done(pinata);
  };
  GetPinataReward = [this](std::string) { return Claims.emplace_back().GetTask(); };
  Ui.ShowHud();
}

void AttractionFixture::Toggle(std::string_view name, bool isOn) {
  _toggles[std::string(name)] = isOn;
  Features->AddExternalFeatures(_toggles);
}

void AttractionFixture::GrantClaim(data::LootBundle loot) {
  PinataTime = The<Calendar>().UtcNow() + std::chrono::hours(1);
  // Needs an open claim, for back() on an empty vector is undefined. Only the newest claim is
  // answered.
  Claims.back().Complete(data::PinataCollectReward{std::move(loot), *PinataTime});
  Game.Frame();
}

}  // namespace town::attractions

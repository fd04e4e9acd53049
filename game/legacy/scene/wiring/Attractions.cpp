/*
 * Sets up the presents that people carry and the snowman's rewards. Presents wait for a player id,
 * then are requested once and again with new levels. The snowman's claims run through a command of
 * their own and from there into the shared one, so that both kinds of reward reach the same
 * listeners.
 */
#include "game/legacy/scene/wiring/Attractions.h"

#include "game/legacy/bubbles/BubblesConfig.h"
#include "game/legacy/bubbles/TovnikRewardEntity.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/LocaleKeysMap.h"
#include "game/legacy/pinatas/PinatasNetworkLogic.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/snowman/SnowManEntity.h"

namespace legacy::wiring {

namespace {

// Shows presents as bubbles over people, so `map.Bubbles.Targets` must be set by then. The views
// for success and failure come from the same config.
void AddPresents(RegionMap& map, const Ref<PinatasNetworkLogic>& pinatas) {
  auto& views = *map.ContentMap->BubblesConfig;
  map.Add<TovnikRewardEntity>({
      .ShowBubble = map.Bubbles.ShowBubble,
      .HideBubble = map.Bubbles.HideBubble,
      .BubbleTapPerform = map.Bubbles.BubbleTapPerform,
      .BubbleTargetProvider = map.Bubbles.Targets,
      .BubbleViewKeys = views.KeysOf(CharacterBubbleType::BubbleViewTovnikReward),
      .FailBubbleViewKeys = views.KeysOf(CharacterBubbleType::BubbleViewTovnikRewardFail),
      .AllPinatas = pinatas->Pinatas(),
      .GetPinataTask = Calls(pinatas, &PinatasNetworkLogic::GetPinata),
      .ClaimPinataRewardTask = Calls(pinatas, &PinatasNetworkLogic::ClaimPinataReward),
      .PlayRewardVfx = map.Rewards.PlayRewardVfx,
      .GetCounterRefreshAction = map.Rewards.GetCounterRefreshAction,
      .RewardClaimed = map.Account.RewardClaimed,
      .HasTovnikRewardPinata = map.Attractions.HasTovnikRewardPinata,
      .OnOnboardingClosed = map.Attractions.OnTovnikRewardOnboardingClosed,
      .TallyxAnalytics = map.TallyxAnalytics,
  });
}

}  // namespace

void AddPinatas(RegionMap& map) {
  auto isKnown = [](const std::string& userId) { return !userId.empty(); };
  // `First` ends the wait, so a later id doesn't set up a second set of presents.
  map.Keep(map.UserId->Where(isKnown).First().Subscribe([&map] {
    auto pinatas = map.Keep(New<PinatasNetworkLogic>());
    // Without this toggle the presents are still requested, but nobody carries them.
    if (map.IsOn("tovnik-reward-bubbles")) AddPresents(map, pinatas);
    pinatas->RequestAllPinatas();
    // A new level may bring others. The first value is none, the second the level that the player came with.
    map.Keep(map.Player.Progress->Level->Skip(2).Subscribe([pinatas] { pinatas->RequestAllPinatas(); }));
  }));
}

void AddSnowman(RegionMap& map) {
  // Not the shared command, or the refresh below would follow every reward on the map.
  auto claimed = map.Keep(New<Command<api::RewardData>>());
  map.Add<SnowManEntity>({
      .TapPerform = map.Input.TapPerform,
      .GetLocaleKeysCollection = Calls(map.ContentMap->LocaleKeysMap, &LocaleKeysMap::GetLocaleKeysCollection),
      .RewardClaimed = claimed,
  });
  // His season counts his presents. Once the player has seen this one, they hear of what else it has brought.
  map.Keep(claimed->Subscribe([&map](const api::RewardData& reward) {
    map.Account.RewardClaimed->Execute(reward);
    // Waits for the main screen to become idle after the claim, so the season isn't asked about
    // while the reward is still being shown. `First` makes it one update for each claim.
    auto isBack = map.Menus.IsMainScreenIdle->Changes().Where([](bool isIdle) { return isIdle; }).First();
    map.Keep(isBack.Subscribe([&map] { map.SeasonalEvents->Monitor()->Update(); }));
  }));
}

}  // namespace legacy::wiring

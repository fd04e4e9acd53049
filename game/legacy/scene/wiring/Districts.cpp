/*
 * Connects what regions earn with the places where the player sees it: the cards, the terminals on
 * the map and the lesson about them. `AddDistricts` comes first, as it sets the `Mining` that the
 * others copy. They share one toggle, which is read when each step runs, so a later change of it
 * doesn't add or remove them.
 */
#include "game/legacy/scene/wiring/Districts.h"

#include "engine/scene/World.h"
#include "game/api/socket/ApiWebSocket.h"
#include "game/legacy/districts/DistrictScreenUI.h"
#include "game/legacy/districts/DistrictsEntity.h"
#include "game/legacy/districts/TerminalView.h"
#include "game/legacy/districts/TerminalsEntity.h"
#include "game/legacy/events/onboarding/TovnikDistrictsOnboardEvent.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/mining/MiningStarView.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy::wiring {

namespace {

constexpr auto Toggle = "toggle-terminals";

// Those of closed regions, too.
std::vector<Ref<TerminalView>> FindTerminals() {
  return The<World>().FindAll<TerminalView>(World::Including::Inactive);
}

// Opens the card of a region, and answers whether it could.
bool ShowDistrict(const std::string& regionId) {
  // The region is chosen before the menu is shown, so the card doesn't come up with another one.
  TheScreen<DistrictScreenUI>()->OpenOn(regionId);
  return ShowMenu("districts_show");
}

}  // namespace

// Runs with the toggle off as well and only passes its value on, so that `Mining` is there for the
// lesson, which uses it either way.
void AddDistricts(RegionMap& map) {
  auto& products = map.Products;
  auto districts = map.Add<DistrictsEntity>({
      .TovnikLoaded = map.TovnikLoaded,
      .UserId = map.UserId,
      .FeatureEnabled = map.IsOn(Toggle),
      .BuildingsChanged = Merge({products.BuildingPurchased, products.BuildingSold}),
      .Notifications = *api::ApiWebSocket::Instance()->OnMessageReceived(),
      .RewardClaimed = map.Account.RewardClaimed,
  });
  map.Districts.Mining = districts->Mining();
}

void AddDistrictCards(RegionMap& map) {
  if (!map.IsOn(Toggle)) return;
  TheScreen<DistrictScreenUI>()->Init({
      .Mining = map.Districts.Mining,
      .OpenedRegions = map.Regions.OpenedRegions,
      .GetCounterRefreshAction = map.Rewards.GetCounterRefreshAction,
  });
}

void AddTerminals(RegionMap& map) {
  // While the tutorial is being played the terminals get no entity, so they don't answer taps.
  if (!map.IsOn(Toggle) || The<minigames::frame::TutorialFlow>().PlayingTutorial) return;
  map.Add<TerminalsEntity>({
      .Terminals = FindTerminals(),
      .StarView = map.ContentMap->TerminalStarView->GetComponent<MiningStarView>(),
      .TapPerform = map.Input.TapPerform,
      .Mining = map.Districts.Mining,
      .TapAllowed = map.Districts.TerminalsTapAllowed,
      .BuildMode = map.Products.BuildMode,
      .RegionsChanged = map.Regions.OpenedRegions->Changes(),
      .ShowDistrict = &ShowDistrict,
      .PlayRewardVfx = map.Rewards.PlayRewardVfx,
      .GetCounterRefreshAction = map.Rewards.GetCounterRefreshAction,
  });
}

Ref<IGameEvent> MakeDistrictsLesson(RegionMap& map, OnboardEvent::Ctx ctx, OnboardStep step) {
  // With the toggle off the list is empty, the search below finds nothing, and the lesson gets a
  // null `Terminal`. The same happens if no terminal belongs to the central region.
  auto terminals = map.IsOn(Toggle) ? FindTerminals() : std::vector<Ref<TerminalView>>();
  auto central = std::ranges::find(terminals, RegionsConstants::Center, &TerminalView::RegionId);
  auto mining = map.Districts.Mining;
  // Before that, its card would be empty.
  ctx.IsWanted = [isWanted = ctx.IsWanted, mining] { return isWanted() && !mining->Stats().empty(); };
  // The condition now depends on the stats too. Without their changes here, a lesson that was
  // turned down for lack of stats wouldn't be asked again when they arrive.
  ctx.Changed = Merge({ctx.Changed, mining->Changed()});
  // The step `districts_b` counts as introduced, any other doesn't. Taps on terminals stay locked
  // until the lesson calls `AllowTaps`.
  return New<TovnikDistrictsOnboardEvent>(
      std::move(ctx), TovnikDistrictsOnboardEvent::Districts{
                          .Terminal = central == terminals.end() ? nullptr : &(*central)->GetTransform(),
                          .IsIntroduced = step == OnboardStep::districts_b,
                          .AllowTaps = [isAllowed = map.Districts.TerminalsTapAllowed] { isAllowed->Set(true); },
                          .ShowCard = [] { return ShowDistrict(RegionsConstants::Center); },
                          .HighlightClaim = [] { TheScreen<DistrictScreenUI>()->SetClaimHighlight(true); },
                      });
}

}  // namespace legacy::wiring

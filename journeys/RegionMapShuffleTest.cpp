/*
 * Lifts buildings on the region map with a long press, tries them on other spots and checks where
 * they stand afterwards. Nearest picks what to touch from the live world and camera, so the map
 * has to be reached first, and PlaceOf turns it into screen coordinates for the presses. PickUp
 * holds until the state machine is in shuffle_idle; from then on a tap on a spot or on another
 * building moves the lifted one.
 */
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/mining/MiningStarView.h"
#include "game/legacy/products/BuildingView.h"
#include "game/legacy/regions/SpotView.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

using legacy::BuildingView, legacy::SpotView;

void ArriveAtTheRegionMap(Player& player) {
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(2s);
}

Vec2 PlaceOf(const Component& thing) { return Vec2(Camera::Main()->WorldToScreen(thing.GetTransform().Position())); }

int SizeOf(const BuildingView& building) { return building.MetaData.Size; }
int SizeOf(const SpotView& spot) { return spot.Size(); }

// The one nearest to the middle of the screen.
template <class T>
Ref<T> Nearest(int size, std::function<bool(const T&)> isMeant = {}) {
  Vec2 middle = Vec2(Camera::Main()->PixelSize()) / 2.0f;
  auto found = The<World>().FindAll<T>();
  // An empty isMeant lets everything of the right size through.
  std::erase_if(found, [&](auto& thing) { return SizeOf(*thing) != size || (isMeant && !isMeant(*thing)); });
  auto nearest = std::ranges::min_element(found, {}, [&](auto& one) { return glm::distance(PlaceOf(*one), middle); });
  // With nothing left min_element gives the end of the list, which becomes null, so a caller can
  // also use this to ask whether such a thing exists.
  return nearest == found.end() ? nullptr : *nearest;
}

void Hold(Player& player, const Component& thing) {
  player.Game().Press(PlaceOf(thing));
  // The two waits keep the finger down for 1.2 seconds in all, with the picture between them, as a
  // building is lifted by holding and not by a tap.
  player.Wait(700ms);
  player.Picture("region-map/shuffle-held");
  player.Wait(500ms);
  player.Game().Release();
}

// From above, a star covers most of a small building.
void CollectStar(Player& player, const BuildingView& building) {
  for (auto& star : The<World>().FindAll<legacy::MiningStarView>()) {
    if (!star->IsShown() || star->MetaId != building.MetaData.Id) continue;
    player.Game().Tap(PlaceOf(*star));
    player.Wait(1s);
  }
}

// Somebody may walk in front of it, or a star come back over it. Then one tries again, as anybody would.
void PickUp(Player& player, const BuildingView& building) {
  constexpr int Tries = 4;
  auto isLoose = [] { return core::graph::StateMachine::GetActiveNode()->StateId == "shuffle_idle"; };
  // The state is checked before each try, so a building that is already loose isn't pressed again.
  // The wait after the loop is what insists on the state.
  for (int i = 0; i < Tries && !isLoose(); ++i) {
    CollectStar(player, building);
    Hold(player, building);
    if (!isLoose()) player.Wait(3s);
  }
  WaitForState(player, "shuffle_idle");
}

void Tap(Player& player, const Component& thing) {
  player.Game().Tap(PlaceOf(thing));
  player.Wait(2s);
}

}  // namespace

TEST(RegionMapShuffle, ABuildingIsTriedElsewhereAndGoesHome) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheRegionMap(player);
  auto isFree = [](const SpotView& spot) { return spot.IsFree(); };
  // Size 2 is taken if a free spot of that size exists and 8 otherwise, so that the lifted
  // building has somewhere to go.
  int size = Nearest<SpotView>(2, isFree) ? 2 : 8;
  auto building = Nearest<BuildingView>(size),
       other = Nearest<BuildingView>(size, [&](auto& one) { return &one != building.Get(); });
  // Noted before anything moves: the names are compared at the end, and the first one finds the
  // home spot again.
  std::string home = building->Spot()->Name(), otherHome = other->Spot()->Name();

  PickUp(player, *building);
  player.Wait(2s);
  player.Picture("region-map/shuffle-lifted");
  auto spot = Nearest<SpotView>(size, isFree);
  Tap(player, *spot);
  EXPECT_EQ(building->Spot(), spot);
  player.Picture("region-map/shuffle-placed");
  player.Tap("CloseButton/Face");
  WaitForState(player, "main_screen_idle");
  // Closing without applying takes the trial back.
  EXPECT_EQ(building->Spot()->Name(), home);
  player.Wait(1s);
  player.Picture("region-map/shuffle-left");
  // A star that comes back over the building would end the hold.
  player.Wait(2s);

  PickUp(player, *building);
  player.Wait(1s);
  Tap(player, *other);
  player.Picture("region-map/shuffle-swapped");
  // After the swap the other building stands here, so this tap is expected to send both home
  // before the change is applied.
  Tap(player, *The<World>().FindNamed(home)->GetComponent<SpotView>());
  player.Picture("region-map/shuffle-both");
  player.Tap("Building/Place/Apply");
  WaitForState(player, "main_screen_idle");
  player.Wait(2s);
  EXPECT_EQ(building->Spot()->Name(), home);
  EXPECT_EQ(other->Spot()->Name(), otherHome);
}

TEST(RegionMapShuffle, NeitherAPinchNorAThumbThatWasOnAMenuLiftsABuilding) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheRegionMap(player);
  auto building = Nearest<BuildingView>(2, [](auto& one) { return PlaceOf(one).y < 400; });
  Vec2 place = PlaceOf(*building);
  player.Game().Press(place);
  // The second finger lands 40 to the right before the first has been down long enough to lift
  // anything, which makes it a pinch.
  player.Game().Press(place + Vec2(40, 0), 1);
  player.Game().Release(1);
  player.Game().Release();
  player.Wait(500ms);
  WaitForState(player, "main_screen_idle");

  player.Tap("Games/Face");
  WaitForState(player, "mini_games_screen_idle");
  // Finger 0 goes down while the menu is open and stays down as finger 1 closes it. The 1500 ms
  // that follow are longer than the hold that lifts a building, so the state would have changed by
  // then.
  player.Game().Press(place);
  player.Wait(500ms);
  player.Game().Press(Vec2(Target("CloseButton/Face").FindAll().at(0)->GetTransform().Position()), 1);
  player.Game().Release(1);
  WaitForState(player, "main_screen_idle");
  player.Wait(1500ms);
  WaitForState(player, "main_screen_idle");
}

}  // namespace journeys

/*
 * Turns each newly placed decor into a world event that invites those nearby to look at it. The
 * viewpoints are worked out once, when the event is made, and each invited character gets its own
 * copy of them before being made to decide again.
 */
#include "game/town/population/characters/behavior/DecorPlacedEventLogic.h"

#include "engine/navigation/Navigation.h"
#include "game/town/population/characters/behavior/BehaviorContext.h"

namespace town::population {

namespace {

// All around but right behind it, where the player would not see them.
constexpr std::array ViewpointAngles{0, 45, 90, 180, 225, 270, 315};
constexpr float ViewpointReach = 5;
constexpr int NeighborhoodCells = 4;

}  // namespace

DecorPlacedEventLogic::DecorPlacedEventLogic(Ref<Command<CharacterWorldEvent>> worldEvent,
                                             Observable<map::NewDecorPlacedEvent> decorPlaced) {
  AddTo(this, decorPlaced.Subscribe([worldEvent](const map::NewDecorPlacedEvent& placed) {
    IntVec2 size = placed.Unit->Size();
    // The longer side serves as the distance of the viewpoints, so a decor of 4 by 2 is seen from
    // 4 away.
    worldEvent->Execute(MakeSightEvent(placed.Unit->View()->GetTransform().Position(), std::max(size.x, size.y)));
  }));
}

CharacterWorldEvent MakeSightEvent(Vec3 position, int size) {
  SightToken token{.LookAtPosition = position};
  for (int angle : ViewpointAngles) {
    Vec3 around = position + FromEuler({0, angle, 0}) * Vec3(size, 0, 0);
    // An angle with no ground within reach is left out. If that happens to all of them, the
    // callback does nothing.
    if (auto ground = The<Navigation>().Sample(around, ViewpointReach)) token.MovePositions.push_back(ground->Position);
  }
  auto invite = [token](BehaviorContext& character) {
    if (token.MovePositions.empty()) return;
    character.SightToken = token;
    TryInvoke(character.ForceResolve);
  };
  return {.EventPosition = position, .SpatialGridNotifyRange = NeighborhoodCells, .Callback = invite};
}

}  // namespace town::population

#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Collection.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

// One direction of a rocket's or the brush's sweep. What a listener writes into it is still there at the next step.
class RocketAffectProcess final : public Object {
 public:
  RocketAffectProcess(IntVec2 start, IntVec2 dir) : Start(start), Dir(dir), Coord(start) {}

  IntVec2 Start, Dir;
  // Where it is now; that may be a hole.
  IntVec2 Coord;
  std::optional<IntVec2> FirstCarpetTouchCell;
};

// All that the features of a level tell each other. They never look each other up.
class LevelChannels final : public BaseDisposable {
  template <class T>
  Ref<Property<T>> Value() {
    return AddTo(this, New<Property<T>>());
  }
  template <class... Args>
  Ref<Command<Args...>> Event() {
    return AddTo(this, New<Command<Args...>>());
  }

 public:
  // The course of the level. `IsLevelEnd`: it is decided; `IsGameEnd`: that is being shown.
  const Ref<Property<bool>> IsLevelEnd = Value<bool>(), IsGameEnd = Value<bool>(), IsWin = Value<bool>();
  // Either is so: a board without moves ends its level without a decision.
  bool IsOver() const { return IsLevelEnd->Value() || IsGameEnd->Value(); }
  const Ref<Property<int>> MovesAvailable = Value<int>(), MovesSpent = Value<int>();

  // What is under way, as counts.
  const Ref<Property<int>> ChipsOnMove = Value<int>(), ChipsOnSpawn = Value<int>();
  const Ref<Property<int>> ActivatedBonuses = Value<int>(), ActiveRockets = Value<int>(), ActiveAirplane = Value<int>();
  const Ref<Property<int>> BoostersAtWork = Value<int>();

  // Chips.
  const Ref<Command<EcsEntity>> ChipSpawned = Event<EcsEntity>();
  const Ref<Command<EcsEntity, IntVec2>> ChipCoordUpdated = Event<EcsEntity, IntVec2>();
  // With the id of its kind.
  const Ref<Command<IntVec2, std::string>> ChipDestroyed = Event<IntVec2, std::string>();
  const Ref<Command<IntVec2>> ChipMoveInPortalStarted = Event<IntVec2>(), ChipMoveOutPortalStarted = Event<IntVec2>();

  // The player's moves: a swap that stands, and whether a booster made it; a tap that sets off a bonus.
  const Ref<Command<IntVec2, IntVec2, bool>> ChipsSwapped = Event<IntVec2, IntVec2, bool>();
  // A swap that came to nothing: its chips go back.
  const Ref<Command<>> SwapUndone = Event<>();
  const Ref<Command<>> ChipActivated = Event<>();
  const Ref<Property<std::optional<IntVec2>>> SelectedCell = Value<std::optional<IntVec2>>();

  // Matches: the cells, and the seconds until their chips go.
  const Ref<Command<std::vector<IntVec2>, float>> CombinationCreated = Event<std::vector<IntVec2>, float>();
  // A chip in it is held by an obstacle, which takes the hit.
  const Ref<Command<IntVec2>> HeldChipMatched = Event<IntVec2>();
  // For the rest of the frame in which one was found.
  const Ref<Property<bool>> WasCombinationCatch = Value<bool>();
  const Ref<Command<IntVec2>> SpawnedBonus = Event<IntVec2>();
  const Ref<Command<>> ResetPredictionTimer = Event<>();
  // True for one that isn't shown.
  const Ref<Command<bool>> StartShuffle = Event<bool>();
  const Ref<Property<int>> ShufflesCount = Value<int>();

  // A bonus reaches a cell, be it blocked or not: where it came from, and the cell.
  const Ref<Command<IntVec2, IntVec2>> BombAffectedCell = Event<IntVec2, IntVec2>();
  const Ref<Command<IntVec2, IntVec2>> AirplaneAffectedCell = Event<IntVec2, IntVec2>();
  const Ref<Command<IntVec2, IntVec2>> CubeAffectedCell = Event<IntVec2, IntVec2>();
  // A rocket announces each cell of its line, and later reaches it.
  const Ref<Command<IntVec2>> RocketStartAffect = Event<IntVec2>();
  const Ref<Command<Ref<RocketAffectProcess>>> RocketAffected = Event<Ref<RocketAffectProcess>>();
  // The frames that cubes and airplanes show on their targets.
  const Ref<Collection<Ref<SceneObject>>> SelectorsCash = AddTo(this, New<Collection<Ref<SceneObject>>>());
  const Ref<Property<bool>> DebugAirplaneTargetWeights = Value<bool>();

  // Obstacles: a cell's entity, and the layers that are left of one on it.
  const Ref<Command<EcsEntity, CellBlockerType, int>> BlockersStatusChanged = Event<EcsEntity, CellBlockerType, int>();
  const Ref<Property<int>> CarpetCellsCount = Value<int>();

  // The goals that are still open, once the level runs. Without any it is won, though the last chips may still fly to
  // the panel.
  std::optional<int> GoalsLeft;
  // For the bonuses to aim by: the names of the open ones, and how much of each is still on the board.
  std::set<std::string, std::less<>> TargetsIndex;
  std::map<TaskType, int> BoardTasksProgress;

  // Boosters. A swipe is its first cell and a step, which may be diagonal.
  const Ref<Property<bool>> IsBoosterMode = Value<bool>();
  const Ref<Command<std::optional<IntVec2>>> BoosterCellTap = Event<std::optional<IntVec2>>();
  const Ref<Command<IntVec2, IntVec2>> BoosterCellSwipe = Event<IntVec2, IntVec2>();
  const Ref<Command<IntVec2>> EraserAffectedCell = Event<IntVec2>();
  const Ref<Property<int>> ErasersAvailable = Value<int>(), ErasersSpent = Value<int>();
  const Ref<Property<int>> BrushesAvailable = Value<int>(), BrushesSpent = Value<int>();
  const Ref<Property<int>> HooksAvailable = Value<int>(), HooksSpent = Value<int>();

  // The tutorial, and a replay. While there are cells on the white list, no others can be touched.
  const Ref<Property<bool>> IsTutorMode = Value<bool>(), IsAutoPlay = Value<bool>();
  const Ref<Property<std::optional<IntVec2>>> TutorSelection = Value<std::optional<IntVec2>>();
  const Ref<Collection<IntVec2>> InputWhiteList = AddTo(this, New<Collection<IntVec2>>());
};

}  // namespace match3

#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/data/BoosterType.h"
#include "game/minigames/match3earlier/blockers/AbstractCellBlocker.h"
#include "game/minigames/match3earlier/pieces/GamePiece.h"

namespace minigames::match3earlier {

// A goal of the level, and how much of it is missing. It may fall below 0.
class StateTask final : public Object {
 public:
  StateTask(match3::TaskType type, int count) : Type(type), MaxCount(count), CurrentCount(New<Property<int>>(count)) {}

  const match3::TaskType Type;
  const int MaxCount;
  // May tell the same number again, for a hit that hasn't changed it.
  const Ref<Property<int>> CurrentCount;
};

// A cell that was hit by a bonus or a booster, and whether carpet spreads to it.
struct TileHeat {
  IntVec2 Position{0, 0};
  bool OnCarpet = false;
};

// What the features of a level tell each other, beside what `DestroyPieces` and `Falling` tell. They never look each
// other up.
class LevelChannels final : public BaseDisposable {
  template <class T>
  Ref<Property<T>> Value(T value = {}) {
    return AddTo(this, New<Property<T>>(value));
  }
  template <class... Args>
  Ref<Command<Args...>> Event() {
    return AddTo(this, New<Command<Args...>>());
  }

 public:
  LevelChannels() {
    AddTo(this, Merge({IsWinning, IsWinned}).Subscribe([this] { IsDecided = true; }));
  }

  // The player. A swap begins, which may still be refused or undone; with the same cell twice, a bonus was tapped.
  const Ref<Command<IntVec2, IntVec2>> Swapping = Event<IntVec2, IntVec2>();
  // A move was made, and counts.
  const Ref<Command<>> Swapped = Event<>();
  const Ref<Command<IntVec2>> Selected = Event<IntVec2>();
  std::optional<std::pair<IntVec2, IntVec2>> LastSwap;
  // While the tutorial is at it. Nothing stands for all.
  std::optional<std::vector<IntVec2>> TouchableCells;
  // The pieces are being mixed, and none can be touched.
  bool IsShuffling = false;
  // Off during the level's lessons, in which the game gives no hints. Boosters are introduced after that.
  const Ref<Property<bool>> IsOnboardingPassed = Value(true);

  // Bonuses. One is to go off after so many seconds, with the piece that it was swapped with, if any.
  const Ref<Command<Ref<GamePiece>, float, Ref<GamePiece>>> UseBonus = Event<Ref<GamePiece>, float, Ref<GamePiece>>();
  const Ref<Command<PieceType>> UsedBonus = Event<PieceType>();
  // An airplane takes off from a cell with its cargo, perhaps from carpet, and arrives in another.
  const Ref<Command<IntVec2, PieceType, bool>> LaunchAirplane = Event<IntVec2, PieceType, bool>();
  const Ref<Command<IntVec2, PieceType, bool>> AirplaneLanded = Event<IntVec2, PieceType, bool>();
  const Ref<Property<int>> AirplanesInFlight = Value<int>();
  // Since carpets have last looked at it.
  std::vector<TileHeat> HeatMapBonusesAndBoosters;

  // Boosters. One is in hand; it is used on a cell, or from there to a second one.
  const Ref<Property<std::optional<match3::BoosterType>>> CurrentBooster = Value<std::optional<match3::BoosterType>>();
  const Ref<Command<IntVec2, std::optional<IntVec2>>> UseBooster = Event<IntVec2, std::optional<IntVec2>>();

  // Blockers. One has been hit, perhaps for the last time; carpets or infections have become more or fewer.
  const Ref<Command<Ref<AbstractCellBlocker>>> BlockerUpdated = Event<Ref<AbstractCellBlocker>>();
  const Ref<Command<>> RecalculateCarpets = Event<>(), InfectionSpawned = Event<>();

  // The goals, in the order in which they are shown, and the moves that are left.
  std::vector<Ref<StateTask>> ListTask;
  const Ref<Property<int>> CurrentStep = Value<int>();
  // On the first levels, the tutorial introduces the goals before their numbers are shown.
  const Ref<Property<bool>> AreCountsShown = Value(true);
  // Likenesses of pieces on their way to the goals.
  const Ref<Property<int>> PiecesInFlight = Value<int>();
  // How often the pieces were shuffled, and that it is no use any more: the level is lost.
  const Ref<Property<int>> CurrentAmountMixing = Value<int>();
  const Ref<Command<>> NoMoveLeft = Event<>();
  // Whether the level is won: as it stands now, though the board may still be moving, and for good.
  const Ref<Command<bool>> IsWinning = Event<bool>(), IsWinned = Event<bool>();
  // The board of a won level rests, and only the town's answer is missing.
  const Ref<Command<>> WinReported = Event<>();
  // Whether it has taken the win.
  bool IsWinSaved = false;
  // Since the first word of either. The player has no say any more.
  bool IsDecided = false;
};

}  // namespace minigames::match3earlier

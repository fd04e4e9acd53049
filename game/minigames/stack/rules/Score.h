#pragma once

#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/stack/rules/StackBlocks.h"

namespace minigames::stack {

// What the interface and the sounds tell of how well the player does.
class StackScore final : public BaseDisposable {
 public:
  const Ref<Property<int>> Score = AddTo(this, New<Property<int>>());
  // The level's goal is met, and play goes on.
  const Ref<Property<bool>> ScoreReached = AddTo(this, New<Property<bool>>());
  // Perfect drops in a row.
  const Ref<Property<int>> PerfectStreak = AddTo(this, New<Property<int>>());
  const Ref<Property<bool>> BoostActive = AddTo(this, New<Property<bool>>());
  const Ref<Property<float>> BoostTimeRemaining = AddTo(this, New<Property<float>>());
};

// Counts the points. A block that brings a bonus doubles them for a while.
class ScoreKeeper final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<StackGameConfig> Config;
    Ref<StackScore> Score;
    Observable<BlockDropInfo> BlockDropped;
    Ref<ReadOnlyProperty<int>> StackSize;
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
    Ref<ReadOnlyProperty<StackLevel>> Level;
    Ref<ReadOnlyProperty<bool>> Pause;
  };

  explicit ScoreKeeper(Ctx ctx);

  // What a block is worth in a tower of so many.
  static int GetBaseScore(int size);

 private:
  void OnStateChanged(frame::GameState state);
  void UpdateScore(const BlockDropInfo& drop);
  void ActivateBoost();
  void RunBoost();

  Ctx _ctx;
};

}  // namespace minigames::stack

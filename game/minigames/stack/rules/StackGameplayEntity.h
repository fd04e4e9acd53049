#pragma once

#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/stack/blocks/BlocksSpawn.h"
#include "game/minigames/stack/rules/BlockBehavior.h"
#include "game/minigames/stack/rules/StackNumbers.h"

namespace minigames::stack {

// The turns of the game: a block comes, the player drops it or lets it go, and its type says what comes of that.
class StackGameplayEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<StackGameProvider> GameProvider;
    Ref<BlockPool> BlockViewPool;
    // Those that are meant for the game, and not while it is paused.
    Observable<> Press;
    Ref<ReadOnlyProperty<bool>> Pause;
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
    Ref<StackGameplayVariables> GameplayVariables;
    // The tower begins anew whenever it is told.
    Ref<ReadOnlyProperty<StackLevel>> Level;
    Ref<Command<BlockDropInfo>> BlockDropped;
    std::function<void()> FinishLevel;
  };

  explicit StackGameplayEntity(Ctx ctx);

 private:
  // What lasts from the first touch to the end of a tower.
  class Round final : public BaseDisposable {};

  void OnDispose() override { EndRound(); }
  void OnStateChanged(frame::GameState state);
  void BeginRound();
  void EndRound();
  void Restart();

  void SpawnBlock(BlockType type);
  void MakeTurn();
  void ProcessTurnResult(PlayerTurnResult result);
  void OnHitsBounds();

  Ctx _ctx;
  Ref<Property<Ref<BlockView>>> _currentBlockView = AddTo(this, New<Property<Ref<BlockView>>>());
  const BlockBehavior* _behavior = nullptr;
  Ref<StackBlocks> _blocks;
  Ref<StackNumbers> _numbers;
  Ref<BlocksSpawn> _spawn;
  Ref<Round> _round;
};

}  // namespace minigames::stack

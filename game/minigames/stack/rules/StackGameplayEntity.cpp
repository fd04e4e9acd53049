/*
 * Runs the turns of a tower. The Gameplay state begins a round with a normal block, a press drops
 * the current block, and the edge of the area turns it back or takes it away. The behaviour of its
 * type then decides whether another block comes or the level ends. The parts share the variables,
 * the current block and BlockDropped, through which StackNumbers updates height and axis before
 * the next block is placed.
 */
#include "game/minigames/stack/rules/StackGameplayEntity.h"

#include "engine/base/WeakRef.h"
#include "engine/physics/Trigger.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/stack/blocks/BlockMovement.h"
#include "game/minigames/stack/blocks/WindTimer.h"
#include "game/minigames/stack/effects/WindFx.h"

namespace minigames::stack {

StackGameplayEntity::StackGameplayEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& provider = *_ctx.GameProvider;
  // Blocks, numbers and spawn have to exist before the subscriptions at the end, whose handlers
  // use them.
  _blocks = AddTo(this, New<StackBlocks>({.GameConfig = provider.GameConfig,
                                          .BlocksTemplates = provider.BlocksTemplates,
                                          .BlockViewPool = _ctx.BlockViewPool,
                                          .CurrentBlockView = _currentBlockView,
                                          .Variables = _ctx.GameplayVariables,
                                          .BlockDropped = _ctx.BlockDropped}));
  _numbers = AddTo(this, New<StackNumbers>({_ctx.GameplayVariables, _ctx.Level, _ctx.BlockDropped}));
  AddTo(this, New<BlockMovement>({.Variables = _ctx.GameplayVariables,
                                  .CurrentBlockView = _currentBlockView,
                                  .BlockDropped = _ctx.BlockDropped,
                                  .Pause = _ctx.Pause,
                                  .LevelRect = provider.GameConfig->LevelRect(),
                                  .HitsBounds = [this] { OnHitsBounds(); }}));
  auto abyss = AddTo(this, content::AsTemplateContent(provider.DestroyTrigger))->Get();
  AddTo(this, abyss->GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& fallen) {
    // Missed blocks and cut pieces that fall into the trigger return to the pool here; anything
    // without a BlockView is ignored.
    if (auto view = fallen->Owner().GetComponent<BlockView>()) _ctx.BlockViewPool->Release(view);
  }));
  _spawn = AddTo(this, New<BlocksSpawn>({_ctx.Level, _ctx.GameplayVariables->StackSize, _ctx.GameState}));

  AddTo(this, _ctx.GameState->Subscribe([this](frame::GameState state) { OnStateChanged(state); }));
  AddTo(this, _ctx.Level->Subscribe([this] { Restart(); }));
}

void StackGameplayEntity::OnStateChanged(frame::GameState state) {
  if (state == frame::GameState::Gameplay) BeginRound();
  if (state == frame::GameState::GameOver) EndRound();
}

void StackGameplayEntity::BeginRound() {
  // Owns the wind and the presses, so disposing of it ends them together.
  auto round = _round = New<Round>();
  if (auto& wind = _ctx.Level->Value().Wind) {
    AddTo(round, New<WindTimer>({*wind, _ctx.GameplayVariables, _ctx.Pause}));
    AddTo(round, New<WindFx>({_ctx.GameProvider->WindView, _ctx.GameplayVariables}));
  }
  // The touch that begins the game drops nothing.
  AddTo(round, FrameTimer(1).Subscribe([this, round = WeakRef(round)] {
    // Held weakly, because the round owns this subscription and a strong reference would make a
    // ring. Once the round is gone, no presses are listened to.
    if (auto current = round.Lock()) AddTo(current, _ctx.Press.Subscribe([this] { MakeTurn(); }));
  }));
  SpawnBlock(BlockType::Normal);
}

void StackGameplayEntity::EndRound() {
  // Emptied before it is disposed of, so a second call, as from Restart after a game over, does
  // nothing.
  if (auto round = std::exchange(_round, nullptr)) round->Dispose();
}

void StackGameplayEntity::Restart() {
  EndRound();
  _blocks->Restart();
  _numbers->Restart();
}

void StackGameplayEntity::SpawnBlock(BlockType type) {
  // MakeTurn and OnHitsBounds read the behaviour without a check, so it is set before the block
  // appears.
  _behavior = &BlockBehavior::Of(type);
  _ctx.GameplayVariables->ComingType->Set(type);
  _blocks->CreateNextBlock(type);
}

void StackGameplayEntity::MakeTurn() {
  // Judged before Drop, which changes the tower's top. A stinky block on the tower gives GameOver
  // and lands uncut; a bonus block beside it gives Continue.
  auto result = _blocks->GetDropResult();
  auto turn = _behavior->GetTurnResult(result);
  _blocks->Drop(result, _behavior->IsCut);
  ProcessTurnResult(turn);
}

void StackGameplayEntity::ProcessTurnResult(PlayerTurnResult result) {
  if (result == PlayerTurnResult::GameOver) return TryInvoke(_ctx.FinishLevel);
  SpawnBlock(_spawn->GetNextBlockType());
}

void StackGameplayEntity::OnHitsBounds() {
  // A gust overrides the type: even a normal block, which would bounce, is taken away.
  auto hit = _ctx.GameplayVariables->WindActive->Value() ? BlockHitResult::Skip : _behavior->OnHit;
  if (hit == BlockHitResult::Bounce) return _numbers->NegateAxis();
  _blocks->SkipBlock();
  // Has to precede the next spawn, which reads the axis for its starting place. In a gust it
  // changes nothing, so blocks keep coming the same way.
  _numbers->SwitchAxis();
  ProcessTurnResult(PlayerTurnResult::Continue);
}

}  // namespace minigames::stack

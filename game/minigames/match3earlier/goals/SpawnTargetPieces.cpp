/*
 * Sends a picture of each destroyed piece that counts towards a goal flying to its place on the
 * panel. Spawn notes what is needed and waits until the piece is nearly gone, then Fly takes a
 * chip from the pool and refreshes the panel when it lands. PiecesInFlight covers the whole way,
 * and HasComeToRest relies on it.
 */
#include "game/minigames/match3earlier/goals/SpawnTargetPieces.h"

#include "engine/tweens/Sequence.h"

namespace minigames::match3earlier {

using match3::TaskType;

SpawnTargetPieces::SpawnTargetPieces(Ctx ctx) : _ctx(std::move(ctx)) {
  _pool = AddTo(this, New<content::TemplatePool<match3::RewardChipFx>>(_ctx.Template, _ctx.Parent.Get(), false));
  // A new group starts its own row of flights, so the delays of the last one don't carry over.
  AddTo(this, _ctx.Destroyer->DestroyingPiecesGroup().Subscribe([this] { _interval = 0; }));
  AddTo(this, _ctx.Destroyer->Destroyed().Subscribe([this](const Ref<GamePiece>& piece) { Spawn(*piece); }));
}

bool SpawnTargetPieces::IsTaskWithTypeExists(TaskType goal) const {
  auto& tasks = _ctx.Channels->ListTask;
  auto found = std::ranges::find(tasks, goal, [](auto& task) { return task->Type; });
  // Zero still passes, as TaskDistributor has to have taken this piece off the count before. With
  // 2 wanted and 3 destroyed the counts are 1, 0 and -1, and the third doesn't fly.
  return found != tasks.end() && (*found)->CurrentCount->Value() >= 0;
}

void SpawnTargetPieces::Spawn(const GamePiece& piece) {
  constexpr float Flight = 0.8f, Interval = 0.05f;
  // An egg sets out as it is found, all others when they are nearly gone.
  constexpr float ShareBeforeStart = 0.8f, ShareUnderEraser = 0.5f, DelayOfEgg = 0.08f;
  auto goal = GoalOf(piece.Type);
  if (!IsTaskWithTypeExists(goal)) return;
  // One that is erased begins to fade then.
  float share = piece.TypeDestroyPiece == TypeDestroyPiece::BoosterCell ? ShareUnderEraser : ShareBeforeStart;
  // A piece that takes 0.5 s to go sets out after 0.4 s, or after 0.25 s if it was erased.
  float delay = goal == TaskType::Extra_egg ? DelayOfEgg : share * piece.TimeDestroy;
  // Copied now, as the piece may be gone when the delay is over. In a group the flights take 0.8,
  // 0.85, 0.9 s and so on, so they arrive one after another.
  Likeness likeness{goal, piece.Picture->Sprite, piece.GetTransform().Position(), Flight + _interval};
  _interval += Interval;
  auto& inFlight = *_ctx.Channels->PiecesInFlight;
  // Counted before the delay, or the board could seem at rest while a piece has yet to set out.
  inFlight.Set(inFlight.Value() + 1);
  New<Sequence>()->AppendInterval(delay)->Append(this, [this, likeness] { Fly(likeness); });
}

void SpawnTargetPieces::Fly(const Likeness& likeness) {
  auto onScreen = [this](Vec3 point) { return Vec2(_ctx.Camera->WorldToScreen(point)); };
  auto chip = _pool->Get();
  match3::RewardChipFx::Flight flight{.Sprite = likeness.Picture,
                                      .From = onScreen(likeness.From),
                                      .Size = onScreen(Vec3(1, 0, 0)).x - onScreen(Vec3(0)).x,
                                      .Target = _ctx.Panel->PlaceOf(likeness.Goal),
                                      .Difference = likeness.Duration / chip->Duration};
  // Goes by the order of TaskType: a value put between these two would be led out as well.
  bool isLedOut = likeness.Goal >= TaskType::Enema_block && likeness.Goal <= TaskType::CinemaClapperboard_block;
  auto way = isLedOut ? chip->MoveCanisterToTarget(flight) : chip->MoveChipToTarget(flight);
  way->OnComplete(this, [this, chip, goal = likeness.Goal] {
    _pool->Release(chip);
    _ctx.Panel->Refresh(goal);
    auto& inFlight = *_ctx.Channels->PiecesInFlight;
    // Must match the rise in Spawn, or the level would never come to its end.
    inFlight.Set(inFlight.Value() - 1);
  });
}

}  // namespace minigames::match3earlier

/*
 * Swaps the level object whenever the state becomes `Idle`: the old one is destroyed, and the next
 * is made once it is gone.
 */
#include "game/minigames/frame/shell/LevelSet.h"

#include "engine/physics/Physics.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/frame/levels/MiniGameLevelsLoop.h"

namespace minigames::frame {

LevelSet::LevelSet(Ctx ctx) : _ctx(std::move(ctx)) {
  int end = _ctx.Count - _ctx.PlayedOnce;
  The<MiniGameLevelsLoop>().Initialize(std::min(MiniGameLevelsAmount().MinLoopLevel, end - 1), end);
  AddTo(this, _ctx.State->Subscribe([this](GameState state) {
    if (state == GameState::Idle) LoadLevel();
  }));
}

Task<> LevelSet::LoadLevel() {
  auto old = CurrentLevel->Value();
  UnloadCurrentLevel();
  // A newer load raises the number, so an older one that is still waiting gives up instead of
  // making a second level.
  int loading = ++_loading;
  co_await DelayFrames(1);
  co_await WaitUntil([old] { return !old; });
  if (IsDisposed() || loading != _loading) co_return;
  auto level = _ctx.Make(Pick() + 1);
  The<Physics>().StartAnew();
  CurrentLevel->Set(level);
}

void LevelSet::UnloadCurrentLevel() {
  auto level = CurrentLevel->Value();
  CurrentLevel->Set(nullptr);
  if (level) level->Destroy();
}

// With a count of 40, level 39 is played as it is; 40 and beyond get a random earlier one, kept
// until the level changes.
int LevelSet::Pick() {
  int level = _ctx.Level->Value();
  if (level < _ctx.Count) return level;
  if (_replay.first != level) _replay = {level, The<MiniGameLevelsLoop>().GetNextRandomLevel()};
  return _replay.second;
}

}  // namespace minigames::frame

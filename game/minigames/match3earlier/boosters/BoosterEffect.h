#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3/boosters/HookFx.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// What is seen and heard of boosters at work.
class BoosterEffect final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::EffectPool> Effects;
    Ref<match3::IAudio> Audio;
  };

  explicit BoosterEffect(Ctx ctx);

  void PlayBrush(IntVec2 cell, float duration);
  // The brush reaches a cell after so many seconds.
  void Paint(IntVec2 cell, float delay);
  void PlayEraser(IntVec2 cell, float duration);
  // It holds the piece until that moves or the hook is put away.
  void PlayHook(const Ref<GamePiece>& piece);

 private:
  struct Grip {
    Ref<GamePiece> Piece;
    Ref<match3::HookFx> Hook;
    // When it lets go; nothing while it holds on.
    std::optional<double> End;
  };

  const Ref<SceneObject>& TemplateOf(match3::BoosterType type) const;
  void PlayTool(match3::BoosterType type, IntVec2 cell, float duration);
  bool IsHeld(const Ref<GamePiece>& piece) const;
  void FollowPieces();
  void Release(const Grip& grip);

  Ctx _ctx;
  std::vector<Grip> _grips;
};

}  // namespace minigames::match3earlier

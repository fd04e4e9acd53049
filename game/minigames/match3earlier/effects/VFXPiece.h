#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/views/CameraShakeView.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Shows what happens to pieces: they sparkle as they change places and burst in their colours, a rainbow ball's arrows
// fly to them, and frames tell which of them will be hit.
class VFXPiece final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::EffectPool> Effects;
    Ref<match3::CameraShakeView> CameraShake;
  };

  explicit VFXPiece(Ctx ctx);

  // The arrow arrives after so many seconds.
  static constexpr float ArrowFlight = 0.3f;
  void PlayEffectRainbowBall(IntVec2 from, const Ref<GamePiece>& target);
  // A frame in the colour of the piece, with which it falls.
  void Aim(const Ref<GamePiece>& target, float seconds);
  // From 0, for none, to 1.
  void Jolt(float strength);
  // Now and then, bonuses call attention to themselves. Those that are new join in.
  void LetBonusesIdle();

 private:
  struct Marker {
    Ref<GamePiece> Target;
    Ref<match3::SelectorView> Frame;
    double End = 0;
  };

  void PrepareForTheBusiestMove();
  void PlaySwap(IntVec2 from, IntVec2 to);
  void Burst(const GamePiece& piece);
  void FollowTargets();

  Ctx _ctx;
  std::vector<Marker> _markers;
};

}  // namespace minigames::match3earlier

/*
 * Sends a piece through a portal with two sprites: one shrinks, turns and fades at the entry, the
 * other grows and appears at the exit as it follows the Leap curve. Both are moved in local space,
 * relative to the object at their end.
 */
#include "game/minigames/match3earlier/effects/rigs/PortalRig.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

COMPONENT(PortalRig)

void PortalRig::Fields(engine::Fields& f) {
  f("Entry", Entry);
  f("Exit", Exit);
  f("EntryPiece", EntryPiece);
  f("ExitPiece", ExitPiece);
  f("Leap", Leap);
  f("Delay", Delay);
}

// The exit piece waits unseen, small and turned, which is where its tweens to full size and no
// turn begin.
void PortalRig::Reset() {
  Pose(EntryPiece);
  Pose(ExitPiece, Vec3(0.6f), -45);
  EntryPiece->Color.A = 1;
  ExitPiece->Color.A = 0;
}

void PortalRig::Raise(int) {
  constexpr float Half = 0.5f, Quarter = 0.25f, UntilExit = 0.2f, LeapDuration = 1.3f, Restart = 3;
  Stop();
  Reset();
  Entry->PlayActivateAnimation();
  // The exit piece starts the moment the entry piece has gone: with a Delay of 0.1, at 0.6. The
  // entry piece turns to either side at random.
  float out = Delay + Half, turn = The<Random>().Int(0, 2) ? 45.0f : -45.0f;
  // The tween runs linearly from 0 to 1, so the curve alone shapes the height.
  auto leap = [this](float share) { ExitPiece->GetTransform().SetLocalPosition({0, Leap.At(share), 0}); };
  Begin()
      ->Insert(UntilExit, this, [this] { Exit->PlayActivateAnimation(); })
      ->Insert(Delay, MoveLocalTo(EntryPiece, {0, -0.68f, 0}, Half)->SetEase(Ease::InQuint))
      ->Insert(Delay, ScaleTo(EntryPiece, 0.6f, Half)->SetEase(Ease::InQuint))
      ->Insert(Delay, RotateLocalTo(EntryPiece, {0, 0, turn}, Half)->SetEase(Ease::InCubic))
      ->Insert(Delay + Quarter, Fade(EntryPiece, 0, Quarter)->SetEase(Ease::InCubic))
      ->Insert(out, Tween::FromTo(this, 0.0f, 1.0f, LeapDuration, leap)->SetEase(Ease::Linear))
      ->Insert(out, ScaleTo(ExitPiece, 1.0f, Half)->SetEase(Ease::OutQuint))
      ->Insert(out, RotateLocalTo(ExitPiece, Vec3(0), Half)->SetEase(Ease::OutCubic))
      ->Insert(out, Fade(ExitPiece, 1, Quarter)->SetEase(Ease::OutCubic))
      ->Insert(Restart, this, [this] { Reset(); });
}

}  // namespace minigames::match3earlier

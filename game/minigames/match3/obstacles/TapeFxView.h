#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/LineRenderer.h"
#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A strip of tape twangs, comes off and tumbles away.
class TapeFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  // The strip 0 is the last to go. It turns by `extraDegrees` more than `EndAngles` say.
  void AnimateTape(int tapeId, float extraDegrees, IntVec2 gravity);

  // Lines of three points: the front one rises to the right, the others cross it.
  std::vector<Ref<LineRenderer>> Tapes;
  Ref<ParticleRenderer> FrontTapeParticle, BackTapeParticle;
  Curve ShakeCurve, FadeCurve, RotationCurve;
  Vec3 EndAngles{0, 0, 0};
  // How far along its curve the twang gets.
  float ShakeValue = 1;
  float ShakeDuration = 0.4f, MoveDelay = 0.15f, MoveDuration = 1, RotationDuration = 0.8f;
  Color EndColor;

 private:
  void HideTapes();
};

}  // namespace match3

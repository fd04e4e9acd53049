/*
 * Builds rings of emitters once, on awaking, and sets them off from the middle outwards each time
 * it is raised, while the picture, if there is one, shrinks and fades. Changes to Rings, Spacing
 * or the tint after that have no effect on emitters that exist.
 */
#include "game/minigames/match3earlier/effects/rigs/BurstRig.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

COMPONENT(BurstRig)

void BurstRig::Fields(engine::Fields& f) {
  f("Flag", Flag);
  f("Picture", Picture);
  f("Emitter", Emitter);
  f("Rings", Rings);
  f("Spacing", Spacing);
  f("Delay", Delay);
  f("IsTinted", IsTinted);
  f("Tint", Tint);
  f("RewindAfter", RewindAfter);
}

void BurstRig::OnAwake() {
  constexpr float Shades[] = {1, 1.05f, 0.75f};
  for (size_t ring = 0; ring < Rings.size(); ++ring) {
    auto& emitters = _rings.emplace_back();
    for (int i = 0; i < Rings[ring]; ++i) {
      auto emitter = emitters.emplace_back(Instantiate(Emitter, &GetTransform()));
      // Odd rings are turned by half a step, so that their emitters don't line up with the next
      // ring's. Six in ring 1 start at 30 degrees, not at 0. Ring 0 has no radius.
      float angle = 2 * std::numbers::pi_v<float> * (float(i) + 0.5f * float(ring % 2)) / float(Rings[ring]);
      emitter->GetTransform().SetLocalPosition(Vec3(std::cos(angle), std::sin(angle), 0) * Spacing * float(ring));
      // Rings beyond the third keep the last shade.
      float shade = Shades[std::min(ring, std::size(Shades) - 1)];
      if (IsTinted) emitter->Style.Colors = {Tint * Color{shade, shade, shade, shade}};
    }
  }
}

void BurstRig::Reset() {
  if (!Picture) return;
  Pose(Picture);
  Picture->Color.A = 1;
}

void BurstRig::Raise(int) {
  constexpr float Vanishing = 0.3f, Shrunk = 0.7f;
  Stop();
  Reset();
  auto timeline = Begin();
  if (Picture) timeline->Insert(0, Fade(Picture, 0, Vanishing))->Insert(0, ScaleTo(Picture, Shrunk, Vanishing));
  for (size_t ring = 0; ring < _rings.size(); ++ring)
    timeline->Insert(Delay * float(ring), this, [this, ring] { Emit(_rings[ring]); });
  // Should come after the picture has vanished, at 0.3 seconds, or it would reappear too early.
  timeline->Insert(RewindAfter, this, [this] { Reset(); });
}

}  // namespace minigames::match3earlier

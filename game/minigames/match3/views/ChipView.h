#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Color.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/Tween.h"

namespace match3 {

// A chip. The systems move and scale its object, whose place tells its cell. All that is only for the eye happens to
// the `Body` in it.
class ChipView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // Comes in over the edge of the board.
  void Enter(IntVec2 gravity);
  // Has come to the end of a fall.
  void Squash(IntVec2 gravity);
  // Under a finger that has gone so far, and back from there.
  void Lean(Vec2 pull);
  void LetGo();

  Ref<Transform> Body;
  Ref<SpriteRenderer> Picture;
  // Of the sparks that it bursts into.
  engine::Color Color;
  float EnterDuration = 0.1f, SquashDuration = 0.22f, LetGoDuration = 0.2f;
  float SquashShare = 0.16f, HeldScale = 1.15f;

 private:
  void Play(Ref<Tween> tween);

  Ref<Tween> _tween;
};

}  // namespace match3

/*
 * Plays one booster effect as a single sequence of overlapping tweens. The tool grows, swings from
 * side to side, and shrinks away at the end, while its particles are turned to the board's
 * gravity.
 */
#include "game/minigames/match3/boosters/BoosterFx.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(BoosterFx)

void BoosterFx::Fields(engine::Fields& f) {
  f("Tool", Tool);
  f("Scale", Scale);
  f("Reach", Reach);
  f("Tilt", Tilt);
  f("Strokes", Strokes);
  f("Particles", Particles);
}

void BoosterFx::Play(float duration, IntVec2 gravity) {
  // With a duration of 1 and 4 strokes, both are 0.2: strokes start at 0, 0.2, 0.4 and 0.6, and
  // the last ends at 0.8, just as the shrinking starts.
  float pop = duration / 5, stroke = (duration - pop) / Strokes;
  Pose(Tool, Vec3(0));
  for (auto& particles : Particles) Pose(particles, Vec3(1), DirectionToFloat(gravity));
  Emit(Particles);

  auto sequence = Begin()
                      ->Insert(0, ScaleTo(Tool, Scale, pop)->SetEase(Ease::OutBack))
                      ->Insert(duration - pop, ScaleTo(Tool, 0.0f, pop)->SetEase(Ease::InBack));
  for (int i = 0; i < Strokes; ++i) {
    float side = i % 2 == 0 ? 1 : -1;
    sequence->Insert(i * stroke, MoveLocalTo(Tool, Reach * side, stroke)->SetEase(Ease::InOutSine))
        ->Insert(i * stroke, RotateLocalTo(Tool, {0, 0, Tilt * side}, stroke)->SetEase(Ease::InOutSine));
  }
}

}  // namespace match3

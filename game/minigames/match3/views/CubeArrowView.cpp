/*
 * Sends a coloured arrow from the effect's own place to a point in the world, and hides it on
 * arrival.
 */
#include "game/minigames/match3/views/CubeArrowView.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(CubeArrowView)

void CubeArrowView::Fields(engine::Fields& f) {
  f("ArrowSprite", ArrowSprite);
  f("TailSprite", TailSprite);
  f("MoveToCurve", MoveToCurve);
  f("ArrowDuration", ArrowDuration);
}

void CubeArrowView::Init(Vec3 target, Color color) {
  ArrowSprite->Color = TailSprite->Color = color;
  Vec3 way = target - GetTransform().Position();
  // The picture points right, so a way of (0, 2) turns it by 90 degrees. This also shows the arrow
  // again after an earlier flight.
  Pose(ArrowSprite, Vec3(1), glm::degrees(std::atan2(way.y, way.x)));
  Begin()->Append(MoveTo(ArrowSprite, target, ArrowDuration)->SetEase(MoveToCurve))->Append(this, [this] {
    ArrowSprite->Owner().SetActive(false);
  });
}

}  // namespace match3

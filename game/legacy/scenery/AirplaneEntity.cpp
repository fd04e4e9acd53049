/*
 * Loads one plane and sends it over the map in an endless round. StartFlight picks a way, moves
 * the plane along it with a tween and calls itself again on completion, so at most one flight is
 * under way.
 */
#include "game/legacy/scenery/AirplaneEntity.h"

#include "engine/math/Splines.h"
#include "engine/tweens/Tween.h"
#include "game/content/LoadUntilThere.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/scenery/AirplanePaths.h"

namespace legacy {

namespace {

// As seen from the plane.
constexpr Vec3 ShadowOffset(0, -5, 0);

}  // namespace

AirplaneEntity::AirplaneEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  if (_ctx.IsAirplaneFeatureEnabled->Value()) LoadAirplane();
}

Task<> AirplaneEntity::LoadAirplane() {
  auto original = co_await content::LoadUntilThere<SceneObject>(*this, _ctx.AssetLoader, AirplaneAssetPath);
  // The entity may be gone by the time the load ends.
  if (IsDisposed() || !original) co_return;
  auto plane = AddTo(this, content::AsTemplateContent(original))->Get();
  _planeRoot = &plane->GetTransform();
  _planeRoot->SetLocalScale(Vec3(PlaneSize));
  // The offset is scaled with the plane: 5 down at size 2 makes 10.
  if (auto* shadow = _planeRoot->Find(ShadowName)) shadow->SetLocalPosition(ShadowOffset);
  StartFlight(FirstDelay);
}

void AirplaneEntity::StartFlight(float delay) {
  auto points = _ctx.Paths->Get()->RandomPoints();
  if (!_planeRoot || points.empty()) return;
  auto way = New<Path>(std::move(points));
  // Lets the plane wait out the delay at the start of its new way.
  MoveTo(*way, 0);
  // At a speed of 30, a way of 600 units takes 20 seconds.
  Tween::FromTo(this, 0, 1, way->Length() / Speed, [this, way](float share) { MoveTo(*way, share); })
      ->SetEase(Ease::Linear)
      ->SetDelay(delay)
      ->OnComplete(this, [this] { StartFlight(NextDelay); });
}

void AirplaneEntity::MoveTo(const Path& way, float share) const {
  if (!_planeRoot) return;
  _planeRoot->SetPosition(way.At(share));
  // Without a direction the plane keeps its last rotation.
  if (Vec3 ahead = TangentAt(way, share); ahead != Vec3(0)) _planeRoot->SetRotation(LookRotation(ahead));
}

}  // namespace legacy

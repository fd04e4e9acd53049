/*
 * Extends a spline to each tapped place and moves a taxi along the points cached from it.
 * _distance is how far the taxi has come from the first cached point, so it must shrink when the
 * road loses its first curve. A change to the spline has to end in Draw, which renews the cache
 * that the two lines and Drive read.
 */
#include "game/tools/widgets/roads/DrawnRoad.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/LineRenderer.h"
#include "engine/files/GameFolder.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "game/core/input/InputUtils.h"
#include "game/legacy/traffic/tools/Spline.h"
#include "game/legacy/traffic/tools/SplineCache.h"
#include "game/legacy/traffic/tools/VehicleTrafficLight.h"
#include "game/town/camera/CameraExtensions.h"

namespace tools::widgets {

COMPONENT(DrawnRoad)

using legacy::Spline;
using legacy::TrafficLightState;

void DrawnRoad::Fields(engine::Fields& f) {
  f("Road", Road);
  f("Cache", Cache);
  f("Tarmac", Tarmac);
  f("Middle", Middle);
  f("Light", Light);
  f("Stop", Stop);
  f("Go", Go);
}

void DrawnRoad::OnStart() {
  The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
  _taxi = &Instantiate(The<Assets>().Load<SceneObject>("vehicles/taxi"))->GetTransform();
  Draw();
}

void DrawnRoad::OnUpdate() {
  auto* finger = The<Input>().PrimaryTouch();
  if (finger && finger->Phase == PointerPhase::Pressed && InputUtils::IsOnScene(finger->Position))
    LeadTo(town::CameraExtensions::GroundAt(*Camera::Main(), finger->Position));

  bool isGreen = Light->State() == TrafficLightState::Green;
  Stop->SetActive(!isGreen);
  Go->SetActive(isGreen);
  // A step before the light it waits.
  Vec3 ahead = _taxi->Position() + _taxi->Forward() * 2.0f;
  // The distance is taken from a point 2 ahead of the taxi. Heading straight for a light on its
  // path, it halts about 3.6 before it; once nearer than 0.4, it drives on even at red.
  if (isGreen || glm::distance(ahead, Light->GetTransform().Position()) > 1.6f) Drive(3 * The<Clock>().DeltaTime());
}

void DrawnRoad::LeadTo(Vec3 place) {
  constexpr int MostCurves = 6, Quality = 16;
  constexpr float ShortestCurve = 2;
  // Read before AddCurve, which moves the road's end to the new place.
  Vec3 end = Road->GetPoint(1);
  if (glm::distance(end, place) < ShortestCurve) return;
  // The first handle keeps the old end's direction, so the joint has no kink, and reaches half the
  // gap: for a tap 8 away it lies 4 past the end.
  Vec3 onward = glm::normalize(Road->GetVelocity(1)) * (glm::distance(end, place) * 0.5f);
  Road->AddCurve(place);
  Road->SetControlPoint(Road->LastIndex() - 2, end + onward, Spline::Space::World);
  Road->SetControlPoint(Road->LastIndex() - 1, Mix(place, end + onward, 0.5f), Spline::Space::World);
  if (Road->CurveCount() > MostCurves) {
    // Measured while the curve still exists. A taxi 30 along, with a first curve of 12, is then 18
    // along the shorter road; one still on that curve moves to the new start.
    _distance = std::max(0.0f, _distance - Road->GetCurveLength(0, 0, 1, Quality));
    Road->RemovePoint(0);
  }
  Draw();
}

void DrawnRoad::Draw() {
  Cache->CacheCurve();
  Tarmac->Points = Middle->Points = Cache->Points();
}

void DrawnRoad::Drive(float distance) {
  // With segments of 2 and 3, a distance of 4 leaves 2 after the first and puts the taxi two
  // thirds along the second. What is left after the last point is taken back, so waiting stores up
  // no distance for a later leap.
  _distance += distance;
  float left = _distance;
  auto& points = Cache->Points();
  for (size_t i = 1; i < points.size(); ++i) {
    Vec3 way = points[i] - points[i - 1];
    float length = glm::length(way);
    if (left > length) {
      left -= length;
      continue;
    }
    _taxi->SetPosition(points[i - 1] + way * (left / length));
    _taxi->SetRotation(glm::slerp(_taxi->Rotation(), LookRotation(way), 0.2f));
    return;
  }
  // At the end it waits for more road.
  _distance -= left;
}

}  // namespace tools::widgets

/*
 * Shows the points on a curtain and lets the number count up or down to a new value while the gem
 * swells. SetPoints() only sets where the count starts and ends; OnUpdate() does the counting by
 * real time.
 */
#include "standins/host/screens/Plaque.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

namespace standins::host {

COMPONENT(Plaque)

namespace {

constexpr float SecondsToCount = 0.6f;
constexpr float GemSwell = 0.3f;

}  // namespace

void Plaque::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Pill", _pill);
  f("Gem", _gem);
  f("Number", _number);
}

void Plaque::OnUpdate() {
  _counted = std::min(1.0f, _counted + The<Clock>().RealDeltaTime() / SecondsToCount);
  // From 100 to 200, the number is 150 after 0.3 s, with the gem at its largest, 1.3. Without
  // points there is a "…".
  _number->SetText(_points ? std::to_string(std::lround(std::lerp<double>(_countedFrom, *_points, _counted))) : "…");
  _gem->SetLocalScale(Vec3(1 + GemSwell * std::sin(_counted * std::numbers::pi_v<float>)));
  Curtain::OnUpdate();
}

void Plaque::Appear(bool slides, float canvasScale, bool isTappedThrough) {
  _pill->Owner().GetComponent<Graphic>()->IsRaycastTarget = !isTappedThrough;
  // A canvas scale of 3 with 2 pixels per point makes the pill 1.5 times as large.
  _pill->SetLocalScale(Vec3(std::clamp(canvasScale / Canvas::PixelsPerPoint(), 0.5f, 2.0f)));
  Slides = slides;
  Show();
}

void Plaque::Leave(bool slides) {
  Slides = slides;
  Hide();
}

void Plaque::SetPoints(int points, bool isAnimated) {
  // The same number again leaves a running count alone.
  if (_points == points) return;
  // Only known points can be counted from: the first ones, also after Forget(), are there at once.
  _counted = isAnimated && _points ? 0 : 1;
  _countedFrom = _points.value_or(0);
  _points = points;
}

void Plaque::Forget() { _points.reset(); }

}  // namespace standins::host

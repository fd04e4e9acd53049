/*
 * Moves a content rectangle behind a view by finger, wheel and its own momentum. The input
 * handlers place the content at once; FollowFrame, late in the frame, lets it fly or spring back,
 * measures the speed of a drag and then reports changes to the bars and listeners. These steps go
 * by _areas, the view and the content in the view's space, which UpdateAreas has to refresh before
 * OffsetAfter can say how far the content is from covering the view.
 */
#include "engine/canvas/ScrollRect.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// In units per second. Slowing by a factor takes very long to reach 0, so Fly stops what is slower
// than this.
constexpr float SlowestFlight = 1;
// Whoever touches something slower than this doesn't do so to stop it.
constexpr float SlowestCatch = 60;

bool IsSame(Vec2 a, Vec2 b) { return glm::dot(a - b, a - b) < 1e-10f; }
bool IsSame(const Rect& a, const Rect& b) { return IsSame(a.Min, b.Min) && IsSame(a.Size, b.Size); }

constexpr float Rubber = 0.55f;

// The farther something is pulled beyond its end, the less it follows.
float RubberDelta(float overStretching, float viewSize) {
  // At first it follows by 0.55 of the pull, and it stays within one view size: with a view of
  // 200, a pull of 100 moves it by about 43.
  float share = 1 - 1 / (std::abs(overStretching) * Rubber / viewSize + 1);
  return std::copysign(share * viewSize, overStretching);
}

// How far it was pulled to be there.
float OverStretchingAt(float rubberDelta, float viewSize) {
  // The reverse of RubberDelta: 43 in a view of 200 gives about 100 again. The limit of 0.99 keeps
  // the divisor above 0.
  float share = std::min(std::abs(rubberDelta) / viewSize, 0.99f);
  return std::copysign(share / (1 - share) / Rubber * viewSize, rubberDelta);
}

// The next place of something that a spring pulls to its target without letting it swing.
float SpringTo(float target, float current, float& speed, float smoothTime, float seconds) {
  float pull = 2 / std::max(smoothTime, 0.0001f);
  float x = pull * seconds;
  // Close to e to the power of -x, which keeps the spring steady in long frames too.
  float damping = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  float change = current - target;
  float step = (speed + pull * change) * seconds;
  speed = (speed - pull * step) * damping;
  float next = target + (change + step) * damping;
  // Still on the same side of the target; otherwise it has arrived, and the rest of the speed
  // goes.
  if ((target - current > 0) != (next > target)) return next;
  speed = 0;
  return target;
}

}  // namespace

COMPONENT(ScrollRect)

void ScrollRect::Fields(engine::Fields& f) {
  f("Content", Content);
  f("Viewport", Viewport);
  f("Horizontal", Horizontal);
  f("Vertical", Vertical);
  f("Movement", Movement);
  f("Elasticity", Elasticity);
  f("Inertia", Inertia);
  f("DecelerationRate", DecelerationRate);
  f("ScrollSensitivity", ScrollSensitivity);
  f("HorizontalBar", _bars[AxisX]);
  f("VerticalBar", _bars[AxisY]);
}

// Not with `OnLateUpdate`, which asks for memory at each enabling: one in a row of a list comes and goes as that
// scrolls.
void ScrollRect::OnAwake() {
  AddTo(this, The<FrameLoop>().On(FramePhase::LateUpdate, [this] {
    if (IsRunning()) FollowFrame();
  }));
}

void ScrollRect::OnEnable() {
  for (Axis axis : {AxisX, AxisY}) SetBar(axis, _bars[axis]);
  RectOf(*this).MarkLayoutDirty();
}

void ScrollRect::OnDisable() {
  for (auto& subscription : _barSubscriptions) {
    if (subscription) subscription->Dispose();
  }
  SetDragging(false);
  // The next enabling lays out anew and takes what it finds as already reported.
  _isWheeling = _hasLayout = false;
  Velocity = {0, 0};
  RectOf(*this).MarkLayoutDirty();
}

void ScrollRect::FollowFrame() {
  if (!Content) return;
  EnsureLayout();
  UpdateAreas();
  Vec2 offset = OffsetAfter({0, 0});
  // Menus go on while the game's time stands still.
  float seconds = The<Clock>().RealDeltaTime();
  if (seconds > 0) {
    if (!_isDragging && !IsLed && (offset != Vec2(0) || Velocity != Vec2(0))) offset = Fly(offset, seconds);
    if (_isDragging && Inertia) {
      Vec2 measured = (Content->AnchoredPosition() - _reportedPosition) / seconds;
      // The speed to fly on with after the release. At 60 frames a second it takes over a sixth of
      // the difference per frame, which evens out a jerky finger.
      Velocity += (measured - Velocity) * std::min(seconds * 10, 1.0f);
    }
  }
  if (HasNews()) {
    UpdateBars(offset);
    _valueChanged.OnNext(NormalizedPosition());
    RememberReport();
  }
  ShowBars();
  _isWheeling = false;
}

Vec2 ScrollRect::Fly(Vec2 offset, float seconds) {
  Vec2 start = Content->AnchoredPosition(), position = start;
  for (int axis : {AxisX, AxisY}) {
    float& speed = Velocity[axis];
    bool springsBack = Movement == ScrollMovement::Elastic && offset[axis] != 0;
    if (springsBack) {
      float smoothTime = Elasticity * (_isWheeling ? 3.0f : 1.0f);
      position[axis] = SpringTo(start[axis] + offset[axis], start[axis], speed, smoothTime, seconds);
    } else {
      // The rate is what remains of the speed after a second, however the frames fall: at 0.25,
      // each half of a second leaves a half.
      speed = Inertia ? speed * std::pow(DecelerationRate, seconds) : 0;
    }
    if (std::abs(speed) < SlowestFlight) speed = 0;
    if (!springsBack) position[axis] += speed * seconds;
  }
  if (Movement == ScrollMovement::Clamped) {
    offset = OffsetAfter(position - start);
    position += offset;
  }
  SetContentAnchoredPosition(position);
  return offset;
}

void ScrollRect::SetContentAnchoredPosition(Vec2 position) {
  for (int axis : {AxisX, AxisY}) {
    if (!Scrolls(axis)) position[axis] = Content->AnchoredPosition()[axis];
  }
  if (position == Content->AnchoredPosition()) return;
  Content->SetAnchoredPosition(position);
  UpdateAreas();
}

void ScrollRect::EnsureLayout() {
  if (std::exchange(_hasLayout, true)) return;
  The<Canvases>().Update();
  UpdateAreas();
  UpdateBars({0, 0});
  RememberReport();
}

void ScrollRect::UpdateAreas() {
  auto& view = ViewRect();
  _areas = {view.GetRect(), {}};
  if (!Content) return;
  // A box around all four corners, as the content may be turned or scaled against the view.
  Vec2 min{std::numeric_limits<float>::max()}, max{-min};
  for (Vec3 corner : Content->WorldCorners()) {
    Vec2 local = Vec2(view.ToLocal(corner));
    min = glm::min(min, local);
    max = glm::max(max, local);
  }
  // Content smaller than the window behaves as if it filled it, held by its pivot.
  Vec2 excess = glm::max(_areas.View.Size - (max - min), Vec2(0));
  // With a view 300 high, content 100 high and the pivot at the top, the lower side moves down by
  // 200 and the upper one stays.
  _areas.Content = {min - excess * Content->Pivot(), max - min + excess};
}

// How far the content has to go to cover the view again: if it begins at -50 in a view from 0 and
// moves by 60, it leaves a gap of 10, so the answer is -10.
Vec2 ScrollRect::OffsetAfter(Vec2 delta) const {
  // What is less than this comes from rounding.
  constexpr float Least = 0.001f;
  Vec2 offset{0, 0};
  if (Movement == ScrollMovement::Unrestricted) return offset;
  auto& [view, content] = _areas;
  Vec2 atMin = view.Min - (content.Min + delta), atMax = view.Max() - (content.Max() + delta);
  if (Horizontal) offset.x = atMin.x < -Least ? atMin.x : atMax.x > Least ? atMax.x : 0;
  if (Vertical) offset.y = atMax.y > Least ? atMax.y : atMin.y < -Least ? atMin.y : 0;
  return offset;
}

float ScrollRect::NormalizedPosition(Axis axis) {
  UpdateAreas();
  auto& [view, content] = _areas;
  float hidden = content.Size[axis] - view.Size[axis];
  if (hidden <= 1e-6f * content.Size[axis]) return view.Min[axis] > content.Min[axis] ? 1 : 0;
  // 0 is the left or lower end: with 200 hidden, 50 of them before the view's start, this is 0.25.
  return (view.Min[axis] - content.Min[axis]) / hidden;
}

void ScrollRect::SetNormalizedPosition(Vec2 position) {
  SetNormalizedPosition(position.x, AxisX);
  SetNormalizedPosition(position.y, AxisY);
}

void ScrollRect::SetNormalizedPosition(float position, Axis axis) {
  if (!Content) return;
  EnsureLayout();
  UpdateAreas();
  auto& [view, content] = _areas;
  float hidden = content.Size[axis] - view.Size[axis];
  Vec2 place = Content->AnchoredPosition();
  // The formula of NormalizedPosition solved for the place.
  float target = place[axis] + view.Min[axis] - position * hidden - content.Min[axis];
  if (std::abs(target - place[axis]) <= 0.01f) return;
  Content->SetAnchoredPosition(axis, target);
  Velocity[axis] = 0;
  UpdateAreas();
}

bool ScrollRect::HasNews() const {
  return !IsSame(_areas.View, _reportedAreas.View) || !IsSame(_areas.Content, _reportedAreas.Content) ||
         !IsSame(Content->AnchoredPosition(), _reportedPosition);
}

void ScrollRect::RememberReport() {
  _reportedAreas = _areas;
  _reportedPosition = Content ? Content->AnchoredPosition() : Vec2(0);
}

void ScrollRect::OnInitializePotentialDrag(PointerEvent& event) {
  if (event.Button != PointerButton::Primary) return;
  // Has to come before the speed is cleared: a touch that stops a flight counts as a catch.
  event.IsCatch |= glm::length(Velocity) > SlowestCatch;
  Velocity = {0, 0};
}

void ScrollRect::OnBeginDrag(PointerEvent& event) {
  if (!IsDraggedWith(event.Button) || !IsActive()) return;
  _fingers.push_back(event.PointerId);
  Follow(event, event.Position);
  _isDragging = true;
}

void ScrollRect::Follow(const PointerEvent& finger, Vec2 place) {
  UpdateAreas();
  _finger = finger.PointerId;
  _dragStart = ToLocal(ViewRect(), place, finger.PressCamera.Get()).value_or(Vec2(0));
  _contentStart = Content->AnchoredPosition();
  if (Movement != ScrollMovement::Elastic) return;
  Vec2 offset = OffsetAfter({0, 0});
  for (int axis : {AxisX, AxisY}) {
    // What is on show has already gone through the rubber. The start is put where the pull would
    // be without it, 100 instead of 43, or OnDrag would apply it twice and the content would jump.
    if (offset[axis] != 0) _contentStart[axis] += offset[axis] - OverStretchingAt(offset[axis], _areas.View.Size[axis]);
  }
}

void ScrollRect::OnDrag(PointerEvent& event) {
  if (!_isDragging || !IsDraggedWith(event.Button) || !IsActive()) return;
  // The leading finger has gone and another moves: it takes over from where it was before this
  // step, so that the step counts.
  if (!_finger) Follow(event, event.Position - event.Delta);
  if (_finger != event.PointerId) return;
  auto finger = ToLocal(ViewRect(), event.Position, event.PressCamera.Get());
  if (!finger) return;
  UpdateAreas();
  Vec2 position = _contentStart + *finger - _dragStart;
  Vec2 offset = OffsetAfter(position - Content->AnchoredPosition());
  // First back to the edge, then beyond it by what the rubber allows.
  position += offset;
  for (int axis : {AxisX, AxisY}) {
    if (Movement == ScrollMovement::Elastic && offset[axis] != 0) {
      position[axis] -= RubberDelta(offset[axis], _areas.View.Size[axis]);
    }
  }
  SetContentAnchoredPosition(position);
}

void ScrollRect::OnEndDrag(PointerEvent& event) {
  if (!IsDraggedWith(event.Button)) return;
  std::erase(_fingers, event.PointerId);
  if (_finger == event.PointerId) _finger.reset();
  // Other fingers keep the drag going, and the next one that moves takes the lead.
  _isDragging = !_fingers.empty();
}

void ScrollRect::SetDragging(bool isDragging) {
  _isDragging = isDragging;
  if (isDragging) return;
  _fingers.clear();
  _finger.reset();
}

void ScrollRect::OnScroll(PointerEvent& event) {
  if (!IsActive()) return;
  EnsureLayout();
  UpdateAreas();
  // Turning the wheel down or to the right goes on towards the end, whichever way the content lies.
  Vec2 delta{event.ScrollDelta.x, -event.ScrollDelta.y};
  // With one direction to scroll, the stronger turn of the wheel drives it, even one across.
  if (Vertical && !Horizontal) delta = {0, std::abs(delta.x) > std::abs(delta.y) ? delta.x : delta.y};
  if (Horizontal && !Vertical) delta = {std::abs(delta.y) > std::abs(delta.x) ? delta.y : delta.x, 0};
  _isWheeling = delta != Vec2(0);
  Vec2 start = Content->AnchoredPosition(), position = start + Vec2(-delta.x, delta.y) * ScrollSensitivity;
  // Elastic content may go beyond its end here; _isWheeling then gives the spring in Fly three
  // times the smooth time for that frame.
  if (Movement == ScrollMovement::Clamped) position += OffsetAfter(position - start);
  SetContentAnchoredPosition(position);
}

}  // namespace engine

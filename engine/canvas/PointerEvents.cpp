#include "engine/canvas/PointerEvents.h"

#include "engine/base/Log.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/ClickSound.h"
#include "engine/canvas/Graphic.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/frame/FrameLoop.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

template <class Handler>
Handler* AsRunning(const Ref<Component>& component) {
  auto* handler = dynamic_cast<Handler*>(component.Get());
  return handler && component->IsRunning() ? handler : nullptr;
}

// The nearest object, from this one upwards, that handles such events.
template <class Handler>
Ref<SceneObject> FindHandler(const Ref<SceneObject>& from) {
  for (Transform* at = from ? &from->GetTransform() : nullptr; at; at = at->Parent()) {
    if (std::ranges::any_of(at->Owner().Components(), AsRunning<Handler>)) return &at->Owner();
  }
  return {};
}

template <class Handler>
Ref<SceneObject> FindHandlerAbove(const SceneObject& object) {
  auto* parent = object.GetTransform().Parent();
  return parent ? FindHandler<Handler>(&parent->Owner()) : nullptr;
}

// The same, but passing over those that leave this event to others.
template <class Handler>
Ref<SceneObject> FindWanting(const Ref<SceneObject>& from, const PointerEvent& event) {
  auto refuses = [&](const Ref<Component>& component) {
    auto* filter = AsRunning<IDragFilter>(component);
    return filter && !filter->Wants(event);
  };
  auto nearest = FindHandler<Handler>(from);
  for (auto at = nearest; at; at = FindHandlerAbove<Handler>(*at)) {
    if (std::ranges::none_of(at->Components(), refuses)) return at;
  }
  return nearest;
}

// Handlers may end themselves, their object or each other.
template <class Handler>
void Send(Ref<SceneObject> target, void (Handler::*handle)(PointerEvent&), PointerEvent& event) {
  if (!target) return;
  auto components = target->Components();
  // A button may hide itself when it is clicked, and is to be heard all the same.
  auto sound = std::ranges::find_if(components, AsRunning<ClickSound>);
  if (sound != components.end()) std::rotate(components.begin(), sound, sound + 1);
  for (auto& component : components) {
    auto* handler = AsRunning<Handler>(component);
    if (handler) LogFailures([&] { (handler->*handle)(event); });
  }
}

Ref<SceneObject> TouchedAt(Vec2 screenPoint) {
  // What has slid off the screen under a finger isn't covered there by anything, and is out of reach all the same.
  if (screenPoint != glm::clamp(screenPoint, Vec2(0), Vec2(The<Screen>().Size()))) return nullptr;
  auto* graphic = The<Canvases>().FindTouched(screenPoint);
  return graphic ? &graphic->Owner() : nullptr;
}

}  // namespace

PointerEvents::PointerEvents() {
  // Who listens to the input itself comes first.
  The<Input>();
  The<FrameLoop>().Always(FramePhase::Input, [this] { Update(); });
}

void PointerEvents::TakeAllFingers() {
  _hasTakenAll = true;
  for (auto& press : std::exchange(_presses, {})) End(*press, false);
}

void PointerEvents::TakeFromButtonsOn(const SceneObject& object) {
  // Whoever hears of it may end other presses.
  for (size_t i = 0; i < _presses.size(); ++i) {
    Ref<Press> press = _presses[i];
    auto& clickable = press->Clickable;
    if (clickable && clickable->GetTransform().IsWithin(object.GetTransform())) TakeFromButton(*press);
  }
}

void PointerEvents::Update() {
  auto& input = The<Input>();
  _hasClicked = _hasTakenAll = false;
  for (auto& pointer : input.Pointers()) Follow(pointer);
  if (input.Scroll() != Vec2(0)) Scroll();
}

void PointerEvents::Follow(const Pointer& pointer) {
  if (pointer.Phase == PointerPhase::Pressed) return Begin(pointer);
  auto found = std::ranges::find(_presses, pointer.Id, [](auto& press) { return press->Event.PointerId; });
  if (found == _presses.end()) return;

  Ref<Press> press = *found;
  press->Event.Position = pointer.Position;
  press->Event.Delta = pointer.Delta;
  // What a dragging finger does in the frame in which it goes up is cut short and says nothing about its speed. But a
  // flick may be over before it was seen to move.
  if (pointer.IsDown() || !press->IsDragging) Drag(*press);
  if (pointer.IsDown()) return;
  std::erase(_presses, press);
  End(*press, pointer.Phase == PointerPhase::Released);
}

void PointerEvents::Begin(const Pointer& pointer) {
  auto touched = TouchedAt(pointer.Position);
  if (!touched) return;
  auto press = _presses.emplace_back(New<Press>());
  auto& event = press->Event;
  event = {.PointerId = pointer.Id,
           .Button = pointer.Button(),
           .Position = pointer.Position,
           .PressPosition = pointer.Position,
           .PressCamera = Canvas::Above(touched->GetTransform())->Viewer()};

  press->Clickable = FindHandler<IPointerClickHandler>(touched);
  if (auto* rect = press->Clickable ? dynamic_cast<RectTransform*>(&press->Clickable->GetTransform()) : nullptr) {
    if (auto spot = ToLocal(*rect, event.Position, event.PressCamera.Get())) press->Spot = Vec3(*spot, 0);
  }
  press->Pressed = FindHandler<IPointerDownHandler>(touched);
  press->Draggable = FindHandler<IDragHandler>(touched);
  Send(press->Pressed, &IPointerDownHandler::OnPointerDown, event);
  if (!press->Pressed) press->Pressed = press->Clickable;
  for (auto at = press->Draggable; at; at = FindHandlerAbove<IDragHandler>(*at)) {
    Send(at, &IInitializePotentialDragHandler::OnInitializePotentialDrag, event);
  }
  if (event.IsCatch) TakeFromButton(*press);
}

void PointerEvents::TakeFromButton(Press& press) {
  press.Clickable = nullptr;
  Send(std::exchange(press.Pressed, {}), &IPointerUpHandler::OnPointerUp, press.Event);
}

void PointerEvents::Drag(Press& press) {
  auto& event = press.Event;
  if (event.Delta == Vec2(0) || !press.Draggable) return;
  if (!press.IsDragging && !BeginDrag(press)) return;
  Send(press.Draggable, &IDragHandler::OnDrag, event);
}

bool PointerEvents::BeginDrag(Press& press) {
  auto& event = press.Event;
  float threshold = DragThreshold * Canvas::PixelsPerPoint();
  Vec2 way = event.Position - event.PressPosition;
  if (glm::length(way) < threshold) return false;
  press.IsDragging = true;
  press.Draggable = FindWanting<IDragHandler>(press.Draggable, event);

  // However far the finger got in a slow frame, what is dragged loses only the way to this place.
  Vec2 position = std::exchange(event.Position, event.PressPosition + glm::normalize(way) * threshold);
  Send(press.Draggable, &IBeginDragHandler::OnBeginDrag, event);
  event.Position = position;
  if (press.Pressed != press.Draggable) TakeFromButton(press);
  return true;
}

// A button gives way under the finger, and a sheet may still be sliding: what counts is where it was pressed.
Vec2 PointerEvents::ReleasedAt(const Press& press, const SceneObject& clickable) {
  auto& event = press.Event;
  if (press.IsDragging || !press.Spot) return event.Position;
  Vec3 spot = clickable.GetTransform().ToWorld(*press.Spot);
  Vec2 now = event.PressCamera ? Vec2(event.PressCamera->WorldToScreen(spot)) : Vec2(spot);
  return now + event.Position - event.PressPosition;
}

void PointerEvents::End(Press& press, bool isClick) {
  auto& event = press.Event;
  bool before = std::exchange(_isTakingAway, !isClick);
  Send(std::exchange(press.Pressed, {}), &IPointerUpHandler::OnPointerUp, event);
  auto clickable = std::exchange(press.Clickable, {});
  if (isClick && !_hasClicked && clickable &&
      clickable == FindHandler<IPointerClickHandler>(TouchedAt(ReleasedAt(press, *clickable)))) {
    _hasClicked = true;
    Send(clickable, &IPointerClickHandler::OnPointerClick, event);
  }
  auto draggable = std::exchange(press.Draggable, {});
  if (press.IsDragging) Send(draggable, &IEndDragHandler::OnEndDrag, event);
  _isTakingAway = before;
}

void PointerEvents::Scroll() {
  auto& input = The<Input>();
  PointerEvent event{.Position = input.Position(), .ScrollDelta = input.Scroll() * PointsPerNotch};
  Send(FindWanting<IScrollHandler>(TouchedAt(event.Position), event), &IScrollHandler::OnScroll, event);
}

}  // namespace engine

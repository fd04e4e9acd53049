/*
 * Device calls only queue closures, and once per frame `Update` resets what lasted one frame,
 * replays the queue and then calls the listeners. A `Try` method that answers false leaves its
 * report at the front, which holds back all later reports too, so they keep their order across
 * fingers and keys.
 */
#include "engine/input/Input.h"

#include "engine/frame/FrameLoop.h"

namespace engine {

Input::Input() {
  The<FrameLoop>().Always(FramePhase::Input, [this] { Update(); });
}

const Pointer* Input::PrimaryTouch() const {
  auto found = std::ranges::find_if(_pointers, &Pointer::IsPrimary);
  return found == _pointers.end() ? nullptr : &*found;
}

const Pointer* Input::Find(int id) const {
  auto found = std::ranges::find(_pointers, id, &Pointer::Id);
  return found == _pointers.end() ? nullptr : &*found;
}

int Input::TouchCount() const {
  return int(std::ranges::count_if(_pointers, [](auto& pointer) { return pointer.IsFinger() && pointer.IsDown(); }));
}

std::span<const Vec2> Input::WayOf(int id) const {
  auto way = _ways.find(id);
  return way == _ways.end() ? std::span<const Vec2>() : way->second;
}

void Input::Press(int id, Vec2 position) {
  _reports.push_back([=, this] { return TryPress(id, position); });
}

void Input::Move(int id, Vec2 position) {
  _reports.push_back([=, this] { return TryMove(id, position); });
}

void Input::Release(int id) {
  _reports.push_back([=, this] { return TryRelease(id); });
}

void Input::Turn(Vec2 notches) {
  _reports.push_back([=, this] {
    _scroll += notches;
    return true;
  });
}

void Input::SetDown(Key key, bool isDown) {
  _reports.push_back([=, this] { return TrySetDown(key, isDown); });
}

void Input::Cancel() {
  _reports.push_back([this] { return TryCancel(); });
}

void Input::Update() {
  // What went up last frame has been seen for a frame and goes now, which frees its number for a
  // new press.
  std::erase_if(_pointers, [](auto& pointer) { return !pointer.IsDown(); });
  for (auto& pointer : _pointers) {
    pointer.Phase = PointerPhase::Held;
    pointer.Delta = {0, 0};
  }
  for (auto& [id, way] : _ways) way.clear();
  _keysChanged.clear();
  _wasCanceled = false;
  _delta = _scroll = {0, 0};

  while (!_reports.empty() && _reports.front()()) _reports.pop_front();

  _updated.CallEach();
}

bool Input::TryPress(int id, Vec2 position) {
  // What went up in this very frame is seen doing so first.
  if (auto* before = Find(id)) return before->IsDown();
  bool isPrimary = id >= 0 && TouchCount() == 0;
  // The old primary touch is still listed when it went up in this frame; waiting keeps it the only
  // one.
  if (isPrimary && PrimaryTouch()) return false;

  _pointers.push_back({.Id = id, .IsPrimary = isPrimary, .Position = position, .PressPosition = position});
  // `_delta` stays as it is: a jump to a new press is no movement.
  if (isPrimary) _position = position;
  return true;
}

bool Input::TryMove(int id, Vec2 position) {
  // The mouse moves as finger 0, and its other pressed buttons go along.
  auto moves = [id](const Pointer& pointer) { return pointer.Id == id || (id == 0 && !pointer.IsFinger()); };
  // Checked for all before any is changed, since a report that waits is run again from the start.
  for (auto& pointer : _pointers) {
    if (moves(pointer) && pointer.Phase != PointerPhase::Held) return false;
  }
  for (auto& pointer : _pointers) {
    if (!moves(pointer)) continue;
    pointer.Delta += position - pointer.Position;
    pointer.Position = position;
    _ways[pointer.Id].push_back(position);
  }

  auto* primary = PrimaryTouch();
  if (primary ? primary->Id == id : id == 0) {
    _delta += position - _position;
    _position = position;
  }
  return true;
}

bool Input::TryRelease(int id) {
  auto pointer = std::ranges::find(_pointers, id, &Pointer::Id);
  // Nothing to let go of, as when a cancel came before: the report is used up.
  if (pointer == _pointers.end()) return true;
  if (pointer->Phase != PointerPhase::Held) return false;
  pointer->Phase = PointerPhase::Released;
  return true;
}

bool Input::TrySetDown(Key key, bool isDown) {
  if (IsDown(key) == isDown) return true;
  // A key changes once in a frame at most, so a quick down and up takes two frames.
  if (!_keysChanged.insert(key).second) return false;
  if (isDown) {
    _keysDown.insert(key);
  } else {
    _keysDown.erase(key);
  }
  return true;
}

bool Input::TryCancel() {
  // A press or key change from this very frame is to be seen before everything is let go.
  if (!_keysChanged.empty()) return false;
  for (auto& pointer : _pointers) {
    if (pointer.Phase == PointerPhase::Pressed) return false;
  }
  for (auto& pointer : _pointers) {
    if (pointer.IsDown()) pointer.Phase = PointerPhase::Canceled;
  }
  // Keys let go here count as changed, so one pressed again waits for the next frame.
  _keysChanged = std::exchange(_keysDown, {});
  _wasCanceled = true;
  return true;
}

}  // namespace engine

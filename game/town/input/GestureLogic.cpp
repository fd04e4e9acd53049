/*
 * Turns the raw tap, press and hold actions into interactions with things on the scene. Each logic
 * remembers where its gesture began, looks up what is touched through GetData, and watches every
 * frame for a pinch, which ends a tap, a hold, or a drag that has not set out. Starts and progress
 * have to pass the filters, while the cancels of a drag or a hold go straight to the event.
 */
#include "game/town/input/GestureLogic.h"

#include "engine/input/Input.h"
#include "engine/streams/Timers.h"
#include "game/core/input/InputUtils.h"

namespace town {

using InputUtils::IsInRadius;
using InputUtils::IsOnScene;
using InputUtils::IsPointerOverUi;
using InputUtils::LowestInOrder;

namespace {

// Whoever pinches means the camera, also when one of the fingers rests on a house. But one on a button has no part in
// it.
bool IsPinching() {
  return std::ranges::any_of(The<Input>().Pointers(), [](const Pointer& pointer) {
    // Judged by where the finger came down: one that slid off a button onto the scene still
    // doesn't count.
    return pointer.IsFinger() && !pointer.IsPrimary && pointer.IsDown() && IsOnScene(pointer.PressPosition);
  });
}

}  // namespace

TapInputLogic::TapInputLogic(Ctx ctx) : GestureLogic(std::move(ctx)) {
  auto& tap = _ctx.Actions->Tap();
  AddTo(this, tap.Started().Subscribe([this] {
    if (!IsPointerOverUi(Position())) _startPos = Position();
  }));
  AddTo(this, tap.Canceled().Subscribe([this] { _startPos.reset(); }));
  AddTo(this, EveryFrame().Subscribe([this] {
    if (IsPinching()) _startPos.reset();
  }));
  AddTo(this, tap.Performed().Subscribe([this] { OnReleased(); }));
}

void TapInputLogic::OnReleased() {
  auto start = std::exchange(_startPos, {});
  if (!start || !IsInRadius(*start, Position(), TapRadius)) return;
  auto objects = _ctx.GetData(Position());
  if (!objects.empty())
    PublishIfAccepted({.ScreenPos = Position(), .RawData = objects, .Data = LowestInOrder(objects)});
}

DragInputLogic::DragInputLogic(Ctx ctx, Ref<ReadOnlyProperty<bool>> enabled)
    : GestureLogic(std::move(ctx)), _enabled(std::move(enabled)) {
  auto& press = _ctx.Actions->Press();
  AddTo(this, press.Started().Subscribe([this] {
    _startPos = Position();
    // Without a start here the whole press stays no drag, even if dragging is enabled later or the
    // finger moves onto a thing.
    if (_enabled->Value() && !IsPointerOverUi(Position())) Follow(DragState::Started);
  }));
  AddTo(this, EveryFrame().Subscribe([this] { GoOn(); }));
  AddTo(this, press.Canceled().Subscribe([this] { Cancel(Position()); }));
  AddTo(this, _enabled->Changes().Subscribe([this] { Cancel({0, 0}); }));
}

void DragInputLogic::GoOn() {
  if (!_dragging) return;
  // Forgotten for good once it is out of the radius of 8: a finger that moved 9 and came back is
  // still dragging, and can no longer begin a pinch.
  if (_startPos && !IsInRadius(*_startPos, Position(), StillRadius)) _startPos.reset();
  if (!_startPos) {
    Follow(DragState::Performed);
  } else if (IsPinching()) {
    Cancel(Position());
  }
}

void DragInputLogic::Follow(DragState state) {
  auto objects = _ctx.GetData(Position());
  // Over empty ground a drag is silent, but not over.
  if (objects.empty()) return;
  // Set whether or not the filters accept, so a drag goes on unheard under a lock and can still be
  // canceled.
  _dragging = true;
  PublishIfAccepted({.State = state, .ScreenPos = Position(), .Data = objects.front(), .RawData = objects});
}

// Past the filters, so that listeners can always end what they have begun.
void DragInputLogic::Cancel(Vec2 position) {
  if (std::exchange(_dragging, false)) _ctx.Event->Execute({.State = DragState::Canceled, .ScreenPos = position});
}

HoldInputLogic::HoldInputLogic(Ctx ctx) : GestureLogic(std::move(ctx)) {
  auto& hold = _ctx.Actions->Hold();
  AddTo(this, hold.Started().Subscribe([this] { Start(); }));
  AddTo(this, hold.Canceled().Subscribe([this] { Cancel(); }));
  AddTo(this, hold.Performed().Subscribe([this] { Perform(); }));
  AddTo(this, EveryFrame().Subscribe([this] {
    // Runs also when no hold is under way; Cancel then finds no data and stays silent.
    if (IsPinching() || !IsInRadius(_startPos, Position(), HoldRadius)) Cancel();
  }));
}

void HoldInputLogic::Start() {
  _startPos = Position();
  if (IsPointerOverUi(_startPos)) return;
  _startHoldData = _ctx.GetData(_startPos);
  if (!_startHoldData.empty())
    PublishIfAccepted({HoldState::Started, _startPos, LowestInOrder(_startHoldData), _startHoldData});
}

void HoldInputLogic::Perform() {
  if (_startHoldData.empty()) return;
  // What was touched at the start counts, though the finger may have moved a little since.
  auto object = LowestInOrder(_startHoldData);
  // Who heard of the start must hear of an end, also when a lock has come in between.
  if (!_ctx.Filters->Filter(object)) return Cancel();
  // Emptied before the listeners are called, so that a later Cancel sends no second end.
  _ctx.Event->Execute({HoldState::Performed, Position(), object, std::exchange(_startHoldData, {})});
}

void HoldInputLogic::Cancel() {
  if (!std::exchange(_startHoldData, {}).empty()) _ctx.Event->Execute({HoldState::Canceled, Position()});
}

}  // namespace town

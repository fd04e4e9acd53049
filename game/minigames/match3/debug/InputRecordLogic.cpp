/*
 * Collects gestures with the pause before each, saves them with the seed under the level's number,
 * and can send a record through the input feature again. Recording is off at first, and the debug
 * panel switches it.
 */
#include "game/minigames/match3/debug/InputRecordLogic.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/frame/Clock.h"
#include "engine/tasks/Waits.h"

namespace match3 {

InputRecordLogic::InputRecordLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _data{.Seed = _ctx.Seed}, _lastActionTime(The<Clock>().Time()) {
  SetRecording(false);
  _debugger->AddOption("SaveRec", [this] { Save(); }, "Match3");
  AddTo(this,
        _ctx.Input->Gestures()->Subscribe([this](ActionType action, Vec2 position) { Record(action, position); }));
}

void InputRecordLogic::SetRecording(bool isOn) {
  _isRecord = isOn;
  // The panel offers just the option that leads to the other state.
  _debugger->RemoveOption(isOn ? "RecInput" : "EndRec");
  _debugger->AddOption(isOn ? "EndRec" : "RecInput", [this, isOn] { SetRecording(!isOn); }, "Match3");
}

void InputRecordLogic::Record(ActionType action, Vec2 position) {
  if (!_isRecord) return;
  double now = The<Clock>().Time();
  // Gestures at 10.0 and 10.4 seconds give the second an interval of 0.4. The time stands still
  // while recording is off, so the first interval afterwards covers that gap too.
  _data.RecordData.push_back({action, float(now - std::exchange(_lastActionTime, now)), position.x, position.y});
}

void InputRecordLogic::Save() const {
  _data.Save(_ctx.LevelNumber);
  Log::Info("save success");
}

// The record is taken by value, so it lasts as long as the coroutine.
Task<> InputRecordLogic::Perform(AutoPlayData record) {
  for (auto& gesture : record.RecordData) {
    if (IsDisposed()) co_return;
    double now = The<Clock>().Time(), next = now + gesture.Interval;
    Log::Info("start:{} at {}", NameOf(gesture.Action), now);
    _ctx.Input->OnGesture(gesture.Action, {gesture.X, gesture.Y});
    Log::Info("next in:{}", next);
    co_await WaitUntil([next] { return The<Clock>().Time() + Clock::Rounding >= next; });
  }
}

}  // namespace match3

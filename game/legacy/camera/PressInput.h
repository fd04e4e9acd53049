#pragma once

#include "engine/input/ActionMap.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/camera/ITouchInput.h"

namespace legacy {

// Watches each press of the first finger until it is clear whether it is of one certain kind. All tell where the finger
// is.
class PressInput : public BaseDisposable {
 public:
  Observable<Vec2> Started() const { return _started; }
  Observable<Vec2> Canceled() const { return _canceled; }
  Observable<Vec2> Performed() const { return _performed; }

 protected:
  // By `actions`, which have a "Press" and a "Position". The press may last so many seconds, or must.
  PressInput(const Ref<ActionMap>& actions, const Ref<ITouchInput>& touch, float seconds);

  // These are called only while it isn't clear yet.
  virtual void OnReleased() = 0;
  virtual void OnFrame() = 0;

  void Perform() { End(_performed); }
  void Cancel() { End(_canceled); }

  bool IsNear() const;
  bool IsOverUi() const;
  // Whoever pinches means the camera, also when one of the fingers rests on a house.
  bool IsPinching() const { return _touch && _touch->SceneTouchCount() > 1; }
  float Elapsed() const;
  const float _seconds;

 private:
  void Start();
  void End(const Subject<Vec2>& event);
  Vec2 Position() const { return _position.Vector(); }

  const InputAction& _position;
  Ref<ActionMap> _actions;
  Ref<ITouchInput> _touch;
  bool _isWaiting = false;
  Vec2 _pressedPos{0, 0};
  double _pressedTime = 0;
  Subject<Vec2> _started{this}, _canceled{this}, _performed{this};
};

// A short press beside the interface. A longer one is canceled before the finger is lifted.
class TapInput final : public PressInput {
 public:
  TapInput(const Ref<ActionMap>& actions, const Ref<ITouchInput>& touch) : PressInput(actions, touch, 0.2f) {}

 private:
  void OnReleased() override { Elapsed() <= _seconds && !IsOverUi() && IsNear() ? Perform() : Cancel(); }
  void OnFrame() override {
    if (Elapsed() > _seconds || IsPinching()) Cancel();
  }
};

// A finger that stays in one place beside the interface.
class HoldInput final : public PressInput {
 public:
  HoldInput(const Ref<ActionMap>& actions, const Ref<ITouchInput>& touch) : PressInput(actions, touch, 1) {}

 private:
  void OnReleased() override { Cancel(); }
  void OnFrame() override {
    if (!IsNear() || IsOverUi() || IsPinching()) return Cancel();
    if (Elapsed() >= _seconds) Perform();
  }
};

// A finger that leaves its place. One that rests on the interface is given up.
class DragInput final : public PressInput {
 public:
  DragInput(const Ref<ActionMap>& actions, const Ref<ITouchInput>& touch) : PressInput(actions, touch, 1) {}

 private:
  void OnReleased() override { Cancel(); }
  void OnFrame() override {
    if (!IsNear()) return Perform();
    if (Elapsed() >= _seconds && IsOverUi()) Cancel();
  }
};

}  // namespace legacy

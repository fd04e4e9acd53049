#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "game/legacy/camera/ITouchInput.h"

namespace engine {
struct Pointer;
}

namespace legacy {

// Tells what fingers and mouse do on the region map. A turn of the wheel is two fingers that spread around the mouse.
class TouchGestureInput final : public Component, public ITouchInput {
 public:
  // How many seconds a tap may take, and how many the next one there to make it a double tap.
  float TapThreshold = 0.2f;
  // A notch of the wheel spreads the fingers so many times, and is mostly through in so many seconds.
  float WheelRatio = 1.15f;
  float WheelTime = 0.2f;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  Observable<Vec2> PointerDown() const override { return _pointerDown; }
  Observable<Vec2> PointerUp() const override { return _pointerUp; }
  Observable<> Gesture() const override { return _gesture; }
  Observable<Vec2> Tap() const override { return _tap; }
  Observable<Vec2> DoubleTap() const override { return _doubleTap; }
  Observable<> Release() const override { return _release; }

  int SceneTouchCount() const override;
  Vec2 GetTouch(int index) const override;

 private:
  struct Finger {
    int Id = 0;
    bool IsOnScene = false;
    double PressedAt = 0;
  };
  struct Wheel {
    Vec2 Middle{0, 0};
    // Wide enough for its smallest steps to count.
    float Spacing = 1000;
    float NotchesLeft = 0;
  };

  void Update();
  void Press(const Pointer& pointer);
  void Lift(const Pointer& pointer);
  void CountTap(Vec2 position);
  void TurnWheel();
  void StopWheel();

  std::vector<Finger> _fingers;
  std::optional<Wheel> _wheel;
  double _lastTapTime = -std::numeric_limits<double>::infinity();
  Vec2 _lastTapPlace{0, 0};
  Subject<Vec2> _pointerDown{this}, _pointerUp{this}, _tap{this}, _doubleTap{this};
  Subject<> _gesture{this}, _release{this};
};

}  // namespace legacy

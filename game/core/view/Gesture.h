#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/input/Input.h"
#include "game/core/view/UiComponent.h"

namespace core {

// How many fingers count where a gesture may only have one. A scene can leave out those that rest on a button.
struct TouchInfo final : Module {
  std::function<int()> TouchCount = [] { return The<Input>().TouchCount(); };
};

// The way of one finger over an object, from the moment it begins to drag until it is lifted: the base of drags and
// swipes. It doesn't begin while two fingers are on the screen, and stands still when a second one comes.
class Gesture : public UiComponent, public IBeginDragHandler, public IDragHandler, public IEndDragHandler {
 public:
  bool IsInteractable = true;
  // Whether the log tells what happens.
  bool DebugLog = false;

  void Fields(engine::Fields& f) override;
  // A finger that was on it when it went is a stranger when it comes back.
  void OnDisable() override { _finger.reset(); }

  bool CanInteract() const { return IsRunning() && IsInteractable; }

  // Whether an event comes from the only finger that counts.
  static bool IsAlone(const PointerEvent& event);
  // Whether it may begin a drag where `finger` was the last to do so.
  static bool MayBegin(const PointerEvent& event, std::optional<int> finger);

  void OnBeginDrag(PointerEvent& event) final;
  void OnDrag(PointerEvent& event) final;
  void OnEndDrag(PointerEvent& event) final;

 protected:
  virtual void Begin() = 0;
  // The way since the last time, in points of a canvas that fills the screen.
  virtual void Move(Vec2 way) = 0;
  // Also comes when it may no longer be interacted with.
  virtual void End() = 0;

 private:
  std::optional<int> _finger;
  Vec2 _position{0, 0};
};

}  // namespace core

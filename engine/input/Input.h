#pragma once

#include "engine/base/CallbackList.h"
#include "engine/base/Runtime.h"
#include "engine/input/Key.h"
#include "engine/input/Pointer.h"

namespace engine {

// What the player does with fingers, mouse and keyboard, as it stands in this frame.
//
// Devices report whenever they like, and the reports take effect at the start of the next frame. A finger comes down or
// goes up once in a frame at most, and then stays where it is until the next: so a tap that is quicker than a frame is
// seen by everyone, and a press is seen where it was made.
class Input final : public Module {
 public:
  Input();

  // Those that are down, and those that went up in this frame, in the order in which they came down.
  const std::vector<Pointer>& Pointers() const { return _pointers; }
  const Pointer* PrimaryTouch() const;
  // Nothing when this one is not there.
  const Pointer* Find(int id) const;
  // Where a finger has got to on its way through this frame, one place after the other. The last one is its position.
  std::span<const Vec2> WayOf(int id) const;

  // How many fingers are on the screen. One that goes up in this frame no longer is.
  int TouchCount() const;

  // Where the mouse is, or the primary touch, or where that was last; and the way it went since the last frame.
  Vec2 Position() const { return _position; }
  Vec2 Delta() const { return _delta; }
  // How far the mouse wheel was turned since the last frame, in notches; up and right are positive.
  Vec2 Scroll() const { return _scroll; }

  bool IsDown(Key key) const { return _keysDown.contains(key); }

  // Whether everything was let go in this frame because the player turned away from the game.
  bool WasCanceled() const { return _wasCanceled; }

  // Called in each frame when all of this is up to date.
  Ref<Listening> OnUpdated(std::function<void()> callback) { return _updated.Add(std::move(callback)); }

  // The reports of the devices. A mouse that moves with no button down is finger 0 that moves without being down.
  void Press(int id, Vec2 position);
  void Move(int id, Vec2 position);
  void Release(int id);
  void Turn(Vec2 notches);
  void SetDown(Key key, bool isDown);
  // Lets go of everything without anything being meant by it.
  void Cancel();

 private:
  void Update();
  // These take effect at once, or answer false when they have to wait for the next frame.
  bool TryPress(int id, Vec2 position);
  bool TryMove(int id, Vec2 position);
  bool TryRelease(int id);
  bool TrySetDown(Key key, bool isDown);
  bool TryCancel();

  std::deque<std::function<bool()>> _reports;
  std::vector<Pointer> _pointers;
  std::map<int, std::vector<Vec2>> _ways;
  Vec2 _position{0, 0};
  Vec2 _delta{0, 0};
  Vec2 _scroll{0, 0};
  std::set<Key> _keysDown;
  std::set<Key> _keysChanged;
  bool _wasCanceled = false;
  CallbackList<> _updated;
};

}  // namespace engine

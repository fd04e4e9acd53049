#pragma once

#include "engine/input/Key.h"
#include "engine/math/Vector.h"
#include "engine/streams/Subject.h"

namespace engine {

class Fields;

// What fingers, mouse and keys can tell an action.
enum class Control {
  Keys,      // which of the action's keys are held down
  Press,     // whether the primary touch is down, which is also the mouse's primary button
  Position,  // where that is or was last, in pixels
  Delta,     // how far it went since the last frame
  SecondaryButton,
  MiddleButton,
  Scroll,  // how far the mouse wheel was turned since the last frame
  // The same of single fingers.
  Press0,
  Press1,
  Position0,
  Position1,
};
BOOST_DESCRIBE_ENUM(Control, Keys, Press, Position, Delta, SecondaryButton, MiddleButton, Scroll, Press0, Press1,
                    Position0, Position1)

// What the player must do with a control for the action to be performed.
enum class Interaction {
  Change,  // whatever changes its value
  Press,   // press it
  Tap,     // press it and let go within a moment
  Hold,    // press it and keep it down for some time
};
BOOST_DESCRIBE_ENUM(Interaction, Change, Press, Tap, Hold)

// An action as data describes it: {"Control": "Press", "Interaction": "Hold", "Duration": 0.7}.
struct InputActionSettings {
  engine::Control Control = engine::Control::Keys;
  engine::Interaction Interaction = engine::Interaction::Change;
  // How long a tap may take and a hold must last, in seconds of the player's own time.
  float Duration = 0.2f;
  // Keys in one list do the same. When opposite ones are down, the upper or the right one counts.
  std::vector<Key> Up, Down, Left, Right;

  void Fields(engine::Fields& f);
};

// Something that the player may want to do, whatever it is done with.
class InputAction final : public Object {
 public:
  explicit InputAction(InputActionSettings settings) : _settings(std::move(settings)) {}

  // The control was pressed. What comes of it is still open, except for a plain press.
  Observable<> Started() const { return _started; }
  Observable<> Performed() const { return _performed; }
  // A plain press has ended, or a tap or hold came to nothing.
  Observable<> Canceled() const { return _canceled; }

  // The control's value, as it is for the whole frame; zero while the action is disabled.
  Vec2 Vector() const { return _value; }
  // The first part of it, which is all there is for buttons and for keys to the left and right.
  float Value() const { return _value.x; }

 private:
  friend class ActionMap;

  void Enable();
  void Disable();
  // All actions have their new values before any of them tells about it.
  void Refresh();
  void Tell();

  Vec2 Read() const;
  Vec2 ReadKeys() const;
  void Begin();
  void GoOn();
  void End();

  const InputActionSettings _settings;
  Vec2 _value{0, 0};
  bool _hasChanged = false;
  // From the press to the release, or until the hold was performed.
  bool _isUnderWay = false;
  double _pressedAt = 0;
  // Until the last frame that found the control down. When it went up after that isn't known, however long the next
  // took.
  float _secondsDown = 0;
  Subject<> _started, _performed, _canceled;
};

}  // namespace engine

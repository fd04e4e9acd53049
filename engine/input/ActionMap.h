#pragma once

#include "engine/input/InputAction.h"

namespace engine {

// Which finger, button or key does what in one part of the game, as a file says it:
//
//     {
//       "Actions": {
//         "Position": {"Control": "Position"},
//         "Hold": {"Control": "Press", "Interaction": "Hold", "Duration": 0.7},
//         "Zoom": {"Left": ["Q"], "Right": ["E"]}
//       }
//     }
struct ActionMapSettings final : Object {
  tsl::ordered_map<std::string, InputActionSettings> Actions;

  void Fields(engine::Fields& f);
};

// The actions of one part of the game, by name. They tell nothing before the map is enabled. A frame's actions come
// before its pointer events, and also see what happens over the interface.
class ActionMap final : public Object, public IDisposable {
 public:
  explicit ActionMap(const Ref<ActionMapSettings>& settings);
  ~ActionMap() override;

  // Throws when there is no action of this name.
  const InputAction& At(std::string_view name) const;

  void Enable();
  void Disable();
  bool IsEnabled() const { return bool(_updates); }

  void Dispose() override { Disable(); }

 private:
  void Update();

  tsl::ordered_map<std::string, Ref<InputAction>> _actions;
  Ref<Listening> _updates;
};

}  // namespace engine

/*
 * Shows one of several object groups: a new index is clamped and kept, then the other groups are
 * switched off before the chosen one is switched on.
 */
#include "game/town/map/views/ObjectsStateSwitch.h"

#include "engine/scene/Register.h"

namespace town::map {

COMPONENT(ObjectsState)
COMPONENT(ObjectsStateSwitch)

void ObjectsState::Fields(engine::Fields& f) {
  f("Id", _id);
  f("Objects", _objects);
}

void ObjectsState::SetActive(bool active) {
  for (auto& object : _objects) object->SetActive(active);
}

void ObjectsStateSwitch::Fields(engine::Fields& f) {
  f("States", _states);
  f("Index", _index);
}

void ObjectsStateSwitch::SetState(int index) {
  // Without any state the upper bound below would be -1, less than the lower one, which std::clamp
  // doesn't allow.
  if (_states.empty()) return;
  _index = std::clamp(index, 0, int(_states.size()) - 1);
  auto& chosen = _states[_index];
  for (auto& state : _states) {
    if (state != chosen) state->SetActive(false);
  }
  // This comes last, because an object shared with another group has just been switched off by the
  // loop.
  chosen->SetActive(true);
}

void ObjectsStateSwitch::SetNextState() { SetState(_index + 1 < int(_states.size()) ? _index + 1 : 0); }

}  // namespace town::map

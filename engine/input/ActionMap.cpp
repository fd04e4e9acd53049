/*
 * Builds one action from each settings entry and, while enabled, runs them all from the input
 * module's update callback. The listening in `_updates` doubles as the enabled flag.
 */
#include "engine/input/ActionMap.h"

#include "engine/base/Failure.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"

namespace engine {

RECORD(ActionMapSettings)

void ActionMapSettings::Fields(engine::Fields& f) { f("Actions", Actions); }

ActionMap::ActionMap(const Ref<ActionMapSettings>& settings) {
  for (auto& [name, action] : settings->Actions) _actions.emplace(name, New<InputAction>(action));
}

ActionMap::~ActionMap() {
  if (_updates) _updates->Dispose();
}

const InputAction& ActionMap::At(std::string_view name) const {
  auto found = _actions.find(std::string(name));
  if (found == _actions.end()) throw ArgumentError(fmt::format("There is no input action '{}'", name));
  return *found->second;
}

void ActionMap::Enable() {
  if (_updates) return;
  for (auto& [name, action] : _actions) action->Enable();
  _updates = The<Input>().OnUpdated([this] { Update(); });
}

void ActionMap::Disable() {
  if (!_updates) return;
  // Emptied before the actions cancel, so their subscribers already find the map disabled.
  std::exchange(_updates, {})->Dispose();
  for (auto& [name, action] : _actions) action->Disable();
}

void ActionMap::Update() {
  // A subscriber may drop the last other reference to the map while it is being told.
  Ref<ActionMap> self = this;
  for (auto& [name, action] : _actions) action->Refresh();
  for (auto& [name, action] : _actions) {
    // A subscriber may also disable the map; later actions then stay silent.
    if (IsEnabled()) action->Tell();
  }
}

}  // namespace engine

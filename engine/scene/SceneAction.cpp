/*
 * Finds and runs actions by way of the `Fields` method that components have anyway. `DoAction`
 * hands a `Call` to one component after another, and the first that asks `ValueFor` about the
 * wanted name gets the value. `DoAll` does this for a whole list.
 */
#include "engine/scene/SceneAction.h"

#include "engine/base/Log.h"

namespace engine {

namespace {

// Goes through what a component tells and lets one of its actions happen.
class Call final : public Fields {
 public:
  Call(std::string_view action, const Json& value) : _action(action), _value(value) {}

  bool IsDone() const { return _isDone; }

 private:
  void Visit(std::string_view, void*, const FieldType&, FieldOption) override {}

  const Json* ValueFor(std::string_view action) override {
    // Once an action has been met, a second one of the same name in that component gets nothing.
    if (_isDone || action != _action) return nullptr;
    _isDone = true;
    return &_value;
  }

  std::string_view _action;
  const Json& _value;
  bool _isDone = false;
};

}  // namespace

void SceneAction::Fields(engine::Fields& f) {
  f("On", On);
  f("Do", Do);
  f("With", With);
}

bool DoAction(const SceneObject& object, std::string_view action, const Json& value) {
  Call call(action, value);
  // The action may change the object's components.
  for (auto& component : std::vector(object.Components())) {
    component->Fields(call);
    if (call.IsDone()) return true;
  }
  return false;
}

void DoAll(const std::vector<SceneAction>& actions) {
  // Works on a copy, since an action may change the list or destroy the component that holds it.
  for (auto& action : std::vector(actions)) {
    // Wrapped one by one, so that a failing action doesn't keep the next from its turn.
    LogFailures([&] {
      if (action.On && !DoAction(*action.On, action.Do, action.With)) {
        Log::Warning("'{}' has nothing that can {}", action.On->Name(), action.Do);
      }
    });
  }
}

}  // namespace engine

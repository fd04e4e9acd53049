/*
 * Connects named input actions to the methods of listeners. Each of the two groups joins a map of
 * actions with a table from action name to method. Adding a listener subscribes it to the three
 * phases of every action in the table, and removing it disposes of just those subscriptions.
 * Listeners may be added before or after `Enable`, which switches on both maps; `Dispose` switches
 * them off and lets go of all listeners.
 */
#include "game/tools/input/UserInput.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"

namespace tools {

RECORD(UserInputSettings)

using Phase = CallbackContext::Phase;

void UserInputSettings::Fields(engine::Fields& f) {
  f("UI", UI);
  f("Main", Main);
}

template <class Listener>
UserInput::Actions<Listener>::Actions(std::string name, const Ref<ActionMapSettings>& settings, Handlers handlers)
    : _name(std::move(name)), _map(New<ActionMap>(settings)), _handlers(std::move(handlers)) {
  // Looks up every action of the table now, so that a missing one shows at construction and not
  // when the first listener is added.
  for (auto& [action, handler] : _handlers) _map->At(action);
}

template <class Listener>
void UserInput::Actions<Listener>::AddCallbacks(const Ref<Listener>& listener) {
  auto isThis = [&](auto& known) { return known.first == listener; };
  if (!listener || std::ranges::any_of(_listeners, isThis)) return;
  auto& subscriptions = _listeners.emplace_back(listener, std::vector<Ref<IDisposable>>()).second;
  for (auto& [name, handler] : _handlers) {
    auto* action = &_map->At(name);
    // The outer lambda binds the listener, its method and a path such as "UI/Click"; the inner one
    // adds the phase and reads `Vector()` only when it is called. `to` is a plain pointer, while
    // the entry in `_listeners` holds the `Ref` beside the subscriptions.
    auto tell = [action, path = fmt::format("{}/{}", _name, name), handler = handler,
                 to = listener.Get()](Phase phase) { return [=] { (to->*handler)({path, phase, action->Vector()}); }; };
    subscriptions.push_back(action->Started().Subscribe(tell(Phase::Started)));
    subscriptions.push_back(action->Performed().Subscribe(tell(Phase::Performed)));
    subscriptions.push_back(action->Canceled().Subscribe(tell(Phase::Canceled)));
  }
}

template <class Listener>
void UserInput::Actions<Listener>::RemoveCallbacks(const Ref<Listener>& listener) {
  auto known = std::ranges::find(_listeners, listener, [](auto& each) { return each.first; });
  if (known == _listeners.end()) return;
  // Taken out first, because erasing the entry destroys its vector.
  auto subscriptions = std::move(known->second);
  _listeners.erase(known);
  for (auto& subscription : subscriptions) subscription->Dispose();
}

// The loop hands over a copy of the `Ref`, since `RemoveCallbacks` takes it by reference and
// erases the very entry it lies in. As `AddCallbacks` ignores null, a null listener just empties
// the list.
template <class Listener>
void UserInput::Actions<Listener>::SetCallbacks(const Ref<Listener>& listener) {
  while (!_listeners.empty()) RemoveCallbacks(Ref(_listeners.back().first));
  AddCallbacks(listener);
}

// The member templates are defined in this source only, so both uses are instantiated here for
// others to link against.
template class UserInput::Actions<UserInput::IUIActions>;
template class UserInput::Actions<UserInput::IMainActions>;

UserInput::UserInput() : UserInput(The<Assets>().Load<UserInputSettings>("input/UserInput")) {}

UserInput::UserInput(const Ref<UserInputSettings>& settings)
    : UI("UI", settings->UI,
         {{"Click", &IUIActions::OnClick},
          {"Point", &IUIActions::OnPoint},
          {"EscapeAction", &IUIActions::OnEscapeAction}}),
      Main("Main", settings->Main,
           {{"Contact", &IMainActions::OnContact},
            {"Contact0", &IMainActions::OnContact0},
            {"Contact1", &IMainActions::OnContact1},
            {"Point", &IMainActions::OnPoint},
            {"Point0", &IMainActions::OnPoint0},
            {"Point1", &IMainActions::OnPoint1},
            {"Click", &IMainActions::OnClick}}) {}

void UserInput::Enable() {
  UI.Get()->Enable();
  Main.Get()->Enable();
}

void UserInput::Disable() {
  UI.Get()->Disable();
  Main.Get()->Disable();
}

void UserInput::Dispose() {
  Disable();
  UI.SetCallbacks(nullptr);
  Main.SetCallbacks(nullptr);
}

}  // namespace tools

#pragma once

#include "engine/input/ActionMap.h"

namespace tools {

struct UserInputSettings final : Object {
  Ref<ActionMapSettings> UI, Main;

  void Fields(engine::Fields& f);
};

// What has happened to an action, such as "UI/Click".
struct CallbackContext {
  enum class Phase : uint8_t { Started, Performed, Canceled };

  std::string Action;
  Phase What{};
  Vec2 Value{0, 0};
};

// The input of a game for touch screens: one map of actions for its interface and the Escape key, the other for up to
// two fingers. Neither tells anything before it is enabled.
class UserInput final : public Object, public IDisposable {
 public:
  class IUIActions {
   public:
    virtual ~IUIActions() = default;
    virtual void OnClick(const CallbackContext& context) = 0;
    virtual void OnPoint(const CallbackContext& context) = 0;
    virtual void OnEscapeAction(const CallbackContext& context) = 0;
  };

  class IMainActions {
   public:
    virtual ~IMainActions() = default;
    virtual void OnContact(const CallbackContext& context) = 0;
    virtual void OnContact0(const CallbackContext& context) = 0;
    virtual void OnContact1(const CallbackContext& context) = 0;
    virtual void OnPoint(const CallbackContext& context) = 0;
    virtual void OnPoint0(const CallbackContext& context) = 0;
    virtual void OnPoint1(const CallbackContext& context) = 0;
    virtual void OnClick(const CallbackContext& context) = 0;
  };

  // One of the two, with those who hear of it.
  template <class Listener>
  class Actions {
   public:
    using Handler = void (Listener::*)(const CallbackContext& context);
    using Handlers = std::vector<std::pair<std::string, Handler>>;

    // Throws when the settings lack one of the actions.
    Actions(std::string name, const Ref<ActionMapSettings>& settings, Handlers handlers);

    const Ref<ActionMap>& Get() const { return _map; }

    // Each hears of everything once, however often it is added.
    void AddCallbacks(const Ref<Listener>& listener);
    void RemoveCallbacks(const Ref<Listener>& listener);
    // In place of all others.
    void SetCallbacks(const Ref<Listener>& listener);

   private:
    std::string _name;
    Ref<ActionMap> _map;
    Handlers _handlers;
    std::vector<std::pair<Ref<Listener>, std::vector<Ref<IDisposable>>>> _listeners;
  };

  // With the settings that come with the game.
  UserInput();

  void Enable();
  void Disable();
  void Dispose() override;

  Actions<IUIActions> UI;
  Actions<IMainActions> Main;

 private:
  explicit UserInput(const Ref<UserInputSettings>& settings);
};

}  // namespace tools

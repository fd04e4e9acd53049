#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/host/older/INativeErrorScreen.h"
#include "game/legacy/global/errors/ErrorScreen.h"

namespace legacy {

// Tells the player of each error that the backend's answers mean, once: by the host's screen or by one of the game's
// own, of which there is one for each type. Others show these, too:
//
//     auto screen = GlobalUI::Error()->GetScreen<ForbiddenLocationScreen>();
//     screen->SetButtonCallback(OnBehalfOf(this, [this] { ... }));
//     screen->Enable();
class ErrorUI final : public UiComponent {
 public:
  struct Ctx {
    // Executed when the player wants to go on.
    Ref<Command<>> Reload;
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    // Whether the host draws the screens.
    Ref<ReadOnlyProperty<bool>> UseNative;
    Ref<ReadOnlyCommand<host::INativeResponse>> NativeCallback;
  };

  void Fields(engine::Fields& f) override { f("ErrorScreens", _errorScreens); }
  void OnEnable() override;

  void Initialize(Ctx ctx);
  // Of which errors the player needn't hear here for now.
  void SetQuiet(std::function<bool(api::ErrorType)> isQuiet) { _isQuiet = std::move(isQuiet); }

  // There is one in the template for every type.
  const Ref<ErrorScreen>& GetScreen(ErrorScreenType type) const;
  template <class T>
  Ref<T> GetScreen() const {
    for (auto& screen : _errorScreens) {
      ErrorScreen& one = *screen;
      if (typeid(one) == typeid(T)) return screen.template As<T>();
    }
    return {};
  }

  // Before all others.
  void ShowScreen(ErrorScreenType type);
  void HideScreen(ErrorScreenType type) { GetScreen(type)->Disable(); }
  void HideAll();
  void SetButtonCallback(ErrorScreenType type, std::function<void()> callback);

 private:
  void OnErrorReceived(api::ErrorType error, bool isByHand);
  // Gives the common screen its words, and answers those for the host.
  host::NativeErrorScreenTexts TellOf(api::ErrorType error);
  Task<> ShowOnHost(api::ErrorType error, host::NativeErrorScreenTexts texts);
  bool IsOnShow(ErrorScreenType type) const;

  std::vector<Ref<ErrorScreen>> _errorScreens;
  Ctx _ctx;
  std::function<bool(api::ErrorType)> _isQuiet;
  // The last one that the player was told of.
  std::optional<api::ErrorType> _error;
};

}  // namespace legacy

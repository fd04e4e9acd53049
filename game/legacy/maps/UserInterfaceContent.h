#pragma once

#include "engine/base/WeakRef.h"
#include "engine/blank/Blank.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// The screens of the menus in one town. A screen names its template, and that is all it takes to have one:
//
//     class MainMenuUI final : public ui::zorvik::ZorvikScreenUI {
//      public:
//       static constexpr std::string_view Template = "legacy/menus/MainMenu";
//       ...
//
//     TheScreen<MainMenuUI>()->SetInteractable(false);
//
// It is made when it is first asked for, and ends with the town.
class UserInterfaceContent final : public core::BaseDisposable {
 public:
  explicit UserInterfaceContent(Transform* uiCanvas) : _uiCanvas(uiCanvas) {}

  // With a key where one class has several templates, and a name where there are several screens of one template, such
  // as those of seasons.
  template <class T>
  Ref<T> Get(std::string_view key = T::Template, std::string_view name = {}) {
    auto id = fmt::format("{}|{}", key, name);
    if (auto known = Find(id)) return known.template As<T>();
    auto screen = InstantiateOrBlank<T>(key, _uiCanvas.Get());
    _screens[id] = screen;
    return screen;
  }

  // Ends a screen, if there is one. Who asks for it next gets a new one.
  void Release(std::string_view key, std::string_view name = {});

 private:
  void OnDispose() override;

  Ref<Component> Find(std::string_view id) const;

  Ref<Transform> _uiCanvas;
  // By key and name.
  std::map<std::string, Ref<Component>, std::less<>> _screens;
};

// Where screens find each other: those of the town that was built last.
struct UiStaticTemp final : Module {
  WeakRef<UserInterfaceContent> Content;
};

template <class T>
Ref<T> TheScreen(std::string_view key = T::Template) {
  return The<UiStaticTemp>().Content->Get<T>(key);
}

}  // namespace legacy

#pragma once

#include "engine/base/WeakRef.h"
#include "engine/blank/Blank.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// The screens of the menus in one town. A screen names its template, and that is all it takes to have one:
//
//     class MainMenuUI final : public ui::screens::ZorvikScreenUI {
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

  // With a key where one class has several templates, such as the screens of seasonal events.
  template <class T>
  Ref<T> Get(std::string_view key = T::Template) {
    if (auto known = Find(key)) return known.template As<T>();
    auto screen = InstantiateOrBlank<T>(key, _uiCanvas.Get());
    _screens[std::string(key)] = screen;
    return screen;
  }

  // Ends a screen, if there is one. Who asks for it next gets a new one.
  void Release(std::string_view key);

  // Several seasons of a game may share their screens: all of them, or those that are named. Answers the name under
  // which these are kept. Throws `ArgumentError` for what was added before.
  std::string AddSeasonalContentName(const std::string& gameBusinessId,
                                     const std::vector<std::string>& seasonalBusinessIds);
  // The name for a season; for none, the first of the game. Empty when there is no such name.
  std::string GetSeasonalContentId(const std::string& gameBusinessId, const std::string& seasonalBusinessId) const;

 private:
  void OnDispose() override;

  Ref<Component> Find(std::string_view key) const;

  Ref<Transform> _uiCanvas;
  std::map<std::string, Ref<Component>, std::less<>> _screens;
  // By the game's id and the season's, which is empty for all seasons.
  std::map<std::string, tsl::ordered_map<std::string, std::string>> _seasonalContentNames;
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

#pragma once

#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/screens/BaseScreen.h"

namespace match3 {

// Makes screens from their templates, one of each type, and shows and hides them. They go with the scene, not with it.
class UIFeature final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Transform> ScreensParent;
    // May be missing.
    std::function<void(ScreenType, ScreenAction)> SendScreenAnalytics;
  };

  explicit UIFeature(Ctx ctx) : _ctx(std::move(ctx)) {}

  // When there is one of the type already, that stays.
  template <class T>
  Ref<T> AddScreen(const Ref<T>& screenTemplate, bool asFirstSibling) {
    if (!_screens.contains(T::Type)) Register(T::Type, screenTemplate, asFirstSibling);
    return dynamic_cast<T*>(&*_screens.at(T::Type));
  }
  // Nothing, and an error in the log, when there is none.
  Ref<BaseScreen> GetScreen(ScreenType type) const;
  void RemoveScreen(ScreenType type);

  Task<> ShowScreenOnlyOne(ScreenType type);
  Task<> ShowScreen(ScreenType type);
  Task<> HideAllScreens();
  Task<> HideScreen(ScreenType type, bool notify);

 private:
  void Register(ScreenType type, const Ref<BaseScreen>& screenTemplate, bool asFirstSibling);

  Ctx _ctx;
  tsl::ordered_map<ScreenType, Ref<BaseScreen>> _screens;
};

}  // namespace match3

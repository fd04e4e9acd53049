/*
 * Keeps one instance for each screen type and uses the active flag of its object as the sign that
 * it is shown. Showing and hiding wait for the screen's own motions and then report to analytics.
 * After such a wait the feature may be disposed, so that is tested before it goes on.
 */
#include "game/minigames/match3/screens/UIFeature.h"

#include "engine/base/Log.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/Combine.h"
#include "game/core/invoke/TryInvoke.h"

namespace match3 {

void UIFeature::Register(ScreenType type, const Ref<BaseScreen>& screenTemplate, bool asFirstSibling) {
  auto screen = _screens[type] = Instantiate(screenTemplate, &*_ctx.ScreensParent);
  if (asFirstSibling) screen->GetTransform().MoveToFirstSibling();
  // `ShowScreen` passes over active screens, so a new one has to start inactive.
  screen->Owner().SetActive(false);
}

Ref<BaseScreen> UIFeature::GetScreen(ScreenType type) const {
  if (_screens.contains(type)) return _screens.at(type);
  Log::Error("Cant get screen: {}", NameOf(type));
  return nullptr;
}

void UIFeature::RemoveScreen(ScreenType type) {
  if (auto screen = GetScreen(type)) screen->Owner().Destroy();
  _screens.erase(type);
}

Task<> UIFeature::ShowScreenOnlyOne(ScreenType type) {
  co_await HideAllScreens();
  // Hiding takes time, and the feature may be gone by the end of it.
  if (!IsDisposed()) co_await ShowScreen(type);
}

Task<> UIFeature::ShowScreen(ScreenType type) {
  auto screen = GetScreen(type);
  if (!screen || screen->Owner().IsActive()) co_return;
  // Asked before the wait, after which the screen may no longer be there.
  auto reported = screen->GetAnalyticsType();
  co_await screen->Show();
  if (reported && !IsDisposed()) TryInvoke(_ctx.SendScreenAnalytics, *reported, ScreenAction::ScreenShow);
}

Task<> UIFeature::HideAllScreens() {
  std::vector<Task<>> hides;
  // Goes through a copy, so a screen added or removed while the hides start doesn't disturb the
  // loop. These hides aren't reported.
  for (auto screens = _screens; auto& [type, screen] : screens) hides.push_back(HideScreen(type, false));
  return WhenAll(std::move(hides));
}

Task<> UIFeature::HideScreen(ScreenType type, bool notify) {
  auto screen = GetScreen(type);
  if (!screen || !screen->Owner().IsActive()) co_return;
  co_await screen->Hide();
  // Reported under the type it is registered by, whereas `ShowScreen` reports what the screen
  // itself names.
  if (notify && !IsDisposed()) TryInvoke(_ctx.SendScreenAnalytics, type, ScreenAction::ScreenHide);
}

}  // namespace match3

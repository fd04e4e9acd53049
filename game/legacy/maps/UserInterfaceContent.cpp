/*
 * Finds and ends the screens that `Get` has made, under ids joined as "key|name".
 */
#include "game/legacy/maps/UserInterfaceContent.h"

namespace legacy {

Ref<Component> UserInterfaceContent::Find(std::string_view id) const {
  auto known = _screens.find(id);
  return known == _screens.end() ? nullptr : known->second;
}

void UserInterfaceContent::Release(std::string_view key, std::string_view name) {
  auto known = _screens.find(fmt::format("{}|{}", key, name));
  if (known == _screens.end()) return;
  if (known->second) known->second->Owner().Destroy();
  _screens.erase(known);
}

void UserInterfaceContent::OnDispose() {
  // The map is emptied first, so code that runs while the screens end finds none here.
  for (auto& [key, screen] : std::exchange(_screens, {})) {
    if (screen) screen->Owner().Destroy();
  }
}

}  // namespace legacy

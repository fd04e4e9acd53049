#include "game/legacy/maps/UserInterfaceContent.h"

namespace legacy {

Ref<Component> UserInterfaceContent::Find(std::string_view key) const {
  auto known = _screens.find(key);
  return known == _screens.end() ? nullptr : known->second;
}

void UserInterfaceContent::Release(std::string_view key) {
  auto known = _screens.find(key);
  if (known == _screens.end()) return;
  if (known->second) known->second->Owner().Destroy();
  _screens.erase(known);
}

void UserInterfaceContent::OnDispose() {
  for (auto& [key, screen] : std::exchange(_screens, {})) {
    if (screen) screen->Owner().Destroy();
  }
}

std::string UserInterfaceContent::AddSeasonalContentName(const std::string& gameBusinessId,
                                                         const std::vector<std::string>& seasonalBusinessIds) {
  std::string name = gameBusinessId;
  if (!seasonalBusinessIds.empty()) name += fmt::format("|{}", fmt::join(seasonalBusinessIds, ","));

  auto& names = _seasonalContentNames[gameBusinessId];
  auto add = [&](const std::string& season) {
    if (names.try_emplace(season, name).second) return;
    throw ArgumentError(fmt::format("The season '{}' of '{}' has its screens already", season, gameBusinessId));
  };
  if (seasonalBusinessIds.empty()) add("");
  for (auto& season : seasonalBusinessIds) add(season);
  return name;
}

std::string UserInterfaceContent::GetSeasonalContentId(const std::string& gameBusinessId,
                                                       const std::string& seasonalBusinessId) const {
  auto game = _seasonalContentNames.find(gameBusinessId);
  if (game == _seasonalContentNames.end()) return {};
  auto& names = game->second;
  if (seasonalBusinessId.empty()) return names.front().second;
  for (auto& season : {std::string(), seasonalBusinessId}) {
    if (auto name = names.find(season); name != names.end()) return name->second;
  }
  return {};
}

}  // namespace legacy

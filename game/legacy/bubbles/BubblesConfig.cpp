/*
 * Reads the packs of bubble views by type, and gives out either the distinct views of all packs or
 * the keys of one pack.
 */
#include "game/legacy/bubbles/BubblesConfig.h"

#include "engine/scene/Register.h"
#include "game/ui/bubbles/BubbleView.h"

namespace legacy {

RECORD(BubblesConfig)

void BubblesConfig::Fields(engine::Fields& f) { f("Packs", Packs); }

BubblesConfig::Views BubblesConfig::Bubbles() const {
  Views all;
  for (auto& [type, views] : Packs) {
    // The check looks at the result while it grows, so a view listed twice within one pack is
    // dropped too.
    std::ranges::copy_if(views, std::back_inserter(all), [&](auto& view) { return !std::ranges::count(all, view); });
  }
  return all;
}

std::vector<std::string> BubblesConfig::KeysOf(CharacterBubbleType type) const {
  std::vector<std::string> keys;
  auto pack = Packs.find(type);
  if (pack == Packs.end()) return keys;
  for (auto& view : pack->second) keys.push_back(view->Key());
  return keys;
}

}  // namespace legacy

/*
 * Looks up a list of text keys by its id.
 */
#include "game/legacy/maps/LocaleKeysMap.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace legacy {

RECORD(LocaleKeysMap)

const std::vector<std::string>& LocaleKeysMap::GetLocaleKeysCollection(const std::string& id) const {
  // Static, because the caller gets a reference that must outlive this call.
  static const std::vector<std::string> none;
  auto known = LocaleKeys.find(id);
  if (known != LocaleKeys.end()) return known->second;
  Log::Error("Locales Collection with id={} not found!", id);
  return none;
}

}  // namespace legacy

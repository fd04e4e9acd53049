/*
 * Holds a quality level for as long as the object isn't disposed. The level found at the start is
 * noted before anything else, so disposal can restore it even if the name was empty or unknown.
 */
#include "game/config/quality/QualityChangeLogic.h"

#include "engine/base/Log.h"
#include "engine/draw/Quality.h"
#include "game/core/ext/StringExtensions.h"

namespace config {

QualityChangeLogic::QualityChangeLogic(std::string_view name) : _initialQualityIndex(The<Quality>().CurrentLevel()) {
  if (IsEmpty(name)) return;
  auto& levels = The<Quality>().Levels();
  // Compares exactly, case included: "low" doesn't find "Low".
  auto named = std::ranges::find(levels, name, &Quality::Level::Name);
  if (named == levels.end()) {
    Log::Warning("Can't find quality settings with name {}", name);
    return;
  }
  The<Quality>().SetLevel(int(named - levels.begin()));
  Log::Info("Quality: set quality settings {}, index: {}", name, The<Quality>().CurrentLevel());
}

// Also overrides a level that others have set in the meantime.
void QualityChangeLogic::OnDispose() { The<Quality>().SetLevel(_initialQualityIndex); }

}  // namespace config

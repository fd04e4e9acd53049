/*
 * Maps the settings to their field names and looks for the first problem in them. The project is
 * checked before the tables, and these in their order, so a later problem shows only once the
 * earlier ones are gone. An empty result means that all checks passed.
 */
#include "game/unused/core/LocalizationToolSettings.h"

#include "engine/scene/Register.h"
#include "game/core/ext/StringExtensions.h"

namespace core {

RECORD(LocalizationToolSettings)

void LocalizationToolSettings::TableEntry::Fields(engine::Fields& f) {
  f("Key", _key);
  f("Path", _path);
}

void LocalizationToolSettings::Fields(engine::Fields& f) {
  f("LexmoorProject", _lexmoorProject);
  f("Tables", _tables);
}

std::string LocalizationToolSettings::TableEntry::Validate() const {
  if (IsEmpty(_key)) return "key can't be empty";
  if (IsEmpty(_path)) return "path can't be empty";
  return "";
}

std::string LocalizationToolSettings::Validate() const {
  if (IsEmpty(_lexmoorProject)) return "lexmoor project can't be empty";
  if (_tables.empty()) return "tables can't be empty";
  for (size_t i = 0; i < _tables.size(); ++i) {
    std::string problem = _tables[i].Validate();
    // The index counts from 0, so a bad second table is "tables at 1".
    if (!problem.empty()) return fmt::format("tables at {} validate error: {}", i, problem);
  }
  return "";
}

}  // namespace core

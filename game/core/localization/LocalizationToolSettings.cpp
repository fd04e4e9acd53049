/*
 * Reads the settings of the localization tool and checks them in a fixed order, answering with the
 * first problem or an empty string.
 */
#include "game/core/localization/LocalizationToolSettings.h"

#include "engine/data/Register.h"

namespace core {

RECORD(LocalizationToolSettings)

namespace {

// An empty text counts as blank too, since the search finds no character in it either.
bool IsBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

}  // namespace

void LocalizationToolSettings::TableEntry::Fields(engine::Fields& f) {
  f("_key", _key);
  f("_path", _path);
}

void LocalizationToolSettings::Fields(engine::Fields& f) {
  f("_lexmoorProject", _lexmoorProject);
  f("_tables", _tables);
}

std::string LocalizationToolSettings::TableEntry::Validate() const {
  if (IsBlank(_key)) return "key can't be empty";
  if (IsBlank(_path)) return "path can't be empty";
  return "";
}

std::string LocalizationToolSettings::Validate() const {
  if (IsBlank(_lexmoorProject)) return "lexmoor project can't be empty";
  if (_tables.empty()) return "tables can't be empty";
  for (size_t i = 0; i < _tables.size(); ++i) {
    std::string problem = _tables[i].Validate();
    // The position counts from zero, so a fault in the second entry reads "tables at 1". Later
    // entries aren't looked at.
    if (!problem.empty()) return fmt::format("tables at {} validate error: {}", i, problem);
  }
  return "";
}

}  // namespace core

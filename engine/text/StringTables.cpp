#include "engine/text/StringTables.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"

namespace engine {

const std::unordered_map<std::string, StringTables::Table>& StringTables::Tables() {
  if (!_tables.empty()) return _tables;
  for (auto& file : std::filesystem::directory_iterator("assets/texts")) {
    Table& table = _tables[file.path().stem()];
    try {
      table = FromJson<Table>(ParseJson(ReadFile(file)));
    } catch (const BadData& failure) {
      Log::Error("{}: {}", file.path().string(), failure.what());
    }
  }
  return _tables;
}

bool StringTables::HasLocale(std::string_view locale) {
  return std::ranges::any_of(Tables(), [&](auto& table) {
    return std::ranges::any_of(table.second, [&](auto& entry) { return entry.second.contains(locale); });
  });
}

void StringTables::SelectLocale(std::string_view locale) {
  if (!HasLocale(locale)) throw ArgumentError(fmt::format("There are no texts for the locale '{}'", locale));
  _locale = locale;
  for (auto& text : The<World>().FindAll<Text>(World::Including::Inactive)) text->OnLocaleSelected();
}

std::string StringTables::Find(const std::string& tableName, const std::string& key) {
  auto table = Tables().find(tableName);
  if (table == _tables.end()) return key;
  auto entry = table->second.find(key);
  if (entry == table->second.end() || entry->second.empty()) return key;
  auto translation = entry->second.find(_locale);
  return translation == entry->second.end() ? entry->second.begin()->second : translation->second;
}

}  // namespace engine

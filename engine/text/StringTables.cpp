/*
 * Looks up texts by table and key in the selected locale. A file that is absent or broken is
 * logged and counts as empty, so lookups in it give back the key. Selecting a locale stores it
 * first and then has the texts in the world mark themselves stale.
 */
#include "engine/text/StringTables.h"

#include "engine/assets/DataFile.h"
#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"

namespace engine {

namespace {

// Texts may begin with a "$", so values of the theme have no place here.
template <class T>
T ReadTexts(std::string_view name) {
  // Outside the try, so that the message can name the path once the file was found.
  std::optional<DataFile> file;
  try {
    file = DataFile::Find(fmt::format("texts/{}", name));
    if (file) return FromJson<T>(file->Data);
    Log::Error("There is no file assets/texts/{}.json", name);
  } catch (const BadData& failure) {
    Log::Error("{}{}", file ? file->Path + ": " : "", failure.what());
  }
  return {};
}

}  // namespace

StringTables::StringTables() : _locales(ReadTexts<std::vector<std::string>>("locales")) {
  if (!_locales.empty()) _locale = _locales.front();
}

void StringTables::SelectLocale(std::string_view locale) {
  if (!HasLocale(locale)) throw ArgumentError(fmt::format("There are no texts for the locale '{}'", locale));
  _locale = locale;
  for (auto& text : The<World>().FindAll<Text>(World::Including::Inactive)) text->OnLocaleSelected();
}

void StringTables::SelectPreferred(const std::vector<std::string>& languages) {
  // Goes by the player's order, not that of the locales: la, ru, en gives ru if there is no la.
  auto spoken = std::ranges::find_first_of(languages, _locales);
  // Throws if the list of locales couldn't be read.
  SelectLocale(spoken != languages.end() ? *spoken : _locales.at(0));
}

std::string StringTables::Find(const std::string& tableName, const std::string& key) {
  const Table& table = Open(tableName);
  auto entry = table.find(key);
  // The insertion gives the place of the key whether it is new or not, so asking twice lists it
  // once.
  if (entry == table.end() || entry->second.empty()) return *_missingKeys.insert(key).first;
  auto translation = entry->second.find(_locale);
  // Entries are sorted by locale, so where kk is missing, en is taken before ru.
  return translation == entry->second.end() ? entry->second.begin()->second : translation->second;
}

const StringTables::Table& StringTables::Open(const std::string& name) {
  auto known = _tables.find(name);
  // A failed read is kept as an empty table, so its error is logged once and not at each lookup.
  return known != _tables.end() ? known->second : _tables[name] = ReadTexts<Table>(name);
}

}  // namespace engine

/*
 * Holds two registries, from locale names to the identifiers that string tables use, and from key
 * prefixes to table names. Both start with defaults and can be changed while the game runs. `Init`
 * makes the string tables translate through `Localize`, which in turn asks here for the table of
 * each key it finds.
 */
#include "game/core/localization/Localization.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/text/StringTables.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/localization/Localize.h"

namespace core {

namespace {

constexpr std::pair<std::string_view, std::string_view> Locales[] = {{"ru-RU", "ru"}, {"kk-KZ", "kk"}, {"en-US", "en"}};

// The order matters where one prefix begins another: the earlier one wins. "merge_" can't catch
// "item_merge_tree", since only the beginning of a key is compared.
constexpr std::pair<std::string_view, std::string_view> Tables[] = {
    {"build_", "BuildingsLocalizationStringTable"}, {"char_", "CharactersLocalizationStringTable"},
    {"onboard_", "OnboardLocalizationStringTable"}, {"quest_", "QuestsLocalizationStringTable"},
    {"ui_", "UILocalizationStringTable"},           {"veh_", "VehiclesLocalizationStringTable"},
    {"mg_", "MiniGamesLocalizationStringTable"},    {"item_merge_", "Merge2ItemsLocalizationStringTable"},
    {"merge_", "Merge2LocalizationStringTable"},    {"native_", "NativeUILocalizationStringTable"},
};
constexpr std::string_view DefaultTable = "UILocalizationStringTable";

struct Registry : Module {
  Registry() {
    for (auto& [name, id] : Locales) LocaleIdentifiers[std::string(name)] = id;
    for (auto& [prefix, table] : Tables) KeysToTables[std::string(prefix)] = table;
  }

  // An ordered map keeps the order of insertion, and a new value for an existing name leaves its
  // place unchanged. The prefix search depends on this.
  tsl::ordered_map<std::string, std::string> LocaleIdentifiers;
  tsl::ordered_map<std::string, std::string> KeysToTables;
};

void RefuseBlank(std::string_view value, std::string_view name) {
  if (IsEmpty(value)) throw ArgumentError(fmt::format("{} can't be empty", name));
}

}  // namespace

void Localization::Init() {
  The<StringTables>().Translate = [](const std::string& written) { return Localize(written).ToString(); };
}

void Localization::SetLocale(std::string_view localeName, std::string_view localeId) {
  RefuseBlank(localeName, "localeName");
  RefuseBlank(localeId, "localeId");
  The<Registry>().LocaleIdentifiers[std::string(localeName)] = localeId;
}

void Localization::SetTable(std::string_view prefix, std::string_view tableName) {
  // Every key begins with an empty prefix, so one would catch all keys that no earlier prefix has
  // claimed. The table name may be empty: `Localize` then logs an error and leaves the placeholder
  // standing.
  RefuseBlank(prefix, "prefix");
  The<Registry>().KeysToTables[std::string(prefix)] = tableName;
}

void Localization::UpdateLocale(std::string_view locale) {
  auto& tables = The<StringTables>();
  auto& identifiers = The<Registry>().LocaleIdentifiers;
  auto known = identifiers.find(std::string(locale));
  // Both steps can fail: the name may not be registered, or its identifier may have no string
  // tables. The selected locale stays in either case.
  if (known == identifiers.end() || !tables.HasLocale(known->second)) {
    Log::Error("Unknown locale code {}, ignoring.", locale);
    return;
  }
  if (tables.Locale() != known->second) tables.SelectLocale(known->second);
}

std::string Localization::GetStringTableName(std::string_view localizationKey) {
  for (auto& [prefix, table] : The<Registry>().KeysToTables) {
    if (localizationKey.starts_with(prefix)) return table;
  }
  // Logged at each lookup, since the key isn't remembered. Registering its prefix, even for the
  // default table, ends the warnings.
  Log::Warning("Dynamic localization key {} has unknown prefix, trying to find in default {}", localizationKey,
               DefaultTable);
  return std::string(DefaultTable);
}

}  // namespace core

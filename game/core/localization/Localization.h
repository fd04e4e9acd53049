#pragma once

namespace core {

// Knows which string table holds which keys, and what the locales of the game are called.
struct Localization {
  // What the start-up calls: texts of scenes are translated from then on. All else works without it.
  static void Init();

  // Later calls for the same name replace what it stands for.
  static void SetLocale(std::string_view localeName, std::string_view localeId);
  static void SetTable(std::string_view prefix, std::string_view tableName);

  // Shows the game in the locale of this name, such as "kk-KZ". One that isn't known is only logged.
  static void UpdateLocale(std::string_view locale);

  // The first registered prefix that a key begins with decides. The result may be empty.
  static std::string GetStringTableName(std::string_view localizationKey);
};

}  // namespace core

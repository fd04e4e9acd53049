#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// The texts of the game in every language that it speaks. Each table is a file in `assets/texts` that gives every key
// its text in each locale; "locales" beside them lists these, the usual one first.
class StringTables final : public Module {
 public:
  StringTables();

  const std::vector<std::string>& Locales() const { return _locales; }
  bool HasLocale(std::string_view locale) const { return std::ranges::count(_locales, locale) > 0; }
  const std::string& Locale() const { return _locale; }
  // Texts of scenes follow at once. Throws an `ArgumentError` for a locale that the game doesn't speak.
  void SelectLocale(std::string_view locale);
  // The first of these that the game speaks, else the usual one.
  void SelectPreferred(const std::vector<std::string>& languages);

  // The text of an entry in the selected locale. One that isn't translated is shown in another language, and one that
  // isn't there at all as its key.
  std::string Find(const std::string& table, const std::string& key);
  bool Has(const std::string& table, const std::string& key) { return Open(table).contains(key); }
  // All that were asked for and aren't there.
  const std::set<std::string>& MissingKeys() const { return _missingKeys; }

  // How the texts of scenes get their words. The game sets it, which knows what stands for a key.
  std::function<std::string(const std::string& written)> Translate;

 private:
  using Entry = std::map<std::string, std::string>;
  using Table = std::unordered_map<std::string, Entry>;

  // Read when it is first needed.
  const Table& Open(const std::string& name);

  std::vector<std::string> _locales;
  std::string _locale;
  std::unordered_map<std::string, Table> _tables;
  std::set<std::string> _missingKeys;
};

}  // namespace engine

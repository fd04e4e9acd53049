#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// The texts of the game in every language that it speaks. Each file in `assets/texts` is one table: it gives every key
// its text in each locale, such as "ru".
class StringTables final : public Module {
 public:
  bool HasLocale(std::string_view locale);
  const std::string& Locale() const { return _locale; }
  // Texts of scenes follow at once. Throws an `ArgumentError` for a locale that no table knows.
  void SelectLocale(std::string_view locale);

  // The text of an entry in the selected locale. One that isn't translated is shown in another language, and one that
  // isn't there at all as its key.
  std::string Find(const std::string& table, const std::string& key);

  // How the texts of scenes get their words. The game sets it, which knows what stands for a key.
  std::function<std::string(const std::string& written)> Translate;

 private:
  using Entry = std::map<std::string, std::string, std::less<>>;
  using Table = std::unordered_map<std::string, Entry>;

  // Read when the first text is looked up.
  const std::unordered_map<std::string, Table>& Tables();

  std::unordered_map<std::string, Table> _tables;
  std::string _locale = "ru";
};

}  // namespace engine

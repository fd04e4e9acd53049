#include "game/core/localization/Localize.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/base/Log.h"
#include "engine/text/StringTables.h"
#include "game/core/localization/Localization.h"

namespace core {

namespace {

// Letters, digits and underscores; whatever lies beyond ASCII is taken for a letter.
bool IsWordCharacter(char c) { return std::isalnum(uint8_t(c)) || c == '_' || uint8_t(c) >= 0x80; }

// The key in the last placeholder of a line; empty when there is none.
std::string_view LastKeyOf(std::string_view line) {
  for (size_t start = line.rfind("{@"); start != line.npos; start = start ? line.rfind("{@", start - 1) : line.npos) {
    std::string_view key = line.substr(start + 2);
    size_t end = size_t(std::ranges::find_if_not(key, IsWordCharacter) - key.begin());
    if (end > 0 && end < key.size() && key[end] == '}') return key.substr(0, end);
  }
  return {};
}

}  // namespace

std::string Localize::ToString(bool allowEmptyString) const {
  auto [text, key] = GetLocalizedString();
  return allowEmptyString && text == key ? "" : text;
}

Localize::Result Localize::GetLocalizedString() const {
  Result result{.Text = _value};
  std::string_view rest = _value;
  while (!rest.empty()) {
    size_t end = std::min(rest.find('\n'), rest.size());
    std::string_view key = LastKeyOf(rest.substr(0, end));
    rest.remove_prefix(std::min(end + 1, rest.size()));
    if (key.empty()) continue;

    result.Key = key;
    std::string table = Localization::GetStringTableName(key);
    if (table.empty()) {
      Log::Error("Found localization key {} that has no associated StringTable!", key);
      continue;
    }
    boost::replace_all(result.Text, fmt::format("{{@{}}}", key), The<StringTables>().Find(table, result.Key));
  }
  return result;
}

}  // namespace core

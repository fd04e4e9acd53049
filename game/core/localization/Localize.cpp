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

// How the key of an entry ends that tells of so many things, in the selected language.
std::string_view FormOf(int64_t count) {
  constexpr std::string_view One = "_0", Few = "_1", Many = "_2";
  if (The<StringTables>().Locale() != "ru") return count == 1 ? One : Many;
  auto ones = count % 10, tens = count / 10 % 10;
  if (tens == 1 || ones < 1 || ones > 4) return Many;
  return ones == 1 ? One : Few;
}

}  // namespace

std::string Localize::ToString(bool allowEmptyString) const {
  auto [text, key] = GetLocalizedString();
  return allowEmptyString && text == key ? "" : text;
}

// Translators write these texts, so a brace that belongs to no value is left as it is.
std::string Localize::Fill(std::optional<int64_t> count, std::span<const std::string> values) const {
  std::string text = Find(count).Text, filled;
  for (size_t i = 0; i < text.size(); ++i) {
    bool isPlace = text[i] == '{' && i + 2 < text.size() && text[i + 2] == '}';
    size_t index = isPlace ? size_t(text[i + 1] - '0') : values.size();
    if (index < values.size()) {
      filled += values[index];
      i += 2;
    } else {
      filled += text[i];
    }
  }
  return filled;
}

Localize::Result Localize::Find(std::optional<int64_t> count) const {
  auto& tables = The<StringTables>();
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
    std::string entry = fmt::format("{}{}", key, count ? FormOf(*count) : "");
    if (!tables.Has(table, entry)) entry = key;
    boost::replace_all(result.Text, fmt::format("{{@{}}}", key), tables.Find(table, entry));
  }
  return result;
}

}  // namespace core

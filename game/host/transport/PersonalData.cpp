#include "game/host/transport/PersonalData.h"

#include "engine/base/Text.h"
#include "engine/data/FieldType.h"

namespace host {

namespace {

// Records take their keys in any letter case, so the mask does too.
bool IsPersonal(std::string_view key) {
  constexpr std::string_view personal[] = {"token", "oauth_token", "email", "password"};
  return std::ranges::any_of(personal, [&](std::string_view one) { return EqualsIgnoringCase(key, one); });
}

// A text may hold a record itself. In one that breaks off half-way, nobody can tell what is what.
bool MaskText(Json& text) {
  auto& letters = text.get_ref<const std::string&>();
  size_t first = letters.find_first_not_of(" \t\r\n");
  if (first == std::string::npos || letters[first] != '{') return false;
  try {
    Json record = ParseWireJson(letters);
    if (!MaskPersonalData(record)) return false;
    text = ToText(record);
  } catch (const BadData&) {
    text = ReplaceStr;
  }
  return true;
}

}  // namespace

bool MaskPersonalData(Json& value) {
  if (value.is_string()) return MaskText(value);
  if (!value.is_structured()) return false;
  bool hasMasked = false;
  for (auto& [key, part] : value.items()) {
    bool isPersonal = IsPersonal(key);
    if (isPersonal) part = ReplaceStr;
    hasMasked |= isPersonal || MaskPersonalData(part);
  }
  return hasMasked;
}

std::string WithoutPersonalData(std::string_view message) {
  try {
    Json content = ParseWireJson(message);
    MaskPersonalData(content);
    return ToText(content);
  } catch (const BadData&) {
    return std::string(ReplaceStr);
  }
}

}  // namespace host

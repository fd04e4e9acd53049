#include "engine/base/Enum.h"

#include <charconv>

#include "engine/base/Text.h"

namespace engine {

std::string_view NameOf(std::span<const EnumMember> members, int64_t value) {
  auto member = std::ranges::find(members, value, &EnumMember::Value);
  return member == members.end() ? std::string_view() : member->Name;
}

std::optional<int64_t> ParseEnum(std::span<const EnumMember> members, std::string_view text) {
  auto exact = std::ranges::find(members, text, &EnumMember::Name);
  if (exact != members.end()) return exact->Value;
  for (auto& member : members) {
    if (EqualsIgnoringCase(member.Name, text)) return member.Value;
  }
  int64_t number = 0;
  auto end = text.data() + text.size();
  auto [parsed, error] = std::from_chars(text.data(), end, number);
  return error == std::errc() && parsed == end ? std::optional(number) : std::nullopt;
}

}  // namespace engine

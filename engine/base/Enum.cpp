/*
 * Searches plain tables of members, so that the code here needn't know the enumeration's type.
 */
#include "engine/base/Enum.h"

#include "engine/base/ParseNumber.h"
#include "engine/base/Text.h"

namespace engine {

std::string_view NameOf(std::span<const EnumMember> members, int64_t value) {
  auto member = std::ranges::find(members, value, &EnumMember::Value);
  return member == members.end() ? std::string_view() : member->Name;
}

std::optional<int64_t> ParseEnum(std::span<const EnumMember> members, std::string_view text, LetterCase letterCase) {
  // A member without a spelling has an empty one, which an empty text would match.
  if (text.empty()) return {};
  for (auto& member : members) {
    if (member.Name == text || member.Spelling == text) return member.Value;
  }
  // A second pass, so that an exact match further down wins over an earlier one in other case.
  for (auto& member : members) {
    bool isAlike = EqualsIgnoringCase(member.Name, text) || EqualsIgnoringCase(member.Spelling, text);
    if (isAlike && letterCase == LetterCase::Ignored) return member.Value;
  }
  return ParseNumber<int64_t>(text);
}

}  // namespace engine

/*
 * Works on texts by whole code points rather than bytes, and finds enumeration members by name for
 * the ToEnum template.
 */
#include "game/core/ext/StringExtensions.h"

#include "engine/base/Failure.h"
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"

namespace core {

namespace {

bool IsSpace(char32_t code) {
  constexpr std::u32string_view others = U" \u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
  return (code >= '\t' && code <= '\r') || (code >= 0x2000 && code <= 0x200A) || others.find(code) != others.npos;
}

}  // namespace

// A text without characters passes too, since there is none that fails the test.
bool IsEmpty(std::string_view text) { return std::ranges::all_of(ToCodePoints(text), IsSpace); }

size_t FindMember(std::span<const EnumMember> members, std::string_view name, bool ignoreCase, bool ignoreUnderscore) {
  std::string sought(name);
  // Only the sought text loses its underscores; the members' names are compared as they are.
  if (ignoreUnderscore) std::erase(sought, '_');
  auto member = std::ranges::find_if(members, [&](const EnumMember& member) {
    return ignoreCase ? EqualsIgnoringCase(member.Name, sought) : member.Name == sought;
  });
  // The message quotes the name as it was given, underscores included.
  if (member == members.end()) throw ArgumentError(fmt::format("'{}' is none of the enumeration's names", name));
  // This is a place in the list, not the member's value; ToEnum reads the value from there.
  return size_t(member - members.begin());
}

std::string Reverse(std::string_view text) {
  auto characters = ToCodePoints(text);
  std::ranges::reverse(characters);
  return ToUtf8(characters);
}

}  // namespace core

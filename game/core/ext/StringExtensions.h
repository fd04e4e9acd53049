#pragma once

#include "engine/base/Enum.h"

namespace core {

// Also true for a text of white space alone.
bool IsEmpty(std::string_view text);
inline bool IsNotEmpty(std::string_view text) { return !IsEmpty(text); }

// The place of the member with this name; throws `ArgumentError` when there is none.
size_t FindMember(std::span<const EnumMember> members, std::string_view name, bool ignoreCase, bool ignoreUnderscore);

// The member that a text names: with everything ignored, "PROGRESS_REACHED" is `ProgressReached`.
template <class E>
E ToEnum(std::string_view text, bool ignoreCase, bool ignoreUnderscore = false) {
  auto members = EnumMembers<E>();
  return E(members[FindMember(members, text, ignoreCase, ignoreUnderscore)].Value);
}

// The characters from last to first.
std::string Reverse(std::string_view text);

}  // namespace core

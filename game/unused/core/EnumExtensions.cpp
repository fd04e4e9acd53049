/*
 * Looks for the next value by size, not by the order of declaration. Of the members 1, 2 and 4, 2
 * leads to 4, and 4 to 1 or, clamped, to 4.
 */
#include "game/unused/core/EnumExtensions.h"

#include <ranges>

namespace core {

int64_t NextMember(std::span<const EnumMember> members, int64_t value, bool clamp) {
  auto values = members | std::views::transform(&EnumMember::Value);
  // Needs at least one member.
  auto [first, last] = std::ranges::minmax(values);
  // A value that isn't a member, such as a combination of flags, starts over at the lowest.
  if (std::ranges::find(values, value) == values.end()) return first;
  if (value == last) return clamp ? last : first;
  return std::ranges::min(values | std::views::filter([value](int64_t other) { return other > value; }));
}

}  // namespace core

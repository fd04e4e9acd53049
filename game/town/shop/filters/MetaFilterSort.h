#pragma once

namespace town::shop {

// A set of the kinds of things to be shown. The empty one shows all.
enum class MetaFilter : uint8_t {
  Decor = 1,
  Park = 2,
  Large = 4,
  Medium = 8,
  Small = 16,
  Character = 32,
  Vehicle = 64
};
BOOST_DESCRIBE_ENUM(MetaFilter, Decor, Park, Large, Medium, Small, Character, Vehicle)

constexpr MetaFilter operator|(MetaFilter a, MetaFilter b) { return MetaFilter(uint8_t(a) | uint8_t(b)); }
constexpr MetaFilter operator&(MetaFilter a, MetaFilter b) { return MetaFilter(uint8_t(a) & uint8_t(b)); }
constexpr MetaFilter operator^(MetaFilter a, MetaFilter b) { return MetaFilter(uint8_t(a) ^ uint8_t(b)); }
constexpr bool HasAny(MetaFilter set, MetaFilter wanted) { return (set & wanted) != MetaFilter{}; }

enum class MetaSort : uint8_t { Expensive, Cheap };
BOOST_DESCRIBE_ENUM(MetaSort, Expensive, Cheap)

// What the player has chosen to see of a category, and in which order.
struct MetaFilterSort {
  std::optional<MetaSort> Sort;
  MetaFilter Filter{};

  auto operator<=>(const MetaFilterSort&) const = default;
};

}  // namespace town::shop

#pragma once

namespace legacy {

// What an element of the main menu is. Several of them together say which elements are meant.
enum class MSElementType : uint32_t {
  None = 1,  // of no kind that others ask for
  User = 2,
  Tickets = 16,
  Social = 32,
  Games = 64,
  Services = 128,
  Resources = 256,  // energy and coins
  RecoverEnergy = 512,
  InfiniteEnergy = 1024,
  Glintra = 2048,  // the plaque of the subscription
  Daily = 4096,
  Seasonal = 8192,  // one for each season
  Event = 16384,
  MergeGame = 32768,
  PromoCodes = 65536,
  DailyAchievements = 131072,
  Pigeon = 262144,
  Squirrel = 524288,
  All = 4294967295,
};
BOOST_DESCRIBE_ENUM(MSElementType, None, User, Tickets, Social, Games, Services, Resources, RecoverEnergy,
                    InfiniteEnergy, Glintra, Daily, Seasonal, Event, MergeGame, PromoCodes, DailyAchievements, Pigeon,
                    Squirrel, All)

constexpr MSElementType operator|(MSElementType a, MSElementType b) { return MSElementType(uint32_t(a) | uint32_t(b)); }
// All in `types` but these.
constexpr MSElementType Without(MSElementType types, MSElementType others) {
  return MSElementType(uint32_t(types) & ~uint32_t(others));
}
constexpr bool Includes(MSElementType types, MSElementType type) {
  return (uint32_t(types) & uint32_t(type)) == uint32_t(type);
}

}  // namespace legacy

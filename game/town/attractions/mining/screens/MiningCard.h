#pragma once

#include "game/data/loot/RewardType.h"
#include "game/data/map/Meta.h"
#include "game/town/attractions/mining/Mining.h"

namespace town::attractions {

// The tier that a reward waits for.
enum class LockLevel : uint8_t { None, Level_1, Level_2, Level_3, Level_4 };
BOOST_DESCRIBE_ENUM(LockLevel, None, Level_1, Level_2, Level_3, Level_4)

// One reward in a card's row.
struct MiningCapsule {
  data::RewardType Type = data::RewardType::None;
  int Count = 0;
  bool IsLocked = false;
  // Only the first of a locked tier tells it.
  LockLevel Level = LockLevel::None;

  bool operator==(const MiningCapsule&) const = default;
};

// All that the card of one district shows.
struct MiningCard {
  Ref<data::Meta> District;
  int Progress = 0;
  std::vector<PossibleRewards> Tiers;
  std::optional<Mining> Record;
  // By how much the server's clock is ahead of the device's.
  TimeSpan ServerOffset{};

  // A little more than there is, so that a tier counts as reached at its very level, and 99.9 % as complete.
  int ShownProgress() const { return Progress + 10; }
  // Each kind that the reached tiers give, and then the others tier by tier.
  std::vector<MiningCapsule> Capsules() const;
  // By the device's clock, and perhaps long ago. Nothing while the district isn't built far enough.
  std::optional<DateTime> RewardTime(DateTime now) const;
};

}  // namespace town::attractions

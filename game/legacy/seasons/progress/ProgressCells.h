#pragma once

#include "engine/base/DateTime.h"
#include "game/api/rewards/RewardData.h"

namespace minigames::frame {
class IEventState;
}

namespace legacy {

// What there is on the way through a season, from the left to the right.
enum class ProgressCellKind : uint8_t {
  Icon,      // the season itself
  Done,      // a target whose reward the player has
  Gift,      // such a target that has brought something for the map
  Progress,  // how far they are on the way to the next one
  Next,      // what that brings
  Later,     // one that isn't open yet
  Chest,     // for the season as a whole
};
BOOST_DESCRIBE_ENUM(ProgressCellKind, Icon, Done, Gift, Progress, Next, Later, Chest)

struct ProgressCell {
  // The line from the one before.
  enum class Link : uint8_t { None, Short, Long, Last };

  ProgressCellKind Kind{};
  Link LinkLength = Link::Short;
  float LinkAlpha = 1;

  int TargetId = 0;
  // None for a target that brings an item.
  api::RewardAmount Reward;
  // Until it opens; none when it has.
  TimeSpan TimeToOpen{};

  // What the next target takes, and how much of that there is.
  int CurrentPoints = 0, TargetPoints = 0;
};

// The place of the target that the player is at is its number. `items` are the models that some targets bring, by their
// numbers. `isStepwise` counts each target from the last one on, and ends without a chest.
std::vector<ProgressCell> DescribeProgress(const minigames::frame::IEventState& season,
                                           const std::map<std::string, std::string>& items = {},
                                           bool isStepwise = false);

// How much of the way is done, from 0 to 1, if all targets are equally far apart.
float ShareOfWay(const minigames::frame::IEventState& season);

// In whole hours, or for less than one in minutes, and those are never fewer than there are: "49h", "1m".
std::string DescribeWait(TimeSpan time);

}  // namespace legacy

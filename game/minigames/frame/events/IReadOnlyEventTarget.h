#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Enum.h"

namespace api {
struct RewardData;
}

namespace minigames::frame {

struct EventGameLevel;

enum class EventTargetStatus : uint8_t { InProgress, ProgressReached, RewardCollected, Unavailable };
BOOST_DESCRIBE_ENUM(EventTargetStatus, InProgress, ProgressReached, RewardCollected, Unavailable)
ENUM_SPELLINGS(EventTargetStatus, {InProgress, "IN_PROGRESS"}, {ProgressReached, "PROGRESS_REACHED"},
               {RewardCollected, "REWARD_COLLECTED"})

// One step of a seasonal event: a score that the player is to reach in the event's game, and what it brings.
class IReadOnlyEventTarget {
 public:
  virtual ~IReadOnlyEventTarget() = default;

  // They are numbered in the order in which they are played.
  virtual int Id() const = 0;
  virtual EventTargetStatus Status() const = 0;
  virtual DateTime OpeningDateTime() const = 0;
  virtual const api::RewardData& RewardData() const = 0;
  virtual int ProgressTarget() const = 0;
  virtual int ProgressCurrent() const = 0;
  // What the player plays on the way there.
  virtual const std::vector<Ref<EventGameLevel>>& Levels() const = 0;
  virtual int CurrentGameLevelIndex() const = 0;

  // Whether the player has the score. The reward may be still to come.
  bool IsReached() const { return ProgressTarget() >= 0 && ProgressCurrent() >= ProgressTarget(); }
};

using EventTargets = std::map<int, Ref<IReadOnlyEventTarget>>;

}  // namespace minigames::frame

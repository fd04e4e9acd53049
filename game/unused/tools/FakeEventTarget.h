#pragma once

#include "game/minigames/frame/events/EventTarget.h"

namespace tools {

// The only target of a made-up season: 50 points for some experience.
minigames::frame::EventTarget::Ctx FixedTarget(std::vector<Ref<minigames::frame::EventGameLevel>> levels);

// A target as developers write it into a scene.
struct FakeEventTarget final : Object {
  struct Level {
    void Fields(engine::Fields& f);

    std::string BusinessId;
    int Points = 0;
  };

  void Fields(engine::Fields& f);

  Ref<minigames::frame::EventTarget> Make() const;

  int Id = 0;
  minigames::frame::EventTargetStatus Status = minigames::frame::EventTargetStatus::InProgress;
  // In seconds since 1970.
  int64_t OpeningDateTimestamp = 0;
  api::RewardData RewardData;
  int ProgressTarget = 0;
  int ProgressCurrent = 0;
  int CurrentGameLevelIndex = 0;
  std::vector<Level> Levels;
};

}  // namespace tools

#pragma once

#include "game/data/player/ActionPoints.h"
#include "game/data/player/Progress.h"
#include "game/data/player/Resources.h"

namespace data {

enum class MissionStatus : uint8_t { IN_PROGRESS, PROGRESS_REACHED, REWARD_COLLECTED, SKIPPED };
BOOST_DESCRIBE_ENUM(MissionStatus, IN_PROGRESS, PROGRESS_REACHED, REWARD_COLLECTED, SKIPPED)

enum class EverydayRewardAvailability : uint8_t { AVAILABLE, NOT_AVAILABLE };
BOOST_DESCRIBE_ENUM(EverydayRewardAvailability, AVAILABLE, NOT_AVAILABLE)

struct LightMission {
  MissionStatus Status = MissionStatus::IN_PROGRESS;

  void Fields(engine::Fields& f);
};

// What waits for the player behind the buttons of the main screen.
struct NotificationBadges {
  data::EverydayRewardAvailability EverydayRewardAvailability = data::EverydayRewardAvailability::AVAILABLE;
  bool LevelUpAvailable = false;
  std::vector<LightMission> Missions;

  void Fields(engine::Fields& f);
};

struct UserInfo {
  LevelWithProgress CurrentLevel;

  void Fields(engine::Fields& f);
};

// All that the main screen shows of the player, in one answer.
struct MainScreen final : Object {
  data::ActionPoints ActionPoints;
  data::Resources Resources;
  LevelWithProgress CurrentLevel;
  data::UserInfo UserInfo;
  data::NotificationBadges NotificationBadges;

  void Fields(engine::Fields& f);
};

}  // namespace data

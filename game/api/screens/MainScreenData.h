#pragma once

#include "engine/data/Fields.h"

namespace api {

// A partner whose building has a reward for the player.
struct PartnerRewardData {
  int64_t BuildingId = 0;
  int64_t PartnerId = 0;

  void Fields(engine::Fields& f);
};

enum class ServiceEventType : uint8_t { Open, Level_up, None };
BOOST_DESCRIBE_ENUM(ServiceEventType, Open, Level_up, None)

// News of a partner.
struct ServiceEventInfo {
  ServiceEventType EventType = ServiceEventType::Open;
  std::string Category;
  std::string AssetKey;

  void Fields(engine::Fields& f);
};

// What waits for the player behind the buttons.
struct NotificationBadges {
  int UnclaimedFriendsRewards = 0;
  int UnclaimedLevelsRewards = 0;
  bool HasPartnerAvailableToUnlock = false;
  std::vector<PartnerRewardData> PartnersWithAvailableRewards;

  void Fields(engine::Fields& f);
};

struct RegionsInfo {
  // Those that are still closed, with the levels that open them.
  tsl::ordered_map<std::string, int> RegionsWithLevels;
  // Those that have been opened.
  std::vector<std::string> AvailableRegions;

  void Fields(engine::Fields& f);
};

// All that the older town shows around the player, in one answer.
struct MainScreenData : NotificationBadges, RegionsInfo {
  void Fields(engine::Fields& f);

  int ActionPoints = 0;
  int Resources = 0;
  std::vector<ServiceEventInfo> ServiceEvents;
};

}  // namespace api

#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace analytics {

class ITallyxAnalytics;

// Gathers the technical numbers of a start and reports them once, as soon as the town is there and both the player's
// level and the device's tier are known.
class TechAnalytic final : public BaseDisposable {
 public:
  // Moments in seconds of the game's time; the rest are numbers like any other.
  static constexpr std::string_view TovnikInitKey = "tovnik_load", TovnikUserLoadStartKey = "user_start_load",
                                    GameLoadedKey = "game_infrastructure_loaded", UserLevelKey = "userlevel",
                                    UserTierKey = "tier";

  explicit TechAnalytic(Ref<ITallyxAnalytics> tallyx);

 private:
  void Keep(const std::string& key, std::string value);
  void Send();

  Ref<ITallyxAnalytics> _tallyx;
  tsl::ordered_map<std::string, std::string> _techMetaData;
  bool _isSent = false;
};

}  // namespace analytics

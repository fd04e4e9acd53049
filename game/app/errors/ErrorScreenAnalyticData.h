#pragma once

namespace app {

enum class AnalyticsCode {
  DEBUG_OPTION_VERSION_ERROR,
  DEBUG_OPTION_LOCATION_ERROR,
  DEBUG_OPTION_COMMON_ERROR,
  NETWORK_ERROR,
  USER_UPDATE_ERROR,
  TOVNIK_INIT_ERROR,
  LOAD_SCENE_ERROR,
  MERGE2_ERROR,
};
BOOST_DESCRIBE_ENUM(AnalyticsCode, DEBUG_OPTION_VERSION_ERROR, DEBUG_OPTION_LOCATION_ERROR, DEBUG_OPTION_COMMON_ERROR,
                    NETWORK_ERROR, USER_UPDATE_ERROR, TOVNIK_INIT_ERROR, LOAD_SCENE_ERROR, MERGE2_ERROR)

// Why the error screen is shown. It goes to analytics; the player reads the same words every time.
struct ErrorScreenAnalyticData {
  AnalyticsCode Code{};
  std::optional<std::string> Message;
  std::optional<std::string> Name;
};

}  // namespace app

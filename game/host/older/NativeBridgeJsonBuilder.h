#pragma once

#include "engine/data/Json.h"

// The messages of the older town to its host, as the texts that cross the bridge.
namespace host {

enum class GameTypes : uint8_t {
  READY,
  CONFIGURATION_REQUEST,
  USER_REQUEST,
  USER_LOGOUT,
  UPDATE_SESSION,
  OPEN_BROWSER,
  SUBSCRIPTION_PURCHASE_REQUEST,
  USER_LOGIN_REQUEST,
  FEEDBACK_FIELDS_REQUEST,
  SHARING,
  USER_SETTINGS_REQUEST,
  USER_SETTINGS_CHANGED,
  REVIEW_REQUEST,
  HAPTIC_REQUEST,
  OPEN_GLINTRA_SDK_WEB_VIEW,
  SHOW_PLAQUE,
  HIDE_PLAQUE,
  REFRESH_PLAQUE,
  START_STEPS_TRACKING_REQUEST,
  SYNC_STEPS_REQUEST,
  TOGGLE_STEPS_RUNTIME_MODE,
  USER_UPDATE_REQUEST
};
BOOST_DESCRIBE_ENUM(GameTypes, READY, CONFIGURATION_REQUEST, USER_REQUEST, USER_LOGOUT, UPDATE_SESSION, OPEN_BROWSER,
                    SUBSCRIPTION_PURCHASE_REQUEST, USER_LOGIN_REQUEST, FEEDBACK_FIELDS_REQUEST, SHARING,
                    USER_SETTINGS_REQUEST, USER_SETTINGS_CHANGED, REVIEW_REQUEST, HAPTIC_REQUEST,
                    OPEN_GLINTRA_SDK_WEB_VIEW, SHOW_PLAQUE, HIDE_PLAQUE, REFRESH_PLAQUE, START_STEPS_TRACKING_REQUEST,
                    SYNC_STEPS_REQUEST, TOGGLE_STEPS_RUNTIME_MODE, USER_UPDATE_REQUEST)

namespace NativeBridgeJsonBuilder {

// {"type": "SHOW_PLAQUE", ...} with the members in their order.
std::string CreateTypeData(GameTypes type, const Json& members = Json::object());

std::string CreateBrowserData(std::string_view url, bool authorizationNeeded);
std::string CreateShareData(std::string_view text, std::string_view url, std::string_view texture,
                            std::string_view format);
std::string CreateUserSettingsData(std::string_view locale, bool sound);
std::string CreateHapticData(std::string_view hapticType);

// A page that the host opens over the game, and a link that it follows as it is.
std::string CreateWebViewData(std::string_view url, bool showNavBar, bool smartWebView);
std::string CreateDirectDeepLinkData(std::string_view url);

}  // namespace NativeBridgeJsonBuilder

}  // namespace host

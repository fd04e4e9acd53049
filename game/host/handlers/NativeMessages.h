#pragma once

// The names of the requests that the host sends to the game.
namespace host::NativeMessages {

inline constexpr std::string_view ForceLogout = "FORCE_LOGOUT";
inline constexpr std::string_view SubscriptionStatus = "SUBSCRIPTION_STATUS";
inline constexpr std::string_view StepsStatus = "STEPS_STATUS";
inline constexpr std::string_view GameDeepLink = "GAME_DEEPLINK";
inline constexpr std::string_view OverlayShown = "OVERLAY_SHOWN";
inline constexpr std::string_view OverlayHidden = "OVERLAY_HIDDEN";
inline constexpr std::string_view CloseWebScreen = "CLOSE_WEB_SCREEN";
inline constexpr std::string_view ErrorAction = "ERROR_ACTION";

}  // namespace host::NativeMessages

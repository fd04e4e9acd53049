/*
 * Holds the names by which the host tells the game's requests apart, so a changed text here
 * changes what is sent. PlainRequest takes such a constant by reference as a template argument,
 * which works because each is an inline variable with one address in the whole program.
 */
#pragma once

// The names of the requests that the game sends to its host.
namespace host::HostOutgoingMessages {

inline constexpr std::string_view ReadyForMessaging = "READY_FOR_MESSAGING";
inline constexpr std::string_view ReadyForShow = "READY_FOR_SHOW";
inline constexpr std::string_view AppLoadingProgress = "APP_LOADING_PROGRESS";
inline constexpr std::string_view Configuration = "CONFIGURATION";
inline constexpr std::string_view UserLogout = "USER_LOGOUT";
inline constexpr std::string_view ShowLoader = "SHOW_LOADER";
inline constexpr std::string_view HideLoader = "HIDE_LOADER";
inline constexpr std::string_view LegacyAnalytics = "LEGACY_ANALYTICS";
inline constexpr std::string_view TallyxAnalytics = "TALLYX_ANALYTICS";
inline constexpr std::string_view OpenDeepLink = "OPEN_DEEPLINK";
inline constexpr std::string_view OpenWebScreen = "OPEN_WEB_SCREEN";
// Sent both by NativeErrorScreenLogic, for a type of the caller's choice, and by ShowErrorRequest,
// which always names COMMON.
inline constexpr std::string_view ShowError = "SHOW_ERROR";
inline constexpr std::string_view ShowPlaque = "SHOW_PLAQUE";
inline constexpr std::string_view HidePlaque = "HIDE_PLAQUE";
inline constexpr std::string_view RefreshPlaque = "REFRESH_PLAQUE";
inline constexpr std::string_view UserUpdate = "USER_UPDATE";
inline constexpr std::string_view Haptic = "HAPTIC";

}  // namespace host::HostOutgoingMessages

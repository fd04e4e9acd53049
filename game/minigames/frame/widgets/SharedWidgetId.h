/*
 * Names of widgets as constants, so that a typing error in one fails to compile instead of asking
 * for a widget that isn't there.
 */
#pragma once

// The widgets that all arcade games share.
namespace minigames::frame::SharedWidgetId {

constexpr auto HelpButton = "HelpButton";
constexpr auto QuitButton = "QuitButton";
constexpr auto Onboard = "Onboard";
constexpr auto DarkTint = "DarkTint";
constexpr auto RedTint = "RedTint";
constexpr auto Results = "Results";
constexpr auto QuitDialogue = "QuitDialogue";
constexpr auto WinAndRetry = "WinAndRetry";
constexpr auto LoseAndRetry = "LoseAndRetry";
constexpr auto NextAvailable = "NextAvailable";
constexpr auto NextSoon = "NextSoon";

}  // namespace minigames::frame::SharedWidgetId

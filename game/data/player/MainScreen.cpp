/*
 * Binds the main screen's answer to its JSON keys, with nested records for energy, currencies,
 * level and badges.
 */
#include "game/data/player/MainScreen.h"

#include "engine/scene/Register.h"

namespace data {

RECORD(MainScreen)

void LightMission::Fields(engine::Fields& f) { f("status", Status, FieldOption::EnumByName); }

void NotificationBadges::Fields(engine::Fields& f) {
  f("everydayRewardAvailability", EverydayRewardAvailability, FieldOption::EnumByName);
  f("levelUpAvailable", LevelUpAvailable);
  f("missions", Missions);
}

void UserInfo::Fields(engine::Fields& f) { f("currentLevel", CurrentLevel); }

void MainScreen::Fields(engine::Fields& f) {
  f("actionPoints", ActionPoints);
  f("resources", Resources);
  // The level has a second place within "userInfo". Each is read by itself, so filling one leaves
  // the other at its default.
  f("currentLevel", CurrentLevel);
  f("userInfo", UserInfo);
  f("notificationBadges", NotificationBadges);
}

}  // namespace data

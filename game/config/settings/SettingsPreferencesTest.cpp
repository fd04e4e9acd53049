/*
 * Checks that the default stored by the first reading outlasts a restart and a different default,
 * and gives way to a saved value.
 */
#include "game/config/settings/SettingsPreferences.h"

#include "engine/test/TestGame.h"

namespace config {

TEST(SettingsPreferences, KeepsTheFirstDefaultUntilThePlayerDecides) {
  TestGame game;
  EXPECT_TRUE(New<SettingsPreferences>("sound", true)->Load());
  game.Restart();
  auto sound = New<SettingsPreferences>("sound", false);
  EXPECT_TRUE(sound->Load());

  sound->Save(false);
  EXPECT_FALSE(New<SettingsPreferences>("sound", true)->Load());
}

}  // namespace config

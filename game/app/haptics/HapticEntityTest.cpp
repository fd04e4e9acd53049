/*
 * Checks that switching haptics off stops the requests at once, and for entities made later.
 */
#include "game/app/haptics/HapticEntity.h"

#include "engine/test/TestGame.h"
#include "game/host/test/TestHost.h"

namespace app {

TEST(HapticEntity, PlaysUntilThePlayerSwitchesItOffForGood) {
  TestGame game;
  host::TestHost host;
  auto haptics = New<HapticEntity>({.NativeClient = host.Client()});
  haptics->Play(host::NativeHapticType::HEAVY);
  EXPECT_EQ(host.Count("HAPTIC"), 1);

  haptics->IsEnabled()->Set(false);
  haptics->Play(host::NativeHapticType::HEAVY);
  // A new entity loads the saved choice, so the count stays at 1.
  New<HapticEntity>({.NativeClient = host.Client()})->Play(host::NativeHapticType::HEAVY);
  EXPECT_EQ(host.Count("HAPTIC"), 1);
}

}  // namespace app

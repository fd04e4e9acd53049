/*
 * Plays the merge-two game's kinds through a test bridge and compares the names that reach the
 * host, then checks that a switched-off setting and a disposed logic let nothing through.
 */
#include "game/legacy/merge/PluginHapticLogic.h"

#include "engine/files/Preferences.h"
#include "engine/test/TestGame.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/account/DeviceSettings.h"

namespace legacy {

TEST(PluginHapticLogic, EachKindReachesTheHostAsTheOneItKnows) {
  using minigames::merge::HapticType;
  TestGame game;
  host::TestBridge host;
  auto haptics = New<PluginHapticLogic>();
  for (auto [type, expected] : {std::pair{HapticType::SELECTION, "SOFT"},
                                {HapticType::HEAVY, "HEAVY"},
                                {HapticType::MEDIUM, "MEDIUM"},
                                {HapticType(9), "LIGHT"}}) {
    haptics->Play(type);
    EXPECT_EQ(host.Sent().back()["hapticType"], expected);
  }
  The<Preferences>().Set(VibrationStatePref, 0);
  haptics->Play(HapticType::HEAVY);
  // The setting is on again here, so that only the disposal can hold the last one back.
  The<Preferences>().Set(VibrationStatePref, 1);
  haptics->Dispose();
  haptics->Play(host::NativeHapticType::SOFT);
  EXPECT_EQ(host.Sent().size(), 4);
}

}  // namespace legacy

/*
 * Plays the day with the loaded config and camera and reads the light from the global values. A
 * frame is a hundredth of a day, so counts of frames are shares of a day. The day is started,
 * interrupted by onboarding, resumed and disposed in turn.
 */
#include "game/town/daytime/DaytimeEntity.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/PropertyValues.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace town {

TEST(DaytimeEntity, TheDayPassesOnlyWhileItMayAndGoesOnWhereItStopped) {
  TestGame game;
  auto config = The<Assets>().Load<DaytimeConfig>("config/town/DaytimeConfig");
  auto camera = Instantiate(The<Assets>().Load<Camera>("town/MainCamera"));
  auto isOn = New<Property<bool>>(false), isOnboarding = New<Property<bool>>(false);
  // A hundred frames make a day.
  auto day = AddTo(game, New<DaytimeEntity>({config, [&] { return config->Duration / 100; }, isOn, isOnboarding}));
  auto nightAfter = [&](int frames) {
    while (frames--) game.Frame();
    return The<GlobalValues>().Numbers("_NightMultiplier")->x;
  };

  EXPECT_EQ(nightAfter(45), 0);
  isOn->Set(true);
  // From the default start of 0.5, 45 frames lead to about 0.95, deep in the night.
  EXPECT_EQ(nightAfter(45), 1);
  EXPECT_LT(The<GlobalValues>().Numbers("_AmbientLight")->x, 0.5f);
  EXPECT_LT(camera->Haze.Low.R, 0.5f);

  isOnboarding->Set(true);
  EXPECT_EQ(nightAfter(30), 0);
  EXPECT_EQ(camera->Background, config->Background);
  isOnboarding->Set(false);
  // The timer stood still during onboarding, so one more frame is night again and not noon.
  EXPECT_EQ(nightAfter(1), 1);
  EXPECT_EQ(nightAfter(50), 0);
  EXPECT_EQ(nightAfter(50), 1);

  day->Dispose();
  EXPECT_EQ(nightAfter(0), 0) << "the next scene isn't left in the dark";
}

}  // namespace town

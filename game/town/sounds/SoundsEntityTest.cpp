/*
 * Builds the entity on the config asset and drives it through properties and a command that the
 * fixture holds. One test follows the mix over the camera's distance, the other the muting by
 * setting and focus. `Start` is a separate call, so that a test can change `IsEnabled` before the
 * entity exists.
 */
#include "game/town/sounds/SoundsEntity.h"

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/sound/Sounds.h"
#include "engine/test/TestGame.h"
#include "game/town/sounds/SoundsConfig.h"
#include "game/town/sounds/SoundsView.h"

namespace town {

struct TownSounds : testing::Test {
  void Start() {
    AddTo(Game, New<SoundsEntity>({
                    .Config = The<Assets>().Load<SoundsConfig>("config/town/SoundsConfig"),
                    .IsSoundEnabled = IsEnabled,
                    .NormalizedDistance = Distance,
                    .ApplicationFocusChanged = Focus,
                    .PlaySound = New<Command<SoundType>>(),
                }));
    // The entity keeps its view private, so the fixture finds it in the world, where the
    // constructor has just put it.
    View = The<World>().Find<SoundsView>();
    // Replaces the range from the config, so that the expected volumes don't depend on it. Both
    // numbers are exact in binary, which lets the test compare floats for equality.
    View->WindNormDistanceMinMax = {0.5f, 0.75f};
  }

  // Of music, ambience and wind.
  std::array<float, 3> VolumesAt(float distance) {
    Distance->Set(distance);
    // The mix is made once a frame, so a new distance reaches the emitters only after one has run.
    Game.Frame();
    return {*View->BackgroundMusic->Parameter("MusicVolume"), *View->AmbientSound->Parameter("MusicVolume"),
            *View->WindSound->Parameter("WindVolume")};
  }

  TestGame Game;
  Ref<Property<bool>> IsEnabled = New<Property<bool>>(true);
  Ref<Property<float>> Distance = New<Property<float>>(0.f);
  Ref<Command<bool>> Focus = New<Command<bool>>();
  Ref<SoundsView> View;
};

TEST_F(TownSounds, TradeMusicForWindWhileTheyAreOn) {
  using testing::ElementsAre;
  Start();
  EXPECT_THAT(VolumesAt(0.2f), ElementsAre(1, 1, 0));
  // (0.5625 - 0.5) / 0.25 = 0.25 is the wind's share.
  EXPECT_THAT(VolumesAt(0.5625f), ElementsAre(0.75f, 0.75f, 0.25f));
  EXPECT_THAT(VolumesAt(0.9f), ElementsAre(0, 0, 1));
  IsEnabled->Set(false);
  // The distance is back at 0.2, but the volumes are still those of 0.9.
  EXPECT_THAT(VolumesAt(0.2f), ElementsAre(0, 0, 1));
}

TEST_F(TownSounds, AreHeardOnlyByAPlayerWhoIsThereAndWantsThem) {
  IsEnabled->Set(false);
  Start();
  for (bool isEnabled : {false, true}) {
    IsEnabled->Set(isEnabled);
    EXPECT_EQ(The<Sounds>().IsMuted(), !isEnabled);
    Focus->Execute(false);
    EXPECT_TRUE(The<Sounds>().IsMuted());
    Focus->Execute(true);
    EXPECT_EQ(The<Sounds>().IsMuted(), !isEnabled);
  }
}

}  // namespace town

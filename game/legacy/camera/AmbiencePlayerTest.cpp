/*
 * Checks on a real map camera that the ambience waits for the game to load, changes with the
 * camera's distance and ends when the component is disabled.
 */
#include "game/legacy/camera/AmbiencePlayer.h"

#include "engine/sound/SoundEmitter.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/legacy/camera/test/MapCamera.h"
#include "game/legacy/root/GameActions.h"

namespace legacy {

TEST(RegionMapAmbience, TradesMusicAndGullsForWindHighAboveTheTownOnceItIsThere) {
  TestGame game;
  AddTo(game, content::HoldSoundBank("sounds/region-map"));
  MapCamera map(game);
  auto ambience = map.Eye->Owner().GetComponent<AmbiencePlayer>();
  std::array emitters{ambience->MusicEmitter, ambience->BirdsEmitter, ambience->WindEmitter};
  auto volumesAt = [&](float distance) {
    auto& eye = map.Eye->GetTransform();
    // Stepping back along the view direction keeps the focus in the middle, so the view ray is
    // exactly `distance` long.
    eye.SetPosition(map.Focus() - eye.Forward() * distance);
    // Called by hand, since no frame passes between moving the camera and reading the volumes.
    ambience->OnUpdate();
    return std::array{*emitters[0]->Parameter("MusicVolume"), *emitters[1]->Parameter("MusicVolume"),
                      *emitters[2]->Parameter("WindVolume")};
  };

  // Enabling the component alone must not start anything.
  for (auto& emitter : emitters) EXPECT_FALSE(emitter->IsPlaying());
  The<GameActions>().InvokeGameLoaded();
  for (auto& emitter : emitters) EXPECT_TRUE(emitter->IsPlaying()) << emitter->Event;

  auto near = volumesAt(200), far = volumesAt(620);
  EXPECT_EQ(near[1], near[0]);
  EXPECT_EQ(far[1], far[0]);
  EXPECT_GT(near[0], far[0]);
  EXPECT_LT(near[2], far[2]);

  ambience->SetEnabled(false);
  for (auto& emitter : emitters) EXPECT_FALSE(emitter->IsPlaying());
}

}  // namespace legacy

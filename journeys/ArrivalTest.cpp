/*
 * Plays the first moments of a session as a user would: the camera comes down from above, the HUD
 * follows, and the balance of music and wind depends on where the camera is. Each test drives a
 * Player and reads the outcome from the live world, so the wait for Hud/Player has to come before
 * the final camera position or the volumes are compared.
 */
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/sound/Sounds.h"
#include "game/town/sounds/SoundsView.h"
#include "journeys/player/Player.h"

namespace journeys {

namespace {

Vec3 CameraPlace() { return Camera::Main()->GetTransform().Position(); }

void HoldKey(Player& player, Key key, Seconds time) {
  The<Input>().SetDown(key, true);
  player.Wait(time);
  The<Input>().SetDown(key, false);
  player.Wait(1s);
}

}  // namespace

TEST(Arrival, TheCameraGlidesInAndThenTheTownIsThePlayers) {
  Player player("settler");
  player.WaitForTheGame();
  float high = CameraPlace().y;
  EXPECT_FALSE(player.SeesNow("Hud/Player"));
  player.Picture("arrival/from-above");

  // A finger doesn't stop it.
  player.Game().Press({100, 400});
  for (float x = 100; x < 300; x += 10) player.Game().Move({x, 400});
  player.Game().Release();
  player.WaitFor("Hud/Player");
  // Relative to the height read at the start: from 50, say, the camera has to end below 35.
  EXPECT_LT(CameraPlace().y, high * 0.7f);
  EXPECT_NEAR(CameraPlace().x, CameraPlace().z, 0.01f);
  EXPECT_EQ(player.Messages().Count(R"("message":"tovnik_shown")"), 1);
  player.Wait(1s);
  player.Picture("arrival/settler");
}

TEST(Arrival, MusicPlaysBelowAndWindAbove) {
  Player player("new");
  player.WaitFor("Hud/Player");
  auto sounds = The<World>().Find<town::SoundsView>();
  auto volumes = [&] {
    return std::pair(*sounds->BackgroundMusic->Parameter("MusicVolume"), *sounds->WindSound->Parameter("WindVolume"));
  };
  // All three loops run at once, the wind merely at volume 0, so the mix is told by the parameters
  // and not by what is playing.
  for (auto loop : {"Music", "Ambience", "Wind"})
    EXPECT_TRUE(The<Sounds>().IsPlaying(std::string("event:/Town/") + loop));
  EXPECT_EQ(volumes(), std::pair(1.f, 0.f));

  HoldKey(player, Key::Q, 2s);
  EXPECT_LT(volumes().first, 0.05f);
  EXPECT_GT(volumes().second, 0.95f);
}

}  // namespace journeys

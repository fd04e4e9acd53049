/*
 * Tries the player itself in a running town: what it can touch, read and drag, and that it fails a
 * test for what it is meant to notice. Each story runs in InTheTown, which makes a player and
 * destroys it before it returns. The failing cases wrap that whole call, because some checks only
 * happen in the player's destructor, and their failure has to be caught there too.
 */
#include "journeys/player/Player.h"

#include <gtest/gtest-spi.h>

#include "engine/canvas/Button.h"
#include "engine/collide/BoxCollider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"

namespace journeys {

using testing::AllOf, testing::HasSubstr, testing::Not, testing::ThrowsMessage;

namespace {

// With a player who has got to the town.
void InTheTown(const std::function<void(Player&)>& story) {
  Player player("settler");
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  story(player);
}

// The box lies on the line through the middle of the screen, so of two boxes the one with the
// smaller distance hides the other.
void PutBoxBeforeCamera(std::string name, float distance) {
  auto box = New<SceneObject>(std::move(name));
  box->AddComponent<BoxCollider>();
  PutIntoScene(box, Camera::Main()->ViewportToWorld({0.5f, 0.5f, distance}), Quat(1, 0, 0, 0));
}

}  // namespace

TEST(Player, TouchesOnlyWhatAFingerCouldAndTellsWhatIsInTheWay) {
  InTheTown([](Player& player) {
    auto obstacleOf = [](const Target& target) { return ReachFor(*target.FindAll().at(0)).Obstacle; };
    PutBoxBeforeCamera("Far", 195);
    EXPECT_EQ(obstacleOf("Far"), "");
    PutBoxBeforeCamera("Near", 185);
    EXPECT_EQ(obstacleOf("Far"), "it is behind Near");

    player.Press(Key::F1);
    player.WaitFor("Host/Panel/Close");
    EXPECT_FALSE(player.SeesNow("Near"));
    EXPECT_EQ(obstacleOf("Hud/Player"), "it is covered by Host/Panel/Veil");
    // There is no bakery, so the tap waits out its patience. The message has to tell both the
    // reason and what is on the screen instead.
    EXPECT_THAT([&] { player.Tap("Hud/Bakery"); },
                ThrowsMessage<Stuck>(AllOf(HasSubstr("no such thing"), HasSubstr("Repair/Label \"Repair all\""))));
  });
}

TEST(Player, ReadsACounterAsOneNumber) {
  InTheTown([](Player&) {
    EXPECT_THAT(DescribeScreen(), AllOf(HasSubstr("Coins/Count \"4800\""), Not(HasSubstr("\"4\""))));
  });
}

TEST(Player, DragsWhatIsUnderTheFinger) {
  InTheTown([](Player& player) {
    // The box only gives the finger something to start from. What has to move is the camera.
    PutBoxBeforeCamera("Box", 195);
    Vec3 before = Camera::Main()->GetTransform().Position();
    player.Drag("Box", {80, 0});
    EXPECT_NE(Camera::Main()->GetTransform().Position().x, before.x);
  });
}

TEST(Player, FailsOnAKeyInThePlaceOfAText) {
  EXPECT_NONFATAL_FAILURE(InTheTown([](Player& player) {
                            The<World>().Find<engine::Text>()->SetText(Localize("{@ui_nobody_wrote}").ToString());
                            // Gives the watch a few frames in which to find the key.
                            player.Wait(0.1s);
                          }),
                          "shows the key 'ui_nobody_wrote'");
}

TEST(Player, FailsOnABlankView) {
  EXPECT_NONFATAL_FAILURE(InTheTown([](Player&) { InstantiateOrBlank<Button>("ui/Undesigned"); }), "ui/Undesigned");
}

TEST(Player, FailsOnWhatOutlivesItsScene) {
  // Declared outside the story, so that it still holds the town's camera when the player's
  // destructor looks for survivors. The logout ends the scene that the camera belongs to.
  Ref<Camera> kept;
  EXPECT_NONFATAL_FAILURE(InTheTown([&](Player& player) {
                            kept = Camera::Main();
                            player.Host().ForceLogout();
                            player.Wait(1s);
                          }),
                          "Camera");
}

TEST(Player, FailsWhenACounterDiffersFromTheBackends) {
  // Once for the check-up at the end and once for the one before a restart. Only the backend is
  // given the coin, so the counter on the screen stays behind.
  for (bool restarts : {false, true}) {
    EXPECT_NONFATAL_FAILURE(InTheTown([&](Player& player) {
                              player.Servers().Give({{"Coins", 1}});
                              if (restarts) player.Restart();
                            }),
                            "Hud/Coins differs");
  }
}

}  // namespace journeys

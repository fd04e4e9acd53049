/*
 * Runs a walker for a given time in a test game and checks its place and the side it looks to, on
 * round and open ways.
 */
#include "game/town/scenery/Traveller.h"

#include "engine/draw/CardRenderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace town::scenery {

TEST(Traveller, GoesItsWayAgainAndAgainAndLooksWhereItGoes) {
  struct Case {
    bool IsRound;
    float Seconds, X, Z;
    bool LooksRight;
  };
  // At the default speed of 1, seconds equal distance. The round way is 4 + 3 + 5 = 12 long, so 13
  // lands at 1; the open one is 7, so 8 does too. At 5 the walker is on a leg with constant x and
  // still looks right from the leg before.
  for (auto [isRound, seconds, x, z, looksRight] : std::initializer_list<Case>{
           {true, 1, 1, 0, true},
           {true, 5, 4, 1, true},
           {true, 9.5f, 2, 1.5f, false},
           {true, 13, 1, 0, true},
           {false, 6, 4, 2, true},
           {false, 8, 1, 0, true},
       }) {
    TestGame game;
    auto walker = New<SceneObject>();
    auto card = walker->AddComponent<CardRenderer>();
    auto traveller = walker->AddComponent<Traveller>();
    traveller->Way = {{0, 0, 0}, {4, 0, 0}, {4, 0, 3}};
    traveller->IsRound = isRound;
    The<World>().ActiveScene().Add(walker);

    game.Run(seconds);

    Vec3 place = walker->GetTransform().Position();
    EXPECT_NEAR(place.x, x, 0.05f) << seconds;
    EXPECT_NEAR(place.z, z, 0.05f) << seconds;
    EXPECT_EQ(card->FlipX, looksRight) << seconds;
  }
}

}  // namespace town::scenery

/*
 * Runs the entity against a camera that notes its flights, and checks the order of waiting,
 * zooming and greeting, and what happens when the scene has no architect.
 */
#include "game/town/attractions/architect/ArhitectorEntity.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/camera/test/NotedCamera.h"

namespace town::attractions {

namespace {

struct Architect : testing::Test {
  Architect() {
    // Counts 1 up for a lock and 1 down for a release, so 0 means that they balance.
    AddTo(Game, SetInputLocked->Subscribe([this](bool isLocked) { Locks += isLocked ? 1 : -1; }));
  }

  TestGame Game;
  int Locks = 0;
  Ref<Dictionary<data::DistrictType, int>> Districts = New<Dictionary<data::DistrictType, int>>();
  Ref<Property<bool>> IsOnboarding = New<Property<bool>>();
  Ref<NotedCamera> Eye = New<NotedCamera>();
  Ref<Command<bool>> SetInputLocked = New<Command<bool>>();
  Ref<ArhitectorEntity> Entity =
      AddTo(Game, New<ArhitectorEntity>({Districts, IsOnboarding, Eye, SetInputLocked, 1, 130}));
};

}  // namespace

TEST_F(Architect, HeWaitsForTheCentreGreetsDuringTheOnboardingAndHoldsTheCameraForASecond) {
  auto figure = Instantiate(The<Assets>().Load<Animator>("town/Architect"));
  figure->GetTransform().SetPosition({3, 0, 4});
  // Put away beforehand, to prove that the search finds inactive objects.
  figure->Owner().SetActive(false);
  Entity->SetGreating(true);
  auto zoom = Entity->Zoom();
  Game.Run(2);
  EXPECT_EQ(Eye->Flights, 0);

  Districts->Add(data::DistrictType::Centre, 1);
  // The centre is noticed within 0.2 seconds and the camera then held for 1, so it is still held
  // at 0.5 and free again at 1.5.
  Game.Run(0.5f);
  EXPECT_EQ(Eye->Position, Vec3(3, 0, 4));
  EXPECT_TRUE(Eye->IsHeld && Locks == 1);
  Game.Run(1);
  EXPECT_TRUE(zoom.IsDone() && !Eye->IsHeld && Locks == 0);

  // He is put away between two showings, so the last check proves that the greeting is set again.
  for (bool isOnboarding : {false, true, false, true}) {
    IsOnboarding->Set(isOnboarding);
    Game.Frame();
    EXPECT_EQ(figure->Owner().IsActive(), isOnboarding);
  }
  EXPECT_TRUE(figure->GetBool("archi_bool"));
}

TEST_F(Architect, WithoutHimAZoomEndsAtOnce) {
  Districts->Add(data::DistrictType::Centre, 1);
  // Lets the search fail first, so that Zoom finds the initialization finished and is done without
  // another frame.
  Game.Run(0.5f);
  Game.ExpectError("can't find arhitector game object with tag Architector");
  Entity->SetGreating(true);
  EXPECT_TRUE(Entity->Zoom().IsDone());
  EXPECT_EQ(Eye->Flights + Locks, 0);
}

}  // namespace town::attractions

/*
 * Tests the flights of claimed rewards, and the menu logic that publishes them, in a game whose
 * time the tests advance themselves. The fixture sets up a camera, a blank receiver and the flight
 * code; a test then publishes claims through the shared command and looks at the views in the
 * world or at the claims that went by.
 */
#include "game/legacy/rewards/flights/RewardClaimVfx.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/streams/Command.h"
#include "engine/test/TestGame.h"
#include "game/legacy/rewards/flights/UiRewardAnimationLogic.h"

namespace legacy {

namespace {

using ui::zorvik::RewardType;

// The members at the end are made before the constructor's body runs, so that can already use the
// game and hand over the command.
struct RewardClaimVfxTest : testing::Test {
  RewardClaimVfxTest() {
    auto eye = New<SceneObject>("Eye");
    // KeepInPlace reads the main camera as soon as a claim is published, so one has to be there
    // before.
    eye->SetTag("MainCamera");
    eye->AddComponent<Camera>();
    The<World>().ActiveScene().Add(eye);
    Game.Blank<town::RewardFxReceiver>();
    AddTo(Game, New<RewardClaimVfx>({
                    .PlayRewardVfx = PlayRewardVfx,
                    .RewardVfxCanvas = The<Assets>().Load<Canvas>("town/rewards/Canvas"),
                    .RewardVfxView = The<Assets>().Load<town::RewardFxView>("town/rewards/SceneFx"),
                }));
  }

  static std::vector<Ref<town::RewardFxView>> Flying() { return The<World>().FindAll<town::RewardFxView>(); }

  TestGame Game;
  Ref<Command<RewardVfxSpawnParams>> PlayRewardVfx = New<Command<RewardVfxSpawnParams>>();
};

}  // namespace

TEST_F(RewardClaimVfxTest, FollowsItsTargetAndTellsOnceWhenItArrives) {
  auto bird = New<SceneObject>("Bird");
  bird->GetTransform().SetPosition({0, 0, 10});
  The<World>().ActiveScene().Add(bird);
  int arrivals = 0;
  PlayRewardVfx->Execute({.RewardRectOffset = {0, 40, 0},
                          .RewardType = RewardType::Hook,
                          .RewardCount = 6,
                          .Target = &bird->GetTransform(),
                          .OnClaimComplete = [&] { ++arrivals; }});
  ASSERT_EQ(Flying().size(), 1u);
  auto place = [&] { return Flying().front()->GetRect().AnchoredPosition(); };
  // The bird is straight ahead of the camera, so only the offset of 40 shows.
  EXPECT_NEAR(place().y, 40, 0.1f);
  bird->GetTransform().SetPosition({1, 0, 10});
  Game.Run(0.1f);
  EXPECT_GT(place().x, 10);
  bird->Destroy();
  Game.Run(0.1f);
  EXPECT_GT(place().x, 10) << "it stays where the target was";
  // Only 0.2 seconds have gone by, and the flight is still on its way.
  EXPECT_EQ(arrivals, 0);
  Game.Run(3);
  EXPECT_EQ(arrivals, 1);
  EXPECT_TRUE(Flying().empty());
}

TEST_F(RewardClaimVfxTest, WhatHasNoCounterDoesNotFly) {
  // The first kind is turned away by the list in EffectOf, the second gets no effect from the
  // conversion.
  for (auto type : {RewardType::Merge2_Chest_Park_1, RewardType::ActionPointsBoost}) {
    PlayRewardVfx->Execute({.RewardType = type, .RewardCount = 1});
    EXPECT_TRUE(Flying().empty());
  }
}

TEST_F(RewardClaimVfxTest, AMenuShowsOneKindAfterTheOther) {
  auto show = New<Command<RewardCounts>>();
  std::vector<std::pair<RewardType, int>> played;
  AddTo(Game, PlayRewardVfx->Subscribe([&](const RewardVfxSpawnParams& claim) {
    // Read without a check, because the menu logic sets a particle count with each claim.
    played.emplace_back(claim.RewardType, *claim.ParticlesCount);
  }));
  AddTo(Game,
        New<UiRewardAnimationLogic>({.PlayVfx = PlayRewardVfx, .ShowRewards = show, .MainCamera = Camera::Main()}));
  // The kind with 0 is passed over without a wait, and 12 is cut to 5 particles.
  show->Execute({{RewardType::Resources, 3}, {RewardType::Experience, 0}, {RewardType::GlintraPoints, 12}});
  Game.Run(1.1f);
  EXPECT_THAT(played, testing::ElementsAre(testing::Pair(RewardType::Resources, 3)));
  // Now 1.3 seconds have passed, just over the wait of 1.2 between two kinds.
  Game.Run(0.2f);
  EXPECT_THAT(played, testing::ElementsAre(testing::_, testing::Pair(RewardType::GlintraPoints, 5)));
}

}  // namespace legacy

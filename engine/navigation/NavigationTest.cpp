/*
 * Plays small scenes on sketched ground and checks what the mesh answers, how agents travel and
 * where they end up. A test bakes a sketch, puts agents on it and lets frames pass, by itself or
 * through `LetArrive`. Most expected numbers follow from squares of one unit and the default
 * radius of 0.25: ground that ends at x = 8 can be walked on up to 7.75.
 */
#include "engine/navigation/Navigation.h"

#include <gmock/gmock.h>

#include "engine/navigation/NavAgent.h"
#include "engine/navigation/test/SketchedGround.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Allocations.h"
#include "engine/test/TestGame.h"

namespace engine {
namespace {

// Two rows that are joined only at their east end. From (0.5, 0.5) to (0.5, 2.5) it is two units
// through the air, but the way leads around by x = 6.
const SketchedGround::Sketch Horseshoe{"#######", "......#", "#######"};

class Navigating : public testing::Test {
 protected:
  // The goal is set only once the agent is in the scene. It starts unturned, so any other heading
  // comes from walking.
  Ref<NavAgent> AgentAt(Vec3 position, std::optional<Vec3> destination = {}) {
    auto walker = New<SceneObject>("Walker");
    auto agent = walker->AddComponent<NavAgent>();
    agent->Speed = 2;
    PutIntoScene(walker, position, Quat(1, 0, 0, 0));
    if (destination) agent->SetDestination(*destination);
    return agent;
  }

  static Vec3 At(const Ref<NavAgent>& agent) { return agent->GetTransform().Position(); }

  // Answers the places that it has been at.
  std::vector<Vec3> LetArrive(const Ref<NavAgent>& agent, float frame = 1.0f / 30) {
    // Gives up after 60 seconds of game time, so an agent that never arrives fails the expectation
    // below instead of hanging the test. The start is not part of the trail.
    std::vector<Vec3> trail;
    for (float time = 0; time < 60 && agent->IsUnderWay(); time += frame) {
      Game.Frame(frame);
      trail.push_back(At(agent));
    }
    EXPECT_FALSE(agent->IsUnderWay());
    return trail;
  }

  TestGame Game;
};

// The distance counts height as well.
MATCHER_P(IsAbout, place, "") { return glm::distance(arg, Vec3(place)) < 0.1f; }

TEST_F(Navigating, TheMeshKeepsAwayFromEdgesAndKnowsItsAreas) {
  SketchedGround ground({"##=##"});
  // Nothing is baked yet, so there is no mesh to ask.
  EXPECT_FALSE(The<Navigation>().Sample({0.5f, 0, 0.5f}, 1));
  ground.Bake();
  auto& navigation = The<Navigation>();

  EXPECT_EQ(navigation.Sample({0.5f, 0, 0.5f}, 0.05f).value().Mask, NavAreaMask::Only(NavAreas::Walkable));
  // Compared with a bare number, so this fails once `Crossing` moves to another bit.
  EXPECT_EQ(navigation.Sample({2.5f, 0, 0.5f}, 0.05f).value().Mask.Bits, 8u);
  // The mesh ends at z = 0.75, which is 0.15 away and out of reach. In the next line it is 2.25
  // away and just within.
  EXPECT_FALSE(navigation.Sample({1.5f, 0, 0.9f}, 0.1f));
  EXPECT_THAT(navigation.Sample({1.5f, 0, 3}, 2.3f).value().Position, IsAbout(Vec3(1.5f, 0, 0.75f)));
  // The nearest corner of the mesh is (4.75, 0.75), off by 2.25 along both axes but by about 3.2
  // in a straight line.
  EXPECT_FALSE(navigation.Sample({7, 0, 3}, 2.5f)) << "in reach along each axis, but not as the crow flies";
  auto plain = NavAreaMask::All().Without(NavAreas::Crossing);
  // The crossing reaches from x = 2 to 3. Without it the nearest place is its border, where no
  // radius is kept, since the ground goes on.
  EXPECT_THAT(navigation.Sample({2.7f, 0, 0.5f}, 1, plain).value().Position, IsAbout(Vec3(3, 0, 0.5f)));

  // The squares are not on this layer, so the next bake finds no ground at all.
  ground.Surface->Layers = LayerMask::Of({"Elsewhere"});
  ground.Bake();
  EXPECT_FALSE(navigation.Sample({0.5f, 0, 0.5f}, 5));
}

TEST_F(Navigating, GroundIsWalkedOnFarOutAndLeftOutBeyondThat) {
  SketchedGround ground({"###"});
  // Floats lie 1/1024 apart at 16000 and 1/32 apart at 500000, and at 1e30 the added step is lost
  // altogether. The two farther places are not asked about: the bake has to get through in spite
  // of them.
  for (float place : {16000.0f, 500000.0f, 1e30f}) {
    for (Vec3 step : {Vec3(0), Vec3(0.4f, 0.1f, 0.7f)}) {
      ground.Squares.push_back(MakeFloor(Vec3(place, 0, place) + step, {40, 30}));
      ground.Squares.back()->GetTransform().SetLocalRotation(FromEuler({80, 33, 7}));
    }
  }
  ground.Bake();
  EXPECT_TRUE(The<Navigation>().Sample({1.5f, 0, 0.5f}, 0.1f));
  EXPECT_TRUE(The<Navigation>().Sample({16000, 0, 16000}, 5));
}

TEST_F(Navigating, AnAgentGoesAroundWhatIsNoGroundAtAnyFrameRate) {
  SketchedGround ground(Horseshoe);
  ground.Bake();
  // At speed 2 the long frame covers two thirds of a unit, enough to cut a corner if the agent
  // didn't keep to the mesh within a step.
  for (float frame : {1.0f / 120, 1.0f / 3}) {
    auto agent = AgentAt({0.5f, 0, 0.5f}, Vec3(0.5f, 0, 2.5f));
    for (Vec3 place : LetArrive(agent, frame)) ASSERT_TRUE(ground.HasSquareAt(place));
    EXPECT_THAT(At(agent), IsAbout(Vec3(0.5f, 0, 2.5f)));
    EXPECT_EQ(agent->PathStatus(), NavPathStatus::Complete);
    // The last leg leads west, back from the join.
    EXPECT_LT(agent->GetTransform().Forward().x, -0.9f);
    // It stands on the goal of the next agent.
    agent->SetEnabled(false);
  }
}

TEST_F(Navigating, AnAgentKeepsToItsSpeedStopsShortAndAsksForNoMemory) {
  SketchedGround ground({std::string(12, '#')});
  ground.Bake();
  auto agent = AgentAt({0.5f, 0, 0.5f});
  agent->StoppingDistance = 2;
  // What the first frame sets up is not counted. Setting the goal and finding the way are, as they
  // happen inside the count.
  Game.Frame();
  auto allocations = CountAllocations([&] {
    agent->SetDestination({11.5f, 0, 0.5f});
    Game.Run(1);
  });
  EXPECT_EQ(allocations, 0);
  EXPECT_THAT(agent->Velocity(), IsAbout(Vec3(2, 0, 0)));

  agent->IsStopped = true;
  Vec3 stoppedAt = At(agent);
  Game.Run(1);
  EXPECT_EQ(At(agent), stoppedAt);
  EXPECT_EQ(agent->Velocity(), Vec3(0));

  // The goal has outlasted the stop: nobody sets it again. The agent ends at 11.5 - 2 = 9.5.
  agent->IsStopped = false;
  LetArrive(agent);
  EXPECT_THAT(At(agent), IsAbout(Vec3(9.5f, 0, 0.5f)));
}

TEST_F(Navigating, AnAgentClimbsARampWithItsFeetOnIt) {
  SketchedGround ground({"##"});
  // Rises by 1.2 from x = 2 to 4, about 31 degrees and so below the default limit of 45. The upper
  // floor joins on at x = 4.
  auto ramp = MakeFloor({3, 0.6f, 0.5f}, {std::hypot(2.0f, 1.2f), 1});
  ramp->GetTransform().SetRotation(FromEuler({0, 0, glm::degrees(std::atan2(1.2f, 2.0f))}) * FromEuler({90, 0, 0}));
  ground.Squares.insert(ground.Squares.end(), {ramp, MakeFloor({5, 1.2f, 0.5f}, {2, 1})});
  ground.Bake();

  auto agent = AgentAt({0.5f, 0, 0}, Vec3(5.5f, 1.2f, 0));
  // At x = 3, halfway up, the expected height is 0.6.
  for (Vec3 place : LetArrive(agent)) ASSERT_NEAR(place.y, std::clamp((place.x - 2) * 0.6f, 0.0f, 1.2f), 0.25f);
  // The goal lies at z = 0, on the very edge of the ground, so the agent stops a radius further
  // in.
  EXPECT_THAT(At(agent), IsAbout(Vec3(5.5f, 1.2f, 0.25f)));
}

TEST_F(Navigating, WhatCannotBeReachedIsApproached) {
  SketchedGround ground({"####=###..##"});
  ground.Bake();
  auto agent = AgentAt({0.5f, 0, 0.5f}, Vec3(11, 0, 0.5f));
  agent->SetAreaMask(NavAreaMask::All().Without(NavAreas::Crossing));
  LetArrive(agent);
  EXPECT_EQ(agent->PathStatus(), NavPathStatus::Partial);
  // The crossing begins at x = 4 and is barred. Once it is allowed, the gap from 8 to 10 is what
  // ends the way, at 7.75.
  EXPECT_THAT(At(agent), IsAbout(Vec3(4, 0, 0.5f)));

  agent->SetAreaMask(NavAreaMask::All());
  agent->SetDestination({11, 0, 0.5f});
  LetArrive(agent);
  EXPECT_THAT(At(agent), IsAbout(Vec3(7.75f, 0, 0.5f)));
}

TEST_F(Navigating, IslandsCanBeDroppedAndComeBackWhenTheyAreJoined) {
  SketchedGround ground({"#######..##", "#.....#....", "#######...."});
  ground.Surface->Settings.DropsIslands = true;
  // With tiles of 4 the large piece lies in two of them, so it must be recognized as one across
  // their seam.
  ground.Surface->Settings.TileSize = 4;
  ground.Bake();
  // The square beneath it belongs to the dropped island, so the agent lands on the nearest edge of
  // the large piece.
  EXPECT_THAT(At(AgentAt({10.5f, 0, 0.5f})), IsAbout(Vec3(6.75f, 0, 0.5f)));

  ground.Redraw({"###########", "#.....#....", "#######...."});
  ground.Bake();
  EXPECT_THAT(At(AgentAt({10.5f, 0, 0.5f})), IsAbout(Vec3(10.5f, 0, 0.5f)));
}

TEST_F(Navigating, ABakeRedoesOnlyWhatChangedAndAgentsKeepTheirGoals) {
  std::string street(40, '#'), none(40, '.');
  SketchedGround ground({none, none, street});
  ground.Surface->Settings.TileSize = 8;
  ground.Bake();
  Vec3 goal(39.5f, 0, 2.5f);
  auto walking = AgentAt({0.5f, 0, 2.5f}, goal), hidden = AgentAt({10, 0, 2.5f}, goal);
  auto inTheWay = AgentAt({20.5f, 0, 2.5f});
  Game.Run(1);
  hidden->Owner().SetActive(false);
  // An agent that is switched off changes nothing about the ground.
  EXPECT_EQ(ground.Bake(), 0);

  street[20] = '.';
  // Takes away the square at x = 20 and leads around it through the row behind. The change spans
  // 19 to 22, within the tile from 16 to 24. The tiles beside it look one unit beyond their own
  // edges, to 17 and from 23, so they don't notice.
  ground.Redraw({none, none, street, std::string(19, '.') + "###"});
  EXPECT_EQ(ground.Bake(), 1);
  // The square under this agent is gone, and it must have been moved to one that is there.
  EXPECT_TRUE(ground.HasSquareAt(At(inTheWay)));
  for (Vec3 place : LetArrive(walking)) ASSERT_TRUE(ground.HasSquareAt(place));
  EXPECT_THAT(At(walking), IsAbout(goal));

  // It stands on the goal that the other one is about to walk to.
  walking->SetEnabled(false);
  // It was inactive during the bake and still has to find its way on the new mesh.
  hidden->Owner().SetActive(true);
  LetArrive(hidden);
  EXPECT_THAT(At(hidden), IsAbout(goal));
}

TEST_F(Navigating, AgentsOutlastTheirMeshAndGoOnWithTheNext) {
  auto agent = AgentAt({0.5f, 0, 0.5f}, Vec3(0.5f, 0, 2.5f));
  Game.Frame();
  EXPECT_EQ(agent->PathStatus(), NavPathStatus::Invalid);

  SketchedGround first(Horseshoe);
  first.Bake();
  Game.Run(1);
  // The surface is a component of `Extras`, so the mesh goes with it.
  first.Extras->Destroy();
  Game.Run(1);
  EXPECT_EQ(agent->Velocity(), Vec3(0));

  // The sketch is gone after this line, but its objects stay in the scene and so does the mesh.
  SketchedGround(Horseshoe).Bake();
  LetArrive(agent);
  EXPECT_THAT(At(agent), IsAbout(Vec3(0.5f, 0, 2.5f)));
}

TEST_F(Navigating, ALinkIsWalkedJumpedOrLeft) {
  SketchedGround ground({"###...###"});
  auto link = ground.Extras->AddComponent<NavLink>();
  link->Start = {2.5f, 0, 0.5f};
  link->End = {6.5f, 0, 0.5f};
  ground.Bake();
  Vec3 west(0.5f, 0, 0.5f), east(8.5f, 0, 0.5f);
  auto agent = AgentAt(west, east);
  auto reachLink = [&] {
    // After 200 frames without a link, `value` throws and the test fails.
    for (int i = 0; i < 200 && !agent->CurrentLink(); ++i) Game.Frame();
    return agent->CurrentLink().value();
  };

  EXPECT_EQ(reachLink().Link, link);
  // A place in the middle of the gap shows that the link was walked, not skipped.
  EXPECT_THAT(LetArrive(agent), testing::Contains(IsAbout(Vec3(4.5f, 0, 0.5f))));
  EXPECT_THAT(At(agent), IsAbout(east));

  agent->SetDestination(west);
  // The ends are told in the direction of travel, so on the way back the link ends at its `Start`.
  EXPECT_THAT(reachLink().End, IsAbout(link->Start));
  agent->CompleteLink();
  EXPECT_THAT(At(agent), IsAbout(link->Start));
  LetArrive(agent);
  EXPECT_THAT(At(agent), IsAbout(west));

  agent->SetDestination(east);
  reachLink();
  // A warp to where it already stands breaks off the link. Had it gone on, the agent would come
  // out beyond x = 6.
  agent->Warp(At(agent));
  agent->SetDestination(At(agent));
  Game.Run(2);
  EXPECT_LT(At(agent).x, 3);
}

TEST_F(Navigating, AgentsPassEachOtherOnANarrowPathAndDoNotStandInEachOther) {
  SketchedGround ground({std::string(10, '#')});
  ground.Bake();
  // The mesh is only half a unit wide here, and both walk along the same edge of it, head on.
  Vec3 west(0.5f, 0, 0.25f), east(9.5f, 0, 0.25f);
  auto one = AgentAt(west, east), other = AgentAt(east, west);
  float closest = 10;
  for (int i = 0; i < 360; ++i) {
    Game.Frame();
    closest = std::min(closest, glm::distance(At(one), At(other)));
  }
  EXPECT_GT(closest, 0.35f);
  EXPECT_THAT(At(one), IsAbout(east));
  EXPECT_THAT(At(other), IsAbout(west));

  // At exactly the same place no direction leads apart by itself.
  other->Warp(At(one));
  Game.Run(3);
  EXPECT_GT(glm::distance(At(one), At(other)), 0.4f);
}

}  // namespace
}  // namespace engine

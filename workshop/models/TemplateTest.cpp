/*
 * Builds toys from a few lines and checks what TemplateOf makes of them. The test of listed
 * markers reads the JSON itself. The others put the objects into a scene through PutUp and measure
 * there, one of them after a second of game time.
 */
#include "workshop/models/Template.h"

#include <gmock/gmock.h>

#include "engine/assets/ObjectReader.h"
#include "engine/collide/BoxCollider.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "workshop/models/test/ToyOf.h"

namespace workshop {

namespace {

using namespace engine;

Ref<SceneObject> PutUp(std::string_view lines) {
  Json data = TemplateOf(ToyOf(lines));
  // It names a model by the toy's key, and none is baked for these lines.
  data.erase("ModelRenderer");
  auto object = ObjectReader("toy.json").ReadOne(data);
  PutIntoScene(object);
  return object;
}

TEST(ModelTemplate, MarkersAreWhereTheirLinesStandAndMoveWithTheirPieces) {
  TestGame game;
  auto toy = PutUp(R"(
group @0,5 turn=90
  piece "Sails" axis=0,0,1 spin=90
    piece "Weight" slide=0,1 period=4
      marker "Tip" @0,2 turn=90
        with "BoxCollider" Size=1,2,3
)");
  Transform& tip = *toy->GetTransform().Find("Sails/Weight/Tip");
  // The group lifts it by 5 and its own place by 2. The two turns of 90 degrees make 180, so it
  // looks along -z.
  EXPECT_LT(glm::distance(tip.Position(), Vec3(0, 7, 0)), 0.001f);
  EXPECT_LT(glm::distance(tip.Forward(), Vec3(0, 0, -1)), 0.001f);
  EXPECT_EQ(tip.Owner().GetComponent<BoxCollider>()->Size(), Vec3(1, 2, 3));

  game.Run(1);

  // After a second the sails have turned by 90 degrees and the weight has slid by 1, at a quarter
  // of its period, so the 2 + 1 units that pointed up now point along z.
  EXPECT_LT(glm::distance(tip.Position(), Vec3(0, 5, 3)), 0.1f);
}

TEST(ModelTemplate, ListedMarkersGetNamesOfTheirOwnWhereverTheyStand) {
  Json data = TemplateOf(ToyOf(R"(
marker "Roads" @0,1
marker "Lane" below="Roads" row=2,4
  among "Town" "Lanes"
  among "Town" "Entries"
  route "Way" "Knots" (0,0),(0,3),(3,3) step=1.5
)"));
  EXPECT_EQ(data["Town"], ParseJson(R"({"Lanes": ["Lane1", "Lane2"], "Entries": ["Lane1", "Lane2"]})"));
  Json& second = data["children"][0]["children"][1];
  EXPECT_EQ(second["name"], "Lane2");
  EXPECT_EQ(second["Transform"]["Position"], ParseJson("[2, -1, 0]"));
  // The path is 6 long, so steps of 1.5 give 5 points.
  ASSERT_EQ(second["Way"]["Knots"].size(), 5u);
  EXPECT_NEAR(second["Way"]["Knots"][1][2].get<float>(), 1.5f, 0.02f);
  EXPECT_EQ(second["Way"]["Knots"][4], ParseJson("[3, 0, 3]"));

  EXPECT_THROW(ToyOf(R"(marker "Lane" below="Roads")"), ScriptError);
  EXPECT_THROW(ToyOf(R"(among "Town" "Lanes")"), ScriptError);
}

TEST(ModelTemplate, CollidersFollowTheShapeUpToTheSignAndLeaveTheFlagOut) {
  TestGame game;
  auto toy = PutUp(
      "settings tappable=yes\nbox 4,1,4 #FFFFFF\nbox 1,4,1 #FFFFFF\ncard \"pizza\" 2 @0,4\nbox .3,1,.3 #FFFFFF @0,7");
  auto isHit = [&](float x, float y) {
    Transform& boxes = *toy->GetTransform().Find("Colliders");
    for (int i = 0; i < boxes.ChildCount(); ++i) {
      if (boxes.Child(i).Owner().GetComponent<BoxCollider>()->DistanceAlong({{x, y, 9}, {0, 0, -1}})) return true;
    }
    return false;
  };
  EXPECT_TRUE(isHit(1.8f, 0.5f));
  EXPECT_TRUE(isHit(0, 3.9f));
  EXPECT_TRUE(isHit(0, 5.5f));
  // Beside the tower and above the base, where a single box around both would be hit.
  EXPECT_FALSE(isHit(1.8f, 3));
  // The flag is 0.3 wide, less than a tenth of the base's 4.
  EXPECT_FALSE(isHit(0, 7.5f));
}

}  // namespace

}  // namespace workshop

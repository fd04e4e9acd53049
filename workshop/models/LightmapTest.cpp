/*
 * Bakes a toy with one box and one pool of light, and looks for each in its own channel.
 */
#include "workshop/models/Lightmap.h"

#include <gtest/gtest.h>

#include "engine/models/ToyLook.h"
#include "workshop/models/Baking.h"
#include "workshop/models/test/ToyOf.h"

namespace workshop {

TEST(Lightmap, HasTheShadowsAndLampsThatTheModelThenLacks) {
  using namespace engine;
  ModelData model = Bake(ToyOf("settings lightmap=16 shadow=32\nbox 2,4,2 #FFFFFF @-4,0,4\npool 2 @5,0,5"));
  Picture lightmap = TakeLightmap(model);
  // The picture spans -8 to 8 with two pixels to a unit, so an x of 5 falls on pixel 26.
  auto at = [&](Vec3 place) { return lightmap.At(int((place.x + 8) * 2), int((place.z + 8) * 2)); };

  ASSERT_EQ(lightmap.Size, IntVec2(32));
  ByteColor shaded = at(toy_look::ShadowOf({-4, 3.5f, 4}, 0)), lit = at({5, 0, 5});
  EXPECT_TRUE(shaded.x < 190 && shaded.y == 255);
  EXPECT_TRUE(lit.x == 255 && lit.y < 64);
  EXPECT_EQ(at({5, 0, -5}), ByteColor(255));
  EXPECT_TRUE(model.Lamps.empty() && model.Shadow.Area.Size == Vec2(0));
}

}  // namespace workshop

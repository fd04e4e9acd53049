/*
 * Checks areas by placing small objects, built from JSON, in a test scene and asking about points
 * near their edges. The second test also pins down when the cached corners are renewed.
 */
#include "game/legacy/regions/Bounds.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace legacy {

namespace {

template <class T>
Ref<T> Place(const char* bounds, Vec3 position = {0, 0, 0}, float turn = 0) {
  auto object = ObjectReader("area.json").ReadOne(ParseJson(bounds));
  object->GetTransform().SetLocalPosition(position);
  object->GetTransform().SetLocalAngles({0, turn, 0});
  PutIntoScene(object);
  return object->GetComponent<T>();
}

}  // namespace

TEST(MapBounds, ContainWhatLiesWithinThemAsTheyArePlacedAndTurned) {
  TestGame game;
  auto box = Place<BoxBounds>(R"({"legacy.BoxBounds": {"Center": [0, 1, 0], "Size": [2, 1, 2]}})", {10, 0, 0});
  // From x = 10 the box reaches 2 to each side, and in height from 0 to 2, so this point is just
  // on its edge.
  EXPECT_TRUE(box->ContainsPointInBounds({12, 2, 2})) << "Its corner";
  EXPECT_FALSE(box->ContainsPointInBounds({12.1f, 1, 0}));
  auto turned = Place<BoxBounds>(R"({"legacy.BoxBounds": {"Size": [2, 1, 2]}})", {0, 0, 0}, 45);
  // Turned by 45 degrees, the box has a corner about 2.83 along x, so 2.5 is inside.
  EXPECT_TRUE(turned->ContainsPointInBounds({2.5f, 0, 0}));
  // This point is about 2.69 from the middle, straight towards a side that is only 2 away.
  EXPECT_FALSE(turned->ContainsPointInBounds({1.9f, 0, 1.9f}));
  auto rect = Place<RectBounds>(R"({"legacy.RectBounds": {"Size": [1, 2]}})");
  EXPECT_TRUE(rect->ContainsPointInBounds({1, 2, 900}));
  EXPECT_FALSE(rect->ContainsPointInBounds({1.5f, 2, 0}));
}

TEST(MapBounds, MeetEachOtherWithACornerAndKnowItFromTheLastMove) {
  TestGame game;
  auto area = Place<BoxBounds>(R"({"legacy.BoxBounds": {"Size": [5, 5, 5]}})");
  // Its left corners are at x = 4.5, within the 5 that the area reaches.
  auto bubble = Place<RectBounds>(R"({"legacy.RectBounds": {"Size": [1, 1]}})", {5.5f, 0, 0});
  EXPECT_TRUE(area->ContainsAnyPointInBounds(*bubble));
  bubble->GetTransform().SetLocalAngles({0, 90, 0});
  EXPECT_TRUE(area->ContainsAnyPointInBounds(*bubble)) << "It has only turned";
  // The move renews the corners with the turn included: all are now at x = 5.6. Unturned, two
  // would be at 4.6 and still inside.
  bubble->GetTransform().SetLocalPosition({5.6f, 0, 0});
  EXPECT_FALSE(area->ContainsAnyPointInBounds(*bubble));

  // Its corners would lie within the area, but it was never enabled and so has none.
  auto asleep = Place<RectBounds>(R"({"active": false, "legacy.RectBounds": {"Size": [1, 1]}})");
  EXPECT_FALSE(area->ContainsAnyPointInBounds(*asleep));
}

}  // namespace legacy

/*
 * Checks three pieces of the map in small scenes: the birthday corner, the regions that swap
 * objects, and boards that face the camera. The first two read their objects from JSON, where a
 * field refers to a child by name, and then look at which children are active.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/draw/Camera.h"
#include "engine/test/TestGame.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/scenery/BirthdayViews.h"
#include "game/legacy/scenery/MapView.h"

namespace legacy {

TEST(BirthdayFeatures, AreThereOnceTheEventRunsAndTheCakeComesOnce) {
  TestGame game;
  AddTo(game, New<ResourcesEntity>({AddTo(game, New<content::KeyedAssetLoader>())}));
  auto root = ObjectReader("corner.json").ReadOne(ParseJson(R"({
    "name": "Corner", "legacy.GlintraBirthdayFeaturesView": {"BuildingView": "Cake", "NavMeshObstacle": "Fence", "Confetti": "Confetti"},
    "children": [
      {"name": "Cake", "active": false, "legacy.GlintraBirthdayBuildingView": {}}, {"name": "Fence", "active": false},
      {"name": "Confetti", "active": false}
    ]})"));
  PutIntoScene(root);
  // Gives the first letters of the active objects after a short run that leaves time for loading.
  // Cake and Confetti share a letter, so CFC means that all three are there.
  auto shown = [&] {
    game.Run(0.2f);
    std::string names;
    for (auto name : {"Cake", "Fence", "Confetti"}) {
      if (root->GetTransform().Find(name)->Owner().IsActive()) names += name[0];
    }
    return names;
  };
  auto isAvailable = New<Property<bool>>(true), isTold = New<Property<bool>>(false);
  root->GetComponent<GlintraBirthdayFeaturesView>()->Init(isAvailable, isTold);
  EXPECT_EQ(shown(), "");
  isTold->Set(true);
  EXPECT_EQ(shown(), "CFC");
  isAvailable->Set(false);
  EXPECT_EQ(shown(), "");
  isAvailable->Set(true);
  EXPECT_EQ(shown(), "CFC");
  // Here it can't be had, so there is scaffolding in its place.
  EXPECT_EQ(root->GetTransform().Find("Cake")->ChildCount(), 1);
  // The cake was shown twice, but a single error, like the single child, tells that it was loaded
  // once.
  EXPECT_EQ(game.TakeErrors().size(), 1u);
}

TEST(MapView, ARegionSwapsWhatIsSeenAndTheFirstOfItsNameCounts) {
  TestGame game;
  auto root = ObjectReader("map.json").ReadOne(ParseJson(R"({
    "name": "Map",
    "legacy.MapView": {"Regions": [
      {"Name": "NORTH", "Hide": ["Woods", "Sign"], "Show": ["Town", "Sign"]}, {"Name": "NORTH", "Show": ["Woods"]}
    ]},
    "children": [{"name": "Woods"}, {"name": "Town", "active": false}, {"name": "Sign"}]})"));
  PutIntoScene(root);
  auto map = root->GetComponent<MapView>();
  auto isActive = [&](const char* name) { return root->GetTransform().Find(name)->Owner().IsActive(); };
  // Names are compared with their case, so this opens nothing.
  map->OpenRegion("north");
  EXPECT_TRUE(isActive("Woods"));
  map->OpenRegion("NORTH");
  // The second NORTH would show the woods, so their being hidden proves that only the first entry
  // was applied.
  EXPECT_FALSE(isActive("Woods"));
  // The sign is in both lists of the region, and being shown wins.
  EXPECT_TRUE(isActive("Town") && isActive("Sign"));
}

TEST(BillBoard, LooksAtTheCamera) {
  TestGame game;
  auto camera = game.Blank<Camera>();
  camera->Owner().SetTag("MainCamera");
  camera->GetTransform().SetPosition({0, 3, 4});
  auto board = game.Blank<BillBoard>();
  game.Frame();
  // From the origin to the camera it is 5 units, as 3 and 4 are the short sides, so the direction
  // is 3/5 up and 4/5 ahead.
  EXPECT_LT(glm::distance(board->GetTransform().Forward(), Vec3(0, 0.6f, 0.8f)), 1e-4f);
}

}  // namespace legacy

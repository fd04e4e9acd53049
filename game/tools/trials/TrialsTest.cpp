/*
 * Tests two trial components in a running game. The first test loads objects from a small served
 * catalog and works the loader through its switches, the second moves groups of things by direct
 * calls.
 */
#include "engine/net/ContentServer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/ServedCatalog.h"
#include "engine/test/TestGame.h"
#include "game/tools/trials/LightObjectPositions.h"
#include "game/tools/trials/ObjectLoader.h"

namespace tools {

TEST(Trials, ObjectsAreLoadedGivenBackAndEndedBySwitches) {
  TestGame game;
  auto servers = New<FakeTransport>();
  ServedCatalog catalog("main");
  for (std::string name : {"bakery", "cinema", "museum"}) {
    catalog.Put("templates/buildings/" + name + ".json", R"({"name": ")" + name + R"("})");
  }
  std::string address = catalog.Publish(*servers);
  // Cuts the server's address and the one character after it off the front, which leaves the path
  // on the server.
  Json data{{"CatalogPath", address.substr(The<ContentServer>().Address().size() + 1)}, {"Count", 3}};
  // Goes through the names in a fixed order, so the result tells which things are shown and how
  // often, but not in what order they were loaded.
  auto shown = [&] {
    std::vector<std::string> names;
    for (std::string name : {"bakery", "cinema", "museum"}) {
      for (auto& object : The<World>().FindAll<Transform>()) {
        if (object->Owner().Name() == name && object->Owner().IsActiveInScene()) names.push_back(name);
      }
    }
    return names;
  };

  std::vector<std::string> first;
  for (int run = 0; run < 2; ++run) {
    auto loader = game.Blank<ObjectLoader>();
    auto turn = [&](const char* name) {
      ReadRecord(loader.Get(), TypeOfField<ObjectLoader>, {{name, true}});
      // Gives the loader time to see the switch and to finish what it started.
      game.Run(0.2f);
    };
    ReadRecord(loader.Get(), TypeOfField<ObjectLoader>, data);
    game.Run(0.2f);
    turn("Instantiate");
    EXPECT_EQ(shown().size(), 3);
    if (run == 1) EXPECT_EQ(shown(), first) << "The same things must come each time";
    first = shown();
    turn("Release");
    EXPECT_TRUE(shown().empty());
    turn("Dispose");
    // Once disposed of, the loader must not bring anything back.
    turn("Instantiate");
    EXPECT_TRUE(shown().empty());
  }
}

TEST(Trials, GroupsComeBackFromWhereTheyAreBaked) {
  TestGame game;
  auto positions = game.Blank<LightObjectPositions>();
  std::vector<Ref<SceneObject>> things;
  for (float x : {1.0f, 2.0f, 3.0f}) {
    things.push_back(New<SceneObject>("Thing"));
    things.back()->GetTransform().SetPosition({x, 0, 0});
  }
  std::vector<BakeGroup> groups(2);
  groups[0].MapObjects = {things[0]};
  groups[1] = {{things[1]}, {9, 9, 9}, {}};
  auto x = [&](size_t thing) { return things[thing]->GetTransform().Position().x; };

  positions->BakeGroups = groups;
  positions->MoveObjectsToBakePositions();
  // A second move must not lose where the things stood before the first: thing 0 has to be back at
  // 1 below.
  positions->MoveObjectsToBakePositions();
  EXPECT_EQ(x(1), 9);
  positions->BakeGroups[1].MapObjects.push_back(things[2]);
  positions->MoveObjectsToRestPositions();
  EXPECT_EQ(x(0), 1);
  EXPECT_EQ(x(1), 9) << "Nobody knows where the new one belongs, so the group stays";
}

}  // namespace tools

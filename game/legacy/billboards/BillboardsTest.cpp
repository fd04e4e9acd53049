/*
 * Plays through the life of billboards on buildings, with served configs and textures, from the
 * message that a building has spawned to the one that it is gone. Each test sets up the answers,
 * calls Open and then builds. What it checks is the name of the texture on the building's surface
 * after some game time has passed.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/MessageBroker.h"
#include "engine/test/ServedCatalog.h"
#include "game/api/test/ApiFixture.h"
#include "game/content/CatalogLoader.h"
#include "game/legacy/billboards/BillboardTargets.h"
#include "game/legacy/billboards/RemoteBillboardEntity.h"
#include "game/legacy/products/BuildingView.h"
#include "game/ui/billboards/BillboardView.h"

namespace legacy {

namespace {

struct RegionBillboards : api::ApiFixture {
  // Kept apart from the setup so that a test can prepare its answers first, and can open a second
  // entity later on.
  void Open() {
    auto targets = New<BillboardTargets>();
    // The buildings made below have a "square" but no "roof", so each of them also tries a surface
    // that its model lacks.
    targets->Targets = {{"shop", {"square", "roof"}}};
    Entity = AddTo(Game, New<RemoteBillboardEntity>(targets));
  }

  // With a surface whose material knows posters, or doesn't.
  Ref<BuildingView> Build(bool isTemporary = false, const char* material = "materials/poster") {
    auto building = Game.Blank<BuildingView>();
    building->AssetKey = "shop";
    building->Temporary = isTemporary;
    auto surface = New<SceneObject>("square");
    surface->AddComponent<MeshRenderer>()->SetMaterial(The<Assets>().Load<Material>(material));
    PutIntoScene(surface, &building->GetTransform());
    // Published once the surface is in place, since it is searched for when the message arrives.
    The<MessageBroker>().Publish(ProductViewSpawnCallback{building});
    // Leaves time for the posters to be loaded before the test looks.
    Game.Run(1.2f);
    return building;
  }

  static Material& SurfaceOf(const Ref<BuildingView>& building) {
    return *building->GetTransform().Find("square")->Owner().GetComponent<MeshRenderer>()->SharedMaterial();
  }
  static std::string Poster(const Ref<BuildingView>& building) {
    auto poster = SurfaceOf(building).GetTexture("_PosterMap");
    // An empty name stands for a surface without a poster.
    return poster ? poster->Name() : "";
  }

  // Three posters that change every 5 seconds, and a billboard that no building here has.
  const std::string Posters = R"({"billboards": [
    {"id": "square", "textureKeys": ["apple", "bee", "cat"], "showTimeSeconds": 5, "texturesRandomizationSeed": 3},
    {"id": "elsewhere", "textureKeys": ["apple"]}]})";
  Ref<RemoteBillboardEntity> Entity;
};

}  // namespace

TEST_F(RegionBillboards, PostersTakeTurnsUntilTheirBuildingGoes) {
  Servers->Answer("v1/tovnik/billboards", Posters);
  Open();
  Game.Run(0.2f);
  EXPECT_EQ(Poster(Build(true)), "") << "It is only tried there";
  auto shop = Build(), other = Build();
  // A set is sorted, so the check below holds whatever order the seed has put the posters in.
  std::set<std::string> shown;
  for (int turn = 0; turn < 3; ++turn) {
    shown.insert(Poster(shop));
    // Longer than the 5 seconds of a poster, so a change lies between one look and the next.
    Game.Run(7);
  }
  EXPECT_THAT(shown, testing::ElementsAre("apple", "bee", "cat"));
  EXPECT_EQ(Poster(other), "") << "One billboard for each id";

  // Same id, but not the view that has the posters, so this must not stop them.
  The<MessageBroker>().Publish(ProductViewDespawnCallback{other});
  auto last = Poster(shop);
  Game.Run(7);
  EXPECT_NE(Poster(shop), last) << "The other one wasn't it";
  The<MessageBroker>().Publish(ProductViewDespawnCallback{shop});
  last = Poster(shop);
  Game.Run(7);
  // The last poster stays on the surface and no longer changes.
  EXPECT_EQ(Poster(shop), last);
  // The id is free again, so the next building gets posters.
  EXPECT_NE(Poster(Build()), "");
}

TEST_F(RegionBillboards, APosterThatCouldntBeHadIsTriedAgainForTheNextBuilding) {
  // The folder is known to the assets but has no "late" in it yet, so the first building goes
  // without.
  auto folder = The<PersistentData>().PathOf("late");
  The<Assets>().AddFolder(folder);
  Servers->Answer("v1/tovnik/billboards", R"({"billboards": [{"id": "square", "textureKeys": ["late"]}]})");
  Open();
  auto first = Build();
  Game.TakeErrors();
  EXPECT_EQ(Poster(first), "");
  WriteFile(folder / "late.webp", ReadFile(ArtFolder() / "1f34e.webp"));
  // The file is there now, and it takes a new building to try again.
  EXPECT_EQ(Poster(Build()), "late");
}

TEST_F(RegionBillboards, APosterThatTheServersHaveFailedToBringComesByItself) {
  ServedCatalog catalog("posters");
  catalog.Put("late.webp", ReadFile(ArtFolder() / "1f34e.webp"));
  auto catalogs = AddTo(Game, New<content::CatalogLoader>());
  Await(Game, catalogs->LoadCatalog(catalog.Publish(*Servers)));
  // The catalog lists the texture, but its download breaks off.
  Servers->On("late.webp", [](HttpLine& line) { line.Fail("cut"); });
  Servers->Answer("v1/tovnik/billboards", R"({"billboards": [{"id": "square", "textureKeys": ["late"]}]})");
  Open();
  auto shop = Build();
  EXPECT_EQ(Poster(shop), "");
  // Serves the file after all. No building is added from here on, so the poster has to reach the
  // one that stands there.
  catalog.Publish(*Servers);
  Game.Run(5);
  EXPECT_EQ(Poster(shop), "late");
}

TEST_F(RegionBillboards, AreAskedForTwiceOnceThereIsAnAnswerAndShownWhereABuildingWasQuicker) {
  int calls = 0;
  Servers->On("v1/tovnik/billboards", [&](HttpLine& line) {
    // Calls 1 to 4 answer with 503, the fifth with a null list and the sixth with the posters.
    // That makes the six calls expected below.
    bool isOut = ++calls <= 4;
    line.Answer({.Status = isOut ? 503 : 200, .Body = calls == 5 ? R"({"billboards": null})" : Posters});
  });
  Open();
  // Built while the config is still missing, so its posters must come once the config is there.
  auto shop = Build();
  Game.Run(3);
  EXPECT_EQ(calls, 6);
  EXPECT_NE(Poster(shop), "");

  // The old entity has to go first, or both would answer to the next building.
  Entity->Dispose();
  Servers->Answer("v1/tovnik/billboards", "{}");
  Open();
  Game.ExpectError("RemoteBillboards: invalid config");
  // The material has no property for posters, so the surface must not become a billboard at all.
  auto bare = Build(false, "materials/legacy/ground");
  EXPECT_FALSE(bare->GetTransform().Find("square")->Owner().GetComponent<ui::billboards::BillboardView>());
}

}  // namespace legacy

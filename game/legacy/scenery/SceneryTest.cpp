/*
 * Runs the scenery in a test game, frame by frame, and looks at what becomes of it. The plane is
 * followed by its position alone, first with its content at hand and then with servers that fail.
 * The textures are checked for being shared between materials and for staying after a failed load.
 * Taps are sent through the whole chain, from the tap command to a promotion that counts them.
 */
#include "engine/draw/Material.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "engine/test/ServedCatalog.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/scenery/AirplaneEntity.h"
#include "game/legacy/scenery/AirplanePaths.h"
#include "game/legacy/scenery/BankingView.h"
#include "game/legacy/scenery/MapRemoteTextures.h"
#include "game/legacy/scenery/PromoObjects.h"

namespace legacy {

namespace {

void AddCatalog() {
  The<Assets>().AddFolder(GameFolder() / "content/catalogs/main");
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
}

// The `BankingView` sits on the body, while the flight is measured on its parent. Null as long as
// there is no plane.
Transform* FindPlane() {
  auto body = The<World>().Find<BankingView>();
  return body ? body->GetTransform().Parent() : nullptr;
}

struct Applause final : PromoLogicBase {
  using PromoLogicBase::PromoLogicBase;
  void HandlePromoObjectClicked() override { ++Times; }

  int Times = 0;
};

}  // namespace

TEST(Airplane, FliesALevelWayAndComesAgainAMinuteLater) {
  TestGame game;
  AddCatalog();
  auto paths = The<Assets>().Load<AirplanePaths>("legacy/scenery/AirplanePaths");
  auto isOn = New<Property<bool>>(false);
  auto loader = AddTo(game, New<content::KeyedAssetLoader>());
  auto make = [&] {
    AddTo(game, New<AirplaneEntity>({loader, isOn, AddTo(game, content::AsTemplateContent(paths))}));
    game.Frame();
  };
  make();
  // No plane comes while the flag is off. The second entity is made with it on, and its plane is
  // there after one frame.
  EXPECT_FALSE(FindPlane());
  isOn->Set(true);
  make();
  auto& plane = *FindPlane();

  // Runs a frame by itself, so each call also moves the time on.
  auto isMoving = [&] {
    Vec3 before = plane.Position();
    game.Frame();
    return plane.Position() != before;
  };
  auto waitUntil = [&](bool moving) {
    float time = 0;
    // One round is a quarter of a second: `isMoving` has already run a frame, which is taken off
    // the rest. The limit of 100 makes a plane that never changes fail the comparison instead of
    // hanging the test.
    for (; isMoving() != moving && time < 100; time += 0.25f) game.Run(0.25f - 1.0f / 60);
    return time;
  };
  EXPECT_NEAR(waitUntil(true), AirplaneEntity::FirstDelay, 0.5f);
  game.Run(2);
  Vec3 before = plane.Position();
  // Over one second the distance flown equals the speed, so the two can be compared directly.
  game.Run(1);
  Vec3 way = plane.Position() - before;
  EXPECT_NEAR(glm::length(way), AirplaneEntity::Speed, 1.5f);
  EXPECT_NEAR(way.y, 0, 0.5f);
  EXPECT_GT(glm::dot(plane.Forward(), glm::normalize(way)), 0.9f);
  // The plane has to stop first, or the next wait would end at once on the same flight.
  waitUntil(false);
  EXPECT_NEAR(waitUntil(true), AirplaneEntity::NextDelay, 3);
}

TEST(Airplane, ComesThoughTheServersHaveFailedAtFirst) {
  TestGame game;
  auto servers = New<FakeTransport>();
  ServedCatalog catalog("late");
  catalog.Put("templates/event/plane_01.json",
              R"({"name": "plane_01", "children": [{"name": "Body", "legacy.BankingView": {}}]})");
  auto catalogs = AddTo(game, New<content::CatalogLoader>());
  Await(game, catalogs->LoadCatalog(catalog.Publish(*servers)));
  servers->On("plane_01.json", [](HttpLine& line) { line.Fail("cut"); });
  auto paths = content::AsTemplateContent(The<Assets>().Load<AirplanePaths>("legacy/scenery/AirplanePaths"));
  AirplaneEntity::Ctx ctx{AddTo(game, New<content::KeyedAssetLoader>()), New<Property<bool>>(true), AddTo(game, paths)};
  // One is ended as soon as it is made, so that the check of survivors can catch a load that
  // outlives its entity.
  New<AirplaneEntity>(ctx)->Dispose();
  AddTo(game, New<AirplaneEntity>(ctx));
  game.Run(10);
  EXPECT_FALSE(FindPlane());
  EXPECT_THAT(game.Survivors(), testing::IsEmpty()) << "Nothing waits for a town that has ended";
  // Published again, the template can be had, and the entity that is already waiting must find it
  // without being made anew.
  catalog.Publish(*servers);
  game.Run(15);
  EXPECT_TRUE(FindPlane());
}

TEST(MapRemoteTextures, AreAskedForOnceForAllTheirMaterialsAndTriedAgain) {
  TestGame game;
  AddCatalog();
  AddTo(game, New<ResourcesEntity>({AddTo(game, New<content::KeyedAssetLoader>())}));
  auto ground = The<Assets>().Load<Material>("materials/legacy/ground");
  auto copy = New<Material>(*ground);
  auto view = New<MapRemoteTexturesView>();
  view->MaterialInfos = {{"map/clover", ground, "_Clover"}, {"map/clover", copy, "_Clover"}};
  Await(game, AddTo(game, New<MapRemoteTextures>(view))->LoadTextures());
  EXPECT_EQ(ground->GetTexture("_Clover")->Name(), "map/clover");
  // Compares the references and not the names: two loads of one key would give equal names but
  // different textures.
  EXPECT_EQ(ground->GetTexture("_Clover"), copy->GetTexture("_Clover"));

  // This uses the same property as the good texture, so the last check shows that a failed load
  // doesn't overwrite it.
  view->MaterialInfos.push_back({"map/none", ground, "_Clover"});
  EXPECT_ANY_THROW(Await(game, AddTo(game, New<MapRemoteTextures>(view))->LoadTextures()));
  game.ExpectError("Cant load texture: map/none");
  EXPECT_EQ(ground->GetTexture("_Clover")->Name(), "map/clover");
}

TEST(PromoObjects, TellThePromotionTheyBelongTo) {
  TestGame game;
  auto tapped = New<Command<Ref<Object>>>();
  auto objects = AddTo(game, New<PromoObjectsEntity>({tapped}));
  auto applause = AddTo(game, New<Applause>("", objects->Clicked()));
  auto others = AddTo(game, New<Applause>("summer", objects->Clicked()));
  tapped->Execute(game.Blank<PromoBuildingView>());
  // A plain object must be dropped before it reaches the promotions, which use their cast
  // unchecked.
  tapped->Execute(New<SceneObject>("House"));
  EXPECT_EQ(applause->Times, 1);
  EXPECT_EQ(others->Times, 0);
}

}  // namespace legacy

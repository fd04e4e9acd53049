/*
 * Checks the loading of models, textures, previews and videos against a small catalog on disk and,
 * for late assets, against a faked server. The fixture builds a game, a loader and the resources
 * entity, whose constructor makes it the one behind ResourcesStatic, so that tests and views ask
 * the same entity. Tests advance time by hand with Frame and Run, which makes the state in the
 * middle of a fade or a load observable.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/draw/Texture.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/PersistentData.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "engine/test/ServedCatalog.h"
#include "engine/video/VideoClip.h"
#include "game/content/AssetKeyInfo.h"
#include "game/content/CatalogLoader.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/content/AssetVideoView.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/unused/legacy/FramesVideoView.h"

namespace legacy {

namespace {

struct ResourcesTest : testing::Test {
  ResourcesTest() { The<Assets>().AddFolder(MadeFolder() / "catalogs/main"); }

  template <class T>
  Ref<T> Get(const char* key, bool forMap = false) {
    return Await(Game, The<ResourcesStatic>().GetAsync<T>(key, forMap));
  }

  Ref<Image> AddImage() { return Game.Blank<Image>(); }

  // As a designer would have laid it out.
  Ref<AssetPreviewLoader> AddPreview() {
    auto preview = Game.Blank<AssetPreviewLoader>();
    preview->TargetImage = AddImage();
    preview->Shadows = {AddImage(), AddImage(), AddImage()};
    AddTo(Game, preview->SpriteLoaded().Subscribe([this] { ++Loaded; }));
    // Gives the preview its OnStart, which clears the image and turns all shadows off before a
    // test asks for anything.
    Game.Frame();
    return preview;
  }

  // Comes first, as the loader and the resources below are added to it while they are initialized.
  TestGame Game;
  Ref<content::KeyedAssetLoader> Loader = AddTo(Game, New<content::KeyedAssetLoader>());
  Ref<ResourcesEntity> Resources = AddTo(Game, New<ResourcesEntity>({.Loader = Loader}));
  int Loaded = 0;
};

}  // namespace

TEST_F(ResourcesTest, EveryoneGetsAModelOfTheirOwnAndScaffoldingForAMissingBuilding) {
  auto first = Get<SceneObject>("buildings/bakery_04_01"), second = Get<SceneObject>("buildings/bakery_04_01");
  EXPECT_NE(first, second);
  EXPECT_FALSE(first->IsActiveInScene());

  // Both failures are logged, but only the building gets a replacement; the vehicle comes back as
  // null.
  Game.ExpectError("Asset buildings/lost_04_01 in not found");
  Game.ExpectError("Asset vehicles/lost_1 in not found");
  EXPECT_EQ(Get<SceneObject>("buildings/lost_04_01")->Name(), "scaffolding");
  EXPECT_FALSE(Get<SceneObject>("vehicles/lost_1"));

  // Leaving the inactive root is what counts as taking a model, and it makes the model active.
  first->GetTransform().SetParent(nullptr);
  Resources->ReleaseAll();
  // A frame for the destruction to take effect.
  Game.Frame();
  EXPECT_TRUE(first && first->IsActiveInScene()) << "somebody has taken it";
  EXPECT_FALSE(second);
  EXPECT_TRUE(Get<SceneObject>("buildings/bakery_04_01"));
}

// The first load fails through the connection and not through a missing asset, which is the case
// in which the scaffolding is finished later.
TEST_F(ResourcesTest, ABuildingTakesThePlaceOfItsScaffoldingAsSoonAsItCanBeHad) {
  auto servers = New<FakeTransport>();
  ServedCatalog catalog("late");
  catalog.Put("templates/buildings/late_04_01.json", R"({"name": "late_04_01", "children": [{"name": "Tower"}]})");
  auto catalogs = AddTo(Game, New<content::CatalogLoader>());
  Await(Game, catalogs->LoadCatalog(catalog.Publish(*servers)));
  servers->On("late_04_01.json", [](HttpLine& line) { line.Fail("cut"); });
  auto building = Get<SceneObject>("buildings/late_04_01");
  EXPECT_EQ(building->Name(), "scaffolding");
  Game.ExpectError("Asset buildings/late_04_01 in not found");
  catalog.Publish(*servers);
  // By now the file can be had, and the repeated attempts have five seconds to find it.
  Game.Run(5);
  // The path starts with the building's own name, since the building is a child of the scaffolding
  // and doesn't replace it.
  EXPECT_TRUE(building->GetTransform().Find("late_04_01/Tower"));
  EXPECT_FALSE(building->GetComponent<ModelRenderer>()->IsEnabled());
}

// The menus show nothing else.
TEST_F(ResourcesTest, ThingsAreNamedAsTheTownNamesThem) {
  // The previews refuse a key that isn't valid, so a misnamed model would have no picture.
  auto lent = ParseJson(ReadFile(GameFolder() / "content/older-town.json"));
  for (auto catalog : {"main", "tovnikShared"}) {
    for (auto& [key, model] : lent.at(catalog).at("Models").items()) {
      EXPECT_TRUE(content::AssetKeyInfo(key).IsKeyValid()) << key;
    }
  }
}

TEST_F(ResourcesTest, WhatFailsMayComeTheNextTime) {
  constexpr auto Key = "previews/buildings/late";
  // The failed load must be forgotten by the loader, or the second request for the same key would
  // share its failure even though the file exists by then.
  EXPECT_THROW(Get<Texture>(Key), Failure);
  auto folder = The<PersistentData>().Folder() / "late";
  std::filesystem::create_directories((folder / Key).parent_path());
  Picture({1, 1}).SavePng((folder / Key).native() + ".png");
  The<Assets>().AddFolder(folder);
  EXPECT_TRUE(Get<Texture>(Key));
}

// The release falls between request and result. Although the key is that of a building, no
// scaffolding comes, because nothing has failed.
TEST_F(ResourcesTest, WhatIsReleasedMeanwhileNeverComes) {
  auto bakery = The<ResourcesStatic>().GetAsync<SceneObject>("buildings/bakery_04_01");
  Resources->ReleaseAll();
  EXPECT_FALSE(Await(Game, bakery));
}

TEST_F(ResourcesTest, TexturesOfTheMapOutlastTheRest) {
  constexpr auto Key = "previews/buildings/bakery_04_01";
  auto ofMap = Get<Texture>(Key, true);
  Resources->ReleaseAll();
  // The texture was loaded through the separate loader for the map, so the common one doesn't know
  // the key.
  EXPECT_FALSE(Loader->IsAssetLoaded(Key));
  // The same object and not merely an equal one, which shows that it wasn't loaded again.
  EXPECT_EQ(Get<Texture>(Key, true), ofMap);
}

TEST_F(ResourcesTest, APreviewFadesInOverTheShadowOfItsSize) {
  auto preview = AddPreview();
  // One building for each size, with the index of the shadow that belongs to it.
  for (auto& [key, shadow] :
       {std::pair("buildings/well_02_01", 0), {"buildings/bakery_04_01", 1}, {"buildings/bank_08_01", 2}}) {
    preview->RequestSprite(key);
    // Less than the ShowTime of 0.5, so the picture is caught halfway; the next 0.5 brings it past
    // the end.
    Game.Run(0.3f);
    EXPECT_THAT(preview->TargetImage->Alpha(), testing::AllOf(testing::Gt(0), testing::Lt(1)));
    Game.Run(0.5f);
    EXPECT_TRUE(preview->IsPreviewVisible());
    EXPECT_EQ(preview->IsPreviewBig(), shadow == 2);
    // Exactly one shadow is on, so the one of the building before must have been turned off again.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(preview->Shadows[size_t(i)]->Owner().IsActive(), i == shadow) << key;
    EXPECT_FLOAT_EQ(preview->Shadows[size_t(shadow)]->Alpha(), 0.6f);
  }
  EXPECT_EQ(Loaded, 3);
  preview->RequestSprite("buildings/bank_08_01");
  // The count rises without another frame, since a picture that is already in place is announced
  // within the call.
  EXPECT_EQ(Loaded, 4) << "at once, as it is there";
}

TEST_F(ResourcesTest, OnlyTheLastRequestIsShown) {
  auto preview = AddPreview();
  preview->RequestSprite("buildings/bakery_04_01");
  preview->RequestSprite("buildings/well_02_01");
  Game.Run(1);
  EXPECT_EQ(preview->TargetImage->GetSprite()->Name(), "previews/buildings/well_02_01");
  // The overtaken bakery is dropped without being announced, so only the well counts.
  EXPECT_EQ(Loaded, 1);

  preview->RequestSprite("buildings/bakery_04_01");
  // An empty key outdates the load of the bakery as well, and the image stays empty.
  preview->RequestSprite("");
  Game.Run(1);
  EXPECT_FALSE(preview->IsPreviewVisible());
  Game.ExpectError("Invalid key for preview : bakery");
  // A key needs its folder; without one it is logged and nothing is loaded.
  preview->RequestSprite("bakery");
}

TEST_F(ResourcesTest, AVideoIsFoundByItsKeyAndEndsWithItsView) {
  auto image = Game.Blank<RawImage>();
  // Inactive while the view is added and filled in. Otherwise OnEnable would run before there is
  // an image or a key, and choose nothing.
  image->Owner().SetActive(false);
  auto view = image->Owner().AddComponent<AssetVideoView>();
  view->Image = image;
  // With a single key the random choice is settled.
  view->InitialKeys = {"carousel"};
  // The second round shows that the reset on disabling leaves the view able to start again.
  for (int i = 0; i < 2; ++i) {
    image->Owner().SetActive(true);
    Game.Run(1);
    EXPECT_TRUE(image->IsEnabled() && image->Alpha() == 1);
    image->Owner().SetActive(false);
    EXPECT_FALSE(image->IsEnabled());
  }
}

TEST_F(ResourcesTest, FramesGoRoundFromTheFirstOneEachTime) {
  auto frames = Game.Blank<FramesVideoView>();
  frames->Image = Game.Blank<RawImage>();
  // Four frames share 0.4 seconds, so each lasts 0.1.
  frames->Length = 0.4f;
  for (int i = 0; i < 4; ++i) frames->Frames.push_back(New<Texture>(Picture({1, 1})));
  frames->Play();
  std::vector<int> shown;
  for (int i = 0; i < 6; ++i) {
    // Slightly more than one frame's time, so that rounding can't leave a step just short of the
    // next picture. The first step shows time 0; the fifth is at 0.404, which is 0.004 into the
    // second round and so picture 0 again.
    Game.Frame(0.101f);
    shown.push_back(int(std::ranges::find(frames->Frames, frames->Image->MainTexture()) - frames->Frames.begin()));
  }
  EXPECT_THAT(shown, testing::ElementsAre(0, 1, 2, 3, 0, 1));
  // Picture 1 was showing; enabling the view anew must go back to picture 0 and not carry on.
  frames->SetEnabled(false);
  frames->SetEnabled(true);
  Game.Frame(0.1f);
  EXPECT_EQ(frames->Image->MainTexture(), frames->Frames[0]);
}

}  // namespace legacy

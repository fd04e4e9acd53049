/*
 * Compares the town's baked light with pictures pasted together by hand, both in the texture that
 * shaders see and in the player's file, and once in a drawn frame. Each Start stands for a new
 * visit by the same player, so it meets the file that the last one left. Cells are written first,
 * and a save then brings the file up to date.
 */
#include "game/town/map/districts/lightmaps/TownLightmap.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/PropertyValues.h"
#include "engine/files/File.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/tiles/test/TestDistrict.h"

namespace town::map {

namespace {

struct TownLightmapTest : testing::Test {
  static constexpr ByteColor Dark{40, 40, 40, 255}, Bright{200, 200, 200, 255}, Clear{0, 0, 0, 0};

  static Ref<Texture> Plain(ByteColor color, int size = 2) { return New<Texture>(Picture({size, size}, color)); }
  static Picture Seen() { return (*The<GlobalValues>().GetTexture("_Light"))->Read(); }

  // A start of the town, with one district in the middle.
  void Start(ByteColor color, int size = 8) {
    if (Lightmap) Lightmap->Dispose();
    Lightmap = New<TownLightmap>(LightmapsConfig{{size, size}, {2, 2}, "_Light"}, "abc");
    Lightmap->WriteCell({0, 0}, Plain(color));
    Save();
  }
  void Save() {
    // The task isn't awaited; running the game on for 0.1 seconds lets it end before a test reads
    // the file.
    Lightmap->Save();
    Game.Run(0.1f);
  }

  TestGame Game;
  Ref<TownLightmap> Lightmap;
};

}  // namespace

TEST_F(TownLightmapTest, EachDistrictHasTheCellOfItsSpot) {
  Start(Dark);
  Lightmap->WriteCell({1, -1}, Plain(Bright));
  // This cell and the next two must leave no trace in either picture, and only the last two report
  // an error.
  Lightmap->WriteCell({5000, 0}, Plain(Bright));
  Lightmap->WriteCell({0, 1}, Plain(Bright, 3));
  Game.ExpectError("Invalid src size");
  Lightmap->WriteCell({0, 1}, nullptr);
  Game.ExpectError("Invalid district lightmap");
  Save();

  // Spot (0, 0) begins at the middle, 8 / 2 = 4. The x of spots runs against the picture's, so (1,
  // -1) begins at 4 - 2 = 2 along x and 4 - 2 = 2 along y.
  Picture expected({8, 8}, Clear);
  expected.Paste({4, 4}, Plain(Dark)->Read());
  expected.Paste({2, 2}, Plain(Bright)->Read());
  EXPECT_TRUE(Seen() == expected);
  EXPECT_TRUE(Picture::Load(Lightmap->GetFilePath()) == expected);
  EXPECT_EQ(Lightmap->GetFilePath().filename(), "lightmap_418632aa.png");
}

TEST_F(TownLightmapTest, ItGrowsWithTheTown) {
  Start(Dark);
  // In 8 pixels this cell would begin at 4 + 2 * 2 = 8, just past the edge. In 12 the middle is 6
  // and the cell begins at 10, so the dark one has to move from 4 to 6.
  Lightmap->WriteCell({-2, 0}, Plain(Bright));
  Save();

  Picture expected({12, 12}, Clear);
  expected.Paste({6, 6}, Plain(Dark)->Read());
  expected.Paste({10, 6}, Plain(Bright)->Read());
  EXPECT_TRUE(Seen() == expected);
  EXPECT_TRUE(Picture::Load(Lightmap->GetFilePath()) == expected);
}

TEST_F(TownLightmapTest, TheFileIsWrittenAgainOnlyWhenItIsOutdatedBrokenOrOfAnotherSize) {
  Start(Dark);
  auto path = Lightmap->GetFilePath();
  auto longAgo = std::filesystem::last_write_time(path) - std::chrono::hours(1);
  // Set back by an hour, so that even a write in the same moment would show.
  std::filesystem::last_write_time(path, longAgo);
  Start(Dark);
  EXPECT_TRUE(std::filesystem::last_write_time(path) == longAgo);
  EXPECT_EQ(Seen().At(4, 4), Dark);

  Start(Bright);
  EXPECT_EQ(Picture::Load(path).At(4, 4), Bright);
  WriteFile(path, "torn");
  Start(Bright);
  EXPECT_EQ(Picture::Load(path).At(4, 4), Bright);
  Start(Bright, 16);
  EXPECT_EQ(Picture::Load(path).At(8, 8), Bright);
}

TEST_F(TownLightmapTest, TheShadowsOfADistrictFallOnItsOwnTiles) {
  constexpr IntVec2 spot{2, -1};
  auto graphics = GraphicsContext::Headless({8, 8});
  auto config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig");
  Vec3 middle = config->DistrictGridConfig.CoordToWorld(spot);

  // The camera sees nothing but the sidewalk along a decor.
  TestDistrict district({{0, 14, 14, 17, 17}});
  district.Grid->View()->Origin->SetPosition(middle + Vec3(16, 0, -16));
  district.Build(1, {14, 15}, {4, 1});
  district.Start();
  auto eye = New<SceneObject>();
  eye->AddComponent<Camera>()->FieldOfView = 1;
  PutIntoScene(eye, middle + Vec3(0.5f, 0, 0.5f) - toy_look::ViewAxes()[2] * 20.0f, FromEuler(toy_look::ViewAngles));

  Lightmap = New<TownLightmap>(config->LightmapsConfig, "abc");
  auto redWithShadowsOn = [&](IntVec2 shaded) {
    Lightmap->WriteCell(shaded, Plain({100, 255, 255, 255}, config->LightmapsConfig.SingleLightmapSize.x));
    Game.Frame();
    return int(graphics->ReadPicture().At(4, 4).x);
  };
  // The mirrored spot goes first and must leave the ground bright, which fails if the picture is
  // read the wrong way round on both axes. The order matters, as a cell stays dark once written.
  EXPECT_GT(redWithShadowsOn(-spot), 220);
  EXPECT_LT(redWithShadowsOn(spot), 170);
  district.Tiles->Dispose();
}

}  // namespace town::map

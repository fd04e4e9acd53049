/*
 * Checks that sprites, textures, shaders, materials and whole scenes are loaded by key. The
 * fixture adds the persistent data folder to the asset folders, so a test writes small files there
 * and then loads them by their path without the extension. Broken files must raise BadData that
 * names them.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class DrawingAssets : public testing::Test {
 protected:
  DrawingAssets() { _assets.AddFolder(The<PersistentData>().Folder()); }

  void Write(std::string_view path, std::string_view data) { WriteFile(The<PersistentData>().PathOf(path), data); }

  void WritePicture(std::string_view path, IntVec2 size) {
    auto png = Picture(size, ByteColor(255)).ToPng();
    Write(path, {reinterpret_cast<const char*>(png.data()), png.size()});
  }

  TestGame _game;
  Assets& _assets = The<Assets>();
};

TEST_F(DrawingAssets, ArtStandsOnItsFoot) {
  auto tree = _assets.Load<Sprite>("tree");
  EXPECT_EQ(tree->GetTexture()->Size(), IntVec2(256, 256));
  EXPECT_LT(tree->Area().Size.x, 256) << "Its margins are cut off";
  EXPECT_EQ(tree->Bounds().Min.y, 0);

  // A pole 2 wide with a cloth to its right, 10 x 12 in all from (4, 2). The origin is the middle
  // of the pole's foot at x = 5, not of the whole picture, so the bounds begin at 4 - 5 = -1.
  Picture flag({16, 16});
  flag.Paste({4, 2}, Picture({2, 12}, ByteColor(255)));
  flag.Paste({4, 10}, Picture({10, 4}, ByteColor(255)));
  EXPECT_EQ(Sprite::OfThing(flag, 1)->Bounds(), (Rect{{-1, 0}, {10, 12}}));
}

TEST_F(DrawingAssets, OtherPicturesAreShownWhole) {
  WritePicture("boards/wood.png", {6, 2});
  auto wood = _assets.Load<Sprite>("boards/wood");
  // Sprites have 100 pixels to a unit, so 6 x 2 pixels become 0.06 x 0.02.
  EXPECT_EQ(wood->Bounds().Size, Vec2(0.06f, 0.02f));
  // The sprite loads its texture through the assets too, so both share one.
  EXPECT_EQ(wood->GetTexture(), _assets.Load<Texture>("boards/wood"));
  EXPECT_FALSE(_assets.Find<Sprite>("boards/stone"));
}

TEST_F(DrawingAssets, APictureMayTellHowItIsStretched) {
  WritePicture("frame.png", {8, 8});
  // Found by having the picture's key. Sides of the border that aren't named keep their defaults.
  Write("frame.json", R"({"Area": [1, 0, 6, 8], "Border": {"Left": 2, "Right": 3}})");
  auto frame = _assets.Load<Sprite>("frame");
  EXPECT_EQ(frame->Area(), (Rect{{1, 0}, {6, 8}}));
  EXPECT_EQ(frame->Border(), (Margins{.Left = 2, .Right = 3}));
}

TEST_F(DrawingAssets, MaterialsNameTheirShaderAndItsValues) {
  Write("glow.glsl", "property float _Width = 2;\nproperty color _Ink;\nvec4 Surface() { return _Ink * _Width; }");
  Write("glow.json", R"({"Shader": "glow", "_Ink": "#ff0000"})");
  auto glow = _assets.Load<Material>("glow");
  EXPECT_EQ(glow->GetColor("_Ink"), (Color{1, 0, 0, 1}));
  // The data doesn't name this property, so the value is the shader's default, and the material
  // itself holds none.
  EXPECT_EQ(glow->GetFloat("_Width"), 2);
  EXPECT_FALSE(glow->Values().Numbers("_Width")) << "What isn't set may come from the global values";
}

TEST_F(DrawingAssets, AWholeSceneComesFromData) {
  // The context has to be there before the frame is drawn. The camera looks straight down and
  // shows 12 units on 60 pixels, 5 to a unit, so the house at x = 2.5 has its middle at pixel 30 +
  // 12.5.
  auto graphics = GraphicsContext::Headless({60, 60});
  The<World>().ActiveScene().Add(ObjectReader("town.json").Read(ParseJson(R"([
    {"name": "Eye", "Transform": {"Position": [0, 20, 0], "Angles": [90, 0, 0]},
     "Camera": {"IsOrthographic": true, "HalfHeight": 6, "Background": "#0000ff"}},
    {"name": "Land", "Transform": {"Angles": [90, 0, 0], "Scale": [8, 8, 1]},
     "MeshFilter": {"Mesh": "Quad"}, "MeshRenderer": {}},
    {"name": "House", "Transform": {"Position": [2.5, 1, 0], "Angles": [90, 0, 0]}, "SpriteRenderer": {"Sprite": "house"}}
  ])")));

  _game.Frame();
  Picture picture = graphics->ReadPicture();

  EXPECT_EQ(picture.At(2, 2), ByteColor(0, 0, 255, 255));
  EXPECT_EQ(picture.At(15, 30), ByteColor(255));
  EXPECT_NE(picture.At(42, 32), ByteColor(255));
}

TEST_F(DrawingAssets, BrokenFilesAreNamed) {
  // Begins as a PNG does, so it fails later than the next one, which has no such beginning.
  Write("broken.png", "\x89PNG, or so it claims");
  Write("text.png", "no picture at all");
  Write("bad.glsl", "property float _A;\nproperty colour _B;");
  // Gives "none" if nothing is thrown, which fails the checks below. Other exceptions aren't
  // caught and fail the test.
  auto messageOf = [&](auto load) -> std::string {
    try {
      load();
      return "none";
    } catch (const BadData& failure) {
      return failure.what();
    }
  };
  EXPECT_THAT(messageOf([&] { _assets.Load<Texture>("broken"); }), testing::HasSubstr("broken.png"));
  EXPECT_THAT(messageOf([&] { _assets.Load<Texture>("text"); }), testing::HasSubstr("text.png"));
  EXPECT_THAT(messageOf([&] { _assets.Load<Shader>("bad"); }), testing::HasSubstr("bad, line 2"));
}

}  // namespace

}  // namespace engine

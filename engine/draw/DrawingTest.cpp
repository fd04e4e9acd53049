/*
 * Draws rectangles through the stage into a picture of 64 x 32 pixels and checks single pixels of
 * it. A Block shows itself when made and hides itself when it goes; in between, each frame calls
 * its Draw, which queues its item as the test has set it. The tests cover order, blending,
 * clipping, masks, shared textures, and shaders with their properties.
 */
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Material.h"
#include "engine/draw/Stage.h"
#include "engine/draw/test/PlainColors.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// A rectangle that is drawn as a test tells it to.
class Block final : public IVisible {
 public:
  // Only addresses are taken here, as _shape and _place are made after Item. The item points into
  // the block, and the stage keeps showing it, so a block must stay where it is.
  Block(Rect area, ByteColor color) : Item{.Shape = &_shape, .Place = &_place} {
    _shape.AddRect(area, {{0, 0}, {1, 1}}, color);
    The<Stage>().Show(*this, Stage::Place::Overlay);
  }
  // Without this the stage would go on drawing a block that is gone.
  ~Block() override { The<Stage>().Hide(*this); }

  DrawOrder Order;
  DrawItem Item;

  void Draw(RenderQueue& queue) override { queue.Add(Order, Item); }

 private:
  Geometry _shape;
  Mat4 _place{1};
};

// A screen of 64 x 32 pixels, drawn without a display.
class Drawing : public testing::Test {
 protected:
  // Runs a whole frame, so changes to a block's item show from the next call on.
  Picture Draw() {
    _game.Frame();
    return _graphics->ReadPicture();
  }

  // The graphics context is made after the game and goes before it.
  TestGame _game;
  std::unique_ptr<GraphicsContext> _graphics = GraphicsContext::Headless({64, 32});
};

TEST_F(Drawing, OverlaysCoverEachOtherByTheirOrder) {
  // All three cover (15, 15). The first two have the same order, so the later one wins, while -1
  // puts the last one beneath both.
  Block first({{0, 0}, {20, 20}}, Red), second({{10, 10}, {20, 20}}, Green), below({{5, 5}, {40, 20}}, Blue);
  below.Order.Order = -1;

  Picture picture = Draw();

  EXPECT_EQ(picture.At(0, 0), Red);
  EXPECT_EQ(picture.At(15, 15), Green);
  EXPECT_EQ(picture.At(40, 20), Blue);
  EXPECT_EQ(picture.At(60, 0), Black);
}

TEST_F(Drawing, OverlaysMayReachOutOfTheScreen) {
  Block block({{0, 0}, {64, 32}}, Red);
  Mat4 place = glm::translate(Mat4(1), Vec3(0, 0, -300));
  block.Item.Place = &place;
  EXPECT_EQ(Draw().At(5, 5), Red);
}

TEST_F(Drawing, TranslucentThingsMixWithWhatIsBehind) {
  Block behind({{0, 0}, {64, 32}}, Blue), before({{0, 0}, {64, 32}}, {255, 0, 0, 128});
  // Red counts 128 of 255 and leaves blue the other 127; the result is opaque, as what lies behind
  // is.
  EXPECT_EQ(Draw().At(5, 5), ByteColor(128, 0, 127, 255));
}

TEST_F(Drawing, ClippedThingsEndAtTheArea) {
  Block block({{0, 0}, {64, 32}}, Red);
  // The area spans x from 10 to 50 and y from 4 to 28. The corner's circle has its middle at (20,
  // 14), about 12 from pixel (11, 5) and so beyond the radius, while (10, 16) is on the straight
  // part of the edge.
  ClipArea clip{.Area = {{10, 4}, {40, 24}}, .CornerRadius = 10};
  block.Item.Clip = &clip;

  Picture picture = Draw();

  EXPECT_EQ(picture.At(30, 16), Red);
  EXPECT_EQ(picture.At(10, 16), Red);
  EXPECT_EQ(picture.At(9, 16), Black);
  EXPECT_EQ(picture.At(11, 5), Black) << "The corner is round";
}

TEST_F(Drawing, MasksShowOnlyWhatIsWithin) {
  Block opening({{10, 0}, {20, 32}}, Red), content({{0, 0}, {64, 32}}, Green), closing({{10, 0}, {20, 32}}, Red);
  opening.Item.Mask = MaskStep::Open;
  content.Item.MaskLevel = 1;
  // The closing block comes after the content and covers (20, 20), yet green is expected there: it
  // ends the mask without leaving its colour.
  closing.Item.Mask = MaskStep::Close;
  // Shows that the mask is gone, as it must appear both within the former opening and outside it.
  Block after({{0, 0}, {64, 8}}, Blue);

  Picture picture = Draw();

  EXPECT_EQ(picture.At(20, 20), Green);
  EXPECT_EQ(picture.At(5, 20), Black);
  EXPECT_EQ(picture.At(20, 4), Blue);
  EXPECT_EQ(picture.At(50, 4), Blue);
}

TEST_F(Drawing, TexturesOfOneSizeAreDrawnTogether) {
  std::vector<Ref<Texture>> textures;
  std::vector<std::unique_ptr<Block>> blocks;
  for (int i = 0; i < 5; ++i) {
    textures.push_back(New<Texture>(Picture({4, 4}, ByteColor(50 * i, 0, 0, 255))));
    blocks.push_back(std::make_unique<Block>(Rect{{i * 10, 0}, {10, 10}}, ByteColor(255)));
    blocks.back()->Item.MainTexture = textures.back().Get();
  }

  Picture picture = Draw();

  for (int i = 0; i < 5; ++i) EXPECT_EQ(picture.At(i * 10 + 5, 5).x, 50 * i);
  // Five textures but one step: textures of the same size and options can share a page, so no
  // change of texture has to part them.
  EXPECT_EQ(The<Stage>().StepCount(), 1);
}

TEST_F(Drawing, ShadersReadTheirPropertiesFromMaterialThenGlobalsThenDefaults) {
  auto shader = New<Shader>("Test", R"(
    property color _Own = 0, 0, 0, 1;
    property color _Global = 0, 0, 0, 1;
    property color _Unset = 0, 0, 1, 1;
    vec4 Surface() { return _Own + _Global + _Unset; }
  )");
  auto material = New<Material>(shader);
  material->SetColor("_Own", {1, 0, 0, 1});
  The<GlobalValues>().SetColor("_Own", {0, 1, 0, 1});
  The<GlobalValues>().SetColor("_Global", {0, 0.2f, 0, 1});
  Block block({{0, 0}, {64, 32}}, Red);
  block.Item.Surface = material.Get();

  // Red comes from the material, which wins over the green global value of the same name. 0.2 *
  // 255 gives 51, blue is the shader's default, and the alphas add up to more than 1 and are cut
  // off at 255.
  EXPECT_EQ(Draw().At(5, 5), ByteColor(255, 51, 255, 255));
}

TEST_F(Drawing, ATextureMayComeToTheGraphicsCardInTheMidstOfAPicture) {
  Block first({{0, 0}, {20, 32}}, {255, 255, 255, 255}), second({{20, 0}, {20, 32}}, Red);
  auto known = New<Texture>(Picture({4, 4}, Red)), added = New<Texture>(Picture({4, 4}, Green));
  first.Item.MainTexture = known.Get();
  // Draws once with the known texture alone. The added one is first needed in the next picture,
  // after the first block's texture, which must still be the one that block shows.
  Draw();

  auto material = New<Material>(New<Shader>("Pair", R"(
    property texture _MainTex;
    property texture _Second;
    vec4 Surface() { return _Second(Uv0.xy); }
  )"));
  material->SetTexture("_Second", added);
  second.Item.Surface = material.Get();
  Picture picture = Draw();

  EXPECT_EQ(picture.At(10, 16), Red);
  EXPECT_EQ(picture.At(30, 16), Green);
}

TEST_F(Drawing, ABrokenShaderIsLoggedAndTheRestIsDrawn) {
  _game.ExpectError("Shader 'Broken'");
  std::vector<std::string> errors;
  auto listening = Log::Listen([&](const LogEntry& entry) { errors.push_back(entry.Message); });
  auto material = New<Material>(New<Shader>("Broken", "\nvec4 Surface() { return nonsense; }"));
  Block broken({{0, 0}, {64, 32}}, Red), good({{0, 0}, {10, 10}}, Green);
  broken.Item.Surface = material.Get();

  // Two frames, but one error is expected: a broken shader is reported once, not with each
  // picture.
  Draw();
  Picture picture = Draw();
  listening->Dispose();

  EXPECT_EQ(picture.At(5, 5), Green);
  EXPECT_EQ(picture.At(30, 20), Black);
  ASSERT_EQ(errors.size(), 1);
  EXPECT_THAT(errors[0], testing::AllOf(testing::HasSubstr("'Broken'"), testing::HasSubstr("2("))) << "Names the line";
}

TEST_F(Drawing, ATexturesPixelsSurviveTheGraphicsCard) {
  Picture pixels({3, 5});
  // Every other pixel is fully transparent but still has a colour, which tells data from pictures
  // below.
  for (int i = 0; i < 15; ++i) pixels.Pixels[i] = ByteColor(i * 10, 255 - i, i, i % 2 ? 255 : 0);
  for (bool isData : {true, false}) {
    auto texture = New<Texture>(pixels, TextureOptions{.Mipmaps = !isData, .IsData = isData});
    Block block({{0, 0}, {64, 32}}, Red);
    block.Item.MainTexture = texture.Get();
    // Drawn first, so that the update meets a texture that has already been in use.
    Draw();

    texture->Update({1, 1}, Picture({1, 2}, Green));

    Picture expected = pixels;
    expected.Paste({1, 1}, Picture({1, 2}, Green));
    for (int i = 0; i < 15; ++i) {
      // Only data keeps the colour of transparent pixels; in other textures it comes back as 0.
      if (!isData && expected.Pixels[i].w == 0) expected.Pixels[i] = ByteColor(0);
    }
    EXPECT_EQ(texture->Read(), expected);
  }
}

}  // namespace

}  // namespace engine

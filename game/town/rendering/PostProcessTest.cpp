/*
 * Runs the effects on a headless 32 by 32 picture with the game's stored settings. The first two
 * tests start the entity and watch what it does to the picture or the blur's settings; the last
 * one calls the blur directly on textures of its own.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/config/features/FeaturesEntity.h"
#include "game/town/rendering/PostProcessEntity.h"

namespace town {

namespace {

struct PostProcessTest : testing::Test {
  Ref<PostProcessEntity> Start() {
    auto features = The<Assets>().Load<config::FeaturesConfig>("config/FeaturesConfig");
    return AddTo(Game, New<PostProcessEntity>({Config, AddTo(Game, New<config::FeaturesEntity>({features})),
                                               AddTo(Game, New<content::KeyedAssetLoader>()), Distance}));
  }

  TestGame Game;
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({32, 32});
  // Has to be declared before `Lookup` and `Blur`, since members are initialised in that order and
  // both references reach through it.
  Ref<PostProcessConfig> Config = The<Assets>().Load<PostProcessConfig>("config/town/PostProcessConfig");
  LookupTableFeature& Lookup = *Config->RendererData->LookupTable;
  BlurFeature& Blur = *Config->RendererData->Blur;
  Ref<Property<float>> Distance = New<Property<float>>(220.0f);
};

}  // namespace

TEST_F(PostProcessTest, TheGradingTintsThePictureFromItsLoadingToTheEnd) {
  // On a black background, red at the centre can come only from the grading.
  Instantiate(The<Assets>().Load<Camera>("town/MainCamera"))->Background = {0, 0, 0, 1};
  auto redAfter = [this](float seconds) {
    Game.Run(seconds);
    return int(Graphics->ReadPicture().At(16, 16).x);
  };
  auto effects = Start();
  EXPECT_NEAR(redAfter(0.3f), 15, 1);
  effects->Dispose();
  EXPECT_EQ(redAfter(0.05f), 0);

  // Loading now fails, which must leave the picture untouched instead of stopping the game.
  Config->LookupConfigAssetKey = "nowhere";
  Start();
  EXPECT_EQ(redAfter(0.3f), 0);
}

TEST_F(PostProcessTest, TheBlurGrowsAsTheCameraIsPressedIn) {
  Instantiate(The<Assets>().Load<Camera>("town/MainCamera"));
  Start();
  Distance->Set(110);
  EXPECT_FALSE(Blur.IsActive);
  // Midway between where the blur starts and the closest distance, hence half the strength.
  Distance->Set(102.5f);
  EXPECT_FLOAT_EQ(Blur.Config.Offset, Config->BlurStrength / 2);
  // The texture is sized and published only while a frame is drawn; half of 32 is 16.
  Game.Frame();
  EXPECT_EQ((*The<GlobalValues>().GetTexture("_CameraBlurTexture"))->Size(), IntVec2(16, 16));
}

TEST_F(PostProcessTest, EachPassOfTheBlurSpreadsThePictureFarther) {
  Picture edge({64, 4}, {0, 0, 0, 255});
  // Black on the left, white on the right, so any grey pixel comes from the blur.
  edge.Paste({32, 0}, Picture({32, 4}, {255, 255, 255, 255}));
  auto source = New<Texture>(edge, TextureOptions{.Mipmaps = false});
  auto result = New<RenderTexture>(edge.Size), spare = New<RenderTexture>(edge.Size);
  int lastWidth = 0;
  for (int iterations : {1, 2, 3, 4}) {
    Blur.Config.Iterations = iterations;
    // Three passes end in `spare`, the other counts in `result`.
    auto blurred = (Blur.Config.Run(*source, *result, *spare) ? result : spare)->Read();
    int width = 0;
    // Both 0 and 255 leave no remainder, so this counts just the greys along one row.
    for (int x = 0; x < 64; ++x) width += blurred.At(x, 2).x % 255 != 0;
    EXPECT_GT(width, std::exchange(lastWidth, width)) << iterations;
  }
}

}  // namespace town

/*
 * Checks the renderers by drawing small scenes without a window and comparing single pixels with
 * the colours expected there. The fixture gives a 64 by 64 picture and an orthographic camera at z
 * = -10, so a smaller z is nearer. A test fills the active scene through `Put`, runs a frame
 * through `Draw` and looks up points in world units through `At`. Several tests then change one
 * thing and draw again, to see its effect alone. The last test builds its own game, as its
 * pictures have other sizes.
 */
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Quality.h"
#include "engine/draw/Shaders.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/draw/test/PlainColors.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Makes an object with one component and hands back the component; the object is reached through
// `Owner()`. It goes into the world's active scene, so a `TestGame` has to exist before the first
// call.
template <class T>
Ref<T> Put(Vec3 place = {0, 0, 0}) {
  auto object = New<SceneObject>();
  auto component = object->AddComponent<T>();
  object->GetTransform().SetLocalPosition(place);
  The<World>().ActiveScene().Add(object);
  return component;
}

// Four pixels at two per unit make a square of two by two units, so a sprite at the origin covers
// -1 to 1 both ways.
Ref<Sprite> MakeSprite(ByteColor color) {
  return New<Sprite>(New<Texture>(Picture({4, 4}, color)), Sprite::Layout{.PixelsPerUnit = 2});
}

// A camera that sees eight units by eight around the origin, in as many pixels by eight.
class Renderers : public testing::Test {
 protected:
  // Half a height of 4 over 64 pixels gives 8 pixels per unit, which `At` counts on. The
  // background is opaque black, so an empty place reads as `Black`.
  Renderers() {
    _camera->IsOrthographic = true;
    _camera->HalfHeight = 4;
    _camera->Background = {0, 0, 0, 1};
  }

  Picture Draw() {
    _game.Frame();
    return _graphics->ReadPicture();
  }

  // The pixel at a point of the plane z = 0.
  static ByteColor At(const Picture& picture, float x, float y) {
    // The origin is pixel (32, 32), and y counts upwards from the lowest row. Points from -4 up to
    // just below 4 lie within the picture; 4 itself would give 64, one too far. This holds for the
    // fixture's orthographic view alone.
    return picture.At(int((x + 4) * 8), int((y + 4) * 8));
  }

  // The order matters: members are made from top to bottom, and `Put` needs the game's world when
  // it makes the camera. They go in reverse, the game last.
  TestGame _game;
  std::unique_ptr<GraphicsContext> _graphics = GraphicsContext::Headless({64, 64});
  Ref<Camera> _camera = Put<Camera>({0, 0, -10});
};

TEST_F(Renderers, AllKindsShareOneOrder) {
  auto sprite = Put<SpriteRenderer>({0, 0, 5});
  sprite->Sprite = MakeSprite(Red);
  auto line = Put<LineRenderer>({0, 0, 1});
  // The line covers x from -3 to 3 and y from -0.5 to 0.5. So (0.1, 0.1) lies on both, (0.1, 0.8)
  // on the sprite alone and (2.5, 0.1) on the line alone.
  line->Points = {{-3, 0, 1}, {3, 0, 1}};
  line->StartWidth = line->EndWidth = 1;
  line->SetColors({0, 1, 0, 1}, {0, 1, 0, 1});

  Picture nearerOnTop = Draw();
  EXPECT_EQ(At(nearerOnTop, 0.1f, 0.1f), Green);
  EXPECT_EQ(At(nearerOnTop, 0.1f, 0.8f), Red);
  EXPECT_EQ(At(nearerOnTop, 2.5f, 0.1f), Green);

  sprite->SortingOrder = 1;
  EXPECT_EQ(At(Draw(), 0.1f, 0.1f), Red) << "The order counts before the distance";
}

TEST_F(Renderers, SolidMeshesHideWhatIsBehindThem) {
  Geometry square;
  square.AddRect({{-1, -1}, {2, 2}}, {{0, 0}, {1, 1}}, Blue);
  auto mesh = Put<MeshRenderer>({0, 0, 0});
  mesh->Owner().AddComponent<MeshFilter>()->Mesh = New<Mesh>(square);
  // The square covers x from -1 to 1, the sprite behind it 0 to 2 and the one before it -2 to 0.
  // Hence 0.5 and -0.5 test the overlaps, and 1.5 shows that the sprite behind is drawn at all.
  auto behind = Put<SpriteRenderer>({1, 0, 3}), before = Put<SpriteRenderer>({-1, 0, -3});
  behind->Sprite = before->Sprite = MakeSprite(Red);
  // The high order would put this sprite on top if order alone decided; the depth that the solid
  // mesh leaves has to win.
  behind->SortingOrder = 100;

  Picture picture = Draw();

  EXPECT_EQ(At(picture, 0.5f, 0), Blue);
  EXPECT_EQ(At(picture, 1.5f, 0), Red);
  EXPECT_EQ(At(picture, -0.5f, 0), Red);
}

TEST_F(Renderers, ACardThatLooksAtPixelsLessOftenThanItIsAskedToStillDraws) {
  constexpr int MoreThanItCan = 64;
  The<Quality>().SetPipeline(New<PipelineSettings>(MoreThanItCan));
  Put<SpriteRenderer>()->Sprite = MakeSprite(Red);
  EXPECT_EQ(At(Draw(), 0, 0), Red);
}

TEST_F(Renderers, CamerasSeeOnlyTheirLayers) {
  auto sprite = Put<SpriteRenderer>();
  sprite->Sprite = MakeSprite(Red);
  sprite->Owner().SetLayer(5);
  // One bit for each layer: first all but layer 5, then layer 5 alone.
  _camera->CullingMask = {~(1u << 5)};
  EXPECT_EQ(At(Draw(), 0, 0), Black);
  _camera->CullingMask = {1u << 5};
  EXPECT_EQ(At(Draw(), 0, 0), Red);
}

TEST_F(Renderers, OwnMaterialsLeaveTheSharedOnesAlone) {
  auto shared = New<Material>(The<Shaders>().Find("Image"));
  auto one = Put<SpriteRenderer>({-2, 0, 0}), other = Put<SpriteRenderer>({2, 0, 0});
  one->Sprite = other->Sprite = MakeSprite({255, 255, 255, 255});
  one->SetMaterial(shared);
  other->SetMaterial(shared);

  shared->SetMainColor({0, 0, 1, 1});
  // The copy is taken after the shared material turned blue, and only the copy turns red. If both
  // sprites still used one material, the right one would be red too.
  one->OwnMaterial()->SetMainColor({1, 0, 0, 1});
  EXPECT_EQ(one->OwnMaterial(), one->SharedMaterial()) << "The copy takes its place";
  Picture picture = Draw();
  EXPECT_EQ(At(picture, -2, 0), Red);
  EXPECT_EQ(At(picture, 2, 0), Blue);

  one->SetMaterial(shared);
  // Sharing the material again drops the red copy. The override then beats the blue of the
  // material for this renderer, while the other sprite stays blue.
  one->Overrides().SetColor("_Color", {0, 1, 0, 1});
  picture = Draw();
  EXPECT_EQ(At(picture, -2, 0), Green);
  EXPECT_EQ(At(picture, 2, 0), Blue);
}

TEST_F(Renderers, ACameraDrawsIntoATextureAtOnce) {
  auto target = New<RenderTexture>(IntVec2(8, 8));
  // At x = 100 the sprite is far outside the view. It is in the middle only while `Render` runs,
  // so a camera that waited for the next frame would miss it.
  auto sprite = Put<SpriteRenderer>({100, 0, 0});
  sprite->Sprite = MakeSprite(Red);
  _camera->Target = target;

  sprite->GetTransform().SetPosition({0, 0, 0});
  _camera->Render();
  sprite->GetTransform().SetPosition({100, 0, 0});
  // Without this the next `Draw` would go to the texture and not to the picture that is read.
  _camera->Target = nullptr;

  EXPECT_EQ(target->Read().At(4, 4), Red);
  EXPECT_EQ(At(Draw(), 0, 0), Black);
}

TEST_F(Renderers, FarThingsFadeIntoTheSky) {
  _camera->IsOrthographic = false;
  _camera->FieldOfView = 90;
  _camera->Haze = {.Low = FromBytes(Blue), .High = FromBytes(Green), .Start = 20, .End = 40, .Horizon = 0.6f};
  for (float depth : {15, 30, 60}) {
    // The camera stands at z = -10, so this z puts the card at `depth` before it. At 90 degrees
    // the view is 2 * depth high there and the card 4 * depth, so it fills the picture at each
    // distance.
    auto card = Put<SpriteRenderer>({0, 0, depth - 10});
    card->Sprite = New<Sprite>(New<Texture>(Picture({4, 4}, Red)), Sprite::Layout{.PixelsPerUnit = 1 / depth});
    card->SetMaterial(The<StandardMaterials>().Card);

    Picture picture = Draw();

    // Row 16 is about a quarter up, below the horizon of 0.6, and shows the low colour of the sky.
    // Row 63 is at the top, where the high colour has almost taken over.
    ByteColor low = picture.At(32, 16), high = picture.At(32, 63);
    // The share of red that is left: 15 lies before the start at 20, 60 beyond the end at 40, and
    // 30 halfway, where the smoothed haze is 0.5 * 0.5 * (3 - 1) = 0.5.
    float left = depth == 15 ? 1 : depth == 30 ? 0.5f : 0;
    EXPECT_NEAR(low.x, 255 * left, 1) << depth;
    EXPECT_NEAR(low.z, 255 * (1 - left), 1) << depth;
    EXPECT_NEAR(high.y, 255 * (1 - left), 2) << "The sky has another colour higher up";
    // A nearer card would otherwise cover the farther ones that follow.
    card->SetEnabled(false);
  }
}

TEST_F(Renderers, BoundsFollowTheObjectAtOnce) {
  auto sprite = Put<SpriteRenderer>();
  sprite->Sprite = New<Sprite>(New<Texture>(Picture({4, 2})), Sprite::Layout{.Pivot = {0, 0}, .PixelsPerUnit = 2});
  sprite->FlipX = true;
  // Four by two pixels at two per unit are 2 by 1 units from the pivot in the lower left corner;
  // the flip mirrors them to x from -2 to 0. Scaled by 2 and moved to 10, they reach from 6 to 10
  // and up to 2. No frame runs in between.
  EXPECT_EQ(sprite->WorldBounds().Min, Vec3(-2, 0, 0));
  sprite->GetTransform().SetPosition({10, 0, 0});
  sprite->GetTransform().SetLocalScale({2, 2, 2});
  EXPECT_EQ(sprite->WorldBounds().Min, Vec3(6, 0, 0));
  EXPECT_EQ(sprite->WorldBounds().Max, Vec3(10, 2, 0));
  sprite->Sprite = nullptr;
  EXPECT_TRUE(sprite->WorldBounds().IsEmpty());
}

// Puts the picture through the look-up table before it is shown.
class Grading final : public RenderFeature {
 public:
  class Pass final : public RenderPass {
   public:
    Ref<Material> Look = New<Material>(The<Shaders>().Find("Tovnik2/Post/LookupTable"));

    // The picture is both what is read and what is written, so the pass reads from a copy.
    void Execute(const RenderTexture& picture) override { Blit(*picture.Copy(), picture, Look.Get()); }
  };
  Ref<Pass> Step = New<Pass>();

  // The same pass is handed over each time, so what a test sets on its material stays.
  void AddRenderPasses(const Camera&, std::vector<Ref<RenderPass>>& passes) override { passes.push_back(Step); }
};

TEST_F(Renderers, LookupTablesChangeEachColour) {
  constexpr int Slices = 16;
  Picture inverted({Slices * Slices, Slices});
  for (int x = 0; x < inverted.Size.x; ++x) {
    for (int y = 0; y < Slices; ++y) {
      // The table is 16 slices of 16 by 16 side by side: red runs along x within a slice, green
      // along y, and blue from slice to slice. Steps of 17 reach from 0 to 255. At x = 35, y = 4
      // the slice is 2 and the red step 3, which gives (204, 187, 221).
      inverted.At(x, y) = ByteColor(255 - x % Slices * 17, 255 - y * 17, 255 - x / Slices * 17, 255);
    }
  }
  auto grading = New<Grading>();
  Material& look = *grading->Step->Look;
  // Smaller copies of the table would mix neighbouring slices, which hold different blues.
  look.SetTexture("_LutTex", New<Texture>(inverted, TextureOptions{.Mipmaps = false}));
  look.SetVector("_LutParams", {1.0f / (Slices * Slices), 1.0f / Slices, Slices - 1, 0});
  look.SetFloat("_LutIntensity", 1);
  The<Stage>().AddFeature(grading);

  // The background alone is graded here. 0.5 and 0.9 fall between two steps of the table, so they
  // also test the blending between entries and between slices.
  for (Color color : {Color{1, 0, 0, 1}, Color{0.2f, 0.5f, 0.9f, 1}, Color{0, 0, 0, 1}}) {
    _camera->Background = color;
    ByteColor seen = At(Draw(), 0, 0);
    EXPECT_NEAR(seen.x, 255 * (1 - color.R), 2);
    EXPECT_NEAR(seen.y, 255 * (1 - color.G), 2);
    EXPECT_NEAR(seen.z, 255 * (1 - color.B), 2);
  }

  // The background is still black from the last round, which the table would turn white.
  grading->IsActive = false;
  EXPECT_EQ(At(Draw(), 0, 0), Black);
}

TEST_F(Renderers, ABlurSourceKeepsACopyUntilItMayMakeANewOne) {
  auto sprite = Put<SpriteRenderer>({-2, 0, 0});
  // Four by eight units around x = -2 fill the left half of the view with white. The middle column
  // lies on the edge, so the blur must leave it somewhere between black and white.
  sprite->Sprite = New<Sprite>(New<Texture>(Picture({4, 8}, {255, 255, 255, 255})), Sprite::Layout{.PixelsPerUnit = 1});
  auto blur = _camera->Owner().AddComponent<BlurSource>();
  blur->Blur.Radius = 40;
  Draw();
  Picture blurred = blur->Picture()->Read();
  int middle = blurred.Size.x / 2;
  EXPECT_GT(blurred.At(middle, 5).x, 30);
  EXPECT_LT(blurred.At(middle, 5).x, 225);

  // At a rate of 0 the old copy has to stay, although the sprite that it shows is gone from the
  // scene.
  blur->MaximumUpdateRate = 0;
  sprite->Sprite = nullptr;
  Draw();
  EXPECT_EQ(blur->Picture()->Read(), blurred);

  blur->MaximumUpdateRate = std::numeric_limits<float>::infinity();
  Draw();
  EXPECT_EQ(blur->Picture()->Read().At(middle, 5), Black);
}

TEST(BlurSource, ALineRunsOutWithoutLeavingGhostsBesideIt) {
  for (int height : {812, 2436}) {
    // Each height gets a game of its own, made before the graphics and the camera, as in the
    // fixture.
    TestGame game;
    auto graphics = GraphicsContext::Headless({16, height});
    auto camera = Put<Camera>({0, 0, -5});
    camera->IsOrthographic = true;
    // One unit is one pixel here, so the line is 812 / 203 = 4 pixels thick, or 12 at the greater
    // height.
    camera->HalfHeight = float(height) / 2;
    camera->Background = {0, 0, 0, 1};
    Put<SpriteRenderer>()->Sprite = New<Sprite>(New<Texture>(Picture({16, height / 203}, {255, 255, 255, 255})),
                                                Sprite::Layout{.PixelsPerUnit = 1});
    auto blur = camera->Owner().AddComponent<BlurSource>();
    game.Frame();

    Picture blurred = blur->Picture()->Read();
    int previous = 0, falls = 0, rises = 0;
    for (int y = 0; y < blurred.Size.y; ++y) {
      int brightness = blurred.At(blurred.Size.x / 2, y).x;
      if (brightness < previous - 2) ++falls;
      // Going up the middle column, brightness may rise to the line and then only fall; a rise
      // after the first fall is a second band. The values 0, 90, 200, 120, 0 give two falls and no
      // rise, and a 10 after them would count as one. Steps of up to 2 are ignored.
      if (falls > 0 && brightness > previous + 2) ++rises;
      previous = brightness;
    }
    EXPECT_GT(falls, 0) << height;
    EXPECT_EQ(rises, 0) << height;
  }
}

}  // namespace

}  // namespace engine

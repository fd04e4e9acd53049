/*
 * Checks canvases through whole frames: their size and place on different screens and before a
 * camera, what is touched, when listeners hear of a new size, and which pixels come out under
 * masks and groups. The fixture puts one overlay canvas into the active scene, and Make adds cards
 * to it or to each other. Tests that read pixels make a headless picture of 375 x 812, where a
 * canvas point is a pixel.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/SoftMask.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// The game comes first among the members, so it is there before the objects are made and is
// destroyed after these members. The member Screen hides the type of that name, hence
// engine::Screen in the tests.
struct CanvasTest : testing::Test {
  CanvasTest() {
    Surface = Screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(Screen);
  }

  // A plain card around a point, seen from the middle of what it lies on.
  Ref<SceneObject> Make(SceneObject& parent, Vec2 center, Vec2 size, Color color = {}) {
    auto object = New<SceneObject>("card", New<RectTransform>());
    auto& rect = RectOf(*object);
    rect.SetParent(&parent.GetTransform(), Transform::Keep::LocalPlace);
    rect.SetSize(size);
    rect.SetAnchoredPosition(center);
    object->AddComponent<Image>()->SetColor(color);
    return object;
  }

  TestGame Game;
  Ref<SceneObject> Screen = New<SceneObject>("Screen", New<RectTransform>());
  Ref<Canvas> Surface;
};

}  // namespace

TEST_F(CanvasTest, HasRoomForWhatFitsAPhoneOnEveryScreenAndItsWorldIsTheScreen) {
  auto corner = Make(*Screen, {0, 0}, {10, 10});
  // Anchored to the far corner with no offset, the card has a place in the world that must equal
  // the screen's size in pixels.
  RectOf(*corner).SetAnchors({1, 1});

  // The scales are 1, 2, 1.5 and 2.88: the wide screen gets more width, the slim one 2520 / 2.88 =
  // 875 points of height.
  for (auto [pixels, points] : std::initializer_list<std::pair<Vec2, Vec2>>{{{375, 812}, {375, 812}},
                                                                            {{750, 1624}, {375, 812}},
                                                                            {{1624, 1218}, {1082.667f, 812}},
                                                                            {{1080, 2520}, {375, 875}}}) {
    The<engine::Screen>().SetSize(pixels);
    Game.Frame();
    EXPECT_NEAR(glm::distance(RectOf(*Screen).Size(), points), 0, 0.01) << pixels.x;
    EXPECT_NEAR(glm::distance(Vec2(corner->GetTransform().Position()), pixels), 0, 0.01) << pixels.x;
  }
}

TEST_F(CanvasTest, FillsTheViewOfItsCameraAndIsTouchedThroughIt) {
  auto eye = New<SceneObject>("Camera");
  auto camera = eye->AddComponent<Camera>();
  eye->GetTransform().SetPosition({5, 6, 7});
  eye->GetTransform().SetLocalAngles({20, 130, 0});
  The<World>().ActiveScene().Add(eye);
  auto card = Make(*Screen, {100, 200}, {50, 50});

  Surface->SetCamera(camera);
  Surface->SetPlaneDistance(4);
  Surface->SetMode(Canvas::Mode::Camera);
  // Holds without a frame in between, as SetMode fits the canvas at once.
  EXPECT_NEAR(camera->DepthOf(card->GetTransform().Position()), 4, 1e-3);
  Vec2 seen = Vec2(camera->WorldToScreen(card->GetTransform().Position()));
  EXPECT_NEAR(glm::distance(seen, Vec2(287.5, 606)), 0, 0.01) << "the same place as on an overlay";
  // The card reaches 25 points from (287.5, 606), so (300, 620) is on it, while (340, 620) is 52.5
  // to the side.
  EXPECT_EQ(Surface->FindTouched({300, 620}), card->GetComponent<Image>().Get());
  EXPECT_EQ(Surface->FindTouched({340, 620}), nullptr);

  Surface->SetMode(Canvas::Mode::Overlay);
  EXPECT_NEAR(glm::distance(card->GetTransform().Position(), Vec3(287.5, 606, 0)), 0, 0.01);
}

TEST_F(CanvasTest, TellsEachNewSizeOfTheScreenAndNoneWhenAPictureIsTaken) {
  struct Listener final : Component, ISizeListener {
    void OnSizeChanged() override { ++Told; }
    int Told = 0;
  };
  auto listener = Screen->AddComponent<Listener>();
  auto eye = New<SceneObject>("Camera");
  auto camera = eye->AddComponent<Camera>();
  eye->GetTransform().SetPosition({500, 60, -700});
  eye->GetTransform().SetLocalAngles({30, 45, 0});
  The<World>().ActiveScene().Add(eye);
  Surface->SetCamera(camera);

  for (auto usual : {Canvas::Mode::Overlay, Canvas::Mode::Camera}) {
    for (IntVec2 size : {IntVec2(375, 812), IntVec2(376, 812), IntVec2(1281, 719), IntVec2(1281, 720)}) {
      SCOPED_TRACE(fmt::format("{} {}x{}", NameOf(usual), size.x, size.y));
      The<engine::Screen>().SetSize(size);
      Surface->SetMode(usual);
      Game.Frame();
      EXPECT_NEAR(RectOf(*Screen).Size().x, 812.0f * float(size.x) / float(size.y), 0.01);
      EXPECT_EQ(std::exchange(listener->Told, 0), 1);

      // Halving to whole pixels changes the shape a little: 1281 x 719 becomes 640 x 359, and the
      // width would go from 1446.7 to 1447.6 points. Fit must take that for rounding.
      camera->Target = New<RenderTexture>(size / 2);
      Surface->SetMode(Canvas::Mode::Camera);
      Game.Frame();
      camera->Target = nullptr;
      Surface->SetMode(usual);
      Game.Frame();
      EXPECT_EQ(listener->Told, 0);
    }
  }
}

TEST_F(CanvasTest, ShowsAllGraphicsOfAnObjectTheLastOnTop) {
  auto graphics = GraphicsContext::Headless({375, 812});
  auto card = Make(*Screen, {0, 0}, {100, 100}, {1, 0, 0, 1});
  auto line = card->AddComponent<Image>();
  line->SetLineWidth(10);
  line->SetFillsCenter(false);
  Game.Frame();

  auto picture = graphics->ReadPicture();
  EXPECT_EQ(FromBytes(picture.At(187, 406)), (Color{1, 0, 0, 1}));
  // The left border covers 137.5 to 147.5, and its white lies over the red card.
  EXPECT_EQ(FromBytes(picture.At(142, 406)), (Color{1, 1, 1, 1}));
}

TEST_F(CanvasTest, MasksShowOnlyWhatIsInsideAllOfThem) {
  auto graphics = GraphicsContext::Headless({375, 812});
  const Color red{1, 0, 0, 1}, white{1, 1, 1, 1}, black{0, 0, 0, 1};
  Make(*Screen, {0, 0}, {375, 812}, black);
  auto window = Make(*Screen, {0, 0}, {100, 100}, white);
  auto show = [&](Vec2 point) {
    Game.Frame();
    auto pixel = graphics->ReadPicture().At(int(187 + point.x), int(406 + point.y));
    return FromBytes(pixel);
  };

  window->AddComponent<RectMask>();
  auto inner = Make(*window, {40, 0}, {60, 60}, white);
  inner->AddComponent<RectMask>()->CornerRadius = 30;
  auto content = Make(*inner, {0, 0}, {200, 200}, red);
  // The outer window ends at x = 50. The inner one spans 10 to 70 and is a circle of radius 30,
  // from whose center (14, 26) is 36.8 away.
  EXPECT_EQ(show({40, 0}), red);
  EXPECT_EQ(show({60, 0}), black) << "beyond the outer window";
  EXPECT_EQ(show({14, 26}), white) << "beyond the round corner of the inner one";

  content->AddComponent<CanvasGroup>()->Alpha = 0.5;
  // Half-faded red over the white card below leaves half of the green.
  EXPECT_NEAR(show({40, 0}).G, 0.5, 0.01);

  auto shape = Make(*Screen, {0, 200}, {100, 100}, white);
  shape->GetComponent<Image>()->SetKind(Image::Kind::Filled);
  shape->GetComponent<Image>()->SetFillAmount(0.5);
  shape->AddComponent<Mask>()->ShowsGraphic = false;
  Make(*shape, {0, 0}, {200, 20}, red);
  // The fill leaves the left half, and the child is a strip 20 high. At (-20, 230) there is only
  // the hidden shape itself, so the background shows.
  EXPECT_EQ(show({-20, 200}), red);
  EXPECT_EQ(show({20, 200}), black);
  EXPECT_EQ(show({-20, 230}), black);

  auto icon = Make(*Screen, {0, -200}, {100, 100}, white);
  auto soft = icon->AddComponent<SoftMask>();
  // The card used as a mask covers x from 25 to 75 and is transparent itself, so the white at 40
  // is the icon's.
  soft->SetSeparateMask(&RectOf(*Make(*Screen, {50, -200}, {50, 50}, {0, 0, 0, 0})));
  EXPECT_EQ(show({0, -200}), black);
  EXPECT_EQ(show({40, -200}), white);
  soft->ChannelWeights = {0, 0, 0, 0.25};
  EXPECT_NEAR(show({40, -200}).R, 0.25, 0.01);
}

}  // namespace engine

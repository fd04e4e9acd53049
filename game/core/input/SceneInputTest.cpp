/*
 * Checks taps, holds, screen distances and filters in a small scene with a camera and boxes that
 * stand for houses. Streams are fired by hand in place of real gestures, and the events that come
 * out are gathered and compared. The click tests look at the objects found and their order, the
 * hold tests at a diary of states.
 */
#include "engine/base/Failure.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/collide/BoxCollider.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/input/FilterGroup.h"
#include "game/core/input/InputUtils.h"
#include "game/core/input/InteractableView.h"
#include "game/core/input/SceneClickLogic.h"
#include "game/core/input/SceneHoldLogic.h"

namespace core {

namespace {

class House : public Component {};

// Opens the protected target to the tests, which build their objects in code and not from scene
// data.
class HouseTouch : public InteractableView<House> {
 public:
  void SetTarget(Ref<House> target) { _target = std::move(target); }
};

struct SceneInputTest : testing::Test {
  SceneInputTest() {
    // Makes the point (50, 50) the centre of the view, so that a tap there goes straight ahead
    // from the camera.
    The<Screen>().SetSize({100, 100});
    Eye = Make({0, 0, -10})->AddComponent<Camera>();
    // The logics get no camera content here, so they look for the main camera, which is found by
    // this tag.
    Eye->Owner().SetTag("MainCamera");
  }

  Ref<SceneObject> Make(Vec3 position) {
    auto object = New<SceneObject>();
    object->GetTransform().SetPosition(position);
    The<World>().ActiveScene().Add(object);
    return object;
  }

  Ref<House> MakeHouse(Vec3 position) {
    auto object = Make(position);
    // The ray hits colliders, so without this box the house could not be found.
    object->AddComponent<BoxCollider>();
    auto house = object->AddComponent<House>();
    object->AddComponent<HouseTouch>()->SetTarget(house);
    return house;
  }

  // Comes before the other members and is ready when the constructor body and the derived fixtures
  // build their objects.
  TestGame Game;
  Ref<Camera> Eye;
  const Vec2 Middle{50, 50}, Corner{5, 5};
};

struct ClickTest : SceneInputTest {
  Ref<SceneClickLogic> MakeLogic(SceneClickLogic::Ctx ctx) {
    // Each logic made here listens to the same click stream, so one has to be disposed before the
    // next is tried alone.
    ctx.ClickPerformed = Click;
    ctx.ClickEvent = Clicked;
    return New<SceneClickLogic>(std::move(ctx));
  }

  // What a tap finds.
  std::vector<Ref<Object>> Tap(Vec2 position) {
    std::vector<Ref<Object>> found;
    auto listening = Clicked->Subscribe([&](const InteractData& data) {
      found = data.Objects;
      EXPECT_EQ(data.ScreenPosition, position);
    });
    Click->Execute(position);
    // The listener refers to local variables, so it must be gone before they are.
    listening->Dispose();
    return found;
  }

  Ref<Command<Vec2>> Click = New<Command<Vec2>>();
  Ref<Command<InteractData>> Clicked = New<Command<InteractData>>();
};

struct HoldTest : SceneInputTest {
  HoldTest() {
    AddTo(Game, Held->Subscribe([this](const HoldEvent& event) {
      Diary += fmt::format("{} {}; ", NameOf(event.State), event.Data == A ? "A" : event.Data == B ? "B" : "?");
    }));
  }

  // Empties the diary, so the next check sees just what came after this one.
  std::string Happened() { return std::exchange(Diary, ""); }

  Ref<House> A = MakeHouse({0, 0, 0}), B = MakeHouse({3, 0, 0});
  // Computed from the camera, which the base fixture has already made by then.
  Vec2 OnA = Vec2(Eye->WorldToScreen({0, 0, 0})), OnB = Vec2(Eye->WorldToScreen({3, 0, 0}));
  Ref<Command<Vec2>> Start = New<Command<Vec2>>(), Cancel = New<Command<Vec2>>(), Perform = New<Command<Vec2>>();
  Ref<Command<HoldEvent>> Held = New<Command<HoldEvent>>();
  std::string Diary;
  // Declared after the four commands, because it takes them over while it is being built.
  Ref<SceneHoldLogic> Logic =
      New<SceneHoldLogic>({.HoldStarted = Start, .HoldCanceled = Cancel, .HoldPerformed = Perform, .HoldEvent = Held});
};

// Accepts nothing.
class Wall : public Object, public IFilter {
  bool Filter(const Ref<Object>&) override { return false; }
};

}  // namespace

TEST_F(ClickTest, ATapFindsWhatLiesUnderItNearestFirst) {
  auto far = MakeHouse({0, 0, 5}), near = MakeHouse({0, 0, 0});
  // A box in front with nothing to touch on it: it uses up one of the five hits but doesn't appear
  // in the result.
  Make({0, 0, -5})->AddComponent<BoxCollider>();
  auto logic = MakeLogic({.RaycastBufferSize = 5});

  EXPECT_EQ(Tap(Middle), (std::vector<Ref<Object>>{near, far}));
  EXPECT_EQ(Tap(Corner), std::vector<Ref<Object>>{});

  // Destroys just the house component. Its box and HouseTouch stay, so the ray still hits, but
  // InteractData has nothing to give.
  near->Destroy();
  Game.Frame();
  EXPECT_EQ(Tap(Middle), (std::vector<Ref<Object>>{far})) << "what stands for nothing can't be touched";

  logic->Enabled = false;
  EXPECT_EQ(Tap(Middle), std::vector<Ref<Object>>{});
}

TEST_F(ClickTest, LooksOnlyAtTheNamedLayerAndAtAsMuchAsHasRoom) {
  auto near = MakeHouse({0, 0, 0}), far = MakeHouse({0, 0, 5});
  far->Owner().SetLayer(The<Layers>().Find("Clickable"));

  // A size of 0 is raised to 1, so only the nearer of the two houses is found.
  auto one = MakeLogic({.RaycastBufferSize = 0});
  EXPECT_EQ(Tap(Middle), (std::vector<Ref<Object>>{near}));
  one->Dispose();

  auto clickable = MakeLogic({.Mask = "Clickable", .RaycastBufferSize = 5});
  // The near house is on another layer, so it neither appears nor hides the far one.
  EXPECT_EQ(Tap(Middle), (std::vector<Ref<Object>>{far}));
  clickable->Dispose();

  MakeLogic({.Mask = "Nowhere", .RaycastBufferSize = 5});
  EXPECT_EQ(Tap(Middle), std::vector<Ref<Object>>{});
}

TEST_F(ClickTest, NeedsACamera) {
  // With its object inactive, the camera no longer counts as the main one.
  Eye->Owner().SetActive(false);
  try {
    MakeLogic({});
    FAIL() << "it was built without a camera";
  } catch (const NullReference& failure) {
    EXPECT_STREQ(failure.what(), "SceneClickLogic: camera is null");
  }
}

TEST_F(HoldTest, OnlyAHoldThatEndsWhereItBeganIsPerformed) {
  Start->Execute(OnA);
  Perform->Execute(OnA);
  EXPECT_EQ(Happened(), "Started A; Performed A; ");

  Start->Execute(OnA);
  Perform->Execute(OnB);
  // Performing over B neither completes nor ends the hold on A, which is why the first cancel
  // below still reports A and the second reports nothing.
  EXPECT_EQ(Happened(), "Started A; ");
  Cancel->Execute(OnB);
  Cancel->Execute(OnB);
  EXPECT_EQ(Happened(), "Canceled A; ");

  Start->Execute(OnA);
  Perform->Execute(OnB);
  Happened();
  // Starting on an empty spot replaces the open hold on A with nothing, so performing on A
  // afterwards has no hold to complete.
  Start->Execute(Corner);
  Perform->Execute(OnA);
  EXPECT_EQ(Happened(), "") << "What was held before is forgotten";
}

TEST_F(HoldTest, WhileItIsOffAHoldCanOnlyBeCanceled) {
  Start->Execute(OnA);
  Happened();
  Logic->Enabled = false;
  Start->Execute(OnB);
  // Would complete the hold if the logic were on. It leaves the hold open, and the cancel below
  // still ends it.
  Perform->Execute(OnA);
  EXPECT_EQ(Happened(), "");
  Cancel->Execute(OnA);
  EXPECT_EQ(Happened(), "Canceled A; ");
}

// 20 points are 3 mm on a phone.
TEST_F(SceneInputTest, AFingerMayTrembleOnAFineScreenAsOnACoarseOne) {
  for (IntVec2 size : {IntVec2(375, 812), IntVec2(750, 1624), IntVec2(1080, 2340)}) {
    The<Screen>().SetSize(size);
    // Pixels per point for a design height of 812. At 1624 it is 2, so 19.9 points are 39.8
    // pixels, just inside the scaled radius of 40, and 20.1 are 40.2, just outside.
    float point = float(size.y) / 812;
    EXPECT_TRUE(InputUtils::IsInRadius({0, 0}, {0, 19.9f * point}, 20)) << size.y;
    EXPECT_FALSE(InputUtils::IsInRadius({0, 0}, {0, 20.1f * point}, 20)) << size.y;
  }
}

TEST_F(SceneInputTest, KnowsWhatIsCoveredByTheInterface) {
  EXPECT_FALSE(InputUtils::IsPointerOverUi(Middle));

  auto canvas = New<SceneObject>("Canvas", New<RectTransform>());
  canvas->AddComponent<Canvas>();
  auto image = New<SceneObject>("Image", New<RectTransform>());
  image->AddComponent<Image>();
  image->GetTransform().SetParent(&canvas->GetTransform(), Transform::Keep::LocalPlace);
  RectOf(*image).SetSize({100, 100});
  The<World>().ActiveScene().Add(canvas);

  // The image covers the middle but doesn't reach the corner.
  EXPECT_TRUE(InputUtils::IsPointerOverUi(Middle));
  EXPECT_FALSE(InputUtils::IsPointerOverUi(Corner));
}

TEST(FilterGroup, AcceptsWhatAllItsFiltersAccept) {
  auto group = New<FilterGroup>();
  EXPECT_TRUE(group->Filter({}));

  auto wall = New<Wall>();
  group->AddFilter(wall);
  // The filters form a set, so the single removal below is enough to open the group again.
  group->AddFilter(wall);
  EXPECT_FALSE(group->Filter({}));
  group->RemoveFilter(wall);
  EXPECT_TRUE(group->Filter({}));
}

}  // namespace core

/*
 * Checks how a full screen comes and goes: the order of picture, tint and movement, what happens
 * when it is left halfway, when its content is shown, how it changes canvases, and which buttons
 * the input locks hold back. Time passes only through Game.Frame and Game.Run, so a test can stop
 * between two stages and look. SlowMenu stands in for a screen's content and notes in `Told` what
 * it was asked to do.
 */
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"

#include "engine/assets/DataFile.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"
#include "game/unused/ui/ZorvikScreenCanvasUtils.h"

namespace ui::zorvik {

namespace {

// Content that comes when the test says so.
class SlowMenu final : public ZorvikScreenUI {
 public:
  // Each callback is kept, so that a test can finish the loads late, out of order, or for a
  // showing that is already over.
  void Load(Callback onComplete) override {
    Loaded.push_back(onComplete);
    if (IsQuick) onComplete();
  }
  void DisableUntilLoaded(bool, Callback) override { Told += "hidden; "; }
  void EnableAfterLoaded(bool immediate, Callback) override { Told += immediate ? "there at once; " : "fades in; "; }

  bool IsQuick = false;
  std::vector<Callback> Loaded;
  std::string Told;
};
COMPONENT(SlowMenu)

struct ZorvikFullscreenTest : testing::Test {
  Ref<ZorvikFullscreen> Bring(Json fields = Json::object()) {
    auto screen = Menus.Bring<ZorvikFullscreen>("legacy/screens/Screen");
    // Lays the given fields over the screen that was brought in, so a test can switch on a single
    // setting.
    DataFileReader("screen").Read(screen.Get(), TellFields<ZorvikFullscreen>, fields);
    return screen;
  }
  bool IsTownSeen() const { return Menus.Camera->CullingMask == LayerMask::All(); }
  float Tint() const { return ZorvikScreen::Underlay()->Transition()->TransitionValue(); }

  TestGame Game;
  TestMenus Menus{Game};
};

}  // namespace

TEST_F(ZorvikFullscreenTest, ComesAfterItsPictureAndLeavesNothingBehind) {
  auto screen = Bring();
  EXPECT_FALSE(screen->IsEnabled()) << "it has switched itself off";
  bool isShown = false, isHidden = false;
  screen->PlayShowAnimation({}, [&] { isShown = true; });
  EXPECT_TRUE(Menus.IsLocked());
  EXPECT_FALSE(IsTownSeen());
  // The first frame starts the tint, and only the second the screen's own transition.
  Game.Frame();
  EXPECT_TRUE(ZorvikScreen::Underlay()->Transition()->IsPlaying());
  EXPECT_FALSE(screen->ShowTransition()->IsPlaying());
  Game.Frame();
  EXPECT_TRUE(screen->ShowTransition()->IsPlaying());
  Game.Run(0.5f);
  EXPECT_TRUE(isShown && Menus.IsLocked()) << "the caller unlocks";
  EXPECT_EQ(Tint(), 1);

  screen->PlayHideAnimation({}, [&] { isHidden = true; });
  Game.Run(0.5f);
  EXPECT_TRUE(isHidden && IsTownSeen());
  EXPECT_EQ(Tint(), 0);
  EXPECT_FALSE(screen->IsEnabled());
}

TEST_F(ZorvikFullscreenTest, OneThatIsLeftAtOnceNeverComes) {
  auto screen = Bring();
  // Leaves at different stages: before any frame, with the tint under way, just as the screen
  // begins to move, and a little later. The callback given to the showing must not be called in
  // any of them.
  for (int frames : {0, 1, 2, 5}) {
    screen->PlayShowAnimation({}, [] { ADD_FAILURE() << "it has arrived"; });
    for (int i = 0; i < frames; ++i) Game.Frame();
    screen->PlayHideAnimation();
    Game.Run(1.5f);
    EXPECT_FALSE(screen->IsEnabled()) << frames;
    EXPECT_TRUE(IsTownSeen()) << frames;
  }
}

TEST_F(ZorvikFullscreenTest, OneThatIsMadeAsItIsShownStays) {
  auto& canvas = Menus.Canvases->UiCanvas()->GetTransform();
  // Made right here and not through Bring, so it is asked to show itself before a frame has
  // passed. Switching itself off at the start must not win over that.
  auto screen = Instantiate(The<Assets>().Load<ZorvikFullscreen>("legacy/screens/Screen"), &canvas);
  screen->PlayShowAnimation();
  Game.Run(1);
  EXPECT_TRUE(screen->IsEnabled());
}

TEST_F(ZorvikFullscreenTest, ShowsItsContentWhenBothHaveArrived) {
  auto screen = Bring({{"UseDelayedLoading", true}});
  auto menu = screen->Owner().AddComponent<SlowMenu>();
  auto tell = [&] { return std::exchange(menu->Told, ""); };

  // The content is ready before the screen has arrived, so it is never hidden and needs no fade.
  menu->IsQuick = true;
  screen->PlayShowAnimation();
  Game.Run(1);
  EXPECT_EQ(tell(), "there at once; ");

  menu->IsQuick = false;
  screen->PlayHideAnimation();
  screen->PlayShowAnimation();
  screen->PlayShowAnimation();
  // Load 0 was the quick one; the two showings above made 1 and 2. The callback of 1 is out of
  // date by now and must not bring the content in.
  menu->Loaded.at(1)();
  Game.Run(1);
  EXPECT_EQ(tell(), "hidden; hidden; ") << "that was for the first time";
  menu->Loaded.at(2)();
  EXPECT_EQ(tell(), "fades in; ");

  screen->PlayHideAnimation();
  Game.Run(1);
  screen->PlayShowAnimation();
  // Now the content is first and the screen still on its way, so it stays hidden until the screen
  // has arrived.
  menu->Loaded.at(3)();
  EXPECT_EQ(tell(), "hidden; ");
  Game.Run(1);
  EXPECT_EQ(tell(), "fades in; ");

  screen->PlayShowAnimation({.LoadContent = false});
  Game.Run(1);
  // Still the four loads from before: this showing asked for none, and the content was neither
  // hidden nor shown.
  EXPECT_EQ(menu->Loaded.size(), 4);
  EXPECT_EQ(tell(), "");
}

TEST_F(ZorvikFullscreenTest, StaysWhereItIsWhenItGoesBeforeACamera) {
  auto screen = Bring();
  auto before = New<SceneObject>("Before", New<RectTransform>());
  The<World>().ActiveScene().Add(before);
  auto canvas = before->AddComponent<Canvas>();
  // Just beyond the near plane, so that the canvas lies within what the camera sees.
  canvas->SetPlaneDistance(Menus.Camera->NearClip + 1);
  canvas->SetMode(Canvas::Mode::Camera);
  // Position and scale in one vector, rounded because the way through the camera's space leaves
  // small errors.
  auto place = [&] { return glm::round(Vec3(screen->GetRect().AnchoredPosition(), screen->GetRect().LocalScale().x)); };
  // Away from the middle, so that a position lost on the way would be noticed.
  screen->GetRect().SetAnchoredPosition({30, 50});

  ZorvikScreenCanvasUtils::SendToCameraCanvas(*screen, *canvas);
  EXPECT_EQ(screen->GetTransform().Parent(), &before->GetTransform());
  EXPECT_EQ(place(), Vec3(30, 50, 1));
  ZorvikScreenCanvasUtils::SendToOverlayCanvas(*screen, *canvas);
  EXPECT_EQ(screen->GetTransform().Parent(), &ZorvikScreenCanvasUtils::MainCanvas()->GetTransform());
  EXPECT_EQ(place(), Vec3(30, 50, 1));
  EXPECT_EQ(ZorvikScreenCanvasUtils::MainCanvas()->GetMode(), Canvas::Mode::Overlay);
}

TEST_F(ZorvikFullscreenTest, WhileItIsLockedOnlyWhatStandsAboveTheLockIsTouched) {
  auto put = [&](float x) {
    auto button = New<SceneObject>("Button", New<RectTransform>());
    button->AddComponent<Image>();
    PutIntoScene(button, &Menus.Canvases->UiCanvas()->GetTransform());
    RectOf(*button).SetSize({80, 80});
    RectOf(*button).SetAnchoredPosition({x, 0});
    return button->AddComponent<zorvik::UIButton>();
  };
  auto menu = put(-100), guided = put(100);
  // This group lets the button take taps in spite of the lock.
  guided->Owner().AddComponent<CanvasGroup>()->BlocksRegardless = true;
  std::string clicked;
  AddTo(Game, menu->Clicked().Subscribe([&] { clicked += "menu "; }));
  AddTo(Game, guided->Clicked().Subscribe([&] { clicked += "guided "; }));
  auto tapBoth = [&] {
    Menus.Tap(*menu);
    Menus.Tap(*guided);
    return std::exchange(clicked, "");
  };
  // The town gets a touch only where no canvas takes it. There is no button at this point, so
  // while the input is locked it is the lock itself that is found.
  auto isTownTouched = [] { return The<Canvases>().FindTouched({20, 20}) == nullptr; };

  EXPECT_EQ(tapBoth(), "menu guided ");
  EXPECT_TRUE(isTownTouched());
  ZorvikScreen::LockInput();
  // Locking twice doesn't add up: the single UnlockInput below is enough for both.
  ZorvikScreen::LockInput();
  EXPECT_EQ(tapBoth(), "guided ");
  EXPECT_FALSE(isTownTouched());
  // A lock of its own beside the first. Either of them holds the input back, and each is released
  // only by its own call.
  ZorvikScreen::KostylLockInput();
  ZorvikScreen::UnlockInput();
  EXPECT_EQ(tapBoth(), "guided ") << "an event still holds the other lock";
  ZorvikScreen::KostylUnlockInput();
  EXPECT_EQ(tapBoth(), "menu guided ");
  EXPECT_TRUE(isTownTouched());
}

}  // namespace ui::zorvik

/*
 * Builds a sheet with a window, a button and a spinner, and checks it by place and blur while time
 * is run by hand. One test pulls it a little and then far, the other loads data quickly and then
 * slowly. The run times are chosen around the default animation time of 0.5 s: 0.6 s outlasts a
 * movement, 0.4 s ends before the blur does.
 */
#include "game/unused/ui/PopupScreen.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/zorvik/screens/common/LoadingSpinner.h"

namespace ui::zorvik {

namespace {

// A sheet of 600 points, with a button above it that leaves before it does.
struct PopupScreenTest : testing::Test {
  PopupScreenTest() {
    // The "Values" are ordered by pose. The window's height is 600 shown, 0 hidden and 620 behind;
    // the button's x is 40 shown and -100 hidden, and it needs no third, since only the window
    // steps back.
    auto screen = ObjectReader("popup.json").ReadOne(ParseJson(R"({
      "name": "Canvas", "Canvas": {}, "children": [{
        "name": "Popup", "RectTransform": {"Anchors": "Fill"},
        "ui.zorvik.PopupScreen": {
          "UseBlur": true, "Scroller": "List", "Drag": "Window", "Constrain": "Window", "AlphaGroup": "Window",
          "AnimationTargets": ["Window", "Button"], "LoadingSpinner": "Spinner"
        },
        "children": [
          {
            "name": "Window", "RectTransform": {"Anchors": "FillBottom", "Pivot": [0.5, 1], "Size": [0, 600]},
            "Image": {}, "CanvasGroup": {}, "ui.quor.UiDrag": {"Vertical": true}, "core.UiPositionConstraint": {},
            "ui.zorvik.AnchorPositionTargets": {"Values": [[0, 600, 0], [0, 0, 0], [0, 620, 0]]},
            "children": [{
              "name": "List", "RectTransform": {"Anchors": "Fill", "Position": [0, -50], "Size": [0, -100]}, "Image": {},
              "ui.quor.UiPopupScroller": {"Content": "Rows", "Horizontal": false, "Drag": "Pull", "Swipe": "Pull"},
              "children": [
                {"name": "Rows", "RectTransform": {"Anchors": "FillTop", "Size": [0, 2000]}},
                {
                  "name": "Pull", "ui.quor.UiDrag": {"Vertical": true, "DragRect": "Window"},
                  "ui.quor.UiSwipe": {"MinDelta": 8}
                }
              ]
            }]
          },
          {
            "name": "Button", "RectTransform": {"Anchors": "TopLeft"},
            "ui.zorvik.AnchorPositionTargets": {"Values": [[40, 0, 0], [-100, 0, 0]]}
          },
          {
            "name": "Spinner", "active": false, "Image": {}, "ui.zorvik.LoadingSpinner": {"SpinnerImage": "."}
          }
        ]
      }]
    })"));
    The<World>().ActiveScene().Add(screen);
    Popup = screen->GetTransform().Child(0).Owner().GetComponent<PopupScreen>();
    Game.Frame();
  }

  // Where window and button are.
  Vec2 Places() const {
    // Child 0 is the window and child 1 the button, in the order of the JSON. Rounding lets the
    // tests compare for equality.
    auto at = [this](int part) { return RectOf(Popup->GetTransform().Child(part).Owner()).AnchoredPosition(); };
    return glm::round(Vec2(at(0).y, at(1).x));
  }
  void Drag(std::initializer_list<float> heights) {
    // The finger stays down at the end, so a test can look at the pulled sheet before it calls
    // Release.
    Game.Press({187, *heights.begin()});
    for (float height : heights) Game.Move({187, height});
    Game.Run(0.2f);
  }

  TestGame Game;
  Ref<PopupScreen> Popup;
};

}  // namespace

TEST_F(PopupScreenTest, ComesWithAllItsPartsAndLeavesWithTheFinger) {
  EXPECT_FALSE(Popup->IsEnabled());
  // The hidden pose, which Init has applied.
  EXPECT_EQ(Places(), Vec2(0, -100));
  std::vector<float> pulled;
  AddTo(Game, Popup->DragPositionChanged().Subscribe([&](float share) { pulled.push_back(share); }));
  int closed = 0;
  Popup->SetClosedAction([&] { ++closed; });
  Popup->Enable();
  Popup->PlayShowAnimation({});
  Game.Run(0.6f);
  EXPECT_EQ(Places(), Vec2(600, 40));

  // The window ends up 100 below its rest of 600. Of the 200 after which the button is gone that
  // is half, so its x is 40 - 0.5 * 140 = -30. Of the whole way it is 1/6, which leaves 5/6 of the
  // blur.
  Drag({580, 570, 472});
  EXPECT_EQ(Places(), Vec2(500, -30)) << "the button is half-way out of sight";
  EXPECT_NEAR(pulled.back(), 1 / 6.0f, 0.01f);
  EXPECT_NEAR(Popup->BlurAnimationValue, 5 / 6.0f, 0.01f);
  Game.Release();
  Game.Run(0.6f);
  // 500 is above the middle, 300, so the sheet has gone back.
  EXPECT_EQ(Places().x, 600);

  // This pull ends below the middle, so the release closes the sheet and runs the action once.
  Drag({580, 570, 200});
  Game.Release();
  Game.Run(0.6f);
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(Popup->IsEnabled());
}

TEST_F(PopupScreenTest, TurnsASpinnerOnlyWhileItWaits) {
  auto spinner = Popup->LoadingSpinner();
  std::function<void()> loaded;
  // The load only keeps its callback, so the test decides when the data is there.
  Popup->ShowScreenAfterDataLoad([&](auto done) { loaded = done; }, {});
  // Shorter than the blur, so the data comes before the spinner would start.
  Game.Run(0.4f);
  loaded();
  Game.Run(0.6f);
  EXPECT_FALSE(spinner->IsEnabled()) << "it was quick enough";
  EXPECT_EQ(Places().x, 600);

  // The first showing left the blur at 1. From 0 the second one blurs over the full way again.
  Popup->BlurAnimationValue = 0;
  Popup->ShowScreenAfterDataLoad([&](auto done) { loaded = done; }, {});
  // The blur is over after 0.5 s and the data still missing, so the spinner has to be there.
  Game.Run(1);
  EXPECT_TRUE(spinner->IsEnabled());
  loaded();
  Game.Run(0.6f);
  EXPECT_FALSE(spinner->IsEnabled());
}

}  // namespace ui::zorvik

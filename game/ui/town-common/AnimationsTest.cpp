/*
 * Builds a small screen from JSON and steps it through time to check the show, hide, fade and
 * slideshow animations. Linear eases and round durations make each expected value simple
 * arithmetic. Callbacks leave letters in a diary, which shows which animations reached their end
 * and in what order.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/animation/Targets.h"
#include "game/ui/town-common/FadeAnimation.h"
#include "game/ui/town-common/GraphicSlideshowAnimation.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"
#include "game/ui/town-common/WidgetShowHideAnimationLogic.h"

namespace ui::town {

namespace {

// All go evenly and take a second, so that one sees where they are.
constexpr std::string_view Screen = R"({
  "name": "Screen", "RectTransform": {},
  "children": [
    {
      "name": "Panel", "core.Vector2Keys": {"Keys": [[0, -100], [0, 0]]},
      "ui.town.SimpleShowHideAnimation": {
        "AnimatedRect": ".", "PositionKeys": ".", "ShowDuration": 1, "HideDuration": 1,
        "ShowEase": {"Ease": "Linear"}, "HideEase": {"Ease": "Linear"}
      }
    },
    {
      "name": "Group", "CanvasGroup": {}, "core.FloatKeys": {"Keys": [0, 1]}, "ui.quor.CanvasGroupAlphaTargets": {},
      "ui.town.GroupShowHideAnimation": {
        "Targets": ["."], "ShowDuration": 1, "HideDuration": 1,
        "ShowEase": {"Ease": "Linear"}, "HideEase": {"Ease": "Linear"}
      }
    },
    {
      "name": "Pictures",
      "ui.town.FadeAnimation": {
        "Fades": [
          {"Graphic": "First", "StartAlpha": 0.2, "EndAlpha": 0.8, "Duration": 1, "Ease": {"Ease": "Linear"}},
          {"Graphic": "Second", "Duration": 0.5, "Ease": {"Ease": "Linear"}}
        ]
      },
      "ui.town.GraphicSlideshowAnimation": {
        "Graphics": ["First", "Second", "Third"], "Duration": 1, "Ease": {"Ease": "Linear"}, "Loop": true
      },
      "children": [
        {"name": "First", "Image": {}}, {"name": "Second", "Image": {}}, {"name": "Third", "Image": {}}
      ]
    }
  ]
})";

using Alphas = std::vector<float>;

// Holds the running game, the screen read from the JSON above and the diary. The game is declared
// before the screen because members are built in that order and destroyed in reverse, so it exists
// when the screen is read and outlasts it.
struct AnimationsTest : testing::Test {
  AnimationsTest() { PutIntoScene(Root); }

  template <class T>
  Ref<T> Find(std::string_view path) const {
    return Root->GetTransform().Find(path)->Owner().GetComponent<T>();
  }
  // Makes a callback that adds its letter to the diary, so an animation that was cut short leaves
  // no trace.
  std::function<void()> Note(char done) {
    return [this, done] { Diary += done; };
  }
  Alphas Seen() const {
    Alphas alphas;
    for (auto* name : {"First", "Second", "Third"}) {
      // Rounded to hundredths, so that small errors of the frame steps don't matter: 0.4996 counts
      // as 0.5.
      alphas.push_back(std::round(Find<Image>(fmt::format("Pictures/{}", name))->Alpha() * 100) / 100);
    }
    return alphas;
  }

  TestGame Game;
  Ref<SceneObject> Root = ObjectReader("screen.json").ReadOne(ParseJson(Screen));
  std::string Diary;
};

}  // namespace

TEST_F(AnimationsTest, APanelTurnsBackWhereItIs) {
  auto panel = Find<SimpleShowHideAnimation>("Panel");
  auto height = [&] { return std::round(panel->GetRect().AnchoredPosition().y); };
  panel->ResetToHide();
  panel->PlayShow(Note('s'));
  Game.Run(0.6f);
  // 0.6 of the way from -100 to 0.
  EXPECT_EQ(height(), -40);
  panel->PlayHide(Note('h'));
  Game.Run(0.5f);
  // Half of the way from -40 back to -100. At the full speed of 100 a second it would already be
  // at -90.
  EXPECT_EQ(height(), -70) << "It takes its full time, however near it is";
  Game.Run(0.6f);
  // The show was cut off by the hide, so only the hide has called back.
  EXPECT_EQ(Diary, "h");

  panel->PlayShow(Note('s'));
  // Jumps to the end without calling back, so the diary gains no 's'; the hide below is completed
  // with its callback and adds the second 'h'.
  panel->CompleteAnimation(false);
  EXPECT_EQ(height(), 0);
  panel->PlayHide(Note('h'));
  panel->CompleteAnimation(true);
  EXPECT_EQ(Diary, "hh");
  panel->ApplyTime(0.5f);
  EXPECT_EQ(height(), -50);
}

TEST_F(AnimationsTest, AGroupGoesOnFromWhereItIsUnlessItBeginsAnew) {
  auto group = Find<GroupShowHideAnimation>("Group");
  auto alpha = [&] { return std::round(Find<CanvasGroup>("Group")->Alpha * 100) / 100; };
  EXPECT_EQ(alpha(), 0) << "It shows the state that its designer has set";
  group->PlayShow(Note('s'));
  Game.Run(0.5f);
  EXPECT_EQ(alpha(), 0.5f);
  group->PlayHide(Note('h'));
  Game.Run(0.5f);
  // Hiding began at 0.5 and takes a whole second, so half a second later half of that is left.
  EXPECT_EQ(alpha(), 0.25f);
  group->CompleteAnimation(true);
  EXPECT_EQ(Diary, "h");

  group->ResetToShow();
  // Nothing resets the group before it plays, so it goes from 1 to 1 and stays fully visible.
  group->PlayShow();
  Game.Run(0.5f);
  EXPECT_EQ(alpha(), 1);
}

TEST_F(AnimationsTest, ADialogueAlwaysGoesAllTheWay) {
  // Drives the same targets as the group above, but through the logic class, built here directly
  // with its own durations.
  auto dialogue = New<WidgetShowHideAnimationLogic>(
      {.ShowDuration = 1, .HideDuration = 1, .AnimationTargets = {Find<quor::BaseTargets>("Group")}});
  auto alpha = [&] { return std::round(Find<CanvasGroup>("Group")->Alpha * 100) / 100; };
  dialogue->PlayShow(Note('s'));
  Game.Run(0.25f);
  EXPECT_EQ(alpha(), 0.25f);
  dialogue->PlayHide(Note('h'));
  Game.Run(0.25f);
  // Hiding starts from 1 although showing had only reached 0.25. From there it would now be at
  // about 0.19.
  EXPECT_EQ(alpha(), 0.75f);
  dialogue->CompleteAnimation(true);
  EXPECT_EQ(alpha(), 0);
  EXPECT_EQ(Diary, "h");

  dialogue->PlayShow();
  Game.Run(0.5f);
  // Disposing stops the animation where it is; otherwise the alpha would reach 0.75 by the check
  // below.
  dialogue->Dispose();
  Game.Run(0.25f);
  EXPECT_EQ(alpha(), 0.5f);
}

TEST_F(AnimationsTest, PicturesFadeTogetherEachInItsTime) {
  auto fades = Find<FadeAnimation>("Pictures");
  fades->ResetAnimation(false);
  // The first two take their start alphas, 0.2 and the default 0. The third isn't among the fades
  // and keeps its 1.
  EXPECT_EQ(Seen(), (Alphas{0.2f, 0, 1}));
  fades->Play(true);
  Game.Run(0.25f);
  // Asking again for the same state must not restart the fades. After 0.5 seconds in all, the
  // first is halfway from 0.2 to 0.8 and the second has arrived.
  fades->Play(true);
  Game.Run(0.25f);
  EXPECT_EQ(Seen(), (Alphas{0.5f, 1, 1}));

  // Disabling jumps to the end of the fade that was asked for, here the visible one, and forgets
  // the request, so the same Play works again below.
  fades->SetEnabled(false);
  EXPECT_EQ(Seen(), (Alphas{0.8f, 1, 1})) << "It ends as was asked for";
  fades->SetEnabled(true);
  fades->ResetAnimation(false);
  fades->Play(true);
  Game.Run(1);
  EXPECT_EQ(Seen(), (Alphas{0.8f, 1, 1})) << "It has forgotten that it was shown before";
}

TEST_F(AnimationsTest, ASlideshowRestsBetweenItsChanges) {
  auto show = Find<GraphicSlideshowAnimation>("Pictures");
  show->Play();
  // Seen at 0.5, 1.5, 2.5, 3.5 and 4.5 seconds: each change takes one second and is followed by
  // one of rest. The last change ends at 5, where the next lap begins without a rest, so a lap has
  // five steps and not six.
  const std::vector<Alphas> expected = {{0.5f, 0.5f, 0}, {0, 1, 0}, {0, 0.5f, 0.5f}, {0, 0, 1}, {0.5f, 0, 0.5f}};
  for (int lap = 0; lap < 2; ++lap) {
    for (auto& alphas : expected) {
      Game.Run(0.5f);
      EXPECT_EQ(Seen(), alphas);
      Game.Run(0.5f);
    }
  }
  show->Stop();
  Game.Run(1);
  // Two laps of 5 seconds end with the first picture, and after Stop a further second changes
  // nothing.
  EXPECT_EQ(Seen(), (Alphas{1, 0, 0}));
}

}  // namespace ui::town

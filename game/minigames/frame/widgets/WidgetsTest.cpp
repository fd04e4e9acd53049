/*
 * Checks widgets and their elements by what can be seen of them: places, scales, texts and which
 * objects are active. Each test has a `TestGame` of its own and sets up what it needs there,
 * mostly blank views, but real templates for the cards. Where something moves, the test lets time
 * pass before it looks.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/Screen.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/widgets/DialogueWidget.h"
#include "game/minigames/frame/widgets/GrowingCard.h"
#include "game/minigames/frame/widgets/PassingHint.h"
#include "game/minigames/frame/widgets/elements/ContinueButton.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"
#include "game/minigames/frame/widgets/elements/ScoreView.h"
#include "game/minigames/frame/widgets/elements/StatusBar.h"
#include "game/minigames/frame/widgets/elements/TimerPlate.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

TEST(MiniGameWidgets, MoveInAPausedGameAndTurnAroundOnTheWay) {
  TestGame game;
  // Pauses the game. The tweens go by real time and have to move all the same.
  The<Clock>().SetTimeScale(0);
  auto view = game.Blank<SimpleWidgetView>();
  view->Positions = {{0, 100}, {0, 0}};
  view->Duration = 1;
  // Linear, so that the place follows from the time: after half of the second it is 50.
  view->ShowEase.Ease = view->HideEase.Ease = Ease::Linear;
  auto widget = AddTo(game, New<SimpleWidget<SimpleWidgetView>>(view));
  EXPECT_FALSE(view->Owner().IsActive());
  auto place = [&] { return view->ContentRect->AnchoredPosition().y; };

  std::string told;
  widget->Enable();
  widget->Show([&] { told += "shown"; });
  game.Run(0.5f);
  EXPECT_NEAR(place(), 50, 3);
  EXPECT_NEAR(widget->Blend()->Value(), 0.5f, 0.05f);
  widget->Hide([&] { told += "hidden"; });
  game.Run(0.5f);
  // The way back begins at 50 and again takes a whole second. After half of it, half of the
  // remaining 50 is done, which makes 75.
  EXPECT_NEAR(place(), 75, 3);
  // The blend only knows the time, so it is at one half although the view is three quarters gone.
  EXPECT_NEAR(widget->Blend()->Value(), 0.5f, 0.05f);
  game.Run(0.6f);
  // The callback of the cancelled tween is never heard.
  EXPECT_EQ(told, "hidden");
  EXPECT_EQ(widget->Blend()->Value(), 0);
}

TEST(MiniGameWidgets, AdviceThatTakesThePlaceOfAnotherHasAllOfItsTime) {
  TestGame game;
  auto hint = AddTo(game, New<PassingHint>());
  for (auto* words : {"first", "second"}) {
    hint->Say({words}, Timer(1));
    // In the second round, 1.4 seconds have passed since the first hint. Its timer was due after 1
    // and would have cleared the words if it still counted.
    game.Run(0.7f);
    EXPECT_EQ(hint->Now->Value().Words, words);
  }
  // Makes 1.1 seconds since the second hint, just past its own time.
  game.Run(0.4f);
  EXPECT_FALSE(hint->IsThere());
}

TEST(MiniGameWidgets, ADialogueHasNoButtonThatDoesNothing) {
  TestGame game;
  auto view = game.Blank<DialogueWidgetView>();
  int confirmed = 0;
  auto confirm = New<Command<>>();
  AddTo(game, confirm->Subscribe([&] { ++confirmed; }));
  auto widget = AddTo(game, New<DialogueWidget>(view, confirm));
  // Under a view that is switched off, no button would be active in the scene, and the check below
  // would prove nothing.
  widget->Enable();
  EXPECT_FALSE(view->CancelButton->Owner().IsActiveInScene());
  PointerEvent click;
  view->ConfirmButton->OnPointerClick(click);
  EXPECT_EQ(confirmed, 1);
}

TEST(MiniGameWidgets, CardsGrowOnSmallPhonesAndFitOnAllScreens) {
  TestGame game;
  auto canvas = New<SceneObject>("Canvas", New<RectTransform>());
  canvas->AddComponent<Canvas>();
  The<World>().ActiveScene().Add(canvas);
  for (auto* name : {"minigames/Onboard", "minigames/QuitDialogue"}) {
    auto card = Instantiate(The<Assets>().Load<GrowingCard>(name), &canvas->GetTransform())->Card;
    for (IntVec2 screen : {IntVec2(375, 812), IntVec2(320, 568), IntVec2(1280, 720)}) {
      The<Screen>().SetSize(screen);
      game.Frame();
      Vec2 size = card->Size() * Vec2(card->LocalScale());
      // The canvas has the same height on all screens, so its width follows from their shape: 320
      // by 568 gives about 0.56 of the height.
      EXPECT_LE(size.x, Canvas::Height * float(screen.x) / float(screen.y)) << name;
      EXPECT_LT(size.y, Canvas::Height) << name;
      // Of the three shapes, 375 by 812 must leave the card at 1.15 or less, and the other two
      // must let it grow beyond that.
      EXPECT_EQ(card->LocalScale().x > 1.15f, screen.x != 375) << name << screen.x;
    }
  }

  // With a card in it, a page grows as well, and goes on filling the screen.
  auto whole = New<SceneObject>("Whole", New<RectTransform>()), page = New<SceneObject>("Page", New<RectTransform>());
  page->GetTransform().SetParent(&whole->GetTransform(), Transform::Keep::LocalPlace);
  for (auto& object : {whole, page}) RectOf(*object).FillParent();
  auto growing = whole->AddComponent<GrowingCard>();
  growing->Card = &RectOf(*page);
  // Without this, the room would be measured against the page, which is as large as the screen,
  // and the scale would stay at 1.
  growing->CardSize = Vec2(327, 480);
  whole->GetTransform().SetParent(&canvas->GetTransform(), Transform::Keep::LocalPlace);
  The<Screen>().SetSize({320, 568});
  game.Frame();
  auto corners = RectOf(*page).WorldCorners();
  EXPECT_GT(page->GetTransform().LocalScale().x, 1.15f);
  // The page is scaled up, so its own size has to shrink by as much for its corners to stay on the
  // screen's edges.
  EXPECT_NEAR(corners[2].x - corners[0].x, 320, 0.1f);
  EXPECT_NEAR(corners[2].y - corners[0].y, 568, 0.1f);
}

TEST(MiniGameElements, AProgressBarKeepsWithinItsEnds) {
  TestGame game;
  auto bar = game.Blank<ProgressBarAnim>();
  // Too much is cut to the target and less than nothing to 0. A target of 0 gives an empty bar.
  struct {
    int Current, Target;
    std::string Text;
    float Fill;
  } cases[] = {{150, 100, "100/100", 1}, {-5, 100, "0/100", 0}, {5, 0, "0/0", 0}, {25, 100, "25/100", 0.25f}};
  float width = bar->WidthReferenceRect->Size().x;
  for (auto& [current, target, text, fill] : cases) {
    bar->SetProgress(current, target);
    EXPECT_EQ(bar->CurrentText->GetText() + bar->TargetText->GetText(), text);
    // The right edge stays back by the share that is missing: at 0.25, by three quarters of the
    // width.
    EXPECT_NEAR(bar->ProgressFill->OffsetMax().x, (fill - 1) * width, 0.01f);
    EXPECT_EQ(bar->CompleteFill->Owner().IsActive(), fill == 1);
    // A full bar has a picture of its own and an empty one needs none, so the usual fill is there
    // only in the last case.
    EXPECT_EQ(bar->ProgressFill->Owner().IsActive(), fill == 0.25f);
  }
  // Very little is a dot.
  bar->SetProgress(0.01f);
  // The fill would be higher than it is wide, so its height is scaled down to its width.
  EXPECT_NEAR(bar->ProgressFill->LocalScale().y, 0.01f * width / bar->WidthReferenceRect->Size().y, 0.001f);
  // Halves go to the even neighbour.
  for (auto [end, half] : {std::pair(5, "2"), std::pair(7, "4")}) {
    bar->SetInitialValues(0, end, 10);
    // Halfway to 5 is 2.5, which shows 2; halfway to 7 is 3.5, which shows 4.
    bar->SetBlend(0.5f);
    EXPECT_EQ(bar->CurrentText->GetText(), half);
  }
}

TEST(MiniGameElements, AScoreJumpsOnceForSeveralPoints) {
  TestGame game;
  auto score = game.Blank<ScoreView>();
  auto size = [&] { return score->CountText->GetTransform().LocalScale().x; };
  score->SetCount(1);
  game.Run(0.1f);
  float inMidJump = size();
  EXPECT_NE(inMidJump, 1);
  // Comes while the first jump is still under way. The text changes at once, and the size must get
  // back to exactly 1, whatever it was by then.
  score->SetCount(2);
  EXPECT_EQ(score->CountText->GetText(), "2");
  game.Run(0.3f);
  EXPECT_EQ(size(), 1);
  score->SetCount(2);
  game.Run(0.1f);
  EXPECT_EQ(size(), 1) << "it is the same number";
}

TEST(MiniGameElements, ShowTimesLevelsAndCaptions) {
  TestGame game;
  auto timer = game.Blank<TimerPlate>();
  timer->SetTime(2.9f);
  // Parts of a second are cut off, not rounded.
  EXPECT_EQ(timer->TimerText->GetText(), "2");

  auto button = game.Blank<ContinueButton>();
  button->SetTextBlend(0.25f);
  EXPECT_EQ(RectOf(*button->TitleNext).AnchoredPosition().y, 12.5f);
  // More than 1 counts as 1, so the caption rests in its place instead of going past it.
  button->SetTextBlend(2);
  EXPECT_EQ(RectOf(*button->TitleDone).AnchoredPosition().y, 0);

  auto bar = game.Blank<StatusBar>();
  // Level 1 has none before it, so that knob has to go.
  bar->SetState(1, true, false);
  EXPECT_FALSE(bar->PrevLevelKnob->Owner().IsActive());
  EXPECT_TRUE(bar->RewardKnob->Owner().IsActive());
  // The given level stands on the next knob and the one below it on the previous: 4 and 3.
  bar->SetState(4, false, true);
  EXPECT_EQ(bar->PrevLevelKnob->LevelText->GetText(), "3");
  EXPECT_EQ(bar->NextLevelKnob->LevelText->GetText(), "4");
  EXPECT_FALSE(bar->RewardKnob->Owner().IsActive());
}

}  // namespace minigames::frame

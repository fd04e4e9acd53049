/*
 * Runs a tapping game on the shared arcade screens. OnStart builds the screens, takes the view
 * from its widget and begins a round; taps raise the score, OnUpdate runs the clock, and whichever
 * reaches its limit first calls End. The result screens lead back to Begin for another round.
 * Whether a round is under way is not stored but worked out from the score and the time left.
 */
#include "game/tools/widgets/arcade/ArcadePage.h"

#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/minigames/frame/results/ResultScreens.h"
#include "game/minigames/frame/widgets/LevelProgressWidget.h"
#include "game/minigames/frame/widgets/elements/ScoreView.h"
#include "game/minigames/frame/widgets/elements/TimerPlate.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/tools/widgets/arcade/ResultsPage.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

using namespace minigames::frame;
using namespace SharedWidgetId;

COMPONENT(ArcadeView)
COMPONENT(ArcadePage)

namespace {

struct ArcadeWidget final : SimpleWidget<ArcadeView> {
  using SimpleWidget::SimpleWidget;
  // Lets the page reach the score, timer and button inside the widget.
  const Ref<ArcadeView>& View() const { return _view; }
};

}  // namespace

void ArcadeView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Score", Score);
  f("Timer", Timer);
  f("Tap", Tap);
}

// The texts are set up here so that they are ready before OnStart makes the screens.
void ArcadePage::OnAwake() { InitGalleryTexts(); }

void ArcadePage::OnStart() {
  _actions = AddTo(this, New<CommonGameActions>());
  _progress = AddTo(this, New<Property<float>>());
  auto pages = AddTo(this, New<Collection<std::string>>());
  for (auto page : {"Tap", "Goal"}) pages->Add(page);
  _screens = AddTo(this, New<GameScreens>({.Camera = Camera::Main(),
                                           .Actions = _actions,
                                           .IsPlaying = [this] { return IsUnderWay(); },
                                           .HelpFolder = "widgets/arcade/help",
                                           .HelpPages = pages}));
  // The widget shares this property with the page, so setting it in Begin and Score is enough to
  // inform it.
  _screens->Add<LevelProgressWidget>("Progress", "minigames/Progress", _progress);
  _view = _screens->Add<ArcadeWidget>("Play", "widgets/arcade/Play")->View();
  _results = AddTo(this, New<ResultScreens>({.Screens = _screens,
                                             .Actions = _actions,
                                             .ScoreSprite = The<Assets>().Load<Sprite>("rocket"),
                                             .PlayAgain = [this] { Begin(); }}));
  AddTo(this, _view->Tap->Clicked().Subscribe([this] { Score(); }));
  AddTo(this, _actions->QuitConfirm->Subscribe([] { The<SceneLoader>().Load("widgets"); }));
  // Last, because it uses the view, the progress and the screens.
  Begin();
}

// Resets all that belongs to a round. _wins stays, so that the next win shows the next result.
void ArcadePage::Begin() {
  _score = 0;
  _secondsLeft = TimeLimit;
  _progress->Set(0);
  _view->Score->SetCount(0);
  _view->Score->SetInProgressLook();
  _view->Timer->SetTime(_secondsLeft);
  _screens->Route({.WidgetsIds = {HelpButton, QuitButton, "Progress", "Play"}});
}

// The clock starts with the first tap.
bool ArcadePage::IsUnderWay() const { return _score > 0 && _score < Goal && _secondsLeft > 0; }

void ArcadePage::OnUpdate() {
  if (!IsUnderWay() || _actions->Pause->Value()) return;
  // Held at 0, so the comparison below is exact and a long frame can't show a negative time.
  _secondsLeft = std::max(0.0f, _secondsLeft - The<Clock>().DeltaTime());
  _view->Timer->SetTime(_secondsLeft);
  if (_secondsLeft == 0) End(false);
}

void ArcadePage::Score() {
  // The first tap must pass although the round isn't under way yet, as its score is 0. After a win
  // or a loss the score is above 0, so further taps do nothing until Begin.
  if (_score > 0 && !IsUnderWay()) return;
  _view->Score->SetCount(++_score);
  // Seven taps give 0.7; without the cast, the division of integers would stay 0 until the goal.
  _progress->Set(float(_score) / Goal);
  if (_score < Goal) return;
  _view->Score->SetCompletedLook();
  End(true);
}

void ArcadePage::End(bool isWon) {
  // A win brings something else each time, and the last one leads out.
  using enum ResultScenario;
  constexpr std::pair<ResultScenario, ResultDialogue> Wins[] = {{Win, ResultDialogue::WinAndRetry},
                                                                {WinNextAvailable, ResultDialogue::NextTargetAvailable},
                                                                {WinNextLocked, ResultDialogue::NextTargetComingSoon},
                                                                {WinLastTarget, ResultDialogue::WinLastTarget}};
  // Wins 0 to 3 take the entries in order and win 4 starts over with the first. A loss doesn't
  // move _wins.
  auto [scenario, dialogue] =
      isWon ? Wins[size_t(_wins++) % std::size(Wins)] : std::pair(Lose, ResultDialogue::LoseAndRetry);
  auto result = ResultFor(scenario);
  // ResultFor leaves the dialogue unset, so it is filled in here.
  result.Dialogue = dialogue;
  _results->Show(result);
}

}  // namespace tools::widgets

/*
 * Leads the player through the lessons of a level, and then introduces boosters that are new to
 * them. The constructor starts `Run` without waiting for it, and `Run` goes through the steps one
 * by one. `_wanted` ties a step to the subscriptions: `TakeStep` sets it to the cell to be used
 * and waits, and the step is done when the watched piece or a used bonus empties it. The level may
 * be decided or disposed of during a wait, so the code asks for that before it goes on.
 */
#include "game/minigames/match3earlier/tutorial/Onboarding.h"

#include "engine/scene/Instantiate.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/falling/HasComeToRest.h"
#include "game/minigames/match3earlier/stage/CameraAnimation.h"

namespace minigames::match3earlier {

using match3::BoosterType;

namespace {

std::vector<BoosterType> GetActiveBoosters() {
  std::vector<BoosterType> boosters;
  for (auto& booster : The<match3::SaveSystem>().Progress().ListBoosterData.List) {
    if (booster.Number > 0 && booster.CanActivateOnboarding && !booster.OnboardingHasBeenActivated)
      boosters.push_back(booster.BoosterType);
  }
  return boosters;
}

int PageOf(BoosterType booster) {
  switch (booster) {
    case BoosterType::Cell: return 16;
    case BoosterType::RowColumn: return 17;
    default: return 18;
  }
}

// Guides are drawn for a move to the right.
float DegreesOf(IntVec2 way) {
  // Up gives 90, down 270, left 180 and right 0. A slanted way, or none, also gives 0.
  if (way.x == 0 && way.y != 0) return way.y > 0 ? 90 : 270;
  return way.y == 0 && way.x < 0 ? 180 : 0;
}

}  // namespace

Onboarding::Onboarding(Ctx ctx) : _ctx(std::move(ctx)) {
  // Leaving here skips the boosters too, since they are introduced by `Run`.
  if (!_ctx.Board->Settings().OnboardingData || The<GlobalCtx>().IsTest->Value()) return;
  AddTo(this, _ctx.Channels->Selected->Subscribe([this] {
    if (_wanted) Watch(*_wanted);
  }));
  // A bonus takes a while to go, and is to be seen without the shade.
  AddTo(this, _ctx.Channels->UsedBonus->Subscribe([this] { _wanted.reset(); }));
  // Has to come before `Run`, which sets it to true at the end of the lessons.
  _ctx.Channels->IsOnboardingPassed->Set(false);
  Run();
}

Task<> Onboarding::Run() {
  constexpr float GoalDuration = 2.75f;
  auto& channels = *_ctx.Channels;
  auto& settings = _ctx.Board->Settings();
  // Those that a lesson's win brings come with the next level.
  auto boosters = _ctx.IsTrial ? std::vector<BoosterType>() : GetActiveBoosters();
  if (!settings.ForceDisableOnboarding) {
    auto& touchable = channels.TouchableCells;
    // An empty list lets no cell be touched, while no list at all, as after the lessons, sets no
    // limit.
    touchable.emplace();
    if (settings.IsFirstLevelList) ShowGoal();
    // 2.75 seconds outlast the preview, which arrives after about 2.2. Other levels wait just
    // until the camera has come down.
    co_await Delay(settings.IsFirstLevelList ? GoalDuration : CameraAnimation::ArrivalTime);
    int page = settings.OnboardingStartNumber;
    for (auto& step : *settings.OnboardingData) {
      if (IsDisposed()) co_return;
      // Closes the cells that the step before had opened, as this one first waits for the board
      // and its page.
      touchable.emplace();
      // The page number goes up with each step, even one that asks for no move: starting from 4,
      // the third step shows page 6.
      co_await TakeStep(step, page++);
    }
    if (IsDisposed()) co_return;
    _ctx.Preview->Leave();
    touchable.reset();
    channels.IsOnboardingPassed->Set(true);
  }
  co_await IntroduceBoosters(std::move(boosters));
}

void Onboarding::ShowGoal() {
  auto& goals = _ctx.TaskPanel->UiTaskSpawner->GetTransform();
  if (goals.ChildCount() == 0) return;
  auto first = goals.Child(0).Owner().GetComponent<match3::LevelTasksUiTask>();
  _ctx.Preview->Play(first, OnBehalfOf(this, [this] {
                       _ctx.Channels->AreCountsShown->Set(true);
                       auto& saved = The<match3::SaveSystem>();
                       // Saved only when the goal has arrived, so a level left before that changes
                       // nothing here.
                       saved.Progress().OnboardingData.CanPlay = false;
                       saved.Save();
                     }));
}

// `step` is a copy, as it is still needed after waits during which the level's settings may go.
Task<> Onboarding::TakeStep(OnboardingData step, int page) {
  auto& channels = *_ctx.Channels;
  co_await WaitForRest();
  co_await ShowPage(page);
  if (IsDisposed()) co_return;
  // The shade goes once the first page is closed. In later steps there is none left to take away.
  _ctx.Preview->Leave();
  // A step that is only a page ends here. So does one whose piece is missing or isn't the bonus it
  // asks for, as nobody could fulfil it.
  if (step.TypeOnboarding == TypeOnboarding::None || !CanBeDone(step)) co_return;
  // Has to be set before the cells are opened, since a selection is watched only while a cell is
  // wanted.
  _wanted = step.FirstPiece;
  channels.TouchableCells = CellsOf(step);
  auto guide = ShowGuide(step);
  // A decided level also ends the wait, as the move may never come then.
  co_await WaitUntil([this] { return !_wanted || _ctx.Channels->IsDecided; });
  _wanted.reset();
  // Lets go of the piece, so that it can't complete a later step.
  _watched->Set(nullptr);
  if (guide) guide->Leave();
}

bool Onboarding::CanBeDone(const OnboardingData& step) const {
  // A step without a first piece is looked up at `Nowhere` and so is turned down. `CellsOf` and
  // `ShowGuide` read `FirstPiece` unasked, so they may be called only after this has answered
  // true.
  auto& piece = _ctx.Board->GetPiece(step.FirstPiece.value_or(Teleport::Nowhere));
  return piece && (step.TypeOnboarding != TypeOnboarding::ActivateBonus || IsBonus(piece->Type));
}

std::vector<IntVec2> Onboarding::CellsOf(const OnboardingData& step) const {
  std::vector<IntVec2> cells{*step.FirstPiece};
  // For a bonus at (3, 2) this opens the cell and its neighbours, such as (4, 2), whether or not
  // the board has them. A swap opens just its two cells.
  if (step.TypeOnboarding == TypeOnboarding::ActivateBonus) {
    for (IntVec2 side : Directions::Sides) cells.push_back(*step.FirstPiece + side);
  } else if (step.SecondPiece) {
    cells.push_back(*step.SecondPiece);
  }
  return cells;
}

Ref<match3::GuideView> Onboarding::ShowGuide(const OnboardingData& step) const {
  // A swap without a second piece has no way to point out, so it gets the guide for a tap.
  bool isMove = step.TypeOnboarding == TypeOnboarding::Swap && step.SecondPiece;
  auto guide = Instantiate(isMove ? _ctx.Templates->MoveGuide : _ctx.Templates->TapGuide, _ctx.Parent.Get());
  guide->ShowAt(*step.FirstPiece, isMove ? DegreesOf(*step.SecondPiece - *step.FirstPiece) : 0);
  return guide;
}

void Onboarding::Watch(IntVec2 cell) {
  auto& piece = _ctx.Board->GetPiece(cell);
  // Selecting again replaces the former subscription, so they don't pile up. An empty cell leaves
  // nothing to watch.
  _watched->Set(piece ? piece->OnboardStepCompleted().Subscribe([this] { _wanted.reset(); }) : nullptr);
}

Task<> Onboarding::IntroduceBoosters(std::vector<BoosterType> boosters) {
  auto& saved = The<match3::SaveSystem>();
  for (auto type : boosters) {
    co_await WaitForRest();
    // Boosters that weren't reached stay unmarked, so `GetActiveBoosters` finds them again in a
    // later level.
    if (IsDisposed() || _ctx.Channels->IsDecided) co_return;
    // Marked and saved before the page opens, so that closing the game on that page doesn't bring
    // it up again.
    saved.Progress().ListBoosterData[size_t(type)].OnboardingHasBeenActivated = true;
    saved.Save();
    co_await ShowPage(PageOf(type));
  }
}

Task<> Onboarding::WaitForRest() {
  co_await WaitUntil([this] {
    // Ends for a lost or finished level too, so a caller can't take it that the board is at rest.
    return IsDisposed() || _ctx.Channels->IsDecided || HasComeToRest(*_ctx.Board, *_ctx.Falling, *_ctx.Channels);
  });
}

// The level goes on without a page that can't be shown.
Task<> Onboarding::ShowPage(int page) {
  constexpr float Pause = 0.1f;
  co_await Delay(Pause);
  auto show = The<GlobalCtx>().ShowOnboarding;
  if (IsDisposed() || !show) co_return;
  CompletionSource<> closed;
  try {
    show({page}, [closed] { closed.Complete(); });
  } catch (...) {
    // After a failure nobody may ever complete `closed`, and awaiting it would hold up the lessons
    // for good.
    Log::Exception();
    co_return;
  }
  co_await closed.GetTask();
}

}  // namespace minigames::match3earlier

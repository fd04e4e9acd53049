/*
 * Shows how the score of a level fills the bar towards a target and what follows when the target
 * is reached. Setup picks a look by scenario, fills in the bars and chooses the timeline, so it
 * has to run before Play. The timeline then works through the actions registered in Fields, which
 * set its speed, play sounds and announce the end. While a fill runs, the progress values are
 * passed to the bars with each update.
 */
#include "game/minigames/frame/results/ResultController.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::frame {

COMPONENT(LevelScoreView)
COMPONENT(ResultSoundEmitters)
COMPONENT(ResultController)

namespace {

// Describes one scenario as data, so that Setup needs no branch for each. The defaults stand for a
// result with the current target, nothing collected and nothing to follow.
struct ScenarioLook {
  // What the main bar shows: the target of the level, or the next one with what was left for it.
  enum class Main : uint8_t { Current, NextUntouched, NextWithRest } Shown = Main::Current;
  bool IsRewardCollected = false;
  // What comes after the target was reached.
  enum class After : uint8_t { Nothing, NextTarget, Chest, CollectedTarget } Then = After::Nothing;
  const char* Timeline = "None";
};

// In the order of the scenarios.
using enum ScenarioLook::Main;
using enum ScenarioLook::After;
// Indexed by the number of the scenario, so a new one needs its row at the same position. Index 5,
// for example, is the chest.
constexpr ScenarioLook Looks[] = {{},
                                  {.IsRewardCollected = true},
                                  {.Shown = NextUntouched},
                                  {.Timeline = "Score"},
                                  {.Then = NextTarget, .Timeline = "Claim"},
                                  {.Then = Chest, .Timeline = "Claim"},
                                  {.Then = CollectedTarget, .Timeline = "Claim"},
                                  {.IsRewardCollected = true, .Timeline = "Score"},
                                  {.Shown = NextWithRest, .Timeline = "Score"}};

}  // namespace

void LevelScoreView::Fields(engine::Fields& f) {
  f("ResourceImages", ResourceImages);
  f("AmountText", AmountText);
}

void LevelScoreView::SetSprite(const Ref<Sprite>& sprite) {
  for (auto& image : ResourceImages) image->SetSprite(sprite);
}

// A negative score is shown as 0.
void LevelScoreView::SetAmount(int amount) { AmountText->SetText(std::to_string(std::max(amount, 0))); }

void ResultSoundEmitters::Fields(engine::Fields& f) {
  f("Whoosh", Whoosh);
  f("ScoreThrow", ScoreThrow);
  f("CapsuleOpen", CapsuleOpen);
  f("ChestOpen", ChestOpen);
  f("FillStart", FillStart);
  f("FillEnd", FillEnd);
}

void ResultController::Fields(engine::Fields& f) {
  f("Timeline", Timeline);
  f("Sounds", Sounds);
  f("LevelScore", LevelScore);
  f("MainStatusBar", MainStatusBar);
  f("FinalStatusBar", FinalStatusBar);
  f("ChestStatusBar", ChestStatusBar);
  f("CurrentLevelProgressBar", CurrentLevelProgressBar);
  f("NextLevelProgressBar", NextLevelProgressBar);
  f("CurrentProgressValue", _currentProgressValue);
  f("NextProgressValue", _nextProgressValue);

  // The sound starts even for an empty first fill. The end action matches this by passing 1 as its
  // share, which stops the sound again.
  f.Action("SetFill1Speed", [this] { BeginFill(_fill1Percent), Sounds->FillStart->Play(); });
  f.Action("SetFill2Speed", [this] {
    BeginFill(_fill2Percent);
    if (_fill2Percent > 0) Sounds->FillStart->Play();
  });
  f.Action("OnFill1End", [this] { EndFill(_currentProgressValue, *CurrentLevelProgressBar, 1); });
  f.Action("OnFill2End", [this] { EndFill(_nextProgressValue, *NextLevelProgressBar, _fill2Percent); });
  f.Action("RevertSpeed", [this] { Timeline->Speed = 1; });
  f.Action("OnWhoosh", [this] { Sounds->Whoosh->Play(); });
  f.Action("OnThrow", [this] { Sounds->ScoreThrow->Play(); });
  f.Action("OnCapsuleOpen", [this] { Sounds->CapsuleOpen->Play(); });
  f.Action("OnChestOpen", [this] {
    // The same timeline serves targets with and without a chest, so the sound depends on the
    // scenario.
    if (_isChestScenario) Sounds->ChestOpen->Play();
  });
  f.Action("OnAnimationDone", [this] { Finish(false); });
  f.Action("OnChestAnimationDone", [this] { Finish(true); });
}

void ResultController::Setup(const ResultData& result, const Ref<Sprite>& scoreSprite) {
  _scoreSprite = scoreSprite;
  LevelScore->SetSprite(scoreSprite);
  LevelScore->SetAmount(result.ScoreAmount);

  ResultData data = result;
  // Without overflow the score ends at the target: 50 points on top of 80 out of 100 count as 20.
  // The label above has already been given the full amount.
  if (!data.Overflow) data.ScoreAmount = std::min(data.ScoreAmount, data.CurrentTarget() - data.ProgressBeforeScore);
  auto scenario = size_t(data.Scenario);
  // Checked before the table is read, since a number past its end would read foreign memory.
  if (scenario >= std::size(Looks)) throw ArgumentError("There is no such scenario");
  auto& look = Looks[scenario];
  _playable = look.Timeline;
  _isChestScenario = look.Then == Chest;

  ResultData main = data;
  if (look.Shown == NextUntouched) main = data.Next(0, 0);
  // The rest is still to be filled in here, starting from zero. The final bar below shows it as
  // progress already made.
  if (look.Shown == NextWithRest) main = data.Next(0, data.Rest());
  SetupCurrentProgress(main);
  SetupStatusBar(*MainStatusBar, main, look.IsRewardCollected);

  // Each of these is switched on or off every time, so that a repeated setup leaves nothing of the
  // previous scenario visible.
  FinalStatusBar->Owner().SetActive(look.Then == NextTarget || look.Then == CollectedTarget);
  ChestStatusBar->Owner().SetActive(look.Then == Chest);
  NextLevelProgressBar->Owner().SetActive(look.Then == NextTarget);
  if (look.Then == NextTarget) {
    SetupNextProgress(data);
    SetupStatusBar(*FinalStatusBar, data.Next(data.Rest(), 0), false);
  } else if (look.Then == CollectedTarget) {
    ResultData collected = data;
    // Raised to the target, so that the collected bar stands full.
    collected.ProgressBeforeScore = data.CurrentTarget();
    SetupStatusBar(*FinalStatusBar, collected, true);
  } else if (look.Then == Chest) {
    ChestStatusBar->SetLevel(data.TargetId);
  }
}

// From 80 with 50 points and a target of 100, the bar runs from 80 to 100 and the share is 0.2. A
// target of zero gives an empty share instead of a division by zero.
void ResultController::SetupCurrentProgress(const ResultData& data) {
  int target = data.CurrentTarget(), start = data.ProgressBeforeScore;
  int end = std::min(start + data.ScoreAmount, target);
  CurrentLevelProgressBar->SetInitialValues(start, end, target);
  _fill1Percent = target > 0 ? float(end - start) / float(target) : 0;
}

// The second bar starts at zero and takes what the first had no room for, at most one full target:
// a rest of 30 out of 120 is a share of 0.25.
void ResultController::SetupNextProgress(const ResultData& data) {
  int target = data.NextTarget(), end = std::min(data.Rest(), target);
  NextLevelProgressBar->SetInitialValues(0, end, target);
  _fill2Percent = target > 0 ? float(end) / float(target) : 0;
}

void ResultController::SetupStatusBar(StatusBar& bar, const ResultData& data, bool isRewardCollected) {
  bar.SetState(data.TargetId, data.IsFirstTarget(), isRewardCollected);
  bar.ZeroLevelKnob->SetSprite(_scoreSprite);
  auto reward = data.CurrentReward().FirstReward();
  bar.SetReward(reward.Type, reward.Count);
  bar.ProgressBar->SetProgress(data.ProgressBeforeScore, data.CurrentTarget());
}

void ResultController::Play() { Timeline->Play(_playable); }

void ResultController::OnUpdate() {
  // A value of 1 means that the fill is over. EndFill has set the bar by then, and it isn't
  // touched again.
  if (_currentProgressValue < 1) CurrentLevelProgressBar->SetBlend(_currentProgressValue);
  if (_nextProgressValue < 1) NextLevelProgressBar->SetBlend(_nextProgressValue);
}

// A smaller share makes the timeline run faster, so that a short fill doesn't take as long as a
// full one. Half a bar asks for speed 2, before the limits apply. An empty fill is passed at the
// highest speed, which also avoids dividing by zero.
void ResultController::BeginFill(float share) {
  Timeline->Speed = share > 0 ? std::clamp(1 / share, SlowestFill, FastestFill) : FastestFill;
}

// Sets value and bar to exactly 1, since updates stop there and the last one may have fallen
// short. The speed returns to normal for the rest of the timeline.
void ResultController::EndFill(float& value, ProgressBarAnim& bar, float share) {
  value = 1;
  bar.SetBlend(1);
  Timeline->Speed = 1;
  // An empty second fill has started no sound, so it gets none for its end.
  if (share <= 0) return;
  Sounds->FillStart->Stop();
  Sounds->FillEnd->Play();
}

void ResultController::Finish(bool isChest) {
  // There is one end for the chest and one for the rest. The one that doesn't belong to the
  // scenario is ignored, so the result isn't announced too early.
  if (isChest != _isChestScenario) return;
  // Stops the updates before the listeners are told, so that one of them may enable the controller
  // again.
  SetEnabled(false);
  _animationDone.OnNext();
}

}  // namespace minigames::frame

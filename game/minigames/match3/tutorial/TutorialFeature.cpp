/*
 * Runs the lessons of a level: fetches the tutorial's data, introduces the boosters that the
 * player has and hasn't been told about, then goes through the steps made for this level. Process
 * holds the board still while it loads and keeps the tutor mode on while the lessons run. The
 * bubbles and guides themselves are left to _steps.
 */
#include "game/minigames/match3/tutorial/TutorialFeature.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Waits.h"
#include "game/network/static/StaticRequests.h"

namespace match3 {

TutorialFeature::TutorialFeature(Ctx ctx)
    : _ctx(std::move(ctx)),
      _steps(AddTo(
          this, New<TutorialSteps>(
                    {.Channels = _ctx.Channels, .Screens = _ctx.Screens, .TutorialScreens = _ctx.TutorialScreens}))) {}

Task<> TutorialFeature::Process() {
  constexpr float Patience = 1;
  auto& channels = *_ctx.Channels;
  if (_ctx.IsTestLevels || channels.IsAutoPlay->Value()) co_return;

  // A move made now could spoil the board that the steps count on.
  channels.InputWhiteList->Add(TutorialSteps::NoCell);
  // Shown only if loading takes longer than a second, so a quick answer brings no flicker.
  if (_ctx.Waiting) _ctx.Waiting->ShowAfter(Patience);
  auto data = co_await LoadConfig();
  if (IsDisposed()) co_return;
  if (_ctx.Waiting) _ctx.Waiting->Hide();
  // Comes before the check of the data, so that the board is freed even when there is no tutorial.
  channels.InputWhiteList->Clear();
  if (!data) co_return;

  channels.IsTutorMode->Set(true);
  try {
    co_await RunSteps(std::move(*data));
  } catch (const OperationCancelled&) {
    // The level was left.
  } catch (const Failure&) {
    Log::Exception();
  }
  // After a failure or a cancelled step the code goes on here, so the board is given back unless
  // the level is gone.
  if (IsDisposed()) co_return;
  channels.InputWhiteList->Clear();
  channels.IsTutorMode->Set(false);
}

Task<std::optional<TutorialData>> TutorialFeature::LoadConfig() {
  auto text = _ctx.FixedConfig;
  try {
    // A fixed config takes the place of the request. Failing to load or to parse gives no data,
    // and the level is played without lessons.
    if (!text) text = co_await network::Match3TutorialConfigRequest(host::ApiEnvironment::prod).GetAsyncRaw();
    if (text) co_return FromJsonText<TutorialData>(*text);
  } catch (const Failure&) {
    Log::Exception();
  }
  co_return std::nullopt;
}

Task<> TutorialFeature::RunSteps(TutorialData data) {
  // Drops the steps of other levels, and those without a first bubble, which RunStep reads without
  // asking.
  std::erase_if(data.RawSteps, [this](auto& step) {
    if (!step.FirstBubbleData) Log::Error("MATCH3.TUTORIAL: Something went wrong with parsing");
    return !step.FirstBubbleData || step.RequiredLevel != _ctx.CurrentLevel;
  });
  co_await IntroduceBooster("Erasers", _ctx.Erasers, data.EraserData.BubbleData);
  co_await IntroduceBooster("Hooks", _ctx.Hooks, data.HookData.BubbleData);
  co_await IntroduceBooster("Brushes", _ctx.Brushes, data.BrushData.BubbleData);
  for (auto& step : data.RawSteps) co_await RunStep(step);
}

Task<> TutorialFeature::IntroduceBooster(std::string key, int count, BubbleData bubble) {
  if (IsOver() || count <= 0 || The<Preferences>().Int(key) != 0) co_return;
  co_await _steps->Explain(bubble);
  // Stored only after the bubble is done, so one that was cut short is shown again next time.
  The<Preferences>().Set(key, 1);
}

// A bubble by itself, one with a move, or that and another with a tap on the bonus that the move has made.
Task<> TutorialFeature::RunStep(TutorialData::RawData step) {
  // Half a move can't be shown, so with only one of the two the step is a bubble by itself.
  bool hasMove = step.MoveCoord && step.MoveDirection;
  if (float delay = step.FirstBubbleData->DelaySec; !hasMove && delay > 0) co_await Delay(delay, TimeKind::Real);
  if (IsOver()) co_return;
  co_await _steps->Explain(*step.FirstBubbleData);
  if (!hasMove) co_return;
  // Without the guided move there is no bonus to tap, so the second half is left out.
  if (!co_await _steps->GuideMove(*step.MoveCoord, *step.MoveDirection)) co_return;
  if (!step.SecondBubbleData || !step.TapCoord || IsOver()) co_return;
  co_await _steps->Explain(*step.SecondBubbleData, step.SecondBubbleData->DelaySec);
  co_await _steps->GuideTap(*step.TapCoord);
}

}  // namespace match3

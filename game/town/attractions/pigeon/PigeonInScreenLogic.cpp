/*
 * Runs the tap game on a shared progress value: taps push it up, one timer drains it, and a slower
 * timer adjusts how often the drain happens. An awake state starts the round over until it is won;
 * passing 1 wins, stops both timers and calls Won. Disposal reports the taps, so a round given up
 * is counted too.
 */
#include "game/town/attractions/pigeon/PigeonInScreenLogic.h"

#include "engine/frame/Calendar.h"
#include "engine/streams/Timers.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/attractions/pigeon/PigeonAnalytics.h"

namespace town::attractions {

namespace {

// With no drain at all, 182 taps are needed to get past 1.
constexpr float ProgressPerTap = 0.0055f;

// A third of the speed is drained in each interval. A tap sets the speed of the last row that the bar has passed.
constexpr float FirstDecreaseSpeed = 0.001f;
// The thresholds must ascend, since the last match wins: at 0.6 the rows for 0, 0.3 and 0.5 match,
// and the speed is 0.0025.
constexpr std::pair<float, float> DecreaseSpeedAbove[] = {
    {0, 0.0005f}, {0.3f, 0.00015f}, {0.5f, 0.0025f}, {0.7f, 0.003f}, {0.9f, 0.0034f}};

// Who keeps the bar above a quarter is helped: the intervals grow, until they waver around the longest.
constexpr int FirstIntervalMs = 18, LongestIntervalMs = 38;
constexpr float HelpedAbove = 0.25f;
constexpr double SecondsBetweenHelps = 2;

}  // namespace

PigeonInScreenLogic::PigeonInScreenLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.OnTap.Subscribe([this] { OnTap(); }));
  AddTo(this, _ctx.PinataState->Subscribe([this](const PigeonState& state) {
    if (state.IsAvailable && !_isWin) StartUpdateProgress();
  }));
  AddTo(this, New<DebugPanelWrapper>())
      ->AddField(
          "Progress Multiplier", [this] { return _progressMultiplier; },
          [this](float multiplier) { _progressMultiplier = multiplier; }, "Pigeon");
}

void PigeonInScreenLogic::OnDispose() { SendPigeonMainScreenTapped(*_ctx.Analytics, _isWin, _tapCount, _startTapTime); }

void PigeonInScreenLogic::StartUpdateProgress() {
  _startTapTime.reset();
  _tapCount = 0;
  _ctx.Progress->Set(0);
  _decreaseSpeed = FirstDecreaseSpeed;
  _decreaseIntervalMs = FirstIntervalMs;
  _gameTimer->Set(Interval(SecondsBetweenHelps).Subscribe([this] { ChangePace(); }));
  RestartProgressTimer();
}

void PigeonInScreenLogic::ChangePace() {
  if (_ctx.Progress->Value() <= HelpedAbove) return;
  // From 18 it climbs by 2 up to 38, and then goes round through 37, 39 and 38.
  _decreaseIntervalMs += _decreaseIntervalMs < LongestIntervalMs ? 2 : -1;
  RestartProgressTimer();
}

void PigeonInScreenLogic::RestartProgressTimer() {
  // Setting the new timer drops the old one. The speed is read at each tick, so a tap can change
  // it without a restart, but a new interval needs one.
  _progressTimer->Set(Interval(_decreaseIntervalMs / 1000.0).Subscribe([this] {
    _ctx.Progress->Set(std::max(0.0f, _ctx.Progress->Value() - _decreaseSpeed / 3));
  }));
}

void PigeonInScreenLogic::OnTap() {
  if (!_startTapTime) _startTapTime = The<Calendar>().UtcNow();
  if (_isWin || !_ctx.PinataState->Value().IsAvailable) return;

  ++_tapCount;
  float progress = _ctx.Progress->Value() + _progressMultiplier * ProgressPerTap;
  for (auto [threshold, speed] : DecreaseSpeedAbove) {
    if (progress > threshold) _decreaseSpeed = speed;
  }
  _ctx.Progress->Set(std::min(progress, 1.0f));
  TryInvoke(_ctx.PlayHaptic, host::NativeHapticType::SOFT);
  // The test takes the uncapped value: 0.998 and a tap make 1.0035, which shows as 1 and wins,
  // while exactly 1 doesn't.
  if (progress <= 1) return;

  // Set before Won is called, so neither further taps nor an awake state can restart or win this
  // round again.
  _isWin = true;
  _progressTimer->Set(nullptr);
  _gameTimer->Set(nullptr);
  TryInvoke(_ctx.Won);
}

}  // namespace town::attractions

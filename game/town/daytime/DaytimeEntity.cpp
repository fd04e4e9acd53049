/*
 * Drives the time of day. While the day plays, frames add to a timer, whose share of the day goes
 * through _daytime to the view. A time set in the view's own field also goes to _daytime but not
 * to the timer, so a playing day soon replaces it.
 */
#include "game/town/daytime/DaytimeEntity.h"

#include "engine/streams/Timers.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/daytime/DaytimeView.h"

namespace town {

// The last update is set one interval back, so the first playing frame changes the light at once.
DaytimeEntity::DaytimeEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _daytime(AddTo(this, New<Property<float>>(_ctx.Config->InitialDaytime))),
      _timer(_ctx.Config->InitialDaytime * _ctx.Config->Duration),
      _lastUpdate(-_ctx.Config->UpdateFrequency) {
  auto view = AddTo(this, content::AsTemplateContent(_ctx.Config->DaytimeTemplate))->Get();
  view->Config = _ctx.Config;
  AddTo(this, _daytime->Subscribe([view](float daytime) { view->SetDaytime(daytime); }));
  AddTo(this, view->DaytimeChanged().Subscribe([this](float daytime) { _daytime->Set(daytime); }));
  AddTo(this, EveryFrame().Subscribe([this] { Advance(); }));
  AddTo(this, _ctx.DaytimePlay->Changes().Subscribe([this] { DecideWhetherToPlay(); }));
  AddTo(this, _ctx.IsOnboaringEnabled->Changes().Subscribe([this] { DecideWhetherToPlay(); }));
  DecideWhetherToPlay();
}

void DaytimeEntity::OnDispose() { DaytimeView::ResetLight(); }

void DaytimeEntity::DecideWhetherToPlay() {
  _isPlaying = _ctx.DaytimePlay->Value() && !_ctx.IsOnboaringEnabled->Value();
  if (!_isPlaying) _daytime->SetAndNotify(_ctx.Config->InitialDaytime);
}

void DaytimeEntity::Advance() {
  if (!_isPlaying) return;
  _timer += TryInvoke(_ctx.GetDeltaTime);
  if (std::abs(_timer - _lastUpdate) < _ctx.Config->UpdateFrequency) return;
  _lastUpdate = _timer;
  // The day wraps: with a Duration of 100, a timer of 250 gives 0.5. A Duration of 0 can't be
  // divided by, so it gives 0.
  double day = _ctx.Config->Duration;
  _daytime->Set(day == 0 ? 0 : float(std::clamp(std::fmod(_timer, day) / day, 0.0, 1.0)));
}

}  // namespace town

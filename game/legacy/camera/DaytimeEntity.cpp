/*
 * Starts the view at its configured daytime and moves it on as frames pass. A daytime reported by
 * the view is stored as well, so the day continues from there.
 */
#include "game/legacy/camera/DaytimeEntity.h"

#include "engine/streams/Timers.h"
#include "game/town/daytime/DaytimeConfig.h"

namespace legacy {

DaytimeEntity::DaytimeEntity(Ctx ctx)
    : _ctx(std::move(ctx)), _view(_ctx.ViewContent->Get()), _daytimeKey(_view->Config->InitialDaytime) {
  SetDaytime(_daytimeKey);
  AddTo(this, _view->DaytimeChanged().Subscribe([this](float daytime) { SetDaytime(daytime); }));
  AddTo(this, EveryFrame().Subscribe([this] { Advance(); }));
}

// The light takes a frame's step whenever it is due, however long it has waited.
void DaytimeEntity::Advance() {
  auto& config = *_view->Config;
  float seconds = TryInvoke(_ctx.GetDeltaTime);
  _updatedTime += seconds;
  if (_updatedTime <= config.UpdateFrequency || config.Duration <= 0) return;
  _updatedTime = 0;
  // The remainder wraps the day at midnight: 0.9999 plus 0.02 seconds of a 100-second day gives
  // 0.0001. A duration of zero never gets here.
  SetDaytime(std::fmod(_daytimeKey + seconds / config.Duration, 1.0f));
}

void DaytimeEntity::SetDaytime(float daytime) {
  _daytimeKey = daytime;
  _view->SetDaytime(daytime);
}

}  // namespace legacy

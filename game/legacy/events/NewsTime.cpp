#include "game/legacy/events/NewsTime.h"

namespace legacy {

NewsTime::NewsTime(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.MenuChosen.Subscribe([this] { _isOwnChoice = true; }));
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this](bool isIdle) { Follow(isIdle); }));
  _ctx.IsTimeForNews->Set(_ctx.IsMainScreenIdle->Value());
}

void NewsTime::Follow(bool isIdle) {
  if (!isIdle) _mayCome = std::exchange(_isOwnChoice, false);
  _ctx.IsTimeForNews->Set(isIdle && _mayCome);
}

}  // namespace legacy

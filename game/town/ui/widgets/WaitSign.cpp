#include "game/town/ui/widgets/WaitSign.h"

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/content/TemplateContent.h"
#include "game/town/ui/widgets/WaitSignView.h"

namespace town {

WaitSign::WaitSign(const Ref<WaitSignView>& viewTemplate, Ref<Command<bool>> setInputLocked)
    : _setInputLocked(std::move(setInputLocked)), _view(AddTo(this, content::AsTemplateContent(viewTemplate))->Get()) {
  AddTo(this, EveryFrame().Subscribe([this] { Follow(); }));
}

Task<> WaitSign::While(Ref<ReadOnlyProperty<bool>> isAwaited) {
  Begin();
  co_await WaitUntil([&] { return IsDisposed() || !isAwaited->Value(); });
  --_waits;
}

void WaitSign::Begin() {
  if (++_waits > 1) return;
  // A link may be what is waited for, before anything was touched.
  _touched = The<Input>().Position();
  if (_touched == Vec2(0)) PutInTheMiddle();
}

void WaitSign::PutInTheMiddle() { _touched = Vec2(The<Screen>().Size()) / 2.0f; }

// One wait after another is one to the player.
void WaitSign::Follow() {
  constexpr float PatienceSeconds = 0.5f;
  _waitedSeconds = _waits > 0 ? _waitedSeconds + The<Clock>().RealDeltaTime() : 0;
  bool isShown = _waitedSeconds > PatienceSeconds;
  if (std::exchange(_isShown, isShown) != isShown) isShown ? _view->Show() : _view->Hide();
  // The screen may be turned meanwhile.
  if (isShown) _view->MoveTo(_touched);
}

}  // namespace town

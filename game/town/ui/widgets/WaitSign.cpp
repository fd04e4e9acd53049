#include "game/town/ui/widgets/WaitSign.h"

#include "engine/streams/Timers.h"
#include "game/content/TemplateContent.h"
#include "game/town/ui/widgets/LoadingSpinner.h"

namespace town {

WaitSign::WaitSign(const Ref<LoadingSpinner>& viewTemplate)
    : _view(AddTo(this, content::AsTemplateContent(viewTemplate))->Get()),
      _patience(AddTo(this, New<SerialDisposable>())) {}

void WaitSign::Begin() {
  constexpr double PatienceSeconds = 0.5;
  if (IsDisposed() || ++_waits > 1) return;
  _patience->Set(Timer(PatienceSeconds, TimeKind::Real).Subscribe([this] { _view->PlayShowAnimation(); }));
}

void WaitSign::End() {
  if (IsDisposed() || --_waits > 0) return;
  _patience->Set(nullptr);
  if (_view->Owner().IsActiveInScene()) _view->PlayHideAnimation();
}

}  // namespace town

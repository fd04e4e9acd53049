#include "game/town/minigames/wipe/WipeConfirmEntity.h"

#include "engine/frame/Clock.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/widgets/LoadingSpinner.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/PopupEntity.h"

namespace town::minigames {

WipeConfirmEntity::WipeConfirmEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  AddTo(this, _view->OkButton->Clicked().Subscribe([this] { Confirm(); }));
  AddTo(this, _view->CancelButton->Clicked().Subscribe([this] {
    TryInvoke(_ctx.Sheet.Leave);
    _ctx.Analytics.Send(analytics::AnalyticsEvents::reset_game_aprove_declined, _ctx.Game);
  }));
}

void WipeConfirmEntity::PlayShow(Callback onComplete) {
  RoutedSheet::PlayShow([this, onComplete = std::move(onComplete)] {
    TryInvoke(onComplete);
    _shownAt = The<Clock>().RealTime();
    _ctx.Analytics.Send(analytics::AnalyticsEvents::reset_game_aprove_shown, _ctx.Game);
    // It was done while a link or a page of the host had led elsewhere.
    if (_ctx.Logic->StatusOf(_ctx.Game) == network::WipeStatus::Cleared) TryInvoke(_ctx.SuccessConfirm, _ctx.Game);
  });
}

Task<> WipeConfirmEntity::Confirm() {
  // In seconds. Whoever taps twice on a game's row has this button below their finger by then.
  constexpr double TimeToRead = 0.5;
  if (The<Clock>().RealTime() < _shownAt + TimeToRead) co_return;
  SetWaiting(true);
  bool isWiped = co_await _ctx.Logic->Wipe(_ctx.Game);
  if (IsDisposed()) co_return;
  SetWaiting(false);
  if (!isWiped) co_return;
  _ctx.Analytics.Send(analytics::AnalyticsEvents::reset_game_success, _ctx.Game);
  if (IsShown()) TryInvoke(_ctx.SuccessConfirm, _ctx.Game);
  TryInvoke(_ctx.Wiped, _ctx.Game);
}

// What was asked for can't be taken back, nor asked for twice.
void WipeConfirmEntity::SetWaiting(bool isWaiting) {
  Popup().SetInteractable(!isWaiting);
  isWaiting ? _view->Spinner->PlayShowAnimation() : _view->Spinner->PlayHideAnimation();
}

}  // namespace town::minigames

#include "game/town/ui/buttons/BackButtonUiEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

BackButtonUiEntity::BackButtonUiEntity(Ctx ctx)
    : AnimatedWidget(ctx.ViewTemplate, ctx.WidgetMountPoint), _ctx(std::move(ctx)) {
  AddTo(this, _view->Button->Clicked().Subscribe([this] { OnClick(); }));
  AddTo(this, _ctx.StateChanged.Subscribe([this](const RouteStateEvent& event) { ChooseIcon(event); }));
}

void BackButtonUiEntity::ChooseIcon(const RouteStateEvent& event) {
  // On its way out it stays as it was.
  if (!event.Contains(UiWidgetIds::BackButton)) return;
  RouteState before = TryInvoke(_ctx.GetPrevState, 1);
  // The shop's cards lie on top of its other screens, so they are closed, not left.
  bool isClose =
      before.Widgets.empty() || before.Contains(UiWidgetIds::HudMain) || event.Contains(UiWidgetIds::ShopCards);
  _view->SetCloseState(isClose);
  _currentButtonType = isClose ? BackButtonType::Cross : BackButtonType::Arrow;
}

void BackButtonUiEntity::OnClick() {
  _ctx.BackButtonClicked->Execute({_currentButtonType, TryInvoke(_ctx.GetCurrentState)});
  if (!IsDisposed()) TryInvoke(_ctx.UiUndo);
}

}  // namespace town

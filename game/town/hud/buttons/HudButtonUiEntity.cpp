/*
 * Wires a button's tap, highlight and optional star to its view, on top of the sliding that
 * SlidingWidget provides.
 */
#include "game/town/hud/buttons/HudButtonUiEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

HudButtonUiEntity::HudButtonUiEntity(const Ctx& ctx) : SlidingWidget(ctx.View) {
  auto view = ctx.View;
  view->Highlight->SetActive(false);
  AddTo(this, view->Button->Clicked().Subscribe([open = ctx.Open] { TryInvoke(open); }));
  AddTo(this, ctx.Highlighted.Subscribe([view](bool isHighlighted) {
    if (view) view->Highlight->SetActive(isHighlighted);
  }));
  if (ctx.HasStar) AddTo(this, ctx.HasStar->Subscribe([view](bool hasStar) { view->Star->SetActive(hasStar); }));
}

void HudButtonUiEntity::Disable() {
  SlidingWidget::Disable();
  // A button that was put away while marked comes back unmarked, until Highlighted speaks again.
  ViewAs<HudButtonUiView>()->Highlight->SetActive(false);
}

}  // namespace town

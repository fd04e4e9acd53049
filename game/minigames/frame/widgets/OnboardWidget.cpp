/*
 * Lets the player leaf through pages that are loaded by name, with a button that goes on or
 * closes. `_blend` tells how far the scroller is between two pages; the dots and the button's
 * caption follow it. `Reload` brings the scroller, the snapping and the dots to the same count
 * whenever the number of pages changes.
 */
#include "game/minigames/frame/widgets/OnboardWidget.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/minigames/frame/widgets/elements/ContinueButton.h"
#include "game/ui/quor/indicators/CarouselDots.h"
#include "game/ui/quor/scroll/ScrollBlendLogic.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace minigames::frame {

COMPONENT(OnboardView)

void OnboardView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Scroller", Scroller);
  f("Snap", Snap);
  f("DotsLayout", DotsLayout);
  f("DotView", DotView);
  f("ContinueButton", ContinueButton);
}

OnboardWidget::OnboardWidget(Ref<OnboardView> view, Ctx ctx) : SimpleWidget(std::move(view)), _ctx(std::move(ctx)) {
  auto& list = _view->Scroller;
  list->SetDelegate(New<ui::town::SimpleScrollerDelegate>(
      {.GetCellViewTemplate =
           [pages = _ctx.Onboards, folder = _ctx.PagesFolder](int page) {
             return The<Assets>().Load<ListCellView>(fmt::format("{}/{}", folder, pages->At(page)));
           },
       .GetCellsCount = [pages = _ctx.Onboards] { return pages->Count(); },
       .GetCellSize = [list = Ref(&*list)](int) { return list->ViewportSize(); }}));
  AddTo(this, New<ui::quor::ScrollBlendLogic>(
                  {.ListScroller = list, .Blend = _blend, .CellCount = _dotCount, .ForceUpdate = _forceUpdateScroll}));
  AddTo(this, New<ui::quor::CarouselDots>(
                  {.Dot = _view->DotView, .Row = _view->DotsLayout, .CellCount = _dotCount, .Blend = _blend}));
  AddTo(this, _blend->Subscribe([this](const ui::quor::ScrollBlend& blend) {
    // The caption turns only while the last page comes in. With 3 pages it stays at 0 until
    // `RightIndex` is 2, then takes the blend's value.
    _view->ContinueButton->SetTextBlend(blend.RightIndex == LastPage() ? blend.Value : 0);
  }));
  AddTo(this, _ctx.Onboards->CountChanged().Subscribe([this] { Reload(); }));
  AddTo(this, _view->ContinueButton->Clicked().Subscribe([this] { GoOn(); }));
  // Needs the delegate from above, which tells the scroller how many pages there are.
  Reload();
}

void OnboardWidget::Reload() {
  int count = _ctx.Onboards->Count();
  _view->Scroller->ReloadData();
  _view->Snap->SetCellCount(count);
  AddContentRaycaster(_view->Scroller->Scroll());
  _dotCount->Set(count > 1 ? count : 0);
  // A new count can change what is the last page without any scrolling, so the blend has to be
  // worked out again.
  _forceUpdateScroll->Execute();
}

void OnboardWidget::GoOn() {
  int page = _view->Snap->GetCurrentIndex();
  // With 3 pages, 0 and 1 go on to the next, and 2 closes.
  page < LastPage() ? JumpToPage(page + 1, false) : _ctx.Close->Execute();
}

void OnboardWidget::Show(Callback onComplete) {
  SimpleWidget::Show(std::move(onComplete));
  bool showsLast = _ctx.ShowLastOnboard->Value();
  // Taken back even if there is no page to jump to, so the wish never lasts until a later opening.
  _ctx.ShowLastOnboard->Set(false);
  if (_ctx.Onboards->Count() > 0) JumpToPage(showsLast ? LastPage() : 0, true);
}

void OnboardWidget::JumpToPage(int page, bool isImmediate) {
  constexpr float JumpTime = 0.2f;
  _view->Snap->JumpTo(page, isImmediate ? 0 : JumpTime, OnBehalfOf(this, [this] { _forceUpdateScroll->Execute(); }));
}

}  // namespace minigames::frame

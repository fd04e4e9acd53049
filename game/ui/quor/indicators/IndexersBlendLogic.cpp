#include "game/ui/quor/indicators/IndexersBlendLogic.h"

namespace ui::quor {

IndexersBlendLogic::IndexersBlendLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Blend->Subscribe([this] { Show(); }));
  AddTo(this, _ctx.ActiveViews->CountChanged().Subscribe([this] { Show(); }));
}

void IndexersBlendLogic::Show() {
  auto& views = *_ctx.ActiveViews;
  auto& blend = _ctx.Blend->Value();
  // While the dots are being made anew, some may be missing.
  if (views.Count() < 2 || blend.RightIndex >= views.Count()) return;
  for (auto& view : views) view->SetBlend(0);
  for (int index : {blend.LeftIndex, blend.RightIndex}) views.At(index)->SetBlend(blend.ShareOf(index));
}

}  // namespace ui::quor

/*
 * Turns a tap into one event with the data of the touched objects, and stays silent when nothing
 * is hit.
 */
#include "game/core/input/SceneClickLogic.h"

namespace core {

// The finder reads _ctx, which is declared before it and so is already filled.
SceneClickLogic::SceneClickLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _finder("SceneClickLogic", _ctx.CameraContent, _ctx.Mask, _ctx.RaycastBufferSize) {
  AddTo(this, _ctx.ClickPerformed.Subscribe([this](Vec2 position) {
    if (Enabled) OnClick(position);
  }));
}

void SceneClickLogic::OnClick(Vec2 position) {
  auto touched = _finder.FindAt(position);
  if (touched.empty() || !_ctx.ClickEvent) return;

  InteractData data{.ScreenPosition = position};
  for (auto& interactable : touched) data.Objects.push_back(interactable->InteractData());
  _ctx.ClickEvent->Execute(data);
}

}  // namespace core

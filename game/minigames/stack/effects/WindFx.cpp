/*
 * Keeps one wind view and, when a gust begins or ends, moves it to the tower's top before
 * switching it on or off.
 */
#include "game/minigames/stack/effects/WindFx.h"

#include "game/content/TemplateContent.h"

namespace minigames::stack {

WindFx::WindFx(Ctx ctx) : _ctx(std::move(ctx)) {
  _wind = AddTo(this, content::AsTemplateContent(_ctx.WindView))->Get();
  AddTo(this, _ctx.Variables->WindActive->Subscribe([this](bool isActive) { Show(isActive); }));
}

void WindFx::Show(bool isActive) const {
  auto& variables = *_ctx.Variables;
  auto& place = _wind->GetTransform();
  place.SetPosition({0, variables.StackHeight->Value(), 0});
  // The sign of the axis doesn't matter, so a block that has bounced gives the same angle.
  place.SetLocalAngles({0, variables.Axis->Value().x != 0 ? 90.0f : 0.0f, 0});
  _wind->SetActive(isActive);
}

}  // namespace minigames::stack

#include "game/minigames/stack/effects/WindFx.h"

#include "engine/scene/Register.h"

namespace minigames::stack {

COMPONENT(WindView)

void WindView::Fields(engine::Fields& f) {
  f("Breeze", Breeze);
  f("Gust", Gust);
}

WindFx::WindFx(Ctx ctx) : _ctx(std::move(ctx)), _view(AddTo(this, content::AsTemplateContent(_ctx.View))->Get()) {
  AddTo(this, _ctx.Variables->WindRises->Subscribe([this] { Show(); }));
  AddTo(this, _ctx.Variables->WindActive->Subscribe([this] { Show(); }));
}

void WindFx::Show() const {
  auto& variables = *_ctx.Variables;
  auto& place = _view->GetTransform();
  place.SetPosition({0, variables.StackHeight->Value(), 0});
  place.SetLocalAngles({0, variables.Axis->Value().x != 0 ? 90.0f : 0.0f, 0});
  _view->Breeze->SetActive(variables.WindRises->Value());
  _view->Gust->SetActive(variables.WindActive->Value());
}

}  // namespace minigames::stack

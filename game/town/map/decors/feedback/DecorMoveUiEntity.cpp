/*
 * Puts a marker over the decor under a held finger. A hold that starts on a decor points the
 * marker at it and plays it, and a canceled hold fades it out. One canvas and one view are made up
 * front and serve one hold after another.
 */
#include "game/town/map/decors/feedback/DecorMoveUiEntity.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "game/content/TemplateContent.h"
#include "game/town/map/decors/feedback/DecorMoveUiView.h"
#include "game/town/map/decors/units/DecorContainerView.h"
#include "game/ui/quor/common/UiSceneConstraint.h"

namespace town::map {

DecorMoveUiEntity::DecorMoveUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _canvas = AddTo(this, content::AsTemplateContent(_ctx.Config.CanvasTemplate))->Get();
  // Comes after the canvas, as it is created beneath it.
  _view = AddTo(this, content::AsTemplateContent(_ctx.Config.DecorMoveUiTemplate, &_canvas->GetTransform()))->Get();
  _view->Owner().SetActive(false);
  AddTo(this, _ctx.SceneHold.Subscribe([this](const HoldInteraction& hold) {
    if (hold.State == HoldState::Started) Show(hold);
    if (hold.State == HoldState::Canceled) Hide();
  }));
}

void DecorMoveUiEntity::Show(const HoldInteraction& hold) {
  auto decor = hold.Data.As<DecorContainerView>();
  if (!decor || _ctx.IsDecorEditMode->Value()) return;
  auto& constraint = *_view->SceneConstraint();
  constraint.SetTarget(&decor->GetTransform());
  constraint.SetCamera(_ctx.Camera);
  constraint.SetCanvas(_canvas);
  _view->Owner().SetActive(true);
  _view->PlayShow();
}

void DecorMoveUiEntity::Hide() {
  // A hold that began elsewhere than on a decor has nothing to fade. The view stays active until
  // the fade is over, since its OnDisable resets it at once.
  if (_view->Owner().IsActive()) _view->PlayCancel(OnBehalfOf(this, [this] { _view->Owner().SetActive(false); }));
}

}  // namespace town::map

/*
 * Follows the feature toggle: on shows the view, off hides it. The first showing awaits the
 * template and places it at each mount point, later ones only switch the view.
 */
#include "game/legacy/trader/TraderSceneViewSetupLogic.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/content/TemplateContent.h"

namespace legacy {

TraderSceneViewSetupLogic::TraderSceneViewSetupLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsFeatureEnabled->Subscribe([this](bool isEnabled) {
    if (isEnabled) {
      Show();
    } else {
      _ctx.TraderSceneView->Hide();
    }
  }));
}

Task<> TraderSceneViewSetupLogic::Show() {
  if (!_viewSetupOccured) {
    // On, off and on again during one load keep to that load; when it ends, the toggle's value at
    // that moment decides whether the ship is placed.
    if (std::exchange(_isLoading, true)) co_return;
    auto ship = co_await UntilAnswered(*this, _ctx.GetTemplateAsync);
    _isLoading = false;
    if (IsDisposed()) co_return;
    // It was switched off meanwhile.
    if (!_ctx.IsFeatureEnabled->Value()) co_return TryInvoke(_ctx.UnloadTemplate);
    Place(ship);
    _viewSetupOccured = true;
  }
  _ctx.TraderSceneView->Show();
}

void TraderSceneViewSetupLogic::Place(const Ref<SceneObject>& ship) {
  for (auto& point : _ctx.TraderSceneView->MountPoints()) {
    AddTo(this, content::AsTemplateContent(ship, &point->GetTransform()))->Get();
  }
}

}  // namespace legacy

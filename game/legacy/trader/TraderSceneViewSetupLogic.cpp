#include "game/legacy/trader/TraderSceneViewSetupLogic.h"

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
    if (std::exchange(_isLoading, true)) co_return;
    auto ship = co_await LoadTemplate();
    _isLoading = false;
    if (IsDisposed()) co_return;
    // It was switched off meanwhile.
    if (!_ctx.IsFeatureEnabled->Value()) co_return TryInvoke(_ctx.UnloadTemplate);
    if (ship) Place(ship);
    _viewSetupOccured = true;
  }
  _ctx.TraderSceneView->Show();
}

Task<Ref<SceneObject>> TraderSceneViewSetupLogic::LoadTemplate() const {
  try {
    co_return co_await _ctx.GetTemplateAsync();
  } catch (const OperationCancelled&) {
    throw;
  } catch (const Failure&) {
    Log::Exception();
    co_return nullptr;
  }
}

void TraderSceneViewSetupLogic::Place(const Ref<SceneObject>& ship) {
  for (auto& point : _ctx.TraderSceneView->MountPoints()) {
    AddTo(this, content::AsTemplateContent(ship, &point->GetTransform()))->Get();
  }
}

}  // namespace legacy

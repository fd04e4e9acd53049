#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/trader/TraderSceneView.h"

namespace legacy {

// Lets the trader's ship come and go with its toggle. It is loaded when it first comes.
class TraderSceneViewSetupLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<legacy::TraderSceneView> TraderSceneView;
    std::function<Task<Ref<SceneObject>>()> GetTemplateAsync;
    std::function<void()> UnloadTemplate;
    Ref<ReadOnlyProperty<bool>> IsFeatureEnabled;
  };

  explicit TraderSceneViewSetupLogic(Ctx ctx);

 private:
  Task<> Show();
  void Place(const Ref<SceneObject>& ship);

  const Ctx _ctx;
  bool _isLoading = false;
  bool _viewSetupOccured = false;
};

}  // namespace legacy

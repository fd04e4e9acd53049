#pragma once

#include "game/content/RemoteTemplatePool.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"

namespace legacy {

// Hands out views with a vehicle's model.
class VehicleViewBuilder final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<VehicleView> VehicleViewTemplate;
    // Has the models by their keys.
    Ref<content::RemoteTemplatePool> RemotePool;
  };

  explicit VehicleViewBuilder(Ctx ctx);

  // Fails when the model can't be loaded, and ends without a view when nobody needs one any more.
  Task<Ref<VehicleView>> SpawnAsync(std::string assetKey);
  void Release(const Ref<VehicleView>& view);

 private:
  Ctx _ctx;
  Ref<content::TemplatePool<VehicleView>> _pool;
};

}  // namespace legacy

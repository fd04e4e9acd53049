/*
 * Adds to the shared item factory what vehicles need: the wheels are looked up when a container is
 * set up with a model, and dropped on teardown.
 */
#pragma once

#include "game/town/map/views/ItemViewFactory.h"
#include "game/town/population/vehicles/VehicleContainerView.h"
#include "game/town/population/vehicles/VehiclesConfig.h"

namespace town::population {

// Hands out containers with a vehicle's model in them.
class VehicleViewFactory final : public map::ItemViewFactory<VehicleContainerView> {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<content::TemplatePool<VehicleContainerView>> ContainerPool;
    VehiclePartsConfig PartsConfig;
  };

  explicit VehicleViewFactory(Ctx ctx) : ItemViewFactory(ctx.AssetLoader, ctx.ContainerPool), _names(ctx.PartsConfig) {}

 private:
  void SetUp(const Ref<VehicleContainerView>& container, const Ref<SceneObject>& model, const std::string&) override;
  // Else a pooled container would still refer to the wheels of its former model.
  void TearDown(const Ref<VehicleContainerView>& container) override { container->Parts = {}; }

  VehiclePartsConfig _names;
};

}  // namespace town::population

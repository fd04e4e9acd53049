/*
 * Adds to the general item factory what is special to districts: SetUp links a model to its
 * container.
 */
#pragma once

#include "game/town/map/districts/units/DistrictView.h"
#include "game/town/map/views/ItemViewFactory.h"

namespace town::map {

class DistrictViewFactory final : public ItemViewFactory<DistrictContainerView> {
 public:
  using ItemViewFactory::ItemViewFactory;

 private:
  void SetUp(const Ref<DistrictContainerView>& container, const Ref<SceneObject>& model,
             const std::string& assetKey) override;
  // Breaks the link from SetUp, after which DistrictUnitEntity::Model has nothing to refer to.
  void TearDown(const Ref<DistrictContainerView>& container) override { container->DistrictView = nullptr; }
};

}  // namespace town::map

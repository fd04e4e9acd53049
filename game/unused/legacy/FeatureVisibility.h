#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// Shows some objects and hides others once a region is open to the player, and the other way round before.
class FeatureVisibility final : public Component {
 public:
  std::vector<Ref<SceneObject>> ObjectsToShow, ObjectsToHide;
  // Such as "SOUTH".
  std::string VisibleRegion;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void SetVisibility(bool isVisible) const;
};

}  // namespace legacy

/*
 * Fits a model to its container and finds its front wheels by their configured names.
 */
#include "game/town/population/vehicles/VehicleViewFactory.h"

namespace town::population {

void VehicleViewFactory::SetUp(const Ref<VehicleContainerView>& container, const Ref<SceneObject>& model,
                               const std::string&) {
  container->Owner().SetName(model->Name());
  auto& place = model->GetTransform();
  // Whatever scale and turn the model came with is replaced.
  place.SetLocalScale(Vec3(container->AssetScale));
  place.SetLocalAngles({0, 0, 0});
  container->Parts = {place.Find(_names.WheelFrontLeft), place.Find(_names.WheelFrontRight)};
}

}  // namespace town::population

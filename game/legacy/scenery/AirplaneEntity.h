#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"

namespace content {
class KeyedAssetLoader;
}
namespace engine {
class Path;
class Transform;
}  // namespace engine

namespace legacy {

class AirplanePaths;

// An airplane that flies over the map now and then, each time on another way.
class AirplaneEntity final : public BaseDisposable {
 public:
  static constexpr auto AirplaneAssetPath = "event/plane_01", ShadowName = "plane_shadow";
  // In units per second.
  static constexpr float Speed = 30;
  static constexpr float PlaneSize = 2;
  // In seconds.
  static constexpr float FirstDelay = 15, NextDelay = 60;

  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    // Only its value at the start counts.
    Ref<ReadOnlyProperty<bool>> IsAirplaneFeatureEnabled;
    Ref<IContent<AirplanePaths>> Paths;
  };

  explicit AirplaneEntity(Ctx ctx);

 private:
  Task<> LoadAirplane();
  void StartFlight(float delay);
  void MoveTo(const Path& way, float share) const;

  const Ctx _ctx;
  Ref<Transform> _planeRoot;
};

}  // namespace legacy

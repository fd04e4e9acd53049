#pragma once

#include "engine/navigation/NavMeshSurface.h"
#include "game/core/ext/WeightedRandom.h"
#include "game/town/population/navigation/INavSurfaceView.h"
#include "game/town/population/navigation/MeshScatter.h"

namespace town::population {

// How likely a surface is drawn: all alike, by its weight, or by its weight and the area of its mesh.
enum class NavMeshSampleMode : uint8_t { Random, WeightedRandom, AreaWeightedRandom };
BOOST_DESCRIBE_ENUM(NavMeshSampleMode, Random, WeightedRandom, AreaWeightedRandom)

struct NavMeshesConfig {
  // The one layer that is baked; empty for all.
  std::string BakeLayerMask;
  NavMeshSampleMode WalkSampleMode = NavMeshSampleMode::WeightedRandom;
  NavMeshSampleMode SpawnSampleMode = NavMeshSampleMode::WeightedRandom;

  void Fields(engine::Fields& f);
};

// Bakes what people walk on from the markers of the map, and draws places on it.
class NavMeshesLogic final : public Object {
 public:
  struct Ctx {
    NavMeshesConfig Config;
    Ref<NavMeshSurface> View;
    std::function<std::vector<Ref<INavSurfaceView>>()> GetAllNavSurfaces;
  };

  explicit NavMeshesLogic(Ctx ctx);

  // Reads the markers anew. If one of them is faulty it throws, and all stays as it was.
  void Refresh();

  // Each makes do with the other's surfaces when it has none, and with the origin when there are none at all.
  Vec3 GetRandomWalkPoint() const { return DrawFrom(_walk ? _walk : _spawn); }
  Vec3 GetRandomSpawnPoint() const { return DrawFrom(_spawn ? _spawn : _walk); }

 private:
  using Surfaces = std::optional<WeightedRandom<Ref<MeshScatter>>>;

  static Vec3 DrawFrom(const Surfaces& surfaces);

  Ctx _ctx;
  std::unordered_map<Ref<INavSurfaceView>, Ref<MeshScatter>> _cache;
  Surfaces _walk, _spawn;
};

}  // namespace town::population

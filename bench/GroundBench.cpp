#include "bench/Allocations.h"
#include "engine/assets/Assets.h"
#include "engine/base/QuietLog.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/map/tiles/test/TestDistrict.h"
#include "game/town/population/navigation/NavMeshesLogic.h"

namespace {

// From a change among the decors of a complete district until the frame with its new ground has been handed to the
// graphics card: the layout, the tiles, their surfaces to walk on, the bake, and the batch.
void RegrowADistrict(benchmark::State& state) {
  using namespace town::map;
  TestGame game;
  QuietLog quiet;
  auto graphics = GraphicsContext::Headless({32, 32});
  auto eye = New<SceneObject>();
  eye->AddComponent<Camera>();
  PutIntoScene(eye, toy_look::ViewAxes()[2] * -40.0f, FromEuler(toy_look::ViewAngles));

  std::vector<BoundRect> blocks{{0, 1, 1, 12, 12}, {0, 19, 1, 30, 12}, {0, 1, 19, 12, 30}, {0, 19, 19, 30, 30}};
  TestDistrict district(blocks);
  int64_t id = 0;
  for (auto& block : blocks) {
    for (IntVec2 place : {IntVec2(1, 2), IntVec2(7, 6)})
      district.Build(++id, IntVec2(block.MinX, block.MinY) + place, {4, 4});
  }
  district.Start();
  auto ground = New<town::population::NavMeshesLogic>({
      .View = Instantiate(The<Assets>().Load<NavMeshSurface>("town/population/NavMesh")),
      .GetAllNavSurfaces = [&] { return district.Tiles->GetAllNavSurfaces(); },
  });

  district.Build(++id, {2, 10}, {1, 1});
  Measure(state, [&] {
    district.Grid->GetGrid()->Remove(GridItem(id));
    district.Build(++id, {2, 10}, {1, 1});
    district.RefreshTiles->Execute(TestDistrict::Id, 1);
    ground->Refresh();
    game.Frame();
  });
  district.Tiles->Dispose();
}

BENCHMARK(RegrowADistrict)->Iterations(50)->Unit(benchmark::kMillisecond);

}  // namespace

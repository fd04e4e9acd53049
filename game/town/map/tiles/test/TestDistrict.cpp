/*
 * Sets up a district for tests and reads back what is shown of it. The constructor makes a view
 * with one surface for each block, has the grid created from that view, and fills in the settings.
 * It does not make the tiles entity, which `Start` does, so a test can still change the settings
 * or add decors before that.
 */
#include "game/town/map/tiles/test/TestDistrict.h"

#include "engine/assets/Assets.h"
#include "engine/blank/Blank.h"
#include "engine/models/ModelBatch.h"
#include "engine/scene/World.h"
#include "game/data/map/MapItem.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/tiles/sidewalks/SidewalkTileset.h"

namespace town::map {

namespace {

Ref<DecorGridSurfaceView> MakeSurface(const BoundRect& block) {
  auto surface = Blank<DecorGridSurfaceView>();
  // Copies the block into the surface and takes it apart in the order layer, left, bottom, right,
  // top.
  auto [layer, left, bottom, right, top] = surface->Bound = block;
  // Each edge has its two end cells, then the step that leads from it into the block.
  surface->Bottom = {{left, bottom}, {right, bottom}, {0, 1}, true};
  surface->Top = {{left, top}, {right, top}, {0, -1}, true};
  surface->Left = {{left, bottom}, {left, top}, {1, 0}, true};
  surface->Right = {{right, bottom}, {right, top}, {-1, 0}, true};
  // The layer's number is also its height in the scene.
  surface->GetTransform().SetPosition({0, layer, 0});
  return surface;
}

}  // namespace

TestDistrict::TestDistrict(std::vector<BoundRect> blocks) {
  auto view = Blank<DecorGridView>();
  // With x mirrored by the scale below, the 32 cells run from 16 down to -16 in x, and from -16 up
  // to 16 in z. That puts the middle of the district at the origin.
  view->Origin->SetPosition({16, 0, -16});
  view->Origin->SetLocalScale({-1, 1, 1});
  view->Tileset = The<Assets>().Load<SidewalkTileset>("config/sidewalks/flagstone");
  view->Surfaces.clear();
  // Has to come before `blocks` is moved into the meta data below.
  std::ranges::transform(blocks, std::back_inserter(view->Surfaces), MakeSurface);

  auto meta = New<data::DistrictMeta>();
  meta->Grid = {.SizeX = 32, .SizeY = 32, .Bounds = std::move(blocks)};
  auto district = New<data::DistrictMapItem>();
  district->Id = Id;
  district->Meta = meta;
  auto grids = New<DecorGridsLogic>();
  Grid = grids->Create(*district, view);

  Settings = {
      .Config = The<Assets>().Load<TilesConfig>("config/town/TilesConfig"),
      .PathsConfig = The<Assets>().Load<PathsConfig>("config/town/PathsConfig"),
      .PropsConfig = The<Assets>().Load<PropsConfig>("config/town/PropsConfig"),
      .DecorGrids = grids,
      .RefreshTiles = RefreshTiles,
      .SetTilesVisible = SetTilesVisible,
      .ClearMap = ClearMap,
      .DistrictGenerationEnabled = true,
      .TilesNavmeshEnabled = true,
      .GetDistrictCompletion = [](int64_t) { return 0.5f; },
      .Uid = "anna",
  };
}

std::set<std::string> ShownTiles() {
  std::set<std::string> shown;
  for (auto& district : The<World>().FindAll<ModelBatch>()) {
    for (int i = 0; i < district->GetTransform().ChildCount(); ++i) {
      auto& tile = district->GetTransform().Child(i);
      Vec3 at = tile.Position();
      // Hidden tiles are left out. Since this is a set, two tiles of the same name at the same
      // place count as one.
      if (tile.Owner().IsActiveInScene())
        shown.insert(fmt::format("{} {} {} {}", tile.Owner().Name(), at.x, at.y, at.z));
    }
  }
  return shown;
}

}  // namespace town::map

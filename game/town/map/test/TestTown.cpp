/*
 * Builds a town for tests on top of a TestGame: a square of districts, decors that fill them, and
 * the ground between. The constructor's order matters. The catalogs come first because configs are
 * loaded from them, and the building sizes come next because FillWithDecors picks from _kinds. The
 * tiles come last, since TilesEntity lays the ground of the districts it finds while it is being
 * constructed.
 */
#include "game/town/map/test/TestTown.h"

#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/Await.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/districts/spots/DistrictGridLogic.h"
#include "game/town/map/districts/units/DistrictUnitsLogic.h"
#include "game/town/map/grid/GridUtils.h"

namespace town::map {

namespace {

// How many kinds of building are tried on one cell before the cell is given up.
constexpr size_t MostPassedOver = 2;

template <class Facts>
Facts FactsOf(const std::string& key) {
  return FromJsonText<Facts>(ReadFile(MadeFolder() / "facts" / (key + ".json")));
}

// With 3 across, index 4 is the centre (9 / 2 = 4) and lands on (1, 1) - 1 = (0, 0), while index 0
// lands on (-1, -1). The others step through the sorted keys by three and start again past the
// end, so models may repeat.
Ref<data::DistrictMapItem> DistrictAt(int index, int across) {
  auto keys = ModelKeysIn("districts");
  auto meta = New<data::DistrictMeta>();
  meta->AssetKey = index == across * across / 2 ? "districts/centre" : keys[index * 3 % keys.size()];
  meta->Grid = FactsOf<data::BoundGrid>(meta->AssetKey);
  auto item = New<data::DistrictMapItem>();
  item->Id = index;
  item->Meta = meta;
  item->PlacedCoord = IntVec2(index % across, index / across) - across / 2;
  return item;
}

// Besides the decor's own cells, a ring one cell wide must hold no item, corners included. For a
// decor of 3 by 2 at (4, 4) that is the area of 5 by 4 from (3, 3), so two decors have at least
// one cell between them.
bool FitsWithSidewalk(const Grid& grid, const GridItem& item, IntVec2 cell) {
  return GridUtils::CanInsertItemAtCoord(grid, item, cell, false) &&
         std::ranges::none_of(Cells(cell - 1, item.Size() + 2), [&](IntVec2 near) { return grid.HasItemAt(near); });
}

}  // namespace

std::vector<std::string> ModelKeysIn(std::string_view folder) {
  std::vector<std::string> keys;
  for (auto& file : std::filesystem::directory_iterator(MadeFolder() / "facts" / folder)) {
    keys.push_back(fmt::format("{}/{}", folder, file.path().stem().string()));
  }
  // A directory is listed in no fixed order. Sorted, the same index gives the same model in each
  // run.
  std::ranges::sort(keys);
  return keys;
}

TestTown::TestTown(TestGame& game, int districtsAcross)
    : AssetLoader(AddTo(game, New<content::KeyedAssetLoader>())), Grids(AddTo(game, New<DecorGridsLogic>())) {
  for (auto& catalog : std::filesystem::directory_iterator(MadeFolder() / "catalogs")) The<Assets>().AddFolder(catalog);
  for (auto& key : ModelKeysIn("buildings")) {
    auto footprint = FactsOf<data::ImmovableGrid>(key);
    _kinds.push_back({.Key = key, .Size = {footprint.SizeX, footprint.SizeY}});
  }
  AddDistricts(game, districtsAcross);
  AddTiles(game);
}

// The tiles' surfaces come first, then those that the districts bring themselves.
std::vector<Ref<population::INavSurfaceView>> TestTown::GetAllNavSurfaces() const {
  auto surfaces = Tiles->GetAllNavSurfaces();
  for (auto& district : Districts->GetAll()) std::ranges::move(district->GetNavSurfaces(), back_inserter(surfaces));
  return surfaces;
}

void TestTown::AddDistricts(TestGame& game, int across) {
  auto config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig");
  auto containers =
      AddTo(game, New<content::TemplatePool<DistrictContainerView>>(config->DistrictContainerTemplate, nullptr, true));
  Districts = AddTo(game, New<DistrictUnitsLogic>({
                              .ViewFactory = AddTo(game, New<DistrictViewFactory>(AssetLoader, containers)),
                              .DistrictGrid = AddTo(game, New<DistrictGridLogic>()),
                              .GridConfig = config->DistrictGridConfig,
                              .PlacedDistrictTypes = New<DistrictCounts>(),
                          }));
  for (int i = 0; i < across * across; ++i) {
    auto item = DistrictAt(i, across);
    // The model is awaited before the district is created, because the next line reaches into its
    // DistrictView at once.
    Await(game, AssetLoader->LoadAssetAsync<SceneObject>(item->Meta->AssetKey));
    FillWithDecors(*Grids->Create(*item, Districts->Create(item)->View()->DistrictView->GridView));
  }
  // A second pass, so that no bridge or platform is refreshed while a later district is still
  // absent.
  for (auto& district : Districts->GetAll()) {
    district->RefreshBridges();
    district->RefreshPlatform(true);
  }
}

// Decors take their turns and go to the first place that is left for them.
void TestTown::FillWithDecors(const IDecorGrid& decorGrid) {
  Grid& grid = *decorGrid.GetGrid();
  for (IntVec2 cell : Cells({0, 0}, grid.Size())) {
    // With 4 kinds and _nextKind at 5, turns 5 and 6 try kinds 1 and 2. If turn 6 fits, the next
    // cell starts at 7 and turn 5 is dropped. If neither fits, the cell stays free and the next
    // one tries the same two.
    for (size_t turn = _nextKind; turn < _nextKind + MostPassedOver; ++turn) {
      Decor decor = _kinds[turn % _kinds.size()];
      GridItem item(turn, decor.Size);
      if (!FitsWithSidewalk(grid, item, cell)) continue;
      grid.Insert(item, cell);
      // The turn serves as the id. _nextKind only grows and carries over from district to
      // district, so no two decors of the town share one.
      decor.Id = turn;
      decor.Cell = cell;
      decor.DistrictId = decorGrid.Id();
      decor.Middle = decorGrid.CoordToWorld(cell, true) + IDecorGrid::GetCenteredItemOffset(decor.Size);
      Decors.push_back(decor);
      _nextKind = turn + 1;
      break;
    }
  }
}

// The first layout runs inside this construction, so TilesRefreshed has already fired once for
// each district before anyone outside can subscribe. Later layouts are asked for through
// RefreshTiles.
void TestTown::AddTiles(TestGame& game) {
  Tiles = AddTo(game, New<TilesEntity>({
                          .Config = The<Assets>().Load<TilesConfig>("config/town/TilesConfig"),
                          .PathsConfig = The<Assets>().Load<PathsConfig>("config/town/PathsConfig"),
                          .PropsConfig = The<Assets>().Load<PropsConfig>("config/town/PropsConfig"),
                          .DecorGrids = Grids,
                          .RefreshTiles = RefreshTiles,
                          .SetTilesVisible = New<Command<bool, std::optional<int64_t>>>(),
                          .ClearMap = New<Command<int64_t>>(),
                          .DistrictGenerationEnabled = true,
                          .TilesNavmeshEnabled = true,
                          .GetDistrictCompletion = [](int64_t) { return 1.0f; },
                          .Uid = "test",
                          .OnTilesRefreshed = [refreshed = TilesRefreshed] { refreshed->Execute(); },
                      }));
}

}  // namespace town::map

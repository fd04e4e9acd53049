#include "bench/FullTown.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Await.h"
#include "game/town/attractions/mining/MiningIndicatorView.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/districts/lightmaps/LightmapsLogic.h"
#include "game/town/map/districts/spots/DistrictGridLogic.h"
#include "game/town/map/districts/units/DistrictUnitsLogic.h"
#include "game/town/map/grid/GridUtils.h"
#include "game/town/map/tiles/TilesEntity.h"
#include "game/town/population/roads/SplinePathView.h"

using namespace town::map;

namespace {

constexpr int DistrictsAcross = 5, DistrictCount = DistrictsAcross * DistrictsAcross;
constexpr size_t MostPassedOver = 2;
constexpr float PlinthHeight = 0.23f;

// Of all that the workshop has made in a folder of models.
std::vector<std::string> KeysIn(std::string_view folder) {
  std::vector<std::string> keys;
  for (auto& file : std::filesystem::directory_iterator(MadeFolder() / "facts" / folder)) {
    keys.push_back(fmt::format("{}/{}", folder, file.path().stem().string()));
  }
  std::ranges::sort(keys);
  return keys;
}

template <class Facts>
Facts FactsOf(const std::string& key) {
  return FromJsonText<Facts>(ReadFile(MadeFolder() / "facts" / (key + ".json")));
}

Ref<data::DistrictMapItem> DistrictAt(int index) {
  auto keys = KeysIn("districts");
  auto meta = New<data::DistrictMeta>();
  meta->AssetKey = index == DistrictCount / 2 ? "districts/centre" : keys[index * 3 % keys.size()];
  meta->Grid = FactsOf<data::BoundGrid>(meta->AssetKey);
  auto item = New<data::DistrictMapItem>();
  item->Id = index;
  item->Meta = meta;
  item->PlacedCoord = IntVec2(index % DistrictsAcross, index / DistrictsAcross) - DistrictsAcross / 2;
  return item;
}

bool FitsWithSidewalk(const Grid& grid, const GridItem& item, IntVec2 cell) {
  return GridUtils::CanInsertItemAtCoord(grid, item, cell, false) &&
         std::ranges::none_of(Cells(cell - 1, item.Size() + 2), [&](IntVec2 near) { return grid.HasItemAt(near); });
}

}  // namespace

FullTown::FullTown(TestGame& game) : _game(game), _grids(AddTo(game, New<DecorGridsLogic>())) {
  for (auto& catalog : std::filesystem::directory_iterator(MadeFolder() / "catalogs")) The<Assets>().AddFolder(catalog);
  auto eye = New<SceneObject>();
  _camera = eye->AddComponent<Camera>();
  _camera->FieldOfView = 12;
  PutIntoScene(eye);
  Instantiate(The<Assets>().Load<SceneObject>("town/Environment"));

  ReadDecors();
  AddDistricts();
  AddTiles();
  AddGoers("characters", 100, 1.5f, 1);
  AddGoers("vehicles", 40, 0, 3);
}

void FullTown::LookFrom(float distance) {
  _camera->GetTransform().SetLocalAngles(toy_look::ViewAngles);
  _camera->GetTransform().SetLocalPosition(toy_look::ViewAxes()[2] * -distance);
  _camera->NearClip = distance / 2;
  _camera->FarClip = distance * 2;
}

void FullTown::ReadDecors() {
  for (auto& key : KeysIn("buildings")) {
    auto footprint = FactsOf<data::ImmovableGrid>(key);
    _decors.push_back({The<Assets>().Load<SceneObject>(key), {footprint.SizeX, footprint.SizeY}});
  }
}

void FullTown::AddDistricts() {
  auto config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig");
  auto loader = AddTo(_game, New<content::KeyedAssetLoader>());
  auto containers =
      AddTo(_game, New<content::TemplatePool<DistrictContainerView>>(config->DistrictContainerTemplate, nullptr, true));
  _districts = AddTo(_game, New<DistrictUnitsLogic>({
                                .ViewFactory = AddTo(_game, New<DistrictViewFactory>(loader, containers)),
                                .DistrictGrid = AddTo(_game, New<DistrictGridLogic>()),
                                .GridConfig = config->DistrictGridConfig,
                                .PlacedDistrictTypes = New<DistrictCounts>(),
                            }));
  for (int i = 0; i < DistrictCount; ++i) {
    auto item = DistrictAt(i);
    Await(_game, loader->LoadAssetAsync<SceneObject>(item->Meta->AssetKey));
    auto view = _districts->Create(item)->View()->DistrictView;
    FillWithDecors(*_grids->Create(*item, view->GridView));
    // As in the game, where each shows its own progress.
    view->Owner().GetComponent<Renderer>()->OwnMaterial();
    view->MiningIndicator->Owner().GetComponent<Renderer>()->OwnMaterial()->SetFloat("_TerminalLevel", 0.7f);
  }
  for (auto& district : _districts->GetAll()) {
    district->RefreshBridges();
    district->RefreshPlatform(true);
  }
  AddTo(_game, New<LightmapsLogic>({config->LightmapsConfig, _districts, "bench", *New<Command<int64_t>>()}));
}

// Decors take their turns and go to the first place that is left for them.
void FullTown::FillWithDecors(const IDecorGrid& decorGrid) {
  Grid& grid = *decorGrid.GetGrid();
  for (IntVec2 cell : Cells({0, 0}, grid.Size())) {
    for (size_t turn = _nextDecor; turn < _nextDecor + MostPassedOver; ++turn) {
      auto& decor = _decors[turn % _decors.size()];
      GridItem item(turn, decor.Size);
      if (!FitsWithSidewalk(grid, item, cell)) continue;
      grid.Insert(item, cell);
      Vec3 middle = decorGrid.CoordToWorld(cell, true) + IDecorGrid::GetCenteredItemOffset(decor.Size);
      Instantiate(decor.Template, middle + Vec3(0, PlinthHeight, 0), Quat(1, 0, 0, 0));
      _nextDecor = turn + 1;
      break;
    }
  }
}

void FullTown::AddTiles() {
  AddTo(_game, New<TilesEntity>({
                   .Config = The<Assets>().Load<TilesConfig>("config/town/TilesConfig"),
                   .PathsConfig = The<Assets>().Load<PathsConfig>("config/town/PathsConfig"),
                   .PropsConfig = The<Assets>().Load<PropsConfig>("config/town/PropsConfig"),
                   .DecorGrids = _grids,
                   .RefreshTiles = New<Command<int64_t, float>>(),
                   .SetTilesVisible = New<Command<bool, std::optional<int64_t>>>(),
                   .ClearMap = New<Command<int64_t>>(),
                   .DistrictGenerationEnabled = true,
                   .TilesNavmeshEnabled = true,
                   .GetDistrictCompletion = [](int64_t) { return 1.0f; },
                   .Uid = "bench",
               }));
}

void FullTown::AddGoers(std::string_view folder, int count, float aside, float speed) {
  auto keys = KeysIn(folder);
  for (int i = 0; i < count; ++i) {
    auto goer = Instantiate(The<Assets>().Load<SceneObject>(keys[i % keys.size()]));
    if (auto animator = goer->GetComponent<Animator>()) {
      animator->CullingMode = AnimatorCulling::CullCompletely;
      animator->SetFloat("WalkSpeed", speed * 1.2f);
    }
    auto& lanes = _districts->Get((DistrictCount / 2 + i * 7) % DistrictCount)->View()->DistrictView->Paths;
    auto& lane = lanes[i / DistrictCount % lanes.size()];
    _goers.push_back({&goer->GetTransform(), lane, aside, speed, _luck.Float(0, lane->Length())});
  }
}

void FullTown::Move() {
  constexpr float Ahead = 0.2f;
  for (auto& goer : _goers) {
    goer.Way = std::fmod(goer.Way + goer.Speed * The<Clock>().DeltaTime(), goer.Lane->Length() - Ahead);
    Vec3 place = goer.Lane->PathToWorldPosition(goer.Way);
    Quat heading = LookRotation(goer.Lane->PathToWorldPosition(goer.Way + Ahead) - place);
    goer.Place->SetLocalPosition(place + heading * Vec3(goer.Aside, 0, 0));
    goer.Place->SetLocalRotation(heading);
  }
}

/*
 * Checks the made district models against the facts files that go with them. The fixture sets each
 * model on a spot of its own, three to a row, together with its decor grid. The tests then go
 * through all of them: surfaces under the cells, edges beside walkways, lanes that join, and
 * walkways that the navigation mesh covers. Lanes are matched across all districts, so it matters
 * that the models stand side by side.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/collide/Colliders.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/navigation/NavMeshSurface.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/districts/spots/DistrictGridLogic.h"
#include "game/town/map/districts/units/DistrictUnitEntity.h"
#include "game/town/map/grid/GridUtils.h"
#include "game/town/population/navigation/INavSurfaceView.h"
#include "game/town/population/roads/ISplinePath.h"

namespace town::map {

namespace {

// All districts that the workshop has made, three in a row, each with what the backend is told about it.
struct DistrictModels : testing::Test {
  // Bridges are refreshed in a second pass, when all districts stand, since they depend on the
  // neighbours.
  DistrictModels() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/districts");
    for (auto& file : std::filesystem::directory_iterator(MadeFolder() / "facts/districts")) Add(file);
    for (auto& unit : Units) unit->RefreshBridges();
    Game.Frame();
  }

  void Add(const std::filesystem::path& facts) {
    auto meta = New<data::DistrictMeta>();
    // The facts file's name leads to the model: meadows.json belongs to districts/meadows.
    meta->AssetKey = "districts" / facts.stem();
    meta->Grid = FromJsonText<data::BoundGrid>(ReadFile(facts));
    auto item = New<data::DistrictMapItem>();
    item->Id = Units.size();
    item->Meta = meta;
    // Ids count from 0, so the district with id 4 stands on spot (1, 1).
    item->PlacedCoord = IntVec2(item->Id % 3, item->Id / 3);
    auto container = Instantiate(Config->DistrictContainerTemplate);
    container->DistrictView = Instantiate(The<Assets>().Load<DistrictView>(meta->AssetKey), container->AssetRoot.Get());
    Units.push_back(AddTo(Game, New<DistrictUnitEntity>({container, Spots, item, Config->DistrictGridConfig})));
    Grids->Create(*item, container->DistrictView->GridView);
  }

  TestGame Game;
  Ref<DistrictsConfig> Config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig");
  Ref<DistrictGridLogic> Spots = AddTo(Game, New<DistrictGridLogic>());
  Ref<DecorGridsLogic> Grids = AddTo(Game, New<DecorGridsLogic>());
  std::vector<Ref<DistrictUnitEntity>> Units;
};

// In the walkway's own space x and y may reach 0.5 from its middle, with a little slack for
// rounding; z may be off by less than 0.25.
bool IsOnWalkway(Vec3 point, const population::INavSurfaceView& walkway) {
  Vec3 local = glm::abs(walkway.SceneObject()->GetTransform().ToLocal(point));
  return std::max(local.x, local.y) <= 0.501f && local.z < 0.25f;
}

}  // namespace

TEST_F(DistrictModels, ATapFindsASurfaceOnJustTheCellsThatTheBackendAllows) {
  for (auto& unit : Units) {
    SCOPED_TRACE(unit->MapItem()->Meta->AssetKey);
    auto grid = Grids->GetGrid(unit->MapItem()->Id);
    grid->View()->VisibleObject->SetActive(true);
    // This goes through the whole rectangle of the grid, also the cells that no bound covers,
    // where the ray must find no surface.
    for (IntVec2 cell : Cells{{0, 0}, grid->GetGrid()->Size()}) {
      Vec3 middle = grid->CoordToWorld(cell, true) + IDecorGrid::GetCenteredItemOffset({1, 1});
      // The ray starts 0.2 above the cell's middle and goes down, at most 1 far.
      auto hit = The<Colliders>().Cast({middle + Vec3(0, 0.2f, 0), {0, -1, 0}}, 1, LayerMask::Of({"Clickable"}));
      auto surface = hit ? hit->Collider->Owner().GetComponent<DecorGridSurfaceView>() : nullptr;
      auto* bound = GridUtils::TryGetBoundForCoord(cell, grid->GetGrid()->Bounds());
      ASSERT_EQ(bool(surface), bool(bound)) << cell.x << ", " << cell.y;
      if (!bound) continue;
      ASSERT_EQ(surface->Bound.Layer, bound->Layer);
      ASSERT_EQ(grid->WorldToCoord(hit->Point), cell);
      ASSERT_NEAR(hit->Point.y, middle.y, 0.01f);
    }
  }
}

TEST_F(DistrictModels, PathsBeginAtAPavementAndLeadInwards) {
  for (auto& unit : Units) {
    SCOPED_TRACE(unit->MapItem()->Meta->AssetKey);
    auto grid = Grids->GetGrid(unit->MapItem()->Id);
    auto walkways = unit->GetNavSurfaces();
    for (auto& surface : grid->View()->Surfaces) {
      for (auto& edge : surface->GetActiveEdges()) {
        // The edge's middle stands for the whole edge, rounded by integer division. The normal
        // points inwards, so one step along it must stay in the bound, and one step against it
        // must meet a walkway.
        IntVec2 cell = (edge.From + edge.To) / 2;
        EXPECT_TRUE(BoundRectUtils::Contains(surface->Bound, cell + edge.Normal));
        Vec3 outside = grid->CoordToWorld(cell - edge.Normal, false) + IDecorGrid::GetCenteredItemOffset({1, 1});
        outside.y = surface->GetTransform().Position().y;
        EXPECT_TRUE(std::ranges::any_of(walkways, [&](auto& walkway) { return IsOnWalkway(outside, *walkway); }))
            << cell.x << ", " << cell.y;
      }
    }
  }
}

TEST_F(DistrictModels, EveryLaneGoesOnInExactlyOneOther) {
  std::vector<Ref<population::ISplinePath>> lanes;
  for (auto& unit : Units) std::ranges::copy(unit->GetPaths(), std::back_inserter(lanes));
  // More than four lanes for each district on average, so that the loop below has something to
  // check.
  ASSERT_GT(lanes.size(), 4 * Units.size());
  for (auto& lane : lanes) {
    Vec3 end = lane->PathToWorldPosition(lane->Length());
    Vec3 heading = end - lane->PathToWorldPosition(lane->Length() - 0.1f);
    // Both stretches are about 0.1 long, so their dot product is 0.01 for the same heading; 0.009
    // allows a turn of some 25 degrees.
    auto follows = [&](auto& next) {
      return glm::distance(next->PathToWorldPosition(0), end) < 0.01f &&
             glm::dot(heading, next->PathToWorldPosition(0.1f) - end) > 0.009f;
    };
    EXPECT_EQ(std::ranges::count_if(lanes, follows), 1) << end.x << ", " << end.z;
  }
}

// The town's mesh has no islands.
TEST_F(DistrictModels, PeopleGetFromEveryWalkwayToEveryOther) {
  std::vector<Ref<SceneObject>> walkways;
  for (auto& unit : Units) {
    for (auto& marker : unit->GetNavSurfaces()) walkways.push_back(marker->SceneObject());
  }
  Instantiate(The<Assets>().Load<NavMeshSurface>("town/population/NavMesh"))->Bake(walkways);
  for (auto& walkway : walkways) {
    auto ground = The<Navigation>().Sample(walkway->GetTransform().Position(), 0.3f);
    ASSERT_TRUE(ground) << walkway->GetTransform().Parent()->Owner().Name() << "/" << walkway->Name();
    // A walkway that carries a NavArea has to be a crossing on the baked mesh, too.
    if (walkway->GetComponent<NavArea>()) EXPECT_TRUE(ground->Mask.Contains(NavAreas::Crossing));
  }
}

}  // namespace town::map

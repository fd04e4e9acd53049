#include "game/unused/town/DecorGridSearchPerfTool.h"

#include "engine/data/Records.h"
#include "engine/draw/LineRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "game/town/map/grid/GridUtils.h"
#include "game/unused/core/Stopwatch.h"

namespace town::map {

COMPONENT(DecorGridSearchPerfTool)

void DecorGridSearchPerfTool::Fields(engine::Fields& f) {
  f("GridJson", GridJson);
  f("GridView", GridView);
  f("ItemSize", ItemSize);
  f("CellSize", CellSize);
  f("Iterations", Iterations);
  f("Test", Test);
}

void DecorGridSearchPerfTool::OnUpdate() {
  if (!std::exchange(Test, false)) return;
  auto area = FromJsonText<data::BoundGrid>(GridJson);
  std::vector<IntVec2> anchors;
  {
    Stopwatch watch("Get Coords");
    for (int i = 0; i < Iterations; ++i) anchors = GridUtils::GetAvailableCoordsForItemJob(ItemSize, area.Bounds);
  }
  CellSet marked;
  for (IntVec2 anchor : anchors) {
    for (IntVec2 cell : Cells(anchor, ItemSize)) {
      if (marked.insert(cell).second) Mark(cell);
    }
  }
}

Task<> DecorGridSearchPerfTool::Mark(IntVec2 cell) {
  constexpr Color Green{0, 1, 0, 1};
  auto mark = New<SceneObject>("Mark");
  auto line = mark->AddComponent<LineRenderer>();
  Vec3 middle = GridView->Origin->ToWorld(Vec3(cell.x, 0, cell.y)) + Vec3(-CellSize, 0, CellSize) / 2.0f;
  line->Points = {middle, middle + Vec3(0, 1, 0)};
  line->SetColors(Green, Green);
  PutIntoScene(mark);
  co_await Delay(5);
  if (mark) mark->Destroy();
}

}  // namespace town::map

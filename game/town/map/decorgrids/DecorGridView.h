#pragma once

#include "engine/scene/Transform.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"
#include "game/town/map/grid/BoundRectUtils.h"

namespace town::map {

class SidewalkTileset;

// A flat piece of a district on which decors stand, such as a block or a terrace. It lies at the height of its object.
class DecorGridSurfaceView final : public Component, public IInteractable, public IOrdered {
 public:
  BoundRect Bound;
  GridEdge Bottom, Top, Left, Right;

  void Fields(engine::Fields& f) override;

  std::vector<GridEdge> GetActiveEdges() const;

  Ref<Object> InteractData() const override { return const_cast<DecorGridSurfaceView*>(this); }
  // While a decor is placed, a tap means the ground, whatever stands before it.
  int Order() const override { return -10; }
};

// Where the cells of a district lie in the scene.
class DecorGridView final : public Component {
 public:
  // Its x axis counts the cells' x and its z axis their y, a unit to a cell.
  Ref<Transform> Origin;
  IntVec2 Size{};
  float CellSize = 1;
  std::vector<Ref<DecorGridSurfaceView>> Surfaces;
  // The lines of the grid, shown while decors are edited.
  Ref<SceneObject> VisibleObject;
  // What its decors are ringed with.
  Ref<SidewalkTileset> Tileset;
  // Which of `TilesConfig::Looks` its tiles have, as far as there are any; none as a rule.
  std::string TileLooks;

  void Fields(engine::Fields& f) override;
};

}  // namespace town::map

#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Transform.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/obstacles/ObstacleSystem.h"

namespace match3 {

class PortalView;

// Joins the two cells of each portal, for gravity to send chips through, and lets its ends flash as they pass.
class PortalSystem final : public ObstacleSystem {
 public:
  PortalSystem(const LevelCtx& level, Transform& boardParent);

 private:
  using Views = CellMap<Ref<PortalView>>;

  void Flash(const Views& views, IntVec2 coord);

  // Apart, as a cell may be the end of one portal and the beginning of the next.
  Views _entries{_grid.Size()}, _exits{_grid.Size()};
};

}  // namespace match3

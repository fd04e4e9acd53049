#pragma once

#include "engine/tasks/Task.h"
#include "game/town/map/decorgrids/DecorGridView.h"

namespace town::map {

// For developers: times the parallel search for places, and marks for a moment every cell that an item could cover.
class DecorGridSearchPerfTool final : public Component {
 public:
  // A district's area as the backend sends it.
  std::string GridJson;
  Ref<DecorGridView> GridView;
  IntVec2 ItemSize{2, 2};
  float CellSize = 1;
  int Iterations = 1;
  // Switched on, it runs once.
  bool Test = false;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  Task<> Mark(IntVec2 cell);
};

}  // namespace town::map

#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace engine {

// Puts the objects below its own into cells of one size, row by row from the top left.
class GridGroup : public LayoutGroup {
 public:
  void Fields(engine::Fields& f) override;
  void Arrange(Axis axis) override;

  void SetCellSize(Vec2 size) { Change(_cellSize, size); }
  void SetSpacing(Vec2 spacing) { Change(_spacing, spacing); }
  // 0 for as many as fit.
  void SetColumns(int columns) { Change(_columns, columns); }

 protected:
  LayoutNeeds GroupNeeds(Axis axis) override;

 private:
  int ColumnsThatFit() const;
  // What this many cells take, with the room between them.
  float Span(Axis axis, int cells) const;

  Vec2 _cellSize{100, 100};
  Vec2 _spacing{0, 0};
  int _columns = 0;
};

}  // namespace engine

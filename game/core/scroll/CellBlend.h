#pragma once

namespace engine {
class ListScroller;
}

namespace core {

class GroupedCells;

// Between which two cells of a list the middle of its window lies, and how far it has come from the one to the other.
struct CellBlend {
  float Value = 0;
  int Left = 0, Right = 0;
};

// For cells that are all as large as the first one; there must be one.
CellBlend BlendOfPages(ListScroller& list);
// For cells of any size. Spacers are passed over.
CellBlend BlendOfGroups(ListScroller& list, const GroupedCells& cells);

}  // namespace core

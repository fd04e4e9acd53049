#pragma once

#include "engine/canvas/ListScroller.h"

namespace ui::zorvik {

// Room between the things in a list, at which nobody stops.
class SpacingCell final : public ListCellView {
 public:
  SpacingCell() { CellIdentifier = "_SpacingCell"; }
};

}  // namespace ui::zorvik

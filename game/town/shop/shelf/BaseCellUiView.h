#pragma once

#include "engine/canvas/ListScroller.h"

namespace town::shop {

// A row of one of the shop's lists.
class BaseCellUiView : public ListCellView {
 public:
  BaseCellUiView() { OutlastsReload = true; }

  // All rows are as high as their template was designed.
  float Height() const { return RectOf(*this).SizeDelta().y; }
};

}  // namespace town::shop

#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"

namespace ui::zorvik {

class ZorvikSnapshot;
class ZorvikUnderlayImage;

// What all menus have in common: the still picture behind them and the tint over that. The canvas of the menus brings
// them; without one both are empty.
struct CanvasStaticTemp final : Module {
  WeakRef<ZorvikSnapshot> Snapshot;
  WeakRef<ZorvikUnderlayImage> Underlay;
};

}  // namespace ui::zorvik

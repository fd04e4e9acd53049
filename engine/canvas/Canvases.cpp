/*
 * Keeps the list of outermost running canvases, fits and lays them out in the layout phase and
 * again when the stage prepares, and finds the uppermost graphic across them.
 */
#include "engine/canvas/Canvases.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/LayoutQueue.h"
#include "engine/canvas/PointerEvents.h"
#include "engine/frame/FrameLoop.h"

namespace engine {

Canvases::Canvases() {
  The<PointerEvents>();
  The<FrameLoop>().Always(FramePhase::Layout, [this] { Update(); });
  The<Stage>().Preparing().Add([this] { Update(); });
}

void Canvases::Add(Canvas& canvas) { _canvases.push_back(&canvas); }

// Does nothing for a nested canvas, which was never added but still calls this when disabled.
void Canvases::Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

void Canvases::Update() {
  if (std::exchange(_isUpdating, true)) return;
  // Sizes come first, since the layouts within depend on them.
  for (auto* canvas : _canvases) canvas->Fit();
  The<LayoutQueue>().RebuildMarked();
  _isUpdating = false;
}

Graphic* Canvases::FindTouched(Vec2 screenPoint) {
  using Rank = std::tuple<bool, int, int, float>;
  Rank highest;
  Graphic* uppermost = nullptr;
  for (auto* canvas : _canvases) {
    DrawOrder order = canvas->Order();
    // Compared from left to right, so an overlay beats any layer, and at equal layer and order the
    // nearer canvas wins: -4 is greater than -10. On a full tie, the later canvas in the list
    // wins.
    Rank rank{canvas->GetMode() == Canvas::Mode::Overlay, order.Layer, order.Order, -order.Distance};
    if (uppermost && rank < highest) continue;
    auto* touched = canvas->FindTouched(screenPoint);
    if (!touched) continue;
    uppermost = touched;
    highest = rank;
  }
  return uppermost;
}

}  // namespace engine

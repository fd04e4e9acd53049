/*
 * Puts widgets behind a new layer to rest, with a picture in their place where the layer has one.
 * Freeze takes them out of the list to hide and stacks a still; on the way back KeepFrozen spares
 * them the show animation and Release enables them. Retake renews the pictures.
 */
#include "game/minigames/frame/routing/RouteSnapshot.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/core/legacy-ui/LayersConstants.h"

namespace minigames::frame {

namespace LayersConstants = core::LayersConstants;

void RouteSnapshot::Freeze(const RouteState& from, const RouteState& to, WidgetIds& toHide) {
  if (to.SnapshotMode == StateSnapshotMode::None) return;
  bool isCustom = to.SnapshotMode == StateSnapshotMode::Custom;
  // With a, b, c to hide and b in the custom snapshot, b freezes while a and c are still hidden by
  // animation. Other modes freeze all three.
  WidgetIds moving = isCustom ? Without(toHide, to.CustomSnapshot) : WidgetIds();
  Still still{.Layer = from.Layer, .Seen = Without(from.WidgetsIds, moving), .Frozen = Without(toHide, moving)};
  if (to.Layer == 1) {
    still.TextureIndex = 0;
    still.LayerMask = LayersConstants::Everything();
    if (isCustom) still.LayerMask.Bits &= ~(1u << LayersConstants::IgnoreSnapshot());
  } else if (to.Layer == 2) {
    // The game is in the first picture already.
    still.TextureIndex = 1;
    still.LayerMask = LayersConstants::Ui();
  }
  // Must come before the widgets are disabled, or they would be missing from the picture.
  Take(still);
  for (auto& id : still.Frozen) _ctx.WidgetsMap->At(id)->Disable();
  toHide = std::move(moving);
  _stills.push_back(std::move(still));
}

void RouteSnapshot::Take(const Still& still) const {
  // Layers other than 1 and 2 have no picture; their widgets are just disabled.
  if (!still.TextureIndex) return;
  SnapshotOptions options{.TextureIndex = *still.TextureIndex, .LayerMask = still.LayerMask};
  // What moves goes on moving over the picture, and isn't to be seen twice.
  for (auto& [id, widget] : *_ctx.WidgetsMap) {
    auto& view = widget->ViewTransform();
    bool isSeen = std::ranges::find(still.Seen, id) != still.Seen.end();
    if (!isSeen && view.Owner().IsActive()) options.IgnoredObjects.push_back(&view);
  }
  _ctx.TakeSnapshot->Execute(options);
}

void RouteSnapshot::KeepFrozen(const RouteState& to, WidgetIds& toShow) const {
  for (auto& still : _stills) {
    if (still.Layer >= to.Layer) toShow = Without(toShow, still.Frozen);
  }
}

void RouteSnapshot::Release(const RouteState& to) {
  // Going from layer 2 to 1 releases the still of layer 1 and keeps that of layer 0, which is
  // still covered.
  while (!_stills.empty() && _stills.back().Layer >= to.Layer) {
    Still still = std::move(_stills.back());
    _stills.pop_back();
    if (still.TextureIndex) _ctx.ReleaseSnapshot->Execute();
    for (auto& id : still.Frozen) {
      // Frozen widgets that the new state doesn't have stay disabled.
      if (to.Contains(id)) _ctx.WidgetsMap->At(id)->Enable();
    }
  }
}

void RouteSnapshot::Retake() {
  for (auto& still : _stills) {
    if (still.TextureIndex) _ctx.ReleaseSnapshot->Execute();
  }
  // In the order they were first taken. Widgets are enabled just for their own still, so they
  // don't get into the next picture.
  for (auto& still : _stills) {
    for (auto& id : still.Frozen) _ctx.WidgetsMap->At(id)->Enable();
    Take(still);
    for (auto& id : still.Frozen) _ctx.WidgetsMap->At(id)->Disable();
  }
}

}  // namespace minigames::frame

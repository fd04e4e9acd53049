/*
 * Lets the first widget of a higher layer, its master, drive the blur behind it. Resolve chooses
 * the master as a route begins, OnShown links one that had to come in first, and Land settles the
 * blur after a layer has gone.
 */
#include "game/minigames/frame/routing/RouteBackplate.h"

namespace minigames::frame {

void RouteBackplate::Resolve(const RouteState& from, const RouteState& to) {
  // The way down is left to Land.
  if (to.Layer == 0 || to.Layer < from.Layer) return;
  _nextMasterId.clear();
  _backplateLink->Set(nullptr);
  if (to.WidgetsIds.empty()) return Log::Error("A higher layer has no widget for the blur behind it to follow");
  auto& master = to.WidgetsIds.front();
  // A newcomer on the same layer starts hidden, and following it at once would make the blur drop.
  bool isThereOrComesWithTheLayer = to.Layer > from.Layer || from.Contains(master);
  isThereOrComesWithTheLayer ? Link(master) : void(_nextMasterId = master);
}

void RouteBackplate::OnShown(const std::string& id) {
  if (!id.empty() && id == _nextMasterId) Link(id);
}

void RouteBackplate::Land(const RouteState& to) {
  _nextMasterId.clear();
  _backplateLink->Set(nullptr);
  if (to.Layer > 0 && !to.WidgetsIds.empty()) return Link(to.WidgetsIds.front());
  _ctx.BackplateEnabled->Set(false);
}

void RouteBackplate::Link(const std::string& masterWidgetId) {
  _nextMasterId.clear();
  auto blend = _ctx.WidgetsMap->At(masterWidgetId)->Blend();
  _backplateLink->Set(blend->Subscribe([blurBlend = _ctx.BackplateBlurBlend](float value) { blurBlend->Set(value); }));
  _ctx.BackplateEnabled->Set(true);
}

}  // namespace minigames::frame

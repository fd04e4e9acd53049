#pragma once

#include "game/content/TemplatePool.h"
#include "game/town/map/districts/bridges/BridgeViews.h"
#include "game/town/map/districts/spots/DistrictGridLogic.h"

namespace town::map {

// Gives each side of a district a bridge where it has a neighbour, and a dead end where it has none.
class DistrictBridgesLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DistrictBridgesView> View;
    Ref<DistrictGridLogic> Grid;
  };

  // Throws when a template is missing, or when two share a key or two slots a side.
  explicit DistrictBridgesLogic(Ctx ctx);

  // A district without a spot has neither.
  void UpdateForCoord(std::optional<IntVec2> spot);
  void SetVisible(bool visible) { _ctx.View->BridgeRoot->Owner().SetActive(visible); }

  const std::vector<Ref<BridgeView>>& Shown() const { return _shown; }

 private:
  void Show(const BridgeSlotView& slot, const Ref<BridgeView>& original);

  Ctx _ctx;
  Ref<content::TemplatePool<BridgeView>> _pool;
  std::vector<Ref<BridgeView>> _shown;
};

}  // namespace town::map

/*
 * Subscribes a star to the gauge on its parent object, and turns each state into a tier's look, a
 * district id for the marker, and a star that is shown or hidden.
 */
#include "game/town/attractions/mining/MiningStarView.h"

#include "engine/scene/Register.h"
#include "game/ui/star/MiningStar.h"

namespace town::attractions {

COMPONENT(MiningStarView)
COMPONENT(DistrictStar)

void DistrictStar::Fields(engine::Fields& f) {
  f("Star", _star);
  f("Marker", _marker);
  f("Tiers", _tiers);
}

void DistrictStar::OnStart() {
  auto* gauge = GetTransform().Parent();
  auto indicator = gauge ? gauge->Owner().GetComponent<MiningIndicatorView>() : nullptr;
  if (!indicator) return;
  AddTo(this, indicator->OnSetStar()->Subscribe([this](const MiningIndicatorView::Star& state) { Follow(state); }));
}

void DistrictStar::Follow(const MiningIndicatorView::Star& state) {
  int tier = 0;
  // Tiers count from 1, so tier 2 lights the second look alone and tier 0 lights none.
  for (auto& look : _tiers) look->SetActive(++tier == TierOf(state.ConstructionLevel));
  _marker->SetDistrictId(state.DistrictId);
  if (state.Status == Mining::Status::AVAILABLE) return _star->Show();
  // Has to come before Hide, since only a star that is still showing makes the sound.
  if (_star->IsActive()) _star->PlayTapSound(float(TierOf(state.ConstructionLevel)));
  _star->Hide();
}

}  // namespace town::attractions

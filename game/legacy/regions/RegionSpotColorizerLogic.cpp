/*
 * Fades spot markers through one material per region, towards 1 for the chosen region and 0.5 for
 * the others. Changes of Region or Allow go through Refresh to SetColors, which sets the aim, and
 * a single reusable tween then drives Approach. Until the tutorial is done, Refresh sets full
 * opacity without a fade.
 */
#include "game/legacy/regions/RegionSpotColorizerLogic.h"

#include "engine/tweens/Tween.h"
#include "game/legacy/regions/FadingRenderers.h"
#include "game/legacy/regions/SpotView.h"

namespace legacy {

RegionSpotColorizerLogic::RegionSpotColorizerLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  CopyMaterials();
  // The first time it takes all of them down, as no region is chosen yet.
  _fade = Tween::FromTo(this, 0, 1, OpacityDuration, [this](float share) { Approach(share); });
  _fade->SetAutoKill(false)->OnComplete(this, [this] {
    if (std::exchange(_isFadeDue, false)) _fade->Restart();
  });
  AddTo(this, _ctx.Region->Changes().Subscribe([this] { Refresh(); }));
  AddTo(this, _ctx.Allow->Subscribe([this] { Refresh(); }));
}

void RegionSpotColorizerLogic::CopyMaterials() {
  for (auto& spot : _ctx.Spots) {
    auto renderers = FindFadingRenderers(spot->GetTransform());
    if (renderers.empty()) continue;
    auto& material = _materials[spot->Region()];
    // The first marker found for a region supplies the copy, so fading never alters the shared
    // original.
    if (!material) material = New<Material>(*renderers.front()->SharedMaterial());
    renderers.front()->SetMaterial(material);
  }
}

void RegionSpotColorizerLogic::Refresh() {
  if (!_ctx.TutorialDone->Value()) {
    for (auto& [region, material] : _materials) material->SetFloat(Opacity, MaxOpacity);
  } else if (_ctx.Allow->Value()) {
    SetColors(_ctx.Region->Value());
  }
}

void RegionSpotColorizerLogic::SetColors(const std::string& region) {
  // A running fade turns to the new region at its next step; the one queued below then completes
  // the change.
  _currentRegion = region;
  // A fade under way ends first, or the markers would jump.
  _isFadeDue = !_fade->IsComplete();
  if (!_isFadeDue) _fade->Restart();
}

void RegionSpotColorizerLogic::Approach(float share) {
  for (auto& [region, material] : _materials) {
    float aim = region == _currentRegion ? MaxOpacity : MinOpacity;
    // It mixes from the present opacity, not from the one at the start. From 1 towards 0.5, a
    // share of 0.5 gives 0.75, then 0.75 gives 0.5625, and 1 lands exactly on 0.5.
    material->SetFloat(Opacity, Mix(material->GetFloat(Opacity), aim, share));
  }
}

}  // namespace legacy

/*
 * Draws a district's mining state in two places: the gauge's own material takes the progress as
 * its fill, and a material found in the surrounding district takes the same value as its glow.
 * SetStar passes the state on to subscribers and then picks between that steady glow and an
 * endless pulse. While _pulsar is set, SetProgress leaves the district material to the pulse and
 * just remembers the value.
 */
#include "game/town/attractions/mining/MiningIndicatorView.h"

#include "engine/draw/Renderer.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"
#include "game/core/ext/CommonUtils.h"
#include "game/town/map/districts/units/DistrictView.h"

namespace town::attractions {

namespace {

const PropertyId TerminalLevel = "_TerminalLevel", GlowIntensity = "_GlowIntensity", GlintraColor = "_GlintraColor";
constexpr float PulseStep = 0.5f;

// The first renderer in the walk whose material has both properties wins. The test reads the
// shared material, so renderers that are passed over aren't asked for a copy of their own.
Ref<Renderer> FindGlowing(const Transform& top) {
  auto glows = [](const Material& material) { return material.Has(GlowIntensity) && material.Has(GlintraColor); };
  Ref<Renderer> found;
  ForEachBelow(top, [&](SceneObject& object) {
    auto renderer = found ? nullptr : object.GetComponent<Renderer>();
    if (renderer && glows(*renderer->SharedMaterial())) found = renderer;
    return !found;
  });
  return found;
}

}  // namespace

COMPONENT(MiningIndicatorView)

void MiningIndicatorView::Fields(engine::Fields& f) { f("MeshRenderer", _meshRenderer); }

void MiningIndicatorView::SetProgress(float progress) {
  _currentProgress = progress;
  if (_meshRenderer) _meshRenderer->OwnMaterial()->SetFloat(TerminalLevel, progress);
  if (_pulsar) return;
  if (auto material = DistrictMaterial()) {
    material->SetFloat(GlowIntensity, progress);
    material->SetFloat(GlintraColor, 0);
  }
}

void MiningIndicatorView::SetStar(const Star& star) {
  _onSetStar->Set(star);
  if (star.Status == Mining::Status::AVAILABLE) return SetDistrictPulsar();
  Cancel(_pulsar);
  _pulsar = nullptr;
  // The pulse may have stopped at any brightness, so the steady glow is drawn again from the
  // remembered progress. _pulsar must be null by now, or SetProgress would return before it gets
  // there.
  SetProgress(_currentProgress);
}

void MiningIndicatorView::SetDistrictPulsar() {
  // A pulse that already runs is left alone, so a repeated available state doesn't restart it.
  auto material = _pulsar ? nullptr : DistrictMaterial();
  if (!material) return;
  auto glow = [&](float from, float to) {
    return Tween::FromTo(this, from, to, PulseStep, [material](float now) { material->SetFloat(GlowIntensity, now); });
  };
  material->SetFloat(GlintraColor, 1);
  // From a glow of 0.3 it runs up to 1, down to 0.5, and then back over 1 to 0.3, each leg taking
  // PulseStep.
  _pulsar = New<Sequence>()
                ->Append(glow(material->GetFloat(GlowIntensity), 1))
                ->Append(glow(1, 0.5f))
                ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth)
                ->SetTarget(this);
}

Ref<Material> MiningIndicatorView::DistrictMaterial() {
  // Only a success is kept. A failed search is repeated, with its warning, at the next call.
  if (_districtMaterial) return _districtMaterial;
  auto district = core::CommonUtils::GetComponentInParentCustom<map::DistrictView>(GetTransform());
  if (!district) {
    Log::Warning("MiningIndicatorView: Could not find parent DistrictView component");
  } else if (auto renderer = FindGlowing(district->GetTransform())) {
    _districtMaterial = renderer->OwnMaterial();
  } else {
    Log::Warning("MiningIndicatorView: Could not find suitable MeshRenderer in district");
  }
  return _districtMaterial;
}

}  // namespace town::attractions

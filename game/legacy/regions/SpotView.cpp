/*
 * Keeps a building spot's marker, garden and pulse in line with whether the spot is free.
 * PlaceBuilding and RemoveBuilding go through SetFree, which tells a change; once Init has run,
 * that brings the marker down or back up. Showing starts a growing tween, and pulsing is possible
 * only when that has completed.
 */
#include "game/legacy/regions/SpotView.h"

#include "engine/base/Failure.h"
#include "engine/collide/BoxCollider.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/legacy/regions/RegionsConstants.h"

namespace legacy {

COMPONENT(SpotView)
COMPONENT(SpotMarkerView)

void SpotView::Fields(engine::Fields& f) {
  f("Size", _size);
  f("Region", _region);
  f("HitBox", _hitBox);
  f("Marker", _marker);
  f("Garden", _garden);
}

void SpotView::OnAwake() {
  if (!_hitBox) throw InvalidOperation("HitBox is null");
}

const std::string& SpotView::Region() {
  if (_region.empty()) {
    // Taken from the parent's name on the first call and kept, so a later move to another parent
    // doesn't change it.
    auto* parent = GetTransform().Parent();
    _region = parent ? RegionsConstants::IdOf(parent->Owner().Name()) : "UNKNOWN";
  }
  return _region;
}

float SpotView::PositionIndex() const {
  // At x = -20, z = -85 on the ground the distance is 80, which gives 0.5 and a delay of 0.25 s in
  // ShowPulse; from 160 on it stays 1.
  return std::min(glm::distance(PositionIndexStart, GetTransform().Position()) / PositionIndexLength, 1.0f);
}

void SpotView::Init() {
  AddTo(this, BuildingPlaced().Subscribe([this] { Hide(); }));
  AddTo(this, BuildingDestroyed().Subscribe([this] { Show(); }));
}

void SpotView::PlaceBuilding(bool withoutCallback) { SetFree(false, withoutCallback ? nullptr : &_buildingPlaced); }

void SpotView::RemoveBuilding(bool withoutCallback) { SetFree(true, withoutCallback ? nullptr : &_buildingDestroyed); }

void SpotView::SetFree(bool isFree, const Subject<>* changed) {
  // Without a change nobody is told, so placing a building twice counts once.
  if (std::exchange(_isFree, isFree) == isFree) return;
  if (_garden) _garden->SetActive(_isFree && !_marker->IsActive());
  if (changed) changed->OnNext();
}

void SpotView::SetMarked(bool isMarked) {
  _marker->SetActive(isMarked);
  if (_garden) _garden->SetActive(_isFree && !isMarked);
}

void SpotView::Show() {
  if (!_isFree) return Hide();
  SetMarked(true);
  ShowPulse();
}

void SpotView::Hide() {
  PulseStop();
  SetMarked(false);
}

void SpotView::HideAndShrink() {
  SetMarked(false);
  _marker->GetTransform().SetLocalScale(Vec3(0));
}

void SpotView::ShowPulse() {
  // Has to come before the scale is set to 0, as it puts it back to 1.
  PulseStop();
  auto& marker = _marker->GetTransform();
  marker.SetLocalScale(Vec3(0));
  _pulse = ScaleTo(&marker, 1, 0.5f)->SetEase(Ease::OutCubic)->SetDelay(PositionIndex() * 0.5f);
  _pulse->OnComplete(this, [this] { _canPulse = true; });
}

void SpotView::PulseStart() {
  if (!_canPulse || (_pulse && _pulse->IsActive())) return;
  auto& marker = _marker->GetTransform();
  marker.SetLocalScale(Vec3(1));
  _pulse = New<Sequence>()->Append(ScaleTo(&marker, 0.9f, 0.2f))->Append(ScaleTo(&marker, 1, 0.4f));
}

void SpotView::PulseStop() {
  _canPulse = false;
  Cancel(_pulse);
  _marker->GetTransform().SetLocalScale(Vec3(1));
}

}  // namespace legacy

/*
 * Holds the load, shares out its mass and, once it is let go, tells in each physics step which
 * things have left the bed. The bed moves with this object's transform. Add belongs before the
 * start, since it counts the load anew for Ratio.
 */
#include "game/minigames/strap/load/BoxesContainer.h"

#include "engine/scene/Register.h"

namespace minigames::strap {

COMPONENT(BoxesContainer)

void BoxesContainer::Fields(engine::Fields& f) {
  f("BedCenter", BedCenter);
  f("BedSize", BedSize);
  f("MaxScale", MaxScale);
}

void BoxesContainer::Add(const Ref<Box>& box) {
  _boxes.push_back(box);
  _initialAmount = _boxes.size();
  // With 3 in all, two things weigh 1.5 each, and a third makes it 1 each.
  for (auto& each : _boxes) each->Rigidbody()->Mass = MaxScale / float(_initialAmount);
}

void BoxesContainer::Unfreeze() {
  _isLoose = true;
  for (auto& box : _boxes) box->Unfreeze();
}

void BoxesContainer::ApplyFriction() {
  for (auto& box : _boxes) box->ApplyFriction();
}

void BoxesContainer::OnFixedUpdate() {
  if (!_isLoose) return;
  Bounds bed =
      Bounds{BedCenter - BedSize / 2.0f, BedCenter + BedSize / 2.0f}.Transformed(GetTransform().LocalToWorld());
  std::vector<Ref<Box>> gone;
  std::ranges::copy_if(_boxes, std::back_inserter(gone), [&](auto& box) { return !box->Intersects(bed); });
  for (auto& box : gone) {
    // It is taken out before anyone is told, so that listeners find Boxes and Ratio without it.
    std::erase(_boxes, box);
    // It comes to rest on the road.
    box->ApplyFriction();
    _lost.OnNextEach(box);
  }
}

}  // namespace minigames::strap

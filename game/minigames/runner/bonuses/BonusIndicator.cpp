/*
 * Keeps a ring of icons in step with the robot's powers. The distributor's pickups add an icon, an
 * activator's `Expired` removes one, and `AllTaken` clears them all; `_activeBonuses` records what
 * is on show. The ring is spread anew whenever an icon is added or expires.
 */
#include "game/minigames/runner/bonuses/BonusIndicator.h"

#include <numbers>

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/bonuses/BonusDistributor.h"

namespace minigames::runner {

COMPONENT(BonusIndicator)

void BonusIndicator::Icon::Fields(engine::Fields& f) {
  f("Type", Type, FieldOption::EnumByName);
  f("Template", Template);
}

void BonusIndicator::Fields(engine::Fields& f) {
  f("BonusTemplates", BonusTemplates);
  f("Bonuses", Bonuses);
}

void BonusIndicator::OnStart() {
  AddTo(this, Bonuses->BonusReceived().Subscribe([this](BonusType type) { UpdateIndicator(type); }));
  AddTo(this, Bonuses->AllTaken().Subscribe([this] { Cleanup(); }));
  for (auto& activator : Bonuses->BonusActivators) {
    AddTo(this, activator->Expired().Subscribe([this](BonusType type) { DestroyBonus(type); }));
  }
}

void BonusIndicator::UpdateIndicator(BonusType type) {
  auto icon = std::ranges::find(BonusTemplates, type, &Icon::Type);
  bool isShown = std::ranges::find(_activeBonuses, type, &Shown::Type) != _activeBonuses.end();
  // A renewed timed power keeps its one icon, while each shield gets another, since shields are
  // used up one by one.
  if (icon == BonusTemplates.end() || (isShown && type != BonusType::Shield)) return;
  _activeBonuses.push_back({type, Instantiate(icon->Template, &GetTransform())});
  UpdatePosition();
}

void BonusIndicator::DestroyBonus(BonusType type) {
  // Takes the oldest icon of the kind. With two shields, one expiry leaves one icon.
  auto shown = std::ranges::find(_activeBonuses, type, &Shown::Type);
  if (shown == _activeBonuses.end()) return;
  shown->Icon->Destroy();
  _activeBonuses.erase(shown);
  UpdatePosition();
}

void BonusIndicator::Cleanup() {
  for (auto& shown : _activeBonuses) shown.Icon->Destroy();
  _activeBonuses.clear();
}

void BonusIndicator::UpdatePosition() {
  constexpr float Radius = 0.3f;
  for (size_t i = 0; i < _activeBonuses.size(); ++i) {
    // Two icons get the angles pi and 2 pi, and so stand at z = -0.3 and 0.3.
    float angle = 2 * std::numbers::pi_v<float> * float(i + 1) / float(_activeBonuses.size());
    _activeBonuses[i].Icon->GetTransform().SetLocalPosition({Radius * std::sin(angle), 0, Radius * std::cos(angle)});
  }
}

}  // namespace minigames::runner

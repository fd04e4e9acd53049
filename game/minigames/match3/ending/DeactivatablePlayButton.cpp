/*
 * Shows the price of a level and switches the button and its two groups of objects by whether the
 * energy covers it.
 */
#include "game/minigames/match3/ending/DeactivatablePlayButton.h"

#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(DeactivatablePlayButton)

void DeactivatablePlayButton::Fields(engine::Fields& f) {
  f("ActionPointsTexts", ActionPointsTexts);
  f("DisableObjects", DisableObjects);
  f("EnableObjects", EnableObjects);
  f("Button", Button);
}

void DeactivatablePlayButton::Setup(int hasEnergy, int needEnergy) {
  // Exactly enough will do: 10 of 10 passes, 9 doesn't. Later changes of the energy need another
  // Setup.
  bool canAfford = needEnergy <= hasEnergy;
  Button->IsInteractable = canAfford;
  for (auto& text : ActionPointsTexts) text->SetText(std::to_string(needEnergy));
  for (auto& object : DisableObjects) object->SetActive(!canAfford);
  for (auto& object : EnableObjects) object->SetActive(canAfford);
}

}  // namespace match3

/*
 * Switches the button between three states: payable, not payable and quest completed. Each public
 * method picks a look through Show and sets whether the button can be pressed; the first two also
 * write the price.
 */
#include "game/minigames/frame/ending/NextLevelButton.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(NextLevelButton)

void NextLevelButton::Fields(engine::Fields& f) {
  f("Button", Button);
  f("ActiveLook", ActiveLook);
  f("NonActiveLook", NonActiveLook);
  f("QuestCompletedLook", QuestCompletedLook);
  f("Glow", Glow);
  f("Price", Price);
  f("EnergyLabel", EnergyLabel);
}

void NextLevelButton::MakeActive(bool hasGlow, int startActionPoints) {
  Show(ActiveLook, hasGlow);
  Button->SetInteractable(true);
  EnergyLabel->SetText(std::to_string(startActionPoints));
}

void NextLevelButton::MakeNonActive(int startActionPoints) {
  Show(NonActiveLook, false);
  Button->SetInteractable(false);
  EnergyLabel->SetText(std::to_string(startActionPoints));
}

// Sets no price, as Show hides it for this look, and needs no energy to be pressed.
void NextLevelButton::MakeQuestCompleted() {
  Show(QuestCompletedLook, false);
  Button->SetInteractable(true);
}

void NextLevelButton::Show(const Ref<SceneObject>& look, bool hasGlow) {
  // The look has to be one of these three, as it is found by comparison; with another object all
  // three would be hidden.
  for (auto& other : {ActiveLook, NonActiveLook, QuestCompletedLook}) other->SetActive(other == look);
  Glow->SetActive(hasGlow);
  Price->SetActive(look != QuestCompletedLook);
}

}  // namespace minigames::frame

/*
 * Binds the templates of the dialogues to their keys in the data, and picks one of them by the
 * enum values that a network message carries. The lookups give the template itself, not a copy,
 * and null where there is nothing to show.
 */
#include "game/town/dialogues/DialoguesConfig.h"

#include "engine/scene/Register.h"
#include "game/town/dialogues/DialogueBubbleView.h"
#include "game/town/dialogues/DialogueUIView.h"

namespace town::dialogues {

RECORD(DialoguesConfig)

void DialoguesConfig::Fields(engine::Fields& f) {
  f("DialogueUIView", DialogueUIView);
  f("LeftDialogueBubbleView", LeftDialogueBubbleView);
  f("RightDialogueBubbleView", RightDialogueBubbleView);
  f("UserProfileElement", UserProfileElement);
  f("MinigamesElement", MinigamesElement);
  f("FishElement", FishElement);
  f("BirdsElement", BirdsElement);
  f("EntertainmentElement", EntertainmentElement);
  f("ProfitElement", ProfitElement);
  f("MissionsElement", MissionsElement);
  f("MissionsButtonElement", MissionsButtonElement);
  f("ProfitSection", ProfitSection);
  f("EntertainmentSection", EntertainmentSection);
}

Ref<SceneObject> DialoguesConfig::GetBubbleElement(network::BubbleElement element) const {
  using enum network::BubbleElement;
  switch (element) {
    case USERPROFILE: return UserProfileElement;
    case MINIGAMES: return MinigamesElement;
    case FISH: return FishElement;
    case BIRDS: return BirdsElement;
    case ENTERTAINMENT: return EntertainmentElement;
    case PROFIT: return ProfitElement;
    case MISSIONS: return MissionsElement;
    // A value that is added to the enum later also ends here, and shows no picture until it gets a
    // case.
    default: return nullptr;
  }
}

Ref<SceneObject> DialoguesConfig::GetButtonElement(network::ButtonElement element) const {
  return element == network::ButtonElement::MISSIONS ? MissionsButtonElement : nullptr;
}

Ref<DialogueBubbleView> DialoguesConfig::GetSpecialElement(network::SpecialElement element) const {
  using enum network::SpecialElement;
  switch (element) {
    // This value is of SpecialElement and gives a whole bubble, while the PROFIT of BubbleElement
    // above gives a picture to put inside one.
    case PROFIT: return ProfitSection;
    case ENTERTAINMENT: return EntertainmentSection;
    default: return nullptr;
  }
}

}  // namespace town::dialogues

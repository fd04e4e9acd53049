#pragma once

#include "game/network/endpoints/TovnikOnboarding.h"

namespace town::dialogues {

class DialogueBubbleView;
class DialogueUIView;

// The templates of the dialogues: the screen, the bubbles, and what a line can put into its bubble or onto its button.
struct DialoguesConfig final : Object {
  Ref<dialogues::DialogueUIView> DialogueUIView;
  // The architect's, and the player's.
  Ref<DialogueBubbleView> LeftDialogueBubbleView, RightDialogueBubbleView;
  Ref<SceneObject> UserProfileElement, MinigamesElement, FishElement, BirdsElement;
  Ref<SceneObject> EntertainmentElement, ProfitElement, MissionsElement;
  Ref<SceneObject> MissionsButtonElement;
  // Whole bubbles, with words of their own.
  Ref<DialogueBubbleView> ProfitSection, EntertainmentSection;

  void Fields(engine::Fields& f);

  // Each gives nothing for `NONE`.
  Ref<SceneObject> GetBubbleElement(network::BubbleElement element) const;
  Ref<SceneObject> GetButtonElement(network::ButtonElement element) const;
  Ref<DialogueBubbleView> GetSpecialElement(network::SpecialElement element) const;
};

}  // namespace town::dialogues

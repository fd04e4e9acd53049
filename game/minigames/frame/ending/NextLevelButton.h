#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

// The way on after a level. Its look says whether the player can pay for the next one, or has done what they came for.
class NextLevelButton final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void MakeActive(bool hasGlow, int startActionPoints);
  void MakeNonActive(int startActionPoints);
  void MakeQuestCompleted();

  Observable<> Clicked() const { return Button->Clicked(); }

  Ref<ui::quor::UiButton> Button;
  // Of these three, one is shown.
  Ref<SceneObject> ActiveLook, NonActiveLook, QuestCompletedLook;
  Ref<SceneObject> Glow;
  Ref<SceneObject> Price;
  Ref<Text> EnergyLabel;

 private:
  void Show(const Ref<SceneObject>& look, bool hasGlow);
};

}  // namespace minigames::frame

#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/screens/BaseBubble.h"
#include "game/minigames/match3/tutorial/TutorialData.h"

namespace match3 {

// Explains a move, a bonus or a booster, and hides itself when its button is pressed.
class SimpleBubble final : public BaseBubble {
 public:
  static constexpr auto Type = ScreenType::SimpleBubble;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetView(const BubbleData& data);

  Ref<Button> ConfirmButton;
  // Laid out before anything moves.
  std::vector<Ref<RectTransform>> LayoutTransforms;
  Ref<Text> Header, Description, ButtonText;
  // Its pictures, of which one is shown.
  std::vector<Ref<SceneObject>> ContextRoots;

 private:
  void OnShowing() override;
};

}  // namespace match3

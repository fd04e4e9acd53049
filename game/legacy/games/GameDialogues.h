#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class GamesScreenLogic;

// Tells over the list of games that the player lacks energy, and leads back there.
class NoEnergyDialogueUI : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/games/NoEnergyDialogue";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  Ref<ui::zorvik::UIButton> _cancelButton;
};

// Asks whether to spend energy on a game.
class PlayGameDialogueUI final : public NoEnergyDialogueUI {
 public:
  static constexpr std::string_view Template = "legacy/games/PlayDialogue";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  using UIElement::Init;
  // About the card that was tapped last.
  void Init(Ref<GamesScreenLogic> games);

 private:
  Ref<ui::zorvik::UIButton> _startButton;
  Ref<Text> _price;
  Ref<GamesScreenLogic> _games;
};

}  // namespace legacy

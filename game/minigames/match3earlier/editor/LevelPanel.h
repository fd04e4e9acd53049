#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/text/TextField.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"
#include "game/minigames/match3earlier/editor/ToolButton.h"
#include "game/ui/town-common/UiSwitcher.h"

namespace minigames::match3earlier {

// What holds for the open level as a whole, why it can't be played yet, and the way to play it.
class LevelPanel final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Init(Ref<LoadBoard> board);

  Ref<Text> FileName;
  Ref<TextField> Width, Height;
  Ref<ui::quor::UiButton> Gravity;
  Ref<Transform> GravityArrow;
  Ref<ui::quor::UiButton> HardLevel;
  Ref<ui::town::UiSwitcher> HardLevelSwitch;
  Ref<ui::quor::UiButton> FillRandom;
  Ref<Text> Message, Faults;
  Ref<ui::quor::UiButton> Play;
  Ref<CanvasGroup> PlayGroup;
  // The scene that plays what the editor has open.
  std::string TrialScene;

 private:
  void Refresh();
  void ShowFaults();
  void ApplySize();
  void TurnGravity();
  void FillBoard();
  void PlayLevel();

  Ref<LoadBoard> _board;
};

}  // namespace minigames::match3earlier

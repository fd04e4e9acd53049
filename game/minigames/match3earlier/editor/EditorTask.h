#pragma once

#include "game/minigames/match3/config/ListTaskSpritesStaticData.h"
#include "game/minigames/match3earlier/editor/EditorTaskPanel.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"

namespace minigames::match3earlier {

// The moves and the goals of the open level, in the order in which players see them.
class EditorTask final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Init(Ref<LoadBoard> board);

  Ref<match3::ListTaskSpritesStaticData> TaskSprites;
  Ref<TextField> Steps;
  Ref<RectTransform> Tasks;
  Ref<EditorTaskPanel> TaskTemplate;
  Ref<ui::quor::UiButton> Add;
  // Shows the goals that the level doesn't have.
  Ref<RectTransform> Choice;
  Ref<ToolButton> ChoiceTemplate;

 private:
  void Refresh();
  void AddPanel(size_t index);
  void ShowChoice();
  void AddTask(match3::TaskType type);
  // Nothing that is no number is taken.
  void SetNumber(const std::string& text, const std::function<void(BoardSettingsStaticData&, int)>& set);

  Ref<LoadBoard> _board;
  // Of the panels that are there.
  std::vector<match3::TaskType> _types;
  std::vector<Ref<EditorTaskPanel>> _panels;
  std::vector<Ref<ToolButton>> _choices;
};

}  // namespace minigames::match3earlier

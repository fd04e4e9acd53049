#pragma once

#include "engine/canvas/ScrollRect.h"
#include "engine/text/TextField.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"
#include "game/minigames/match3earlier/editor/ToolButton.h"

namespace minigames::match3earlier {

enum class LevelTransferType { MoveAfterFromTo, Swap };

// All levels, to open one, make more, delete them and change their order. First come those that are played one after
// the other, then those for tests.
class LevelWindow final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Init(Ref<LoadBoard> board);

  Ref<ScrollRect> List;
  Ref<RectTransform> Buttons;
  Ref<ToolButton> ButtonTemplate;
  Ref<TextField> Search;
  Ref<ui::quor::UiButton> Sort;
  Ref<Transform> SortArrow;
  Ref<ui::quor::UiButton> CreateLevel, CreateTest;
  // Deleting takes a second click, on a button that the first one shows.
  Ref<ui::quor::UiButton> DeleteLevel, ConfirmDelete;
  Ref<TextField> TransferFrom, TransferTo;
  Ref<ui::quor::UiButton> TransferType, Transfer;
  Ref<Text> TransferTypeSign;

 private:
  struct LevelButton {
    std::string Key;
    // Its place in its list, from 1.
    int Number = 0;
    bool IsTest = false;
    Ref<ToolButton> View;
  };

  // Reads the lists anew when they have changed, by whomever.
  void Refresh();
  void FillButtons(const std::string& list);
  void Arrange();
  bool CanShow(const LevelButton& button) const;
  void ShowSelected();
  // Opens a level that may be out of sight.
  void Open(const std::string& key);
  void SortByNumber();
  void Create(const std::string& list);
  void Delete();
  void MoveLevel();
  // What fails, such as writing to the disk, is told beside the board.
  void Try(const std::function<void()>& act);

  Ref<LoadBoard> _board;
  std::pair<LevelFolder::Time, LevelFolder::Time> _writtenAt;
  std::vector<LevelButton> _levels;
  // Nothing while they are in the order of their lists.
  std::optional<bool> _lowToHigh;
  LevelTransferType _transferType = LevelTransferType::MoveAfterFromTo;
};

}  // namespace minigames::match3earlier

#pragma once

#include "game/minigames/merge/display/GridDisplayLogic.h"

namespace minigames::merge {

// Shows what the player holds and has selected, and what the game points out to them.
class GridPointerLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<GridDisplayView> View;
    Ref<GridDisplayLogic> Items;
    Ref<const RootConfigPack> ConfigPack;
    GameParts Game;
  };

  explicit GridPointerLogic(Ctx ctx);

 private:
  void ShowDrag(const std::optional<GridItemDragData>& drag);
  void PutDown();
  void ShowSelection(const std::optional<GridItemSelectionData>& selection);
  void AnswerTap(int itemId) const;
  void ShowCombineHint(const std::optional<CombineHintData>& hint);
  void ShowTimeBoosterLine(std::optional<int> targetId) const;

  Ctx _ctx;
  // Kept alive by `_ctx`.
  Board& _board;
  GameChannels& _channels;
  std::optional<int> _heldId;
  // Where the finger was last, in cells.
  Vec2 _fingerPlace{0, 0};
  std::optional<CombineHintData> _combineHint;
};

}  // namespace minigames::merge

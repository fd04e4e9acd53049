#pragma once

#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

class ItemInfoUiView;

// Tells about the selected item in the panel, where it can be sold. While nothing is selected, hints take turns.
class ItemInfoDisplayLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ItemInfoUiView> View;
    Ref<GameRules> Rules;
  };

  explicit ItemInfoDisplayLogic(Ctx ctx);

  void ShowGeneratorHint() const;

 private:
  void AddButtons();
  void ShowSelection(const Ref<ItemEntity>& item);
  void ShowTimer(const ItemEntity& item) const;
  void ShowDetails() const;
  void Sell() const;

  Ctx _ctx;
  GameChannels& _channels;
  int _rotateHintsIdx = 0;
};

}  // namespace minigames::merge

#pragma once

#include "game/minigames/merge/rules/GameRules.h"

namespace ui::quor {
class PopupEntity;
}

namespace minigames::merge {

class ItemDetailsUiView;

// Opens the sheet with an item's details whenever somebody asks for them, and leads from one item to the next.
class ItemDetailsUiLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ItemDetailsUiView> View;
    Ref<GameRules> Rules;
  };

  explicit ItemDetailsUiLogic(Ctx ctx);

  // What explains where an item comes from: a generator that gives it, or the level at which its own chain becomes one.
  // Neither, if nothing does.
  struct Origin {
    Ref<const ItemMeta> Generator;
    // Counted from 1.
    int BecomesGeneratorAt = 0;
  };
  Origin FindOrigin(const ItemMeta& item) const;

 private:
  void Show(Ref<const ItemMeta> item);
  void ShowNext(Ref<const ItemMeta> item);
  // Of these, the one that takes most energy: one on the board if there is any, and the last of equal ones.
  Ref<const ItemMeta> Choose(const std::vector<WeakRef<const ItemMeta>>& generators) const;

  Ctx _ctx;
  const GameParts& _game;
  Ref<ui::quor::PopupEntity> _popup;
  // Empty while the sheet is closed.
  std::string _currentItemId;
};

}  // namespace minigames::merge

#pragma once

#include "game/town/shop/cards/CardUiView.h"
#include "game/town/shop/shelf/ActionButton.h"
#include "game/town/shop/shelf/BaseCellUiView.h"
#include "game/town/shop/shelf/CategoryLook.h"

namespace town::shop {

// Tells which category this is.
class HeaderCellUiView final : public BaseCellUiView {
 public:
  Ref<CategoryLookView> Look;

  void Fields(engine::Fields& f) override { f("Look", Look); }
};

// Leads to the categories before and after this one.
class NavigationCellUiView final : public BaseCellUiView {
 public:
  Ref<ActionButton> PrevButton, NextButton;
  Ref<CategoryLookView> PrevLook, NextLook;

  void Fields(engine::Fields& f) override;
};

// A row with places for a few cards.
class GridCellUiView final : public BaseCellUiView {
 public:
  void Fields(engine::Fields& f) override { f("Cards", _cards); }

  size_t CardCapacity() const { return _cards.size(); }
  // Shows so many of them, and answers those for filling. The others are cleared.
  std::span<const Ref<CardUiView>> ShowCards(size_t count);

 private:
  std::vector<Ref<CardUiView>> _cards;
};

}  // namespace town::shop

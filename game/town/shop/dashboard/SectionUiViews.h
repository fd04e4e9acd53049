#pragma once

#include "game/town/shop/cards/CardUiView.h"
#include "game/town/shop/shelf/ActionButton.h"
#include "game/town/shop/shelf/BaseCellUiView.h"

namespace core {
class NestedScroll;
}

namespace town::shop {

class CategoryLookView;

// A category on the dashboard: its heading, and below it a strip of cards that is scrolled sideways.
class BaseSectionUiView : public BaseCellUiView {
 public:
  Ref<CategoryLookView> Look;
  // Both lead to the whole category, and may be missing.
  Ref<ActionButton> HeaderButton, MoreButton;
  std::function<void()> ScrollDragEndHandler;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Shows so many cards, or as many as it has room for, and answers them for filling.
  virtual std::span<const Ref<CardUiView>> ShowCards(size_t count) = 0;
  void SetCounter(size_t count);
  void ResetScrollPosition();

 private:
  Ref<core::NestedScroll> _scrollRect;
  Ref<Text> _counter;
};

// A section whose cards were laid out by hand, in columns. A column is there as long as it has a card.
class SlotSectionUiView final : public BaseSectionUiView {
 public:
  void Fields(engine::Fields& f) override;

  std::span<const Ref<CardUiView>> ShowCards(size_t count) override;

 private:
  std::vector<Ref<CardUiView>> _cards;
  // Stands in for them when there is just one item; may be missing.
  Ref<CardUiView> _singleCard;
};

// A section with any number of equal cards.
class StripSectionUiView final : public BaseSectionUiView {
 public:
  void Fields(engine::Fields& f) override;

  std::span<const Ref<CardUiView>> ShowCards(size_t count) override;

 private:
  Ref<RectTransform> _cardMountPoint;
  Ref<CardUiView> _cardTemplate;
  std::vector<Ref<CardUiView>> _cards;
};

}  // namespace town::shop

/*
 * Gives the dashboard's sections their shared heading and sideways scrolling, and two ways to
 * provide cards. One section switches a fixed set of slots on and off, the other makes views from
 * a template as needed. Callers fill just the views that ShowCards answers.
 */
#include "game/town/shop/dashboard/SectionUiViews.h"

#include "engine/scene/Instantiate.h"
#include "engine/text/Text.h"
#include "game/core/scroll/NestedScroll.h"
#include "game/town/shop/shelf/CategoryLook.h"

namespace town::shop {

COMPONENT(BaseSectionUiView)
COMPONENT(SlotSectionUiView)
COMPONENT(StripSectionUiView)

void BaseSectionUiView::Fields(engine::Fields& f) {
  f("Look", Look);
  f("HeaderButton", HeaderButton);
  f("MoreButton", MoreButton);
  f("ScrollRect", _scrollRect);
  f("Counter", _counter);
}

void BaseSectionUiView::OnAwake() {
  // The handler is looked up at each drag, so it may be set or replaced after this.
  AddTo(this, _scrollRect->DragEnd().Subscribe([this] { TryInvoke(ScrollDragEndHandler); }));
}

void BaseSectionUiView::SetCounter(size_t count) {
  if (_counter) _counter->SetText(std::to_string(count));
}

void BaseSectionUiView::ResetScrollPosition() {
  // Stopped first, or the remaining momentum would carry the content away from its start.
  _scrollRect->StopMovement();
  _scrollRect->Content->SetAnchoredPosition(AxisX, 0);
}

void SlotSectionUiView::Fields(engine::Fields& f) {
  BaseSectionUiView::Fields(f);
  f("Cards", _cards);
  f("SingleCard", _singleCard);
}

std::span<const Ref<CardUiView>> SlotSectionUiView::ShowCards(size_t count) {
  bool isSingle = count == 1 && _singleCard;
  size_t slots = isSingle ? 0 : std::min(count, _cards.size());
  if (_singleCard) _singleCard->Owner().SetActive(isSingle);
  for (size_t i = 0; i < _cards.size(); ++i) {
    auto& slot = _cards[i]->GetTransform();
    slot.Owner().SetActive(i < slots);
    // The first slot of a column decides for the whole column, as slots fill in order. With
    // columns of two and three cards, slot 2 keeps the second column and slot 4 hides the third.
    if (&slot.Parent()->Child(0) == &slot) slot.Parent()->Owner().SetActive(i < slots);
  }
  if (isSingle) return {&_singleCard, 1};
  return {_cards.data(), slots};
}

void StripSectionUiView::Fields(engine::Fields& f) {
  BaseSectionUiView::Fields(f);
  f("CardMountPoint", _cardMountPoint);
  f("CardTemplate", _cardTemplate);
}

std::span<const Ref<CardUiView>> StripSectionUiView::ShowCards(size_t count) {
  // Views are kept when fewer are needed: 4 cards after 10 hide six and make none.
  while (_cards.size() < count) {
    _cards.push_back(Instantiate(_cardTemplate, _cardMountPoint.Get()));
    if (MoreButton) MoreButton->GetTransform().MoveToLastSibling();
  }
  for (size_t i = 0; i < _cards.size(); ++i) _cards[i]->Owner().SetActive(i < count);
  return {_cards.data(), count};
}

}  // namespace town::shop

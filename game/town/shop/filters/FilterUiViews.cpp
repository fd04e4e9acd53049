/*
 * Draws the rows of filter buttons and leaves the choices to whoever sets the handlers. A button
 * only recolours its parts when its status changes. Both kinds of row share the scrolling, which
 * they tie to a position kept outside, and differ in their buttons: the partners' are made from a
 * table at first use, while those for sorting and filters come with the fields.
 */
#include "game/town/shop/filters/FilterUiViews.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Instantiate.h"
#include "game/core/scroll/NestedScroll.h"
#include "game/town/partners/PartnerSignView.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

COMPONENT(FilterCellUiView)
COMPONENT(PartnersCellUiView)
COMPONENT(MetaFilterSortCellUiView)

void FilterCellUiView::Tint::Fields(engine::Fields& f) {
  f("Graphics", Graphics);
  f("OnColor", OnColor);
  f("OffColor", OffColor);
}

void FilterCellUiView::Fields(engine::Fields& f) { f("Tints", _tints); }

void FilterCellUiView::SetStatus(bool isOn) {
  for (auto& tint : _tints) {
    for (auto& graphic : tint.Graphics) graphic->SetColor(isOn ? tint.OnColor : tint.OffColor);
  }
}

void FilterRowUiView::Fields(engine::Fields& f) { f("Scroll", _scroll); }

void FilterRowUiView::OnAwake() {
  AddTo(this, _scroll->DragBegin().Subscribe([this] { TryInvoke(OnBeginDrag); }));
}

void FilterRowUiView::KeepScrollPositionIn(const Ref<Property<float>>& position) {
  // A row may be set up many times, but only the first call binds it. Without this the
  // subscriptions would pile up, and a later call with another position is ignored.
  if (std::exchange(_isKept, true)) return;
  // The kept position is applied before the row's own moves are listened to, so that it isn't
  // overwritten by where a new row happens to stand.
  AddTo(this, position->Subscribe([this](float x) { _scroll->Content->SetAnchoredPosition(AxisX, x); }));
  AddTo(this,
        _scroll->ValueChanged().Subscribe([this, position] { position->Set(_scroll->Content->AnchoredPosition().x); }));
}

void PartnersCellUiView::Fields(engine::Fields& f) {
  FilterRowUiView::Fields(f);
  f("All", _all);
  f("ButtonTemplate", _buttonTemplate);
  f("Config", _config);
}

const std::map<CardPartner, Ref<FilterCellUiView>>& PartnersCellUiView::Partners() {
  // The entry for None doubles as the mark that the buttons are made: only the first call can
  // insert it, and later ones return the finished map.
  if (!_partners.try_emplace(CardPartner::None, _all).second) return _partners;
  for (auto& look : _config->Partners) {
    if (look.IsOwn) continue;
    // The new button goes under the same parent as the one for all, so that they scroll together.
    auto button = Instantiate(_buttonTemplate, _all->GetTransform().Parent());
    button->Owner().SetName(look.Name);
    button->Owner().GetComponent<PartnerSignView>()->Show(look);
    _partners[ShoppingExtensions::ToCardPartner(look.Category)] = button;
  }
  return _partners;
}

void MetaFilterSortCellUiView::Fields(engine::Fields& f) {
  FilterRowUiView::Fields(f);
  f("Any", Any);
  f("Sorts", Sorts);
  f("Filters", Filters);
  f("DecorsDot", _decorsDot);
  f("RoamersDot", _roamersDot);
}

void MetaFilterSortCellUiView::ShowFilters(MetaFilter offered) {
  using enum MetaFilter;
  for (auto& [filter, button] : Filters) button->Owner().SetActive(HasAny(offered, filter));
  // A dot needs just one filter of its group: Park | Vehicle shows both dots, Character alone only
  // the second.
  _decorsDot->SetActive(HasAny(offered, Decor | Park | Large | Medium | Small));
  _roamersDot->SetActive(HasAny(offered, Character | Vehicle));
}

void MetaFilterSortCellUiView::SetSelection(MetaFilterSort choice) {
  // An order alone is a choice too: with Cheap and no filters, the button for Cheap is on and this
  // one is off.
  Any->SetStatus(choice == MetaFilterSort{});
  for (auto& [sort, button] : Sorts) button->SetStatus(choice.Sort == sort);
  for (auto& [filter, button] : Filters) button->SetStatus(HasAny(choice.Filter, filter));
}

}  // namespace town::shop

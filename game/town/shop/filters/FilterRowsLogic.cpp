/*
 * Turns the cards of a category into two rows of choices and keeps what the player picks there.
 * OfferFiltersFor gathers the partners and filters the cards match, and the SetupCellView
 * overloads then offer just those. The buttons write into shared properties, while their look is
 * only brought up to date by the next SetupCellView.
 */
#include "game/town/shop/filters/FilterRowsLogic.h"

#include "engine/streams/Timers.h"
#include "game/town/shop/filters/CardFilters.h"
#include "game/town/shop/filters/FilterUiViews.h"

namespace town::shop {

FilterRowsLogic::FilterRowsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  constexpr double ScrollCheckPeriod = 0.5;
  AddTo(this, _ctx.Signals->CurrentCategory->Changes().Subscribe([this] { Reset(); }));
  AddTo(this, _ctx.Signals->DashboardOpened->Subscribe([this] { Reset(); }));
  AddTo(this, Interval(ScrollCheckPeriod).Subscribe([this] { CheckScrolled(); }));
}

void FilterRowsLogic::OfferFiltersFor(std::span<const CardData> cards) {
  _partners.clear();
  _filters = {};
  for (auto& card : cards) {
    _partners.insert(card.Partner);
    _filters = _filters | FiltersOf(card);
  }
  // Cards with these values don't count as a partner's, so a category that has only them leaves
  // the set empty and HasPartners false.
  for (auto own : {CardPartner::None, CardPartner::Glintra, CardPartner::GlintraScore}) _partners.erase(own);
}

CardPartner FilterRowsLogic::EffectivePartner() const {
  CardPartner chosen = _ctx.Signals->PartnerFilter->Value();
  // The choice itself stays in the signal, so it counts again once cards of that partner are back
  // on offer.
  return _partners.contains(chosen) ? chosen : CardPartner::None;
}

void FilterRowsLogic::SetupCellView(PartnersCellUiView& row) {
  for (auto& [partner, button] : row.Partners()) {
    button->Owner().SetActive(partner == CardPartner::None || _partners.contains(partner));
    button->SetStatus(partner == EffectivePartner());
    button->Handler = [this, partner] { _ctx.Signals->PartnerFilter->Set(partner); };
  }
  row.OnBeginDrag = [this] { _ctx.Signals->PartnersScrolled->Execute(); };
  row.KeepScrollPositionIn(_partnersPosition);
}

void FilterRowsLogic::SetupCellView(MetaFilterSortCellUiView& row) {
  row.Any->Handler = [this] { _ctx.FilterSorting->Set({}); };
  for (auto& [sort, button] : row.Sorts) button->Handler = [this, sort] { SetSorting(sort); };
  for (auto& [filter, button] : row.Filters) button->Handler = [this, filter] { ToggleFilter(filter); };
  row.ShowFilters(_filters);
  row.SetSelection(_ctx.FilterSorting->Value());
  row.KeepScrollPositionIn(_filtersPosition);
}

void FilterRowsLogic::Reset() {
  _ctx.Signals->PartnerFilter->Set(CardPartner::None);
  _ctx.FilterSorting->Set({});
  _partnersPosition->Set(0);
  _filtersPosition->Set(0);
}

void FilterRowsLogic::CheckScrolled() {
  float position = _partnersPosition->Value();
  // Each check compares with the one before, so a row at rest reports nothing and a moving one
  // once per period.
  if (std::exchange(_reportedPosition, position) != position) _ctx.Signals->PartnersScrolled->Execute();
}

void FilterRowsLogic::SetSorting(MetaSort sort) { _ctx.FilterSorting->Set({sort, _ctx.FilterSorting->Value().Filter}); }

void FilterRowsLogic::ToggleFilter(MetaFilter filter) {
  auto choice = _ctx.FilterSorting->Value();
  // Flips one bit and keeps the order: Park | Small is 18, and 18 ^ 16 leaves 2, which is Park
  // alone.
  _ctx.FilterSorting->Set({choice.Sort, choice.Filter ^ filter});
}

}  // namespace town::shop

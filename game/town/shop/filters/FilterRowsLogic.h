#pragma once

#include "game/town/shop/ShopSignals.h"

namespace town::shop {

class MetaFilterSortCellUiView;
class PartnersCellUiView;

// Lets the player narrow a category down, by its partners in one row and by kinds and prices in another. Every choice
// is forgotten with a change of category, and on the dashboard.
class FilterRowsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ShopSignals> Signals;
    Ref<Property<MetaFilterSort>> FilterSorting;
  };

  explicit FilterRowsLogic(Ctx ctx);

  // Only what some of these cards match is offered.
  void OfferFiltersFor(std::span<const CardData> cards);
  bool HasPartners() const { return !_partners.empty(); }
  // None where that partner isn't offered, as the player couldn't take the choice back there.
  CardPartner EffectivePartner() const;

  void SetupCellView(PartnersCellUiView& row);
  void SetupCellView(MetaFilterSortCellUiView& row);

 private:
  void Reset();
  void CheckScrolled();
  void SetSorting(MetaSort sort);
  void ToggleFilter(MetaFilter filter);

  Ctx _ctx;
  std::set<CardPartner> _partners;
  MetaFilter _filters{};
  Ref<Property<float>> _partnersPosition = AddTo(this, New<Property<float>>(0.0f));
  Ref<Property<float>> _filtersPosition = AddTo(this, New<Property<float>>(0.0f));
  float _reportedPosition = 0;
};

}  // namespace town::shop

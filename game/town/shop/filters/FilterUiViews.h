#pragma once

#include "engine/streams/Property.h"
#include "game/town/partners/PartnersConfig.h"
#include "game/town/shop/cards/CardData.h"
#include "game/town/shop/filters/MetaFilterSort.h"
#include "game/town/shop/shelf/ActionButton.h"
#include "game/town/shop/shelf/BaseCellUiView.h"

namespace core {
class NestedScroll;
}

namespace engine {
class Graphic;
}

namespace town::shop {

// One button of a row of filters, which is on or off.
class FilterCellUiView final : public ActionButton {
 public:
  void Fields(engine::Fields& f) override;

  void SetStatus(bool isOn);

 private:
  // Parts that take the same colours.
  struct Tint {
    std::vector<Ref<Graphic>> Graphics;
    Color OnColor, OffColor;

    void Fields(engine::Fields& f);
  };

  std::vector<Tint> _tints;
};

// A row of such buttons, which is scrolled sideways.
class FilterRowUiView : public BaseCellUiView {
 public:
  std::function<void()> OnBeginDrag;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // From now on the row stands where this says, and writes into it where it is moved: it outlasts the row.
  void KeepScrollPositionIn(const Ref<Property<float>>& position);

 private:
  Ref<core::NestedScroll> _scroll;
  bool _isKept = false;
};

// It has a button for each partner of the table.
class PartnersCellUiView final : public FilterRowUiView {
 public:
  void Fields(engine::Fields& f) override;

  // That of `None` stands for all partners.
  const std::map<CardPartner, Ref<FilterCellUiView>>& Partners();

 private:
  Ref<FilterCellUiView> _all, _buttonTemplate;
  Ref<PartnersConfig> _config;
  std::map<CardPartner, Ref<FilterCellUiView>> _partners;
};

class MetaFilterSortCellUiView final : public FilterRowUiView {
 public:
  Ref<FilterCellUiView> Any;
  std::map<MetaSort, Ref<FilterCellUiView>> Sorts;
  std::map<MetaFilter, Ref<FilterCellUiView>> Filters;

  void Fields(engine::Fields& f) override;

  // Hides the buttons of all other filters, and the dots that have nothing to part.
  void ShowFilters(MetaFilter offered);
  void SetSelection(MetaFilterSort choice);

 private:
  // They stand before the filters for decors, and before those for what moves about.
  Ref<SceneObject> _decorsDot, _roamersDot;
};

}  // namespace town::shop

#pragma once

#include "game/core/view/UiComponent.h"
#include "game/tools/widgets/Catalog.h"

namespace tools::widgets {

// A section of the catalog: its title and a row of things that can be scrolled sideways.
class SectionCellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void RefreshCellView() override;

  // Begins where the row was scrolled to when it was last seen.
  void Show(const Catalog::Section& section, float position);
  float Position() const { return _row->ScrollPosition(); }

 private:
  Ref<Text> _title;
  Ref<ListScroller> _row;
  Ref<ThingCellView> _thing;
  const Catalog::Section* _section = nullptr;
};

// A page of sections, one below the other.
class NestedLists final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void OnSectionChanged(SectionCellView& cell);

  Ref<widgets::Catalog> _catalog;
  Ref<ListScroller> _list;
  Ref<SectionCellView> _section;
  // Where the row of each section is scrolled to.
  std::vector<float> _positions;
};

}  // namespace tools::widgets

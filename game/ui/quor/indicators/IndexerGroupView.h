#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/ui/quor/indicators/IndexerView.h"

namespace ui::quor {

// The dots of one group of cards.
class IndexerGroupView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Makes new dots, the first of them lit, unless there are as many already.
  void SetCount(int count);
  void ClearLayout();
  void FillLayout(int count);

  void SetAllInactive();
  void SetFirstActive();
  void SetLastActive();
  // The light has gone this far from the left dot to the right one, which may be the same.
  void SetBlend(int leftId, int rightId, float blend);

 private:
  Ref<RectTransform> _layout;
  Ref<IndexerView> _indexerTemplate;
  std::vector<Ref<IndexerView>> _spawnedViews;
};

// Shows the dots of one group in a list of groups.
class IndexerGroupCellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  const Ref<quor::IndexerGroupView>& IndexerGroupView() const { return _indexerGroupView; }
  // The first card of the group.
  int FirstDataIndex() const { return _firstDataIndex; }
  // Call it whenever the cell becomes visible: it may have shown another group before.
  void SetData(int count, int firstDataIndex);

 private:
  Ref<quor::IndexerGroupView> _indexerGroupView;
  int _firstDataIndex = 0;
};

}  // namespace ui::quor

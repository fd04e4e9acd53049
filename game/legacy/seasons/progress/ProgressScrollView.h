#pragma once

#include "game/core/view/UiComponent.h"
#include "game/legacy/seasons/progress/EventCellView.h"
#include "game/legacy/seasons/screens/SeasonalEventsTemplates.h"

namespace legacy {

// The way through a season, from target to target to the chest at its end. It comes to rest where the player is.
class ProgressScrollView final : public UiComponent, public IListDelegate, public ISizeListener {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnSizeChanged() override;

  // As it is now.
  void SetData(const minigames::frame::IEventState& state, const SeasonalEventTemplate& season);
  void RefreshPosition();

  Observable<ProgressCell> CellClicked() const { return _cellClicked; }

  int GetNumberOfCells(ListScroller&) override { return int(_cells.size()); }
  float GetCellViewSize(ListScroller&, int dataIndex) override;
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  struct CellTemplate {
    void Fields(engine::Fields& f);

    ProgressCellKind Kind{};
    Ref<EventCellView> View;
  };

  const Ref<EventCellView>& TemplateOf(const ProgressCell& cell) const;
  float LengthOf(ProgressCell::Link link) const;
  void FitPadding();

  Ref<ListScroller> _list;
  std::vector<CellTemplate> _templates;
  // As `DescribeProgress` knows it.
  bool _isStepwise = false;
  // At either end, at least.
  int _minPadding = 16;
  float _linkShortLength = 12, _linkLongLength = 24, _linkLastLength = 24;

  std::vector<ProgressCell> _cells;
  int _current = 0;
  SeasonalEventTemplate _season;
  Subject<ProgressCell> _cellClicked{this};
};

}  // namespace legacy

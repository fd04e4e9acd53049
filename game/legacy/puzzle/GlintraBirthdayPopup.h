#pragma once

#include "game/legacy/seasons/screens/SeasonalPopupUI.h"

namespace engine {
class ListScroller;
}

namespace legacy {

class PuzzleButtons;
class PuzzleCellView;

// All pictures of the season: those that are complete, the one on the way, and those still to come.
class GlintraBirthdayPopup final : public SeasonalMiniGamePopupUI {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void Load(Callback onComplete) override;

  // The one that was shown last.
  static Ref<BaseSeasonalPopupUI> OfSeason();

 private:
  // Each picture has shown its own when it was completed.
  Task<> ShowNewRewards() override { co_return; }
  Task<> ShowStories(Callback onComplete);
  const Ref<PuzzleCellView>& CellFor(int story) const;

  Ref<ListScroller> _scroller;
  Ref<PuzzleCellView> _closedPuzzleCell, _progressPuzzleCell, _completedPuzzleCell;
  float _cellSize = 127.68f;
  Ref<PuzzleButtons> _buttons;
};

}  // namespace legacy

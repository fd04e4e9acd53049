#pragma once

#include "game/core/view/UiComponent.h"
#include "game/legacy/seasons/progress/ChestCellView.h"

namespace minigames::frame {
class IEventState;
}

namespace legacy {

// The road through a season whose targets have chests. A robot drives along it as far as the player has come, past what
// each target takes.
class BlackFridayProgressScrollDelegate final : public UiComponent, public IListDelegate, public ISizeListener {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnSizeChanged() override { RefreshPosition(); }

  // As it is now. `items` are the models that targets without a chest bring, by their numbers.
  void SetData(const minigames::frame::IEventState& state, const std::map<std::string, std::string>& items);

  // Tells the number of its target.
  Observable<int> ChestClicked() const { return _chestClicked; }

  int GetNumberOfCells(ListScroller&) override { return int(_places.size()); }
  float GetCellViewSize(ListScroller&, int) override { return _cellSize; }
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  // The first is the start, and each other one a target.
  struct Place {
    const Ref<ChestCellView>* View;
    int Price = 0;
    std::string Item;
    bool IsReached = false;
  };

  void Drive(float share);
  void RefreshPosition();

  Ref<ListScroller> _scrollList;
  Ref<ChestCellView> _emptyCell, _closedCell, _openedCell, _assetPreviewCell;
  float _cellSize = 100;
  // Lies below the cells, and reaches so far beyond the middles of the first and the last one.
  Ref<RectTransform> _road;
  float _barOffset = 20;
  // On the road: as much of it as is done, with the robot at its end, and how many points that makes.
  Ref<RectTransform> _progressFill, _trundo;
  Ref<Text> _trundoText;

  std::vector<Place> _places;
  int _current = 0;
  Subject<int> _chestClicked{this};
};

}  // namespace legacy

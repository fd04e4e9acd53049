/*
 * Works out where rewards stand, in centred rows, and fades the screen out. Disabling cancels the
 * fade and restores full opacity for the next showing.
 */
#include "game/town/rewards/obtain/RewardObtainUiView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(RewardObtainUiView)

void RewardObtainUiView::Fields(engine::Fields& f) {
  f("Layout", _layout);
  f("CellSize", _cellSize);
  f("MostInRow", _mostInRow);
  f("Group", _group);
  f("FadeDuration", _fadeDuration);
}

void RewardObtainUiView::OnDisable() {
  Cancel(_fade);
  if (_group) _group->Alpha = 1;
}

void RewardObtainUiView::FadeOut(std::function<void()> completed) {
  _fade = FadeTo(_group, 0, _fadeDuration)->OnComplete(this, std::move(completed));
}

std::vector<Vec3> RewardObtainUiView::GetCells(int count) const {
  std::vector<Vec3> cells;
  // Rounded up: with 3 to a row, 4 rewards take 2 rows. A count of 0 gives no rows and no cells;
  // _mostInRow must not be 0.
  int rows = (count + _mostInRow - 1) / _mostInRow;
  for (int row = 0; row < rows; ++row) {
    // The later rows take what is left over: 5 rewards in 2 rows give 5 / 2 = 2, then 6 / 2 = 3.
    int inRow = (count + row) / rows;
    for (int column = 0; column < inRow; ++column) {
      // Three columns stand at -1, 0 and 1, two at -0.5 and 0.5; the first row has the greatest y.
      Vec2 fromMiddle(float(column) - float(inRow - 1) / 2, float(rows - 1) / 2 - float(row));
      cells.push_back(_layout->ToWorld(Vec3(fromMiddle * _cellSize, 0)));
    }
  }
  return cells;
}

}  // namespace town

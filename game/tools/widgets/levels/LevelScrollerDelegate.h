#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/core/view/UiComponent.h"
#include "game/tools/widgets/levels/LevelPage.h"

namespace ui::zorvik {
class ZorvikSnap;
}
namespace ui::zorvik {
class Paginator;
class PaginatorScrollerDelegate;
}  // namespace ui::zorvik

namespace tools::widgets {

class LevelField;
class RewardMenu;

// The player's levels in a row that comes to rest on one of them. The lists of their rewards go along with it, and the
// buttons below belong to the level in the middle.
class LevelScrollerDelegate final : public UiComponent, public IListDelegate {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // Begins with the first level that isn't finished or has a reward left, or else with the last one.
  void LoadData(const std::vector<api::ProgressData>& levels);
  // Something about a level has changed.
  void Update(int index, const api::ProgressData& level);
  void SetSubscriptionActive(bool isActive);

  // Nothing while there are no levels.
  Ref<LevelPage> SelectedLevel() const;
  const Ref<RewardMenu>& Menu() const { return _rewardMenu; }

  int GetNumberOfCells(ListScroller&) override { return int(_data.size()); }
  float GetCellViewSize(ListScroller&, int) override;
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  void Refresh();

  Ref<ListScroller> _scroller;
  Ref<ui::zorvik::Paginator> _paginator;
  Ref<ui::zorvik::ZorvikSnap> _snap;
  Ref<LevelField> _levelCellView;
  Ref<ui::zorvik::PaginatorScrollerDelegate> _commonRewards, _glintraRewards;
  Ref<RewardMenu> _rewardMenu;
  std::vector<Ref<LevelPage>> _data;
};

}  // namespace tools::widgets

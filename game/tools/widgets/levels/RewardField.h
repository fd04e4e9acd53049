#pragma once

#include "game/ui/zorvik/scroll/PaginatorCell.h"

namespace engine {
class Image;
}
namespace legacy {
class RewardCapsule;
}

namespace tools::widgets {

// What a level brings, on a page of its own: the reward for everybody, or the one for subscribers. What the player has
// got already leaves empty capsules, which open in the middle of the list, and a check mark.
class RewardField final : public ui::zorvik::PaginatorCell {
 public:
  void Fields(engine::Fields& f) override;
  void SetData(Ref<ui::zorvik::PaginatorData> data) override;

  const std::vector<Ref<legacy::RewardCapsule>>& Capsules() const { return _capsules; }

 private:
  void OnDataChange(const Ref<ui::zorvik::PaginatorData>& page) override;

  bool _showsGlintraRewards = false;
  Ref<RectTransform> _rewardContainer;
  int _maxRewards = 2;
  Vec2 _rewardSize{70, 100};
  // That of the hint.
  std::string _rewardClickedState;
  Ref<Image> _checkImage;
  std::vector<Ref<legacy::RewardCapsule>> _capsules;
};

}  // namespace tools::widgets

#pragma once

#include "game/ui/zorvik/scroll/PaginatorCell.h"

namespace core {
class RoundedFiller;
}
namespace engine {
class Text;
}
namespace ui::zorvik {
class AnimationTargetsBase;
}

namespace tools::widgets {

// A level in the row of levels. It grows as it comes to the middle.
class LevelField final : public ui::zorvik::PaginatorCell {
 public:
  void Fields(engine::Fields& f) override;
  void SetData(Ref<ui::zorvik::PaginatorData> data) override;

 private:
  void OnDataChange(const Ref<ui::zorvik::PaginatorData>& page) override;

  Ref<core::RoundedFiller> _levelFiller;
  Ref<Text> _levelText;
  // In place of the number, and what says that a reward waits there or was taken.
  Ref<SceneObject> _lock, _rewardAvailable, _rewardClaimed;
  std::vector<Ref<ui::zorvik::AnimationTargetsBase>> _targets;
};

}  // namespace tools::widgets

#pragma once

#include "game/core/input/IOrdered.h"
#include "game/town/attractions/mining/MiningIndicatorView.h"

namespace ui {
class MiningStar;
}

namespace town::attractions {

// What a finger hits of a district's star. It wins over the gauge below.
class MiningStarView final : public Component, public IInteractable, public IOrdered {
 public:
  Ref<Object> InteractData() const override { return const_cast<MiningStarView*>(this); }
  int Order() const override { return -5; }

  int64_t DistrictId() const { return _districtId; }
  void SetDistrictId(int64_t id) { _districtId = id; }

 private:
  int64_t _districtId = 0;
};

// Lets a star follow the gauge that it stands on: it is there while a reward waits, and grows with each tier.
class DistrictStar final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Follow(const MiningIndicatorView::Star& state);

  Ref<ui::MiningStar> _star;
  Ref<MiningStarView> _marker;
  // From the first tier on. One of them is seen.
  std::vector<Ref<SceneObject>> _tiers;
};

}  // namespace town::attractions

#pragma once

#include "game/legacy/levels/RewardDelegate.h"

namespace legacy {

// The level track of a menu: levels in a row, and below them what each brings to everybody and to subscribers. The
// rows are scrolled together. A tap on a reward claims it, or asks what it is.
class LevelsBlock final : public UiComponent {
 public:
  struct Ctx {
    std::function<void(int level)> OnClaimReward;
    std::function<void(ui::zorvik::RewardType type, int count)> OnRewardHint;
    // Gets the category when nothing is left to be claimed. May be missing.
    std::function<void(const std::string& category)> OnAllRewardsClaimed;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Init(Ctx ctx);
  // Whether the player subscribes. Before `SetData`.
  void SetGlintra(bool hasGlintra);
  void SetData(std::vector<api::ProgressData> levels, std::string category);
  // The menu has got the reward of this level. The next data begins there.
  void RewardClaimed(int level);

 private:
  Ref<LevelProgressDelegate> _progressDelegate;
  Ref<RewardDelegate> _rewardDelegate, _glintraRewardDelegate;
  Ref<SceneObject> _hasGlintraPanel, _noGlintraPanel;
  // They slide away where the track ends.
  std::vector<Ref<RectTransform>> _panelRects;

  Ctx _ctx;
  bool _hasGlintra = false;
  LevelProgressData _data;
};

}  // namespace legacy

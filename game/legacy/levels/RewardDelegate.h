#pragma once

#include "engine/canvas/Layout.h"
#include "engine/canvas/ListScroller.h"
#include "game/core/view/UiComponent.h"
#include "game/legacy/levels/LevelProgressDelegate.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class RewardGroupView;

// A level's reward, each kind of it in a capsule.
class RewardGroupCellView final : public ListCellView {
 public:
  // The player wants to have it.
  std::function<void()> Clicked;
  // They wonder what this one is.
  std::function<void(ui::zorvik::RewardType type, int count)> HintWanted;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetData(const api::RewardData& reward, int level);

 private:
  Ref<RewardGroupView> _group;
  // Claims it as a capsule does, and what is said in its place before it is time. Both may be missing.
  Ref<ui::zorvik::UIButton> _button;
  Ref<Text> _note;
};

// Shows the rewards of all levels below the track, one page for each.
class RewardDelegate final : public UiComponent, public ISizeListener {
 public:
  enum class RewardCategory : uint8_t { Common, Glintra };
  BOOST_DESCRIBE_NESTED_ENUM(RewardCategory, Common, Glintra)

  struct Ctx {
    std::function<void(int level)> OnClaimReward;
    std::function<void(ui::zorvik::RewardType type, int count)> OnRewardHint;
  };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnSizeChanged() override;

  void Init(Ctx ctx) { _ctx = std::move(ctx); }
  void SetData(LevelProgressData data);
  void ClearData() { SetData({}); }

 private:
  int PageCount() const { return int(_data.Levels.size()) + _data.HasLevelCap; }
  const api::RewardData& RewardOf(int index) const;
  Ref<ListCellView> TemplateOf(int index) const;
  void Fill(const Ref<ListCellView>& cell);
  void OnCellClicked(int index);

  RewardCategory _rewardCategory = RewardCategory::Common;
  Ref<ListScroller> _scroller;
  Ref<ui::zorvik::ZorvikSnap> _snap;
  Ref<RewardGroupCellView> _rewardGroupCell;
  // In place of a reward that the player has, and behind the last one.
  Ref<ListCellView> _rewardClaimedCell, _maxLevelCell;

  Ctx _ctx;
  LevelProgressData _data;
};

}  // namespace legacy

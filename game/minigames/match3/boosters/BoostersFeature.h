#pragma once

#include "game/minigames/match3/boosters/BoosterPanelUiView.h"
#include "game/minigames/match3/boosters/BoosterSystem.h"
#include "game/minigames/match3/boosters/Match3BoosterType.h"

namespace match3 {

class ChipSwapSystem;

// The boosters of a level with their buttons. At most one is in hand, and for that long the board is in booster mode.
class BoostersFeature final : public BoardSystem {
 public:
  struct Host {
    // There are plenty of a kind that isn't counted. Absent when none is: then no use is reported either.
    std::optional<std::map<Match3BoosterType, int>> Save;
    std::function<void(Match3BoosterType)> SpendBooster;
    std::function<void(const std::string&)> BoosterUsedAnalytics;
  };

  struct Links {
    Ref<BoosterPanelUiView> Panel;
    Ref<BoardBackgroundSystem> Background;
    Ref<ChipSwapSystem> Swaps;
  };

  BoostersFeature(const LevelCtx& level, Links links, Host host);

  void Run() override;

 private:
  template <class System, class Argument>
  void AddBooster(BoosterType type, BoosterSystem::Ctx ctx, Argument argument);
  BoosterSystem::Ctx CtxOf(Match3BoosterType kind, const Ref<Property<int>>& available, Ref<Property<int>> spent);
  void SyncSpendBooster(Match3BoosterType kind);
  void AddButton(BoosterType type, const Ref<BoosterSystem>& booster);

  // Or puts it away, if it is in hand.
  void ActivateBooster(BoosterType type);
  void DeactivateBoosters();

  Links _links;
  Host _host;
  std::map<BoosterType, Ref<BoosterSystem>> _boosters;
};

}  // namespace match3

#pragma once

#include "game/minigames/match3/ending/ResultScreen.h"

namespace match3 {

// Offers another try after a level that was lost.
class LoseScreen final : public ResultScreen {
 public:
  static constexpr auto Type = ScreenType::LoseScreen;
  // In the preferences, once it has been shown on this device.
  static constexpr auto FirstLooseKey = "Match3FirstLoose";

  LoseScreen() : ResultScreen(Type) {}

  void Fields(engine::Fields& f) override;

  void Init(EndScreenCtx ctx) { _ctx = std::move(ctx); }
  Task<> Show() override;

  std::vector<match3::Movers> Movers;
  std::vector<Ref<Text>> ActionPointsForRestartText;
};

}  // namespace match3

#pragma once

#include "game/legacy/seasons/screens/SeasonalStateBase.h"

namespace legacy {

// Opens the trader's offer in the place of their popup, below the counters of the main menu.
class SeasonalToTraderExchangeState final : public SeasonalStateBase<SeasonalToTraderExchangeState> {
 public:
  void OnEnter() override;

 private:
  void ReturnToPopup() const;
};

// Lets the player claim what the trader has given them.
class TraderExchangeToClaimState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy

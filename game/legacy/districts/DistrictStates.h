#pragma once

#include "game/legacy/rewards/hints/HintStates.h"

namespace legacy {

// Opens the regions' cards, and goes on to "districts_idle".
class MainToDistrictState final : public core::graph::State {
 public:
  void OnEnter() override;
};

// Leads back to the town.
class DistrictHideState final : public core::graph::State {
 public:
  void OnEnter() override;
};

// Explains the regions' rewards over the cards.
class DistrictToHintState final : public HintState {
 private:
  Ref<ui::zorvik::ZorvikScreenUI> Prepare(std::function<void()> close) override;
};

// Tells a newcomer what a terminal is, over the town.
class MainToDistrictsOnboardNewUsersState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy

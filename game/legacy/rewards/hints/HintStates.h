#pragma once

#include "game/core/graph/State.h"
#include "game/legacy/menus/MSElementType.h"

namespace ui::zorvik {
class ZorvikScreenUI;
}

namespace legacy {

// Explains something over the menu on which the player has tapped it, and leads back there.
class HintState : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;
  void OnExit() override;

 protected:
  // The hint, with what it says. `close` is what its button does.
  virtual Ref<ui::zorvik::ZorvikScreenUI> Prepare(std::function<void()> close) = 0;
  // The menu, and one that may lie below it.
  virtual std::vector<Ref<ui::zorvik::ZorvikScreenUI>> Menus() const;

 private:
  // Only a picture of the menu stays.
  void SetCovered(bool isCovered);

  // The template of that menu, and the state in which it is used.
  std::string _menuTemplate, _returnState;
  // Of one that may lie below it.
  std::string _lowerMenuTemplate;
  Ref<ui::zorvik::ZorvikScreenUI> _hint;
  // What stood above the menu: counters, and the way out.
  MSElementType _counters{};
  bool _hadCloseButton = false;
};

// Explains the reward that `RewardHintStatics` names.
class RewardHintState : public HintState {
 protected:
  Ref<ui::zorvik::ZorvikScreenUI> Prepare(std::function<void()> close) override;
};

// Explains the stars that a day's quests bring.
class DailyStarHintState final : public HintState {
 private:
  Ref<ui::zorvik::ZorvikScreenUI> Prepare(std::function<void()> close) override;
};

// Shows what `PromoCodeHintStatics` says.
class PromoCodeHintState final : public HintState {
 private:
  Ref<ui::zorvik::ZorvikScreenUI> Prepare(std::function<void()> close) override;
};

}  // namespace legacy

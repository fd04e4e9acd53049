#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class BoardIsFullUiView;
class CurrencyUiView;
class EnergyUiView;

// Shows how much energy and how many coins there are, and tells when energy or room is missing.
class CountersLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<EnergyUiView> Energy;
    Ref<CurrencyUiView> Currency;
    Ref<BoardIsFullUiView> BoardIsFull;
    GameParts Game;
  };

  explicit CountersLogic(Ctx ctx);

 private:
  void FollowEnergy();
  void FollowCoins();

  Ctx _ctx;
};

}  // namespace minigames::merge

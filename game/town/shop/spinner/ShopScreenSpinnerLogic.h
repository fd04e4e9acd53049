/*
 * Both subscriptions lead to one method that reads the two properties afresh, so it doesn't matter
 * which of them changed.
 */
#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/ui/widgets/LoadingSpinner.h"

namespace town::shop {

// Shows a screen's spinner while the screen is there and waits for anything.
class ShopScreenSpinnerLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsScrollVisible;
    Ref<ReadOnlyProperty<int>> RefreshCounter;
    Ref<LoadingSpinner> Spinner;
  };

  explicit ShopScreenSpinnerLogic(Ctx ctx) : _ctx(std::move(ctx)) {
    AddTo(this, _ctx.IsScrollVisible->Subscribe([this] { UpdateSpinnerStatus(); }));
    AddTo(this, _ctx.RefreshCounter->Subscribe([this] { UpdateSpinnerStatus(); }));
  }

 private:
  void UpdateSpinnerStatus() {
    bool isShown = _ctx.IsScrollVisible->Value() && _ctx.RefreshCounter->Value() > 0;
    // The exchange stores the new state and compares it with the old one, so a counter that goes
    // from 1 to 2 doesn't start the show animation again. Without a spinner the line returns
    // before the exchange.
    if (!_ctx.Spinner || std::exchange(_isShown, isShown) == isShown) return;
    isShown ? _ctx.Spinner->PlayShowAnimation() : _ctx.Spinner->PlayHideAnimation();
  }

  Ctx _ctx;
  bool _isShown = false;
};

}  // namespace town::shop

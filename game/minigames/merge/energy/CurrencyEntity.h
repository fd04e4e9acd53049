#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::merge {

// The coins as the game counts them. The backend counts for itself.
class CurrencyEntity final : public BaseDisposable {
 public:
  struct Ctx {
    int Coins = 0;
    // Quests of the town count them, too.
    std::function<void(int)> QuestPredictCurrencyObtained;
  };

  explicit CurrencyEntity(Ctx ctx) : _ctx(std::move(ctx)), _coins(AddTo(this, New<Property<int>>(_ctx.Coins))) {}

  const Ref<Property<int>>& Coins() const { return _coins; }

  void ChangeCurrency(int amount) {
    _coins->Set(_coins->Value() + amount);
    TryInvoke(_ctx.QuestPredictCurrencyObtained, amount);
  }

 private:
  Ctx _ctx;
  Ref<Property<int>> _coins;
};

}  // namespace minigames::merge

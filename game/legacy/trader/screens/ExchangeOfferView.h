#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace legacy {

struct ExchangeOffer;

// What the trader wants, and what the player gets for it.
class ExchangeOfferView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const ExchangeOffer& offer) const;

 private:
  struct Goods {
    void Fields(engine::Fields& f);
    void Show(int amount) const;

    Ref<Text> Count;
    // It is there with what it counts.
    Ref<SceneObject> Block;
  };

  Ref<Text> _price;
  Goods _points, _coins;
};

}  // namespace legacy

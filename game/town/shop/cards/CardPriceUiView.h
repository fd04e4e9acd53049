#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace town::shop {

// The badge with an item's price.
class CardPriceUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("Text", _text); }

  void SetAmount(double amount);

 private:
  Ref<Text> _text;
};

}  // namespace town::shop

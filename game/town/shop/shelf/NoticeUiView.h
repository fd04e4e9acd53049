#pragma once

#include "game/town/shop/shelf/ActionButton.h"
#include "game/town/shop/shelf/BaseCellUiView.h"

namespace town::shop {

// Stands in a list where its cards would be, and tells why there are none.
class NoticeUiView final : public BaseCellUiView {
 public:
  // Only where it may help.
  Ref<ActionButton> RetryButton;

  void Fields(engine::Fields& f) override { f("RetryButton", RetryButton); }
};

}  // namespace town::shop

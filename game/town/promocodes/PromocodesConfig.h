#pragma once

#include "engine/data/Fields.h"

namespace town::promocodes {

class PromocodesUiView;

// The template of the sheet with the player's promo codes.
struct PromocodesConfig final : Object {
  Ref<promocodes::PromocodesUiView> PromocodesUiView;

  void Fields(engine::Fields& f);
};

}  // namespace town::promocodes

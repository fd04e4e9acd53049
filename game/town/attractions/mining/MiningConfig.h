/*
 * Carries mining's view templates from an asset to the code that makes the screens.
 */
#pragma once

#include "engine/data/Fields.h"

namespace town::attractions {

class MiningInfoView;
class MiningUICellView;
class MiningUIScrollView;

// The templates of mining's screens.
struct MiningConfig final : Object {
  Ref<MiningUIScrollView> PopupView;
  Ref<MiningInfoView> MiningInfoPopupView;
  // The type is qualified because the member bears the same name.
  Ref<attractions::MiningUICellView> MiningUICellView;

  void Fields(engine::Fields& f);
};

}  // namespace town::attractions

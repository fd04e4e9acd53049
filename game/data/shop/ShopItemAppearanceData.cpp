/*
 * Ties the optional changes to an item's card to their keys, from the whole appearance down to the
 * button's locked state.
 */
#include "game/data/shop/ShopItemAppearanceData.h"

namespace data {

void VideoOffsetData::Fields(engine::Fields& f) {
  f("offsetX", OffsetX);
  f("offsetY", OffsetY);
  f("zoom", Zoom);
}

void ShopItemAppearanceData::LockedButton::Fields(engine::Fields& f) {
  f("title", Title);
  f("link", Link);
}

void ShopItemAppearanceData::Button::Fields(engine::Fields& f) {
  f("title", Title);
  f("lockedState", LockedState);
}

void ShopItemAppearanceData::Success::Fields(engine::Fields& f) { f("text", Text); }

void ShopItemAppearanceData::Unlocking::Fields(engine::Fields& f) { f("description", Description); }

void ShopItemAppearanceData::Fields(engine::Fields& f) {
  f("purchaseButton", PurchaseButton);
  f("purchaseSuccess", PurchaseSuccess);
  // Keyed by the size's name: {"large": {"zoom": 1.5}} gives a single entry, and the other sizes
  // have none.
  f("videoOffset", VideoOffset);
  f("unlockingAction", UnlockingAction);
}

}  // namespace data

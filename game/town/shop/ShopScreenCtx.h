#pragma once

#include "game/network/json/INetworkClient.h"
#include "game/town/shop/ShopSignals.h"
#include "game/town/shop/cards/ShopItemCache.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::shop {

// What every screen of the shop is given.
struct ShopScreenCtx {
  Ref<ShopSignals> Signals;
  Ref<Transform> WidgetParent, UiPoolParent;
  std::function<void(const ShopCardCtx&)> SetupCard;
  Ref<network::INetworkClient> NetworkClient;
  Ref<IShopItemCache> ShopItemCache;
  Ref<Command<SoundType>> PlaySound;
  std::function<void(host::NativeHapticType)> PlayHaptic;

  // The sheet of a screen, which takes the shop a step back when the player closes it.
  RoutedSheet::Sheet SheetOf(Ref<Component> screenTemplate, ShopNavigationSource screen) const {
    return {std::move(screenTemplate), WidgetParent, [undo = Signals->UiUndo, screen] { undo->Execute({screen}); },
            PlaySound, PlayHaptic};
  }
};

}  // namespace town::shop

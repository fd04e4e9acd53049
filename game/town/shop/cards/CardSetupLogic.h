#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/shop/cards/CardUiView.h"
#include "game/town/shop/cards/CardsConfig.h"
#include "game/town/shop/filters/MetaFilterSort.h"

namespace town::shop {

class CardDetailUIView;

// A card, its item, and where it is shown.
struct ShopCardCtx {
  Ref<shop::CardUiView> CardUiView;
  int Index = 0;
  shop::CardData CardData;
  ShopCategory Category = ShopCategory::None;
  CardPartner Partner = CardPartner::None;
  MetaFilterSort FilterSort;
  ShopNavigationSource NavigationSource = ShopNavigationSource::Unknown;
  ShopNavigationSource CurrentScreen = ShopNavigationSource::Unknown;
};

// Fills the card of an item, on whichever screen it is.
class CardSetupLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CardsConfig> Config;
    std::function<Task<Ref<Sprite>>(std::string assetKey)> TryLoadSprite;
    Ref<Transform> UiPoolParent;
    std::function<void(const ShopCardClickEvent&)> ShopCardClicked;
  };

  explicit CardSetupLogic(Ctx ctx);

  void FillCardView(const ShopCardCtx& card);

 private:
  void SetStatus(CardUiView& view, const CardData& card) const;
  void SetSticker(CardUiView& view, const PartnerLook& partner) const;
  void SetClick(const ShopCardCtx& card);
  void SetPicture(CardUiView& view, const CardData& card);
  void SetupDetailCard(CardDetailUIView& view, const CardData& card, const std::string& header) const;
  Ref<Material> GetBackgroundMaterial(const ShopCardCtx& card, const PartnerLook* partner) const;

  Ctx _ctx;
  Ref<CardUiView::Pool> _pool;
  Ref<Command<ShopCardClickEvent>> _clicked = AddTo(this, New<Command<ShopCardClickEvent>>());
  // Also those that are on their way.
  std::unordered_map<std::string, Task<Ref<Sprite>>> _pictures;
  // These serve every card, and keep the room for its texts: lists fill cards while they scroll.
  ShopCardClickEvent _click;
  std::string _header;
};

}  // namespace town::shop

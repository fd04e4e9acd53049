#pragma once

#include "game/town/shop/ShopScreenCtx.h"
#include "game/town/shop/detail/DetailCardSetupLogic.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace town::shop {

class DetailDataLogic;
class ICategoryData;

// The carousel of large cards: of one item, or of its whole category as the grid shows it.
class DetailEntity final : public RoutedSheet {
 public:
  struct Ctx {
    ShopScreenCtx Screen;
    Ref<DetailConfig> Config;
    Ref<ICategoryData> CategoryData;
    std::function<std::vector<CardData>(const ShopCardOpenEvent&)> GetCachedCardsData;
    std::function<void(const ShopItemPurchaseEvent&)> Purchase;
    DetailCardSetupLogic::Offers Offers;
    // For an old link: the shop has no such item any more.
    std::function<void()> LeaveUnknownItem;
  };

  explicit DetailEntity(Ctx ctx);

  // It follows the player's swipes, so a step back to this screen finds the card that they left.
  int64_t SetupItemId() const { return _setup->ItemId; }
  // These count from the next `Enable`.
  void SetupSingleItem(int64_t id, ShopNavigationSource from) {
    SetupCategoryItem({.ItemId = id, .NavigatedFrom = from});
  }
  void SetupCategoryItem(const ShopCardOpenEvent& opening) { _setup = std::make_shared<ShopCardOpenEvent>(opening); }
  // The same for the state that is on the screen already.
  void SwapItem(const ShopCardOpenEvent& opening) { *_setup = opening; }
  // Brings the present setup back, wherever the player has swiped to by then.
  std::function<void()> SetUpAgain();

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  void AddButtons();
  void AddList();

  Task<> Build();
  void ShowCards();
  // For a screen of another size.
  void FitCards();
  void SetupCell(const Ref<engine::ListCellView>& view);
  void RefreshButtons();
  void OnBlend();

  Ctx _ctx;
  Ref<DetailScrollUiView> _view;
  Ref<DetailDataLogic> _data;
  Ref<DetailCardSetupLogic> _buttons;

  // Its routed state refers to it, too.
  std::shared_ptr<ShopCardOpenEvent> _setup = std::make_shared<ShopCardOpenEvent>();
  std::vector<CardData> _cards;
  // These serve every card, and keep the room for its texts.
  ShopCardCtx _card;
  ShopCardShownEvent _shown;
  ShopCardNavigatedEvent _navigated{.NavigationSource = ShopNavigationSource::ShopCard};
  // Of the card in the middle; there is none while the list is being filled.
  std::optional<int> _currentIndex;
  // A build that has waited goes on only if it is still the latest.
  int _builds = 0;
  Ref<Property<bool>> _isShown = AddTo(this, New<Property<bool>>(false));
  Ref<Property<int>> _refreshCounter = AddTo(this, New<Property<int>>(0));
  Ref<Property<ui::quor::ScrollBlend>> _blend = AddTo(this, New<Property<ui::quor::ScrollBlend>>());
  Ref<Command<ShopCardClickEvent>> _cardClicked = AddTo(this, New<Command<ShopCardClickEvent>>());
  Ref<Property<int>> _cardCount = AddTo(this, New<Property<int>>(0));
};

}  // namespace town::shop

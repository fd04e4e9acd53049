#pragma once

#include "game/town/shop/ShopSignals.h"
#include "game/town/shop/detail/DetailConfig.h"

namespace analytics {
class IReportAnalytics;
}

namespace town {
class IReadOnlyUserResources;
}

namespace town::shop {

// Chooses the button below a card, by the item's status and by what the player has to pay with, and does what it says.
class DetailCardSetupLogic final : public BaseDisposable {
 public:
  // What the player has, and where a button leads when that isn't enough.
  struct Offers {
    Ref<IReadOnlyUserResources> UserResources;
    std::function<bool(data::DistrictType)> HasAnyDistrictOfType;
    std::function<void(data::DistrictType, int64_t cardId)> TryPurchaseDistrict;
    std::function<void()> OpenMiniGames;
    std::function<void(const std::string& url)> OpenWebView;
    std::string GlintraPointsInfoUrl, CurrenciesInfoUrl;
    Ref<analytics::IReportAnalytics> LegacyAnalytics;
  };

  struct Ctx : Offers {
    Ref<DetailConfig> Config;
    Ref<ShopSignals> Signals;
    std::function<void(const CardData&)> Purchase;
    std::function<void(const CardData&, ShopButtonAnalyticsId)> ReportClick;
  };

  explicit DetailCardSetupLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  void SetupButton(CardCellView& cell, const CardData& card);
  void HandleClick(CardCellView::ButtonKind button, CardData card);

 private:
  void OfferToBuy(CardCellView& cell, const CardData& card);
  void OfferService(CardCellView& cell, const CardData& card);
  void Purchase(const CardData& card, ShopButtonAnalyticsId button);
  void LeadToEarning(const CardData& card);
  void OpenService(const CardData& card);
  int Owned(ShopCurrency currency) const;
  const std::string& TextOf(std::string_view key);

  Ctx _ctx;
  // Looked up once, as cards are filled while the carousel moves.
  std::map<std::string_view, std::string> _texts;
};

}  // namespace town::shop

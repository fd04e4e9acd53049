/*
 * Books coins, birds and fish from the backend's records into the shared resources, and builds the
 * widget that shows them. The widget never sees the records: it follows the shared amounts, so
 * changes booked elsewhere reach it the same way. The entity therefore has to set the three types
 * before it creates the widget. The widget also opens the page about currencies, and squares its
 * corners while the player's portrait is beside it.
 */
#include "game/town/resources/currencies/UserCurrenciesEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/hud/SlidingWidget.h"
#include "game/town/resources/ShowAmount.h"
#include "game/town/resources/currencies/CurrenciesWidgetUiView.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

namespace {

// Coins stay written out below 10,000, rarer currencies only below 1000. By the second set of
// bounds, 1590 birds shorten to "1,5k" and 10,001 to "9k+".
constexpr Rounding OfCoins{.Min = 10'000, .Max = 10'000'000, .MaxRound = "999k+"};
constexpr Rounding OfRareCurrencies{.Min = 1000, .Max = 10'000, .MaxRound = "9k+"};

class CurrenciesWidgetEntity final : public SlidingWidget {
 public:
  explicit CurrenciesWidgetEntity(const UserCurrenciesEntity::Ctx& ctx)
      : SlidingWidget(ctx.ViewTemplate, ctx.UiCommon->WidgetMountPoint()) {
    using enum data::RewardType;
    auto view = ViewAs<CurrenciesWidgetUiView>();
    AddTo(this, ShowAmount(ctx.UserResources->Get(Coins), view->CoinsDynamicText, OfCoins));
    AddTo(this, ShowAmount(ctx.UserResources->Get(Birds), view->BirdsDynamicText, OfRareCurrencies));
    AddTo(this, ShowAmount(ctx.UserResources->Get(Fish), view->FishDynamicText, OfRareCurrencies));

    auto debug = AddTo(this, New<DebugPanelWrapper>());
    OfferAmount(debug, "ResourcesWidget", "Coins", "Animate Coins", 0, view->CoinsDynamicText, OfCoins);
    OfferAmount(debug, "ResourcesWidget", "Birds", "Animate Birds", 0, view->BirdsDynamicText, OfRareCurrencies);
    OfferAmount(debug, "ResourcesWidget", "Fish", "Animate Fish", 0, view->FishDynamicText, OfRareCurrencies);

    // The handler keeps its own copy of the context, as the constructor's parameter is only a
    // reference. Without an address for the page a click does nothing, and isn't reported through
    // OnCurrencyClick either.
    AddTo(this, view->ShowCurrenciesInfoButton->Clicked().Subscribe([ctx] {
      if (ctx.CurrenciesInfoUrl.empty()) return;
      TryInvoke(ctx.OpenWebView, ctx.CurrenciesInfoUrl);
      TryInvoke(ctx.OnCurrencyClick);
    }));
    // The corners come when the portrait has arrived, and go as soon as it sets out.
    AddTo(this, ctx.UiCommon->StateEvent().Subscribe([view](const RouteStateEvent& event) {
      bool hasPortrait = event.Contains(UiWidgetIds::HudUserProfile);
      // The corners change in two of four cases: a completed change with the portrait shows them,
      // and an uncompleted one without it hides them. In the other two they stay as they are,
      // which covers a portrait still on its way in.
      if (view && event.IsCompleted() == hasPortrait) view->SquareCorners->SetActive(hasPortrait);
    }));
  }
};

}  // namespace

UserCurrenciesEntity::UserCurrenciesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Must come before the widget is made: its constructor calls Get for all three types, and
  // UserResourcesLogic throws for a type that has never been set.
  SetCurrencies(_ctx.InitialResources);
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::Resources, AddTo(this, New<CurrenciesWidgetEntity>(_ctx)));
  AddTo(this, _ctx.SetCurrencies.Subscribe([this](const data::Resources& resources) { SetCurrencies(resources); }));
}

// Sets instead of adding, since a record holds whole amounts and replaces whatever has been booked
// until then.
void UserCurrenciesEntity::SetCurrencies(const data::Resources& resources) {
  _ctx.UserResources->Set(data::RewardType::Coins, resources.CoinsAmount);
  _ctx.UserResources->Set(data::RewardType::Birds, resources.BirdsAmount);
  _ctx.UserResources->Set(data::RewardType::Fish, resources.FishAmount);
}

}  // namespace town

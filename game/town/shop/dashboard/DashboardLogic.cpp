/*
 * Holds the dashboard's previews, blank at first and replaced by each successful answer. Refresh
 * fetches, Take converts, and Publish passes the order of the categories on to the signals, while
 * Changed tells the owner to look again.
 */
#include "game/town/shop/dashboard/DashboardLogic.h"

#include "game/network/endpoints/ShopRequests.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

DashboardLogic::DashboardLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  constexpr int BlankCards = 10;
  using enum ShopCategory;
  for (auto category : {Pinned, Tovnik, Entertainment, Profit, Glintra, Secrets, Districts}) {
    _previews.push_back({category, std::vector<CardData>(BlankCards)});
  }
  Publish();
  Refresh();
  AddTo(this, _ctx.Shop.Signals->RefreshRequest->Subscribe([this] { _isDirty = true; }));
}

Task<> DashboardLogic::Refresh() {
  if (!_isDirty || _ctx.RefreshCounter->Value() > 0) co_return;
  _ctx.RefreshCounter->Set(1);
  if (!_hasAnswer) TryInvoke(_ctx.Changed);

  network::ShopDashboardRequest request(_ctx.Shop.NetworkClient);
  // Cleared before the wait, so that a request for a refresh which comes meanwhile sets it again
  // and is noticed as isOvertaken.
  _isDirty = false;
  auto answer = co_await request.GetAsync();
  if (IsDisposed()) co_return;
  _ctx.RefreshCounter->Set(0);

  bool isOvertaken = _isDirty;
  _isDirty |= !answer;
  if (answer) Take(*answer);
  // A failure is told only before the first answer, when a notice has to replace the blank cards.
  // Later the old previews stay.
  if (answer || !_hasAnswer) TryInvoke(_ctx.Changed);
  if (isOvertaken && _ctx.IsScrollVisible->Value()) Refresh();
}

void DashboardLogic::Take(const data::ShopDashboardResponseData& answer) {
  _hasAnswer = true;
  _previews.clear();
  for (auto& entry : answer.Categories) {
    auto category = ShoppingExtensions::ToShopCategory(entry.Category);
    // If a category comes twice, it keeps its first place and takes the later cards.
    auto preview = std::ranges::find(_previews, category, &CategoryPreview::Category);
    if (preview == _previews.end()) preview = _previews.insert(preview, {category});
    preview->Cards = ShoppingExtensions::ConvertAll(entry.ShopItems);
    for (auto& card : preview->Cards) _ctx.Shop.ShopItemCache->UpdateItem(card);
  }
  Publish();
}

void DashboardLogic::Publish() {
  auto& available = _ctx.Shop.Signals->AvailableCategories;
  available.clear();
  for (auto& preview : _previews) available.push_back(preview.Category);
}

}  // namespace town::shop

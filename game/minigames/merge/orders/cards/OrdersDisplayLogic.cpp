/*
 * Keeps a row of cards in step with the active orders. Orders that are added or removed make cards
 * come and go, and changes on the board lead through UpdateAndSort to UpdateCards, which works out
 * how far each order can be filled, and to Sort, which hands the wanted order to the layout group.
 * The place in _cards decides between cards of equal rank. The tasks outlive the call that began
 * them, so they look at IsDisposed after a wait before they touch the cards again.
 */
#include "game/minigames/merge/orders/cards/OrdersDisplayLogic.h"

#include "engine/draw/Camera.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/orders/customers/CustomersLogic.h"
#include "game/minigames/merge/ui/RewardObtainUiView.h"

namespace minigames::merge {

namespace {

// Rewards of one kind share a picture.
std::string KindOf(const ItemMeta& reward) {
  // A special item is known by its type alone, so two that differ just in amount still share a
  // picture.
  return reward.SpecialItem ? std::string(NameOf(reward.SpecialItem->Type)) : reward.Id;
}

}  // namespace

OrdersDisplayLogic::OrdersDisplayLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _game(_ctx.Rules->Parts()),
      _channels(*_game.Channels),
      _view(_ctx.SceneConfig->OrdersUiView),
      _customers(AddTo(this, New<CustomersLogic>({.View = _ctx.SceneConfig->CustomersView,
                                                  .Camera = _ctx.SceneConfig->CameraView->Camera()}))) {
  auto& orders = *_ctx.Rules->Orders->ActiveOrders();
  for (auto& order : orders) _cards.push_back(MakeCard(order));
  ShowFirstCards();
  AddTo(this, orders.Added().Subscribe([this](int, auto& order) { ShowNewCard(order); }));
  AddTo(this, orders.Removed().Subscribe([this](int, auto& order) { ShowLeaving(order); }));
  FollowBoard();
}

OrdersDisplayLogic::~OrdersDisplayLogic() = default;

void OrdersDisplayLogic::FollowBoard() {
  AddTo(this, _channels.ItemAdded->Subscribe([this] { UpdateAndSort(); }));
  AddTo(this, _channels.ItemLeaves->Subscribe([this] { UpdateAndSort(); }));
  AddTo(this, _channels.ItemLockStateChanged->Subscribe([this] { UpdateAndSort(); }));
  AddTo(this, _channels.RewardObtained->Subscribe([this](const Ref<RewardFlight>& flight) {
    auto card = Find(flight->Order->Id());
    if (!card || !card->View) return;
    // Line counts the order's rewards one by one, and card->Rewards has an entry for each, so a
    // repeated reward also finds the picture that it shares.
    auto picture = card->Rewards.at(size_t(flight->Line));
    auto reward = flight->Order->Rewards().at(size_t(flight->Line)).Item;
    flight->Add(_ctx.SceneConfig->RewardObtainUiView->Obtain(picture, reward));
  }));
}

void OrdersDisplayLogic::SetEmulationEnabled(bool isEnabled) {
  _isEmulation = isEnabled;
  // Set before RestoreScale: a child that is still growing then gets 1 from its own tween too, and
  // isn't made small again.
  _view->LayoutGroup->OrdersEmulation = isEnabled;
  if (isEnabled) _view->LayoutGroup->RestoreScale();
  for (auto& card : _cards) {
    if (card->View) card->View->ShowEmulationInfo(isEnabled ? card->Order->Saved().MetaId : "");
  }
}

std::optional<Vec3> OrdersDisplayLogic::PlaceOf(IntoOrder line) const {
  auto card = Find(line.OrderId);
  if (!card || !card->View) return {};
  return _customers->PlaceBehind(card->View->PlaceOfItem(line.Line));
}

OrdersDisplayLogic::CardRef OrdersDisplayLogic::MakeCard(const Ref<OrderEntity>& order) {
  auto card = std::make_shared<Card>(Card{.Order = order, .View = _view->AddOrder()});
  AddItems(card);
  AddRewards(*card);
  // The subscription lasts as long as this object, and so longer than the card. A weak pointer
  // lets the card go; Claim then gets null and stops.
  AddTo(this, card->View->Button->Clicked().Subscribe([this, card = std::weak_ptr(card)] { Claim(card.lock()); }));
  card->View->ShowEmulationInfo(_isEmulation ? order->Saved().MetaId : "");
  AddTo(this, card->View->EmulationButton->Clicked().Subscribe([order = WeakRef(order)] {
    if (auto known = order.Lock()) known->Complete();
  }));
  return card;
}

void OrdersDisplayLogic::AddItems(const CardRef& card) {
  for (auto& line : card->Order->Items()) {
    auto item = card->View->AddItem(line.Item->SmallIconSprite);
    AddTo(this, item->Button->Clicked().Subscribe([this, meta = line.Item] {
      _channels.ShowItemDetails->Execute(meta, AnalyticsItemInfoUiSource::order_item);
    }));
  }
}

// Things first, then what is worth something by itself.
void OrdersDisplayLogic::AddRewards(Card& card) {
  auto& lines = card.Order->Rewards();
  card.Rewards.resize(lines.size());
  std::map<std::string, int> amounts;
  // Summed up before any picture is made, as the first of a kind shows the total at once. Two
  // special items of 50 give 100, two chests give 2.
  for (auto& line : lines) amounts[KindOf(*line.Item)] += line.Item->SpecialItem ? line.Item->SpecialItem->Amount : 1;
  std::map<std::string, Ref<RectTransform>> pictures;
  for (bool isSpecial : {false, true}) {
    for (size_t i = 0; i < lines.size(); ++i) {
      auto& meta = *lines[i].Item;
      if (meta.SpecialItem.has_value() != isSpecial) continue;
      // The lookup adds an empty entry for a new kind, so an empty picture means that this is the
      // first of its kind.
      auto& picture = pictures[KindOf(meta)];
      if (!picture) {
        constexpr Color Black{0, 0, 0, 1};
        Color color = isSpecial ? meta.SpecialItem->RewardColor : Black;
        auto reward = card.View->AddReward({meta.SmallIconSprite, amounts.at(KindOf(meta)), color});
        picture = &RectOf(*reward->Icon);
      }
      card.Rewards[i] = picture;
    }
  }
}

Task<> OrdersDisplayLogic::ShowFirstCards() {
  co_await Yield(FramePhase::LateUpdate);
  if (IsDisposed()) co_return;
  UpdateCards();
  auto sorted = Sorted();
  for (int i = 0; i < int(sorted.size()); ++i) {
    sorted[size_t(i)]->IsInRow = true;
    // Going up from 0, each move leaves those already placed where they are.
    _view->LayoutGroup->MoveNow(sorted[size_t(i)]->Rect(), i);
    _customers->Add(sorted[size_t(i)]->Order->Saved().Owner, sorted[size_t(i)]->Rect(), true);
    // Not awaited: all cards get their places and customers now, and the layout group lets them
    // grow one after the other.
    _view->LayoutGroup->Insert(sorted[size_t(i)]->Rect(), {});
  }
}

Task<> OrdersDisplayLogic::ShowNewCard(Ref<OrderEntity> order) {
  auto card = MakeCard(order);
  // The slot is used up by the first who comes. With three cards and slot 1 the new one goes in at
  // 1, right before the card that is leaving; AtTheEnd is cut down to 3, which is behind all.
  _cards.insert(_cards.begin() + std::ptrdiff_t(std::min(std::exchange(_freeSlot, AtTheEnd), _cards.size())), card);
  UpdateCards();
  // The new card isn't marked as in the row yet, so the others are put in order without it. Sorted
  // is asked again afterwards, as readiness can change during the wait.
  if (!_isEmulation) co_await Sort();
  if (IsDisposed() || !card->View) co_return;
  card->IsInRow = true;
  auto sorted = Sorted();
  auto place = std::ranges::find(sorted, card) - sorted.begin();
  _view->LayoutGroup->MoveNow(card->Rect(), int(place));
  _customers->Add(order->Saved().Owner, card->Rect(), false);
  co_await _view->LayoutGroup->Insert(
      card->Rect(), OnBehalfOf(this, [this] { TryInvoke(_game.PlaySound, MergeSound::OrderCreated); }));
}

// The rewards set off while it still stands.
Task<> OrdersDisplayLogic::ShowLeaving(Ref<OrderEntity> order) {
  auto card = Find(order->Id());
  if (!card) co_return;
  _customers->Thank(card->Rect());
  // Sorted passes over cards whose order is disposed, so ReadyOrder goes on to another card or to
  // null before this one is destroyed.
  if (_channels.ReadyOrder->Value() == card->Rect()) UpdateCards();
  // The next one comes before this card is gone.
  _freeSlot = size_t(std::ranges::find(_cards, card) - _cards.begin());
  co_await _view->LayoutGroup->Remove(card->Rect());
  // Until here the card stays in _cards, so that Find still serves rewards that set off from it
  // and _freeSlot keeps its meaning.
  if (!IsDisposed()) std::erase(_cards, card);
}

Task<> OrdersDisplayLogic::UpdateAndSort() {
  // Several changes in one frame end in a single update. The flag falls before the work begins, so
  // a change during it asks for another.
  if (std::exchange(_isUpdatePending, true)) co_return;
  co_await Yield(FramePhase::LateUpdate);
  _isUpdatePending = false;
  if (IsDisposed()) co_return;
  UpdateCards();
  Sort();
}

void OrdersDisplayLogic::UpdateCards() {
  for (auto& card : _cards) {
    // A claimed card keeps its look while its things are being taken from the board.
    if (!card->IsActive() || card->IsClaimed) continue;
    auto& lines = card->Order->Items();
    int there = 0;
    for (int i = 0; i < int(lines.size()); ++i) {
      bool isThere = IsThere(lines[size_t(i)]);
      card->View->SetItemAvailable(i, isThere);
      there += isThere;
    }
    // Read before Readiness is overwritten, so that the customer cheers when the card becomes
    // ready and not at every update.
    bool wasReady = card->Readiness >= 1;
    card->Readiness = float(there) / float(std::max<size_t>(lines.size(), 1));
    bool isReady = there == int(lines.size());
    card->View->SetReady(isReady);
    if (isReady && !wasReady) _customers->Cheer(card->Rect());
  }
  auto sorted = Sorted();
  // Only the very first card is offered, and not while its claim is under way.
  bool isReady = !sorted.empty() && sorted[0]->Readiness >= 1 && !sorted[0]->IsClaimed;
  _channels.ReadyOrder->Set(isReady ? sorted[0]->Rect() : nullptr);
}

bool OrdersDisplayLogic::IsThere(const OrderEntity::Line& line) const {
  // Each line is looked up by itself, so a single Log1 on the board marks both lines of an order
  // that wants two. Whether it can really be filled shows when it is claimed.
  return line.IsDone || std::ranges::any_of(*_game.Board->Items, [&](auto& entry) {
           return entry.second->IsActive() && entry.second->Meta() == line.Item;
         });
}

// Those that can be filled come first, and of these the ones that lead on.
std::vector<OrdersDisplayLogic::CardRef> OrdersDisplayLogic::Sorted() const {
  // Keys go upwards: readiness 1 becomes -1 and comes before -0.5, and false comes before true, so
  // pool orders stand behind others that are equally ready. Equal keys keep the order in which
  // they were put in, which is that of _cards.
  std::multimap<std::pair<float, bool>, CardRef> byReadiness;
  for (auto& card : _cards) {
    if (card->IsActive() && card->View) byReadiness.emplace(std::pair(-card->Readiness, card->IsPoolOrder()), card);
  }
  std::vector<CardRef> sorted;
  for (auto& [key, card] : byReadiness) sorted.push_back(card);
  return sorted;
}

Task<> OrdersDisplayLogic::Sort() {
  _mustSort = true;
  // While a run is under way the flag gives it one more round, and all callers wait for the same
  // task.
  if (_sorting.IsDone()) _sorting = SortUntilRight();
  return _sorting;
}

Task<> OrdersDisplayLogic::SortUntilRight() {
  while (std::exchange(_mustSort, false)) {
    auto sorted = Sorted();
    // A new first one that can be filled is shown to who has scrolled away.
    int firstId = sorted.empty() ? _firstId : sorted[0]->Order->Id();
    // With no cards firstId equals _firstId, so the comparison fails and sorted[0] isn't touched.
    if (std::exchange(_firstId, firstId) != firstId && sorted[0]->Readiness >= 1) _view->ScrollBack();
    co_await _view->LayoutGroup->Sort(
        SortedRow(), OnBehalfOf(this, [this] { TryInvoke(_game.PlaySound, MergeSound::OrdersResort); }));
    if (IsDisposed()) co_return;
  }
}

std::vector<Ref<RectTransform>> OrdersDisplayLogic::SortedRow() const {
  std::vector<Ref<RectTransform>> row;
  for (auto& card : Sorted()) {
    if (card->IsInRow) row.push_back(card->Rect());
  }
  return row;
}

OrdersDisplayLogic::CardRef OrdersDisplayLogic::Find(int orderId) const {
  auto found = std::ranges::find_if(_cards, [&](auto& card) { return card->Order->Id() == orderId; });
  return found == _cards.end() ? nullptr : *found;
}

Task<> OrdersDisplayLogic::Claim(CardRef card) {
  auto& claim = *_ctx.Rules->ClaimOrder;
  bool canClaim = card && card->IsActive() && !card->IsClaimed && card->Readiness >= 1 && _channels.CanClaim->Value();
  // A second tap stops at IsClaimed, and a tap on another card at the claim that is still running.
  if (!canClaim || claim.IsProcessingOrderClaim()) co_return;
  _game.Analytics->SendOrderClaimed(card->Order->Saved());
  TryInvoke(_game.PlayHaptic, HapticCue::OrderCompleted);
  TryInvoke(_game.PlaySound, MergeSound::OrderCompleted);
  card->IsClaimed = true;
  card->View->HideReadyButton();
  co_await claim.Execute(card->Order);
  // Where that was refused, the button has to come back.
  if (IsDisposed() || !card->IsActive()) co_return;
  card->IsClaimed = false;
  // HideReadyButton has left the view counting as ready. Without this step SetReady(true) in
  // UpdateCards would return early, and the mark would stay shrunk with its animator off.
  card->View->SetReady(false);
  UpdateCards();
}

}  // namespace minigames::merge

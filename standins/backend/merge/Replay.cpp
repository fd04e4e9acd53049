/*
 * Repeats on the server what a player's game reports, one operation after the other. `Do` finds
 * the method for an operation by its name; the method reads its details through `Told`, checks
 * them against the content and the state so far, and then changes the game. What doesn't fit
 * throws `Misfit` and ends the list, with the earlier changes left in place. The order of
 * operations matters, since ids, cells, energy and the clock all build on what came before. Coins,
 * merges and finished orders are added up for the caller.
 */
#include "standins/backend/merge/Replay.h"

namespace standins::backend::merge {

namespace {

using namespace std::chrono_literals;

// The game sends its changes every ten seconds, and they take a moment.
constexpr TimeSpan LongestDelay = 15s;
// Gains come without their time, so the game may rightly count a point or two that returned just before.
constexpr int EnergyInDoubt = 2;

// A cell as the game tells it, with the piece that is said to lie there. `Move` takes a target
// without an item id for a free cell.
struct NamedCell {
  void Fields(engine::Fields& f) {
    f("position", Position);
    f("itemId", ItemId);
    f("metaId", Item);
  }

  IntVec2 Position{0, 0};
  std::optional<int> ItemId;
  std::string Item;
};

void Require(bool condition, std::string_view what) {
  if (!condition) throw Misfit(std::string(what));
}

// Whether as many were drawn as there should be, and each from an entry of its own.
bool IsDrawnFrom(const std::vector<Chance>& chances, int count, const std::vector<std::string>& drawn) {
  std::multiset<std::string> left;
  for (auto& chance : chances) left.insert(chance.Item);
  // Asking for 3 out of 2 entries means both of them, not a failure.
  if (std::ssize(drawn) != std::min<int64_t>(count, std::ssize(chances))) return false;
  return std::ranges::all_of(drawn, [&](auto& item) {
    auto found = left.find(item);
    if (found == left.end()) return false;
    // Erasing by the iterator takes away one copy only. So from the entries A, A and B, a draw of
    // A and A fits, but B and B doesn't.
    left.erase(found);
    return true;
  });
}

TimeSpan ShareOf(TimeSpan all, const merge::Boost& boost) {
  return std::chrono::duration_cast<TimeSpan>(all * double(boost.Percentage) / 100);
}

// Over hours the game's clock may get a little ahead.
bool IsOpening(const Piece& piece, const Item& item, DateTime now) {
  constexpr TimeSpan drift = 15s;
  // What was opened at 12:00 for an hour counts as opening until 12:59:45, so a game whose clock
  // is 15 seconds ahead isn't turned away.
  return item.Opening && piece.OpenedAt && *piece.OpenedAt + item.Opening->Duration > now + drift;
}

}  // namespace

const std::map<std::string, Replay::Operation>& Replay::Operations() {
  static const std::map<std::string, Operation> operations = {
      {"MOVE", &Replay::Move},
      {"MERGE", &Replay::Merge},
      {"SPAWN", &Replay::Spawn},
      {"SELL", &Replay::Sell},
      {"ACTIVATE_ITEM", &Replay::Activate},
      {"APPLY_TO", &Replay::Boost},
      {"CONSUME_ITEM", &Replay::Consume},
      {"POP_INVENTORY", &Replay::TakeFromInventory},
      {"CREATE_ORDER", &Replay::CreateOrder},
      {"SUBMIT_ITEM", &Replay::Deliver},
      {"COMPLETE_ORDER", &Replay::CompleteOrder},
      {"UPGRADE_ORDER_CAPACITY", &Replay::CheckSlots},
      {"UNLOCK_ORDER_POOL", &Replay::CheckPool},
      {"UNLOCK_ORDER_BOX", &Replay::CheckBox},
  };
  return operations;
}

void Replay::Do(const Json& changes) {
  Require(changes.is_array(), "changes are a list");
  for (auto& change : changes) {
    Require(change.is_object(), "an operation is an object");
    // `Told` reads from here, so it must be set before the name is asked for.
    _operation = &change;
    auto name = Told<std::string>("operation");
    auto operation = Operations().find(name);
    Require(operation != Operations().end(), "there is no such operation");
    try {
      (this->*operation->second)();
    } catch (const Misfit& misfit) {
      // The whole operation goes in front of the reason, so that a failure in a long list can be
      // traced. Other exceptions pass through unchanged.
      throw Misfit(fmt::format("{}: {}", ToText(change), misfit.what()));
    }
  }
}

void Replay::Move() {
  Piece& piece = Unlocked("from");
  if (Told<NamedCell>("to").ItemId) {
    // Both pieces must be unlocked to change places, or a locked one could be carried off its
    // cell.
    std::swap(piece.At, Unlocked("to").At);
  } else {
    piece.At = FreeCell("to");
  }
}

void Replay::Merge() {
  // These are copies, since the pieces themselves are removed before the cell and the lock of `to`
  // are needed. Only `from` has to be unlocked: merging onto a locked piece is how it is freed.
  Piece from = Unlocked("from"), to = Named("to");
  auto* next = _content.FindNext(to.Item);
  // The ids must differ, or one piece could be merged with itself. The last item of a chain has no
  // next one and can't be merged.
  Require(from.Id != to.Id && from.Item == to.Item && !to.IsHidden && next, "these can't be merged");
  Remove(from.Id);
  Remove(to.Id);
  Place(NewId("newItemClientId"), next->Id, to.At);
  if (to.IsLocked) {
    // The four neighbours become visible but stay locked, and those across the corners are left
    // alone. Sides beyond the edge simply find no piece.
    for (IntVec2 side : {IntVec2(0, 1), IntVec2(1, 0), IntVec2(0, -1), IntVec2(-1, 0)}) Reveal(to.At + side);
  }
  ++Merges;
}

void Replay::Spawn() {
  Piece& source = Unlocked("from");
  auto& item = ItemOf(source);
  auto& generator = item.Generator;
  Require(generator.has_value(), "it makes nothing");
  auto made = Told<std::string>("id");
  Require(std::ranges::count(generator->Makes, made, &Chance::Item) > 0, "it doesn't make that");
  CheckLuck(generator->Makes, made);
  // The source still lies on the board here, so what it makes can't take its cell, even if this
  // use is its last.
  IntVec2 cell = FreeCell("to");

  DateTime now = TurnClockTo("now");
  Require(!item.Opening || (source.OpenedAt && !IsOpening(source, item, now)), "it isn't open");
  // The rest counts from the last use. With 3 usages, the fourth must come at least one cooldown
  // after the third, and it starts a new round. Without a cooldown there is no further round.
  if (source.Uses >= generator->Usages) {
    Require(generator->Cooldown && source.UsedAt + *generator->Cooldown <= now, "it is resting");
    source.Uses = 0;
  }
  Spend(generator->Cost, now);
  source.UsedAt = now;
  ++source.Uses;
  // `Remove` and `Place` both change the list that `source` refers into, so it can't be used from
  // here on.
  if (source.Uses >= generator->Usages && !generator->Cooldown) Remove(source.Id);
  Place(NewId("clientId"), made, cell);
}

// Each draw multiplies the luck by what makes one on average, so only one honest player in a billion draws gets so far.
void Replay::CheckLuck(const std::vector<Chance>& chances, const std::string& drawn) {
  constexpr double MostLuck = 20.7;
  double all = 0, ofThis = 0;
  for (auto& chance : chances) {
    all += chance.Weight;
    if (chance.Item == drawn) ofThis += chance.Weight;
  }
  // For weights 3 and 1, the rare item gives 2 * 1/4 = 0.5 and adds about 0.69, while the common
  // one gives 1.5 and takes away about 0.41, though never below 0. From 0, the thirtieth rare draw
  // in a row reaches about 20.8 and is refused. Items of equal weight leave the luck as it is.
  _game.Luck = std::max(0.0, _game.Luck - std::log(double(chances.size()) * ofThis / all));
  Require(_game.Luck < MostLuck, "nobody is so lucky");
}

void Replay::Sell() {
  Piece& piece = Unlocked("soldItemCords");
  auto& price = ItemOf(piece).Price;
  Require(price.has_value(), "nobody buys it");
  Coins += price->Coins;
  Remove(piece.Id);
}

void Replay::Activate() {
  Piece& piece = Unlocked("coord");
  Require(ItemOf(piece).Opening && !piece.OpenedAt, "it can't be opened");
  DateTime now = TurnClockTo("time");
  // Only one piece may be opening at a time. One that is within the drift of its end no longer
  // stands in the way.
  bool isOneOpening =
      std::ranges::any_of(_game.Pieces, [&](auto& other) { return IsOpening(other, ItemOf(other), now); });
  Require(!isOneOpening, "another one is being opened");
  piece.OpenedAt = now;
}

// What a booster has saved is remembered by an earlier beginning.
void Replay::Boost() {
  Piece& booster = Unlocked("from");
  Piece& target = Unlocked("to");
  auto& item = ItemOf(target);
  auto& boost = ItemOf(booster).Boost;
  Require(boost.has_value(), "it is no booster");
  // The share is taken of the whole duration, not of what is left: a booster of 50 percent on a
  // two-hour opening moves its beginning an hour back. The resting time of a generator is
  // shortened in the same way, through its last use.
  if (item.Opening) {
    Require(target.OpenedAt.has_value(), "it isn't being opened");
    *target.OpenedAt -= ShareOf(item.Opening->Duration, *boost);
  } else {
    bool isResting = item.Generator && item.Generator->Cooldown && target.Uses >= item.Generator->Usages;
    Require(isResting, "it isn't resting");
    target.UsedAt -= ShareOf(*item.Generator->Cooldown, *boost);
  }
  Remove(booster.Id);
}

void Replay::Consume() {
  Piece& piece = Unlocked("from");
  auto& worth = ItemOf(piece).Worth;
  Require(worth && worth->Type == Worth::Energy, "it has no energy");
  Gain(worth->Amount);
  Remove(piece.Id);
}

void Replay::TakeFromInventory() {
  // The id and the free cell are both checked before the inventory gives anything up.
  int id = NewId("newItemClientId");
  Require(!_game.Inventory.empty(), "the inventory is empty");
  Place(id, _game.Inventory.back(), FreeCell("to"));
  _game.Inventory.pop_back();
}

void Replay::CreateOrder() {
  Visit visit{.Id = NewId("id"),
              .Order = Told<std::string>("meta"),
              .Customer = Told<std::string>("owner"),
              .Rewards = Told<std::vector<std::string>>("rewards")};
  auto wants = Told<std::vector<std::string>>("items");
  auto source = Told<std::string>("source");
  // Every other type is looked up among the pools.
  bool isOfBox = Told<std::string>("type") == "BOX_ORDER";
  auto* box = isOfBox ? _content.FindBox(source) : nullptr;
  auto* pool = isOfBox ? nullptr : _content.FindPool(source);
  Require(box || pool, "nobody gives such orders");

  auto& orders = box ? box->Orders : pool->Orders;
  auto order = std::ranges::find(orders, visit.Order, &Order::Id);
  Require(order != orders.end(), "this order is another's");
  Require(std::ssize(_game.Visits) < _game.Slots, "there is no place for it");
  Require(std::ranges::count(_game.Visits, visit.Order, &Visit::Order) == 0, "it is there already");
  // The wants and rewards were drawn by the game, so here they are only held against what the
  // order allows, in whatever sequence they come.
  Require(IsDrawnFrom(order->Wants, order->WantedCount, wants), "it doesn't ask for that");
  Require(IsDrawnFrom(order->Rewards, order->RewardCount, visit.Rewards), "it doesn't give that");
  constexpr size_t longestName = 64;
  Require(visit.Customer.size() <= longestName, "nobody is called so");
  if (box) {
    auto filled = _game.Boxes.find(source);
    // The number kept for a box is the index of its next order, and `CompleteOrder` moves it on.
    // After two finished orders it is 2, and only the third can come.
    bool isNext = filled != _game.Boxes.end() && filled->second == order - orders.begin();
    Require(isNext, "it isn't this order's turn");
  } else {
    TakeFromPool(source, *order);
  }
  for (auto& item : wants) visit.Wants.push_back({item});
  _game.Visits.push_back(std::move(visit));
}

void Replay::TakeFromPool(const std::string& pool, const Order& order) {
  auto history = _game.Pools.find(pool);
  Require(history != _game.Pools.end(), "the pool isn't open");
  auto& last = history->second;
  Require(std::ranges::count(last, order.Id) == 0, "it came only just now");
  last.push_back(order.Id);
  // The oldest stand in front. With a depth of 2, taking C after A and B leaves B and C, and A may
  // come again.
  if (std::ssize(last) > _content.FindPool(pool)->HistoryDepth) last.erase(last.begin());
  ++_game.PoolOrders;
}

void Replay::Deliver() {
  Piece& piece = Find(_game.Pieces, Told<int>("itemClientId"));
  Visit& visit = Find(_game.Visits, Told<int>("orderClientId"));
  // Each piece fills one open line, so a customer who wants the same item twice needs two pieces.
  auto isWanted = [&](auto& line) { return !line.IsDelivered && line.Item == piece.Item; };
  auto line = std::ranges::find_if(visit.Wants, isWanted);
  Require(!piece.IsLocked && line != visit.Wants.end(), "this customer doesn't want it");
  line->IsDelivered = true;
  Remove(piece.Id);
}

void Replay::CompleteOrder() {
  // A copy, because the visit is erased before its rewards are paid.
  Visit visit = Find(_game.Visits, Told<int>("orderClientId"));
  auto* order = _content.FindOrder(visit.Order);
  // The visit is part of the saved game and may name an order that the content no longer has.
  Require(order, "there are no such orders any more");
  Require(std::ranges::all_of(visit.Wants, &Visit::Line::IsDelivered), "something is missing");
  std::erase_if(_game.Visits, [&](auto& other) { return other.Id == visit.Id; });
  for (auto& reward : visit.Rewards) Reward(reward);

  for (auto& box : _content.Boxes) {
    auto filled = _game.Boxes.find(box.Id);
    // After the last order of a box its number equals the count of orders, so the range must be
    // checked before the order is looked up.
    bool isCurrent = filled != _game.Boxes.end() && filled->second < std::ssize(box.Orders) &&
                     box.Orders[size_t(filled->second)].Id == visit.Order;
    if (isCurrent) ++filled->second;
  }
  if (auto& completion = order->Completion) {
    _game.Slots += completion->Slots;
    // `try_emplace` leaves a pool or box that is open already as it is, with its history or its
    // place.
    if (!completion->Pool.empty()) _game.Pools.try_emplace(completion->Pool);
    if (!completion->Box.empty()) _game.Boxes.try_emplace(completion->Box);
  }
  ++Orders;
}

// What an order leaves behind is known here from its end. The game tells it as well, and must have come to the same.
void Replay::CheckSlots() { Require(Told<int>("newOrderCapacity") == _game.Slots, "there are more or fewer places"); }
void Replay::CheckPool() {
  Require(_game.Pools.contains(Told<std::string>("orderPoolMetaBusinessId")), "the pool isn't open");
}
void Replay::CheckBox() {
  Require(_game.Boxes.contains(Told<std::string>("orderBoxMetaBusinessId")), "the box isn't open");
}

Piece& Replay::Named(std::string_view name) {
  auto cell = Told<NamedCell>(name);
  Piece& piece = Find(_game.Pieces, cell.ItemId.value_or(0));
  // The id alone would find the piece. Cell and item are compared as well, to notice when the game
  // and the replay have drifted apart.
  Require(piece.At == cell.Position && piece.Item == cell.Item, "the item lies elsewhere, or is another one");
  return piece;
}

Piece& Replay::Unlocked(std::string_view name) {
  Piece& piece = Named(name);
  Require(!piece.IsLocked, "the item is locked");
  return piece;
}

IntVec2 Replay::FreeCell(std::string_view name) const {
  auto cell = Told<NamedCell>(name).Position;
  // The width is the number of words in the first row, so "Tree1 . (Tree1)" makes it 3. The board
  // needs at least one row, and the others are taken to be as long.
  std::istringstream words(_rules.Board.front());
  IntVec2 size(std::distance(std::istream_iterator<std::string>(words), {}), _rules.Board.size());
  bool isOnBoard = cell.x >= 0 && cell.y >= 0 && cell.x < size.x && cell.y < size.y;
  Require(isOnBoard && std::ranges::count(_game.Pieces, cell, &Piece::At) == 0, "there is no room");
  return cell;
}

int Replay::NewId(std::string_view name) {
  int id = Told<int>(name);
  // Since each new id must follow the last one exactly, a changeset that creates something can't
  // be applied a second time.
  Require(id == _game.LastId + 1, "ids are given one after the other, and once");
  return _game.LastId = id;
}

// The reference holds only until something is added to or removed from the list.
template <class T>
T& Replay::Find(std::vector<T>& all, int id) const {
  auto found = std::ranges::find(all, id, &T::Id);
  if (found == all.end()) throw Misfit(fmt::format("there is no {}", id));
  return *found;
}

void Replay::Place(int id, const std::string& item, IntVec2 cell) {
  _game.Pieces.push_back({.Id = id, .Item = item, .At = cell});
}

void Replay::Remove(int id) {
  std::erase_if(_game.Pieces, [&](auto& piece) { return piece.Id == id; });
}

void Replay::Reveal(IntVec2 cell) {
  auto hidden = std::ranges::find(_game.Pieces, cell, &Piece::At);
  if (hidden != _game.Pieces.end()) hidden->IsHidden = false;
}

void Replay::Reward(const std::string& id) {
  auto& item = _content.Get(id);
  // What has a size goes into the inventory. Coins have none, and count at once through their
  // worth.
  if (item.Size) _game.PutIntoInventory(_content, id);
  if (!item.Worth) return;
  if (item.Worth->Type == Worth::Energy) {
    Gain(item.Worth->Amount);
  } else {
    Coins += item.Worth->Amount;
  }
}

// This may be told hours later, by who has put the game away meanwhile. But nothing happens before what was told last,
// or in the future, so nobody gains more time than has passed.
DateTime Replay::TurnClockTo(std::string_view name) {
  // With the clock at 12:00 and the present at 12:30, a told 12:40 becomes 12:30 and a told 11:50
  // becomes 12:00.
  return _game.Clock = std::max(_game.Clock, std::min(Told<DateTime>(name), _now));
}

// When something without a time can have been done.
DateTime Replay::Earliest() const { return std::max(_game.Clock, _now - LongestDelay); }

void Replay::Spend(int energy, DateTime now) {
  _game.Rest(_rules, now);
  // The doubt lets the energy fall below zero, to -2 at the lowest, so whatever was granted too
  // early is still owed.
  Require(_game.Energy + EnergyInDoubt >= energy, "there is too little energy");
  // At full energy no point is on its way back, so the period begins with this spending. Otherwise
  // the one that is running goes on. This has to be decided before the energy is taken.
  if (_game.Energy >= _rules.Energy) _game.RestedAt = now;
  _game.Energy -= energy;
}

void Replay::Gain(int energy) {
  // What has returned by then is counted first, and the gain comes on top without a limit, so it
  // can exceed the maximum.
  _game.Rest(_rules, Earliest());
  _game.Energy += energy;
}

}  // namespace standins::backend::merge

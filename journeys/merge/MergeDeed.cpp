/*
 * Picks the next single move in the merge-two game without carrying it out. Each call builds a
 * `Plan` from the current rules, which sorts the items, chooses the orders to work on and counts
 * the free cells. `Next` then tries its ideas in a fixed order and returns the first that yields a
 * deed. The counts hold for the board as it was, so after each deed the caller has to ask again.
 */
#include "journeys/merge/MergeDeed.h"

#include "game/minigames/merge/orders/OrdersEntity.h"

namespace journeys {

namespace {

using namespace merge;
using ItemRef = Ref<ItemEntity>;

// With fewer free cells than this, nothing more is put on the board that isn't needed.
constexpr int ElbowRoom = 4;

// Without a chain the answer is no, so two items that both lack one don't count as related.
bool IsOfChain(const ItemMeta& item, const Ref<const SequenceMeta>& chain) { return chain && item.Sequence == chain; }

// In items of the chain's lowest level.
int64_t WorthOf(const ItemMeta& item) { return int64_t(1) << item.Sequence->GetLevel(item.Id); }

// A chest that is being opened or has been.
bool IsBegun(const ItemEntity& item) {
  return item.Activation() && item.Activation()->Status() != ActivationStatus::Wait;
}

class Plan {
 public:
  // Hidden items are in neither list but still take up a cell: 63 cells with 60 items leave room
  // for 3. `ChooseOrders` needs `_free` to be filled, since it counts what is on the board.
  explicit Plan(const GameRules& rules) : _rules(rules), _game(rules.Parts()) {
    for (auto& [id, item] : *_game.Board->Items) {
      if (!item->IsHidden()) (item->IsActive() ? _free : _locked).push_back(item);
    }
    ChooseOrders();
    _room = _game.Board->Grid->Size().x * _game.Board->Grid->Size().y - int(_game.Board->Items->Count());
  }

  std::optional<MergeDeed> Next() const {
    // The order is the strategy: orders are claimed before their items could go elsewhere, merging
    // comes before making more, and selling is the last resort.
    for (auto idea : {&Plan::Claim, &Plan::Merge, &Plan::Boost, &Plan::Open, &Plan::Recover, &Plan::TakeOut,
                      &Plan::Make, &Plan::Sell}) {
      if (auto deed = (this->*idea)()) return deed;
    }
    return {};
  }

 private:
  using Idea = std::optional<MergeDeed>;
  using Kind = MergeDeed::Kind;

  // Who came first is served first. Others can wait for their turn if they want something of the same chain.
  void ChooseOrders() {
    auto waiting = _rules.Orders->ActiveOrders()->Items();
    std::ranges::sort(waiting, {}, &OrderEntity::Id);
    std::set<const SequenceMeta*> busyChains;
    for (auto& order : waiting) {
      auto isBusy = [&](auto& line) { return busyChains.contains(line.Item->Sequence.Get()); };
      // One line of a busy chain puts off the whole order, and its items aren't reserved either.
      // If an earlier order lacks a high item of a chain, a later one for a low item of it waits.
      if (std::ranges::any_of(order->Items(), isBusy)) continue;
      _orders.push_back(order);
      for (auto& line : order->Items()) {
        // Adds 0 for a line that is done but still makes an entry, so a key in `_wanted` doesn't
        // mean that something is missing.
        _wanted[line.Item.Get()] += !line.IsDone;
        // A chain is busy just while the item has yet to be made. If it is on the board already,
        // later orders may use the chain.
        if (!line.IsDone && CountOf(*line.Item) == 0) busyChains.insert(line.Item->Sequence.Get());
      }
    }
  }

  // Counts free items alone, as locked ones can't be given away. Kinds are told apart by the
  // address of their meta.
  int CountOf(const ItemMeta& meta) const {
    return int(std::ranges::count_if(_free, [&](auto& item) { return item->Meta().Get() == &meta; }));
  }
  // What customers wait for is kept for them.
  int SpareOf(const ItemMeta& meta) const {
    // Can be negative: one on the board and two wanted gives -1.
    auto wanted = _wanted.find(&meta);
    return CountOf(meta) - (wanted == _wanted.end() ? 0 : wanted->second);
  }
  bool HasEnergy() const { return _game.Energy->CanSpend(1); }

  Idea Claim() const {
    for (auto& order : _orders) {
      auto isThere = [&](auto& line) { return line.IsDone || CountOf(*line.Item) > 0; };
      if (std::ranges::all_of(order->Items(), isThere)) return MergeDeed{.What = Kind::Claim, .Order = order};
    }
    return {};
  }

  // What opens another cell comes first.
  Idea Merge() const {
    for (auto* targets : {&_locked, &_free}) {
      for (auto& item : _free) {
        auto& meta = *item->Meta();
        if (IsBegun(*item) || !meta.Sequence || !meta.Sequence->GetNextItemOrNull(meta)) continue;
        // Merging onto a locked item uses up one free item, merging two free ones uses both. With
        // three on the board and two wanted, the spare one may go onto a locked twin but not onto
        // a free one.
        if (SpareOf(meta) < (targets == &_locked ? 1 : 2)) continue;
        for (auto& target : *targets) {
          // `_free` also holds the item itself, which can't be its own partner.
          if (target != item && target->Meta() == item->Meta() && !IsBegun(*target))
            return MergeDeed{Kind::Merge, item, target};
        }
      }
    }
    return {};
  }

  Idea Boost() const {
    for (auto& booster : _free) {
      if (!booster->Meta()->Booster) continue;
      for (auto& target : _free) {
        if (target->Cooldown()) return MergeDeed{Kind::Boost, booster, target};
      }
    }
    return {};
  }

  // Chests, one after the other.
  Idea Open() const {
    bool isOneOpening = std::ranges::any_of(_free, [](auto& item) {
      return item->Activation() && item->Activation()->Status() == ActivationStatus::Process;
    });
    for (auto& item : _free) {
      if (!item->Activation()) continue;
      auto status = item->Activation()->Status();
      // An opened chest gives something only while there is a cell for it and it has uses left. A
      // closed one is begun when no other is opening.
      bool canTakeOut = status == ActivationStatus::Done && _room > 0 && item->Generator()->CanUse();
      if (canTakeOut || (status == ActivationStatus::Wait && !isOneOpening)) return MergeDeed{Kind::Use, item};
    }
    return {};
  }

  Idea Recover() const {
    auto energy = std::ranges::find_if(_free, [](auto& item) { return item->Meta()->SpecialItem.has_value(); });
    // Kept back until either the energy or the room has run out.
    if (energy == _free.end() || (HasEnergy() && _room > 0)) return {};
    return MergeDeed{Kind::Use, *energy};
  }

  // A chest more than the one that is being opened is better kept where it takes no room.
  Idea TakeOut() const {
    auto next = _game.Inventory->Peek();
    bool isChest = next && next->Activation;
    auto isOnBoard = [](auto& item) { return bool(item->Activation()); };
    // A chest stays in the inventory while any other lies free on the board, whatever its state.
    if (!next || _room < ElbowRoom || (isChest && std::ranges::any_of(_free, isOnBoard))) return {};
    return MergeDeed{.What = Kind::TakeOut};
  }

  Idea Make() const {
    if (!HasEnergy() || _room < 1) return {};
    for (auto& order : _orders) {
      for (auto& line : order->Items()) {
        // Lines that are done or whose item is on the board need no source. If no generator serves
        // a missing item, any usable one is taken below.
        auto generator = line.IsDone || CountOf(*line.Item) > 0 ? nullptr : FindSourceOf(line.Item->Sequence);
        if (generator) return MergeDeed{Kind::Use, generator};
      }
    }
    auto any = FindSourceOf(nullptr);
    return any ? Idea(MergeDeed{Kind::Use, any}) : Idea();
  }

  // The best generator for a chain, or for any.
  ItemRef FindSourceOf(const Ref<const SequenceMeta>& chain) const {
    ItemRef best;
    for (auto& item : _free) {
      bool canMake = item->Generator() && !item->Activation() && item->Generator()->CanUse() &&
                     _game.Energy->CanSpend(item->Generator()->EnergyConsumption());
      // Worth doubles with each level, so level 5 (32) beats level 3 (8). Among equals the first
      // one found stays.
      if (!canMake || (best && WorthOf(*item->Meta()) <= WorthOf(*best->Meta()))) continue;
      auto leadsThere = [&](auto& made) { return !chain || made.Item.Lock()->Sequence == chain; };
      if (std::ranges::any_of(item->Meta()->Generator->GeneratedItems, leadsThere)) best = item;
    }
    return best;
  }

  // Only for room: the cheapest, and rather of a chain that nobody waits for.
  Idea Sell() const {
    // With cells left there is no need to sell, and without energy nothing could be made to fill
    // the room.
    if (!HasEnergy() || _room > 0) return {};
    ItemRef cheapest;
    std::pair<bool, uint32_t> least{true, std::numeric_limits<uint32_t>::max()};
    for (auto& item : _free) {
      auto& meta = *item->Meta();
      if (!meta.SellPrice || SpareOf(meta) < 1) continue;
      bool isWanted = std::ranges::any_of(
          _wanted, [&](auto& wanted) { return wanted.second > 0 && IsOfChain(*wanted.first, meta.Sequence); });
      // Pairs compare their first part first, and false is less than true: an item of an unwanted
      // chain at 50 is sold before a wanted one at 5.
      std::pair price(isWanted, *meta.SellPrice);
      if (price >= least) continue;
      cheapest = item;
      least = price;
    }
    return cheapest ? Idea(MergeDeed{Kind::Sell, cheapest}) : Idea();
  }

  // Both are references, so the rules have to outlive the plan.
  const GameRules& _rules;
  const GameParts& _game;
  std::vector<ItemRef> _free, _locked;
  std::vector<Ref<OrderEntity>> _orders;
  std::map<const ItemMeta*, int> _wanted;
  int _room = 0;
};

}  // namespace

std::optional<MergeDeed> NextMergeDeed(const GameRules& rules) { return Plan(rules).Next(); }

}  // namespace journeys

/*
 * Keeps a picture of the merge-two game in plain values and tells how a later one differs from it.
 * The constructor copies board, inventory, orders, coins and energy, and `DifferencesTo` is called
 * on the earlier memory with the later one as its argument. Time goes on between the two, so rests
 * and energy are compared as they should be by the later moment, within small tolerances.
 */
#include "journeys/merge/MergeMemory.h"

#include "game/minigames/merge/orders/OrdersEntity.h"

namespace journeys {

namespace {

using namespace minigames::merge;
using namespace std::chrono_literals;

// The backend gives a little, as it doesn't believe the device's clock.
constexpr TimeSpan TimeInDoubt = 20s;
constexpr int EnergyInDoubt = 2;

}  // namespace

// Holds no reference to the game, so it can be compared after the game has been closed and started
// again.
MergeMemory::MergeMemory(const GameRules& rules) {
  auto& game = rules.Parts();
  _time = game.GetCurrentUtcTime();
  for (auto& [id, item] : *game.Board->Items) {
    auto cell = *game.Board->CoordOf(*item);
    Thing thing{.Name = fmt::format("{} ({})", item->Meta()->Id, NameOf(item->LockState()))};
    // Just the closed state is noted. A chest that is opening may be done by the next look, which
    // is no loss.
    if (item->Activation() && item->Activation()->Status() == ActivationStatus::Wait) thing.Name += ", closed";
    if (auto wait = item->Cooldown()) thing.ReadyAt = wait->StartUtcTime + wait->Duration;
    if (item->Generator()) thing.Uses = item->Generator()->UsagesLeft();
    _things[{cell.x, cell.y}] = std::move(thing);
  }
  for (auto& item : *game.Inventory->InventoryItems()) _inventory.push_back(item->Id);
  for (auto& order : *rules.Orders->ActiveOrders()) {
    std::string words = fmt::format("{} {} of {}", order->Id(), order->Saved().MetaId, order->Saved().Owner);
    for (auto& line : order->Items()) words += fmt::format(", {}{}", line.Item->Id, line.IsDone ? " is there" : "");
    _orders.push_back(std::move(words));
  }
  // Sorted, so that the same orders in another sequence are no difference. The inventory keeps its
  // sequence, which does count.
  std::ranges::sort(_orders);
  _coins = int(game.Currency->Coins()->Value());
  _energy = int(game.Energy->Current()->Value());
  _mostEnergy = int(game.Energy->Max());
  _nextPointAt = game.Energy->NextPointAt()->Value();
  _recoverTime = game.Energy->RecoverTime();
}

std::vector<std::string> MergeMemory::DifferencesTo(const MergeMemory& later) const {
  std::vector<std::string> differences;
  auto compare = [&](std::string_view what, const std::string& before, const std::string& now) {
    if (before != now) differences.push_back(fmt::format("{}: {} instead of {}", what, now, before));
  };
  std::set<std::pair<int, int>> cells;
  for (auto* things : {&_things, &later._things}) {
    // Cells of both memories, so that things that vanished and things that appeared are both
    // found.
    for (auto& [cell, thing] : *things) cells.insert(cell);
  }
  for (auto cell : cells) {
    auto describe = [cell](auto& things) {
      auto found = things.find(cell);
      return found == things.end() ? Thing{.Name = "nothing"} : found->second;
    };
    Thing before = describe(_things), now = describe(later._things);
    auto what = fmt::format("({}, {})", cell.first, cell.second);
    compare(what, before.Name, now.Name);
    // Uses and rest matter only if the same thing is still there, or one change would be told
    // twice. `IsSame` is called on the later memory because it measures the rests at its own
    // `_time`.
    if (before.Name == now.Name && !later.IsSame(before, now)) {
      auto words = [&](const Thing& thing) {
        auto left = thing.ReadyAt ? std::max(TimeSpan(), *thing.ReadyAt - later._time) : TimeSpan();
        return fmt::format("{} uses, ready in {} s", thing.Uses, left / 1s);
      };
      compare(what + " " + now.Name, words(before), words(now));
    }
  }
  auto compareRewarded = [&](std::string_view what, bool isKept, const std::string& before, const std::string& now) {
    // A gain is still told, but with `More` in front, which sets it apart from a loss.
    compare(isKept ? fmt::format("{}{}", More, what) : std::string(what), before, now);
  };
  compareRewarded("in the inventory", IsInventoryKeptBy(later), fmt::format("{}", fmt::join(_inventory, ", ")),
                  fmt::format("{}", fmt::join(later._inventory, ", ")));
  compare("orders", fmt::format("{}", fmt::join(_orders, "; ")), fmt::format("{}", fmt::join(later._orders, "; ")));
  compareRewarded("coins", later._coins > _coins, std::to_string(_coins), std::to_string(later._coins));
  if (std::abs(EnergyAt(later._time) - later._energy) > EnergyInDoubt) {
    compare("energy", std::to_string(EnergyAt(later._time)), std::to_string(later._energy));
  }
  return differences;
}

// At the time of this memory.
bool MergeMemory::IsSame(const Thing& before, const Thing& now) const {
  // A rest that is over counts as 0, just like none at all. A generator due at 12:00 and looked at
  // by 13:00 thus matches one without a rest.
  TimeSpan left = before.ReadyAt ? std::max(TimeSpan(), *before.ReadyAt - _time) : TimeSpan();
  TimeSpan leftNow = now.ReadyAt ? std::max(TimeSpan(), *now.ReadyAt - _time) : TimeSpan();
  // With the end of its rest a generator has all its uses again.
  bool hasRested = before.ReadyAt && leftNow == TimeSpan();
  return std::chrono::abs(left - leftNow) <= TimeInDoubt && (hasRested || before.Uses == now.Uses);
}

// True if the old items are all still there in their old sequence, with others allowed in between:
// a, b is kept by a, x, b but not by b, a. An empty inventory is kept by any.
bool MergeMemory::IsInventoryKeptBy(const MergeMemory& later) const {
  auto kept = _inventory.begin();
  for (auto& item : later._inventory) {
    if (kept != _inventory.end() && item == *kept) ++kept;
  }
  return kept == _inventory.end();
}

// The first point comes at `_nextPointAt` and another after each full recover time. With 10
// energy, the next point at 10:00 and 2 minutes for each, 10:05 gives 1 + 2 = 3 points and so 13,
// capped at `_mostEnergy`.
int MergeMemory::EnergyAt(DateTime time) const {
  if (!_nextPointAt || time < *_nextPointAt) return _energy;
  auto points = 1 + (time - *_nextPointAt) / _recoverTime;
  return int(std::min<int64_t>(_mostEnergy, _energy + points));
}

}  // namespace journeys

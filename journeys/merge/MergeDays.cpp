/*
 * Has a bot play the merge-two game over several days and gathers what goes wrong. `PlayDay` moves
 * the clock to each arrival and calls `Visit`, which compares the game with the memory of the last
 * visit, plays, has `Review` look at the board and the orders, and takes a new memory for the next
 * time. The sums of a day pass through its visits and end up in one line for `_tell`.
 */
#include "journeys/merge/MergeDays.h"

#include "engine/frame/Calendar.h"
#include "game/minigames/merge/diagnostics/OrderDiagnosticLogic.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "journeys/player/MergeGame.h"

namespace journeys {

namespace {

using namespace minigames::merge;

constexpr TimeSpan BetweenVisits = 5h, LongestOrder = 48h;

}  // namespace

// `_player` is declared before `_firstMorning` and so is made first, which means the calendar is
// read with the player already there.
MergeDays::MergeDays(uint32_t seed, std::function<void(const std::string&)> tell)
    : _player("new", {.Seed = seed}), _tell(std::move(tell)), _firstMorning(The<Calendar>().UtcNow()) {}

void MergeDays::PlayDay(int visits) {
  Sums today;
  ++_day;
  for (int visit = 0; visit < visits; ++visit) {
    // Counted from the first morning, so that time spent playing doesn't shift later visits: the
    // second visit of day 2 is due after 24 + 5 = 29 hours.
    DateTime arrival = _firstMorning + (_day - 1) * 24h + visit * BetweenVisits;
    // Before the very first visit there is no memory, and nothing to restart.
    if (_memory) _player.Crash(arrival - The<Calendar>().UtcNow());
    Visit(today);
  }
  _tell(fmt::format("Day {:2}  {:3} min {:5} touches {:4} merges {:3} orders {:5} coins {:3} locked  new: {}", _day,
                    today.Played / 1min, today.Touches, today.Merges, today.Orders, today.Coins, _lockedCells,
                    fmt::join(today.NewThings, " ")));
  if (today.Orders == 0) Complain("no order could be filled");
}

void MergeDays::Leave() {
  _player.Tap("Stage/Close");
  _player.WaitFor("Games/Merge/Play");
}

void MergeDays::Visit(Sums& today) {
  EnterTheMergeGame(_player);
  // Taken after entering, so the way into the game doesn't count as time played.
  DateTime arrival = The<Calendar>().UtcNow();
  MergeVisit visit(_player);
  auto& rules = *visit.Rules();
  if (_memory) {
    for (auto& difference : _memory->DifferencesTo(MergeMemory(rules)))
      Complain("the game has forgotten " + difference);
  }
  // Coins are counted as the difference over the visit, so spending lowers the sum.
  int coins = int(rules.Parts().Currency->Coins()->Value());
  // It logs an error when it finds an order that can't be filled.
  auto diagnostics = New<OrderDiagnosticLogic>(visit.Rules());
  visit.Play();
  diagnostics->Dispose();
  for (auto& error : _player.Game().TakeErrors()) Complain(error);

  today.Touches += visit.Touches;
  today.Merges += visit.Merges;
  today.Orders += visit.Orders;
  today.Coins += int(rules.Parts().Currency->Coins()->Value()) - coins;
  today.Played += The<Calendar>().UtcNow() - arrival;
  Review(rules, today);
  // As the game is put away, it tells the backend what it hasn't yet.
  _player.LeaveFor(1s);
  _player.Wait(0.1s);
  // Comes last, so that it includes what still changed while the game was put away.
  _memory.emplace(rules);
}

void MergeDays::Review(const GameRules& rules, Sums& today) {
  auto& game = rules.Parts();
  // A visit should end for want of energy. If some is left, the bot found nothing to do with it.
  if (game.Energy->CanSpend(1)) {
    Complain(fmt::format("nothing can be done, with {} energy left", game.Energy->Current()->Value()));
  }
  _lockedCells = 0;
  for (auto& [id, item] : *game.Board->Items) {
    _lockedCells += !item->IsActive();
    // `insert` reports true just the first time, so a thing is new once in all the days, and not
    // before it is unlocked.
    if (item->IsActive() && _knownThings.insert(item->Meta()->Id).second) today.NewThings.push_back(item->Meta()->Id);
  }
  // Built afresh from the active orders, so those that are gone drop out. An order's time starts
  // at the review that first sees it.
  std::map<int, DateTime> waiting;
  for (auto& order : *rules.Orders->ActiveOrders()) {
    auto known = _waitingSince.find(order->Id());
    DateTime since = known == _waitingSince.end() ? The<Calendar>().UtcNow() : known->second;
    waiting[order->Id()] = since;
    if (The<Calendar>().UtcNow() - since >= LongestOrder) {
      Complain(
          fmt::format("{} has been waiting for {} h", order->Saved().MetaId, (The<Calendar>().UtcNow() - since) / 1h));
    }
  }
  _waitingSince = std::move(waiting);
}

void MergeDays::Complain(const std::string& complaint) {
  _complaints.push_back(fmt::format("day {}: {}", _day, complaint));
  _tell("COMPLAINS on " + _complaints.back());
}

}  // namespace journeys

/*
 * Plays through the whole merge content as a tireless player would, and checks that nothing in it
 * stays out of reach. The walk merges what the dealt board offers, then follows the first box
 * order by order into the boxes and pools that its orders open. What is owned, what is still
 * locked and the number of slots carry over from step to step, so the order of the calls decides
 * what counts as reached. The test expects no fault in the rules as they are, and a certain one
 * after each slip.
 */
#include "engine/files/GameFolder.h"
#include "standins/backend/RuleBook.h"
#include "standins/backend/merge/MergeGame.h"

namespace standins::backend::merge {

namespace {

// Goes through a content like somebody who does all that can be done in it, and notes where it is broken.
class Walk {
 public:
  explicit Walk(const MergeRules& rules)
      : _content(rules.Content()), _pieces(MergeGame::Deal(rules, {}, {}).Pieces), _slots(rules.Slots) {
    // A loose piece becomes a count, since it doesn't matter here where it lies. A locked one
    // opens by being merged, so its chain must go on after it.
    for (auto& piece : _pieces) {
      if (!piece.IsLocked) ++_owned[piece.Item];
      if (piece.IsLocked && !_content.FindNext(piece.Item)) Note("{} is locked and ends its chain", piece.Item);
    }
    std::erase_if(_pieces, [](auto& piece) { return !piece.IsLocked; });
    MergeAll();
    Fill(rules.FirstBox);
    for (auto& piece : _pieces) Note("{} at ({}, {}) stays locked", piece.Item, piece.At.x, piece.At.y);
    for (auto& pool : _content.Pools) {
      // Counts the slots that orders have added on the way, so it must come after `Fill`. With a
      // history depth of 5 and 4 slots, 9 orders are too few and 10 are enough.
      if (std::ssize(pool.Orders) <= pool.HistoryDepth + _slots) Note("{} can run dry", pool.Id);
    }
  }

  std::vector<std::string> Faults;

 private:
  template <class... Args>
  void Note(fmt::format_string<Args...> format, Args&&... args) {
    Faults.push_back(fmt::format(format, std::forward<Args>(args)...));
  }

  // Goods come without end once something makes the first of their chain.
  bool IsMade(const std::string& item) const {
    // The item must be in some chain, as the result is used unchecked.
    auto& chain = *std::ranges::find_if(_content.Chains, [&](auto& chain) { return Has(chain, item); });
    // A generator without a cooldown gets used up, so it is no endless source. Counts of 0 stay in
    // the map and must not pass for something owned.
    return std::ranges::any_of(_owned, [&](auto& owned) {
      auto& generator = _content.Get(owned.first).Generator;
      return owned.second > 0 && generator && generator->Cooldown && generator->Makes.size() > 0 &&
             std::ranges::count(generator->Makes, chain.Items.front(), &Chance::Item) > 0;
    });
  }
  static bool Has(const Chain& chain, const std::string& item) { return std::ranges::count(chain.Items, item) > 0; }

  void MergeAll() {
    // Locked pieces go first, or loose ones that could open them would be used up on each other.
    // It ends because each step takes away a locked piece or leaves one loose item fewer.
    while (MergeOntoLocked() || MergeOwned()) {
    }
  }

  bool MergeOntoLocked() {
    auto canOpen = [&](auto& piece) {
      return !piece.IsHidden && _content.FindNext(piece.Item) && (_owned[piece.Item] > 0 || IsMade(piece.Item));
    };
    auto found = std::ranges::find_if(_pieces, canOpen);
    if (found == _pieces.end()) return false;
    Piece opened = *found;
    _pieces.erase(found);
    // An endless item may have a count of 0 and then costs nothing.
    if (_owned[opened.Item] > 0) --_owned[opened.Item];
    ++_owned[_content.FindNext(opened.Item)->Id];
    for (auto& piece : _pieces) {
      IntVec2 way = glm::abs(piece.At - opened.At);
      // Reveals the neighbours along the axes: from (3, 3) that is (3, 4) with 0 + 1, but not (4,
      // 4) with 1 + 1.
      if (way.x + way.y == 1) piece.IsHidden = false;
    }
    return true;
  }

  bool MergeOwned() {
    // Does one merge per call, so that `MergeAll` can look at the locked pieces in between. Four
    // Tree1 take three calls: they leave 2 Tree1 and a Tree2, then 2 Tree2, then a Tree3.
    for (auto& [item, count] : _owned) {
      auto* next = _content.FindNext(item);
      if (count < 2 || !next) continue;
      count -= 2;
      ++_owned[next->Id];
      return true;
    }
    return false;
  }

  void Fill(const std::string& boxId) {
    auto* box = _content.FindBox(boxId);
    if (!box) return Note("there is no box {}", boxId);
    for (auto& order : box->Orders) {
      // Comes before the order's own rewards are added, since it must be possible to fill it
      // without them.
      Check(order);
      for (auto& reward : order.Rewards) {
        if (_content.Get(reward.Item).Size) ++_owned[reward.Item];
      }
      MergeAll();
      if (!order.Completion) continue;
      _slots += order.Completion->Slots;
      if (!order.Completion->Pool.empty()) Open(order.Completion->Pool);
      if (!order.Completion->Box.empty()) Fill(order.Completion->Box);
    }
  }

  void Open(const std::string& poolId) {
    auto* pool = _content.FindPool(poolId);
    if (!pool) return Note("there is no pool {}", poolId);
    // What these orders give isn't added to what is owned, so nothing counts as reached by it.
    for (auto& order : pool->Orders) {
      Check(order);
      if (order.Completion) Note("{} comes again and again, and can't leave anything", order.Id);
    }
  }

  void Check(const Order& order) {
    if (!_orders.insert(order.Id).second) Note("{} is there twice", order.Id);
    std::set<std::string> wanted;
    for (auto& want : order.Wants) {
      if (!wanted.insert(want.Item).second) Note("{} asks for {} twice", order.Id, want.Item);
      // Owning a few isn't enough here: what is wanted needs an endless source.
      if (!IsMade(want.Item)) Note("{} asks for {}, which nothing leads to", order.Id, want.Item);
    }
    for (auto& reward : order.Rewards) {
      auto& item = _content.Get(reward.Item);
      if (item.Size && item.Worth) Note("{} gives {} for the board and what it is worth", order.Id, item.Id);
    }
  }

  const Content& _content;
  // Those that are still locked.
  std::vector<Piece> _pieces;
  int _slots;
  std::map<std::string, int> _owned;
  std::set<std::string> _orders;
};

}  // namespace

TEST(MergeContent, LetsEverythingBeReachedAndRefusesSlips) {
  RuleBook book(GameFolder() / "standins/backend/data", "en");
  auto faultsAfter = [&](const std::function<void(MergeRules&)>& slip) {
    auto rules = book.Get<MergeRules>();
    slip(rules);
    return Walk(rules).Faults;
  };
  EXPECT_THAT(faultsAfter([](auto&) {}), testing::ElementsAre());

  using testing::Contains;
  // A slip may bring further faults, so the list is searched for the one that is named. The hidden
  // Tree1 at (0, 0) stays locked although a ParkGen3 lies loose at (2, 0), because no locked piece
  // beside it can be opened.
  const std::pair<std::function<void(MergeRules&)>, std::string> slips[] = {
      {[](auto& rules) { rules.Board[0] = "[Tree9] . . . . . ."; }, "Tree9 is locked and ends its chain"},
      {[](auto& rules) { rules.Board = {"[Tree1] . ParkGen3"}; }, "Tree1 at (0, 0) stays locked"},
      {[](auto& rules) { rules.Pools["Park"].resize(9); }, "Park can run dry"},
      {[](auto& rules) { rules.Pools["Park"][0].Box = "Travel"; },
       "park-daily-1 comes again and again, and can't leave anything"},
      {[](auto& rules) { rules.Boxes["Park"][1].Wants = {"Tree2", "Tree2"}; }, "park-2 asks for Tree2 twice"},
      {[](auto& rules) { rules.Boxes["Park"][1].Wants = {"Meal1"}; }, "park-2 asks for Meal1, which nothing leads to"},
      {[](auto& rules) { rules.Boxes["Park"][1].Gives = {"Energy1"}; },
       "park-2 gives Energy1 for the board and what it is worth"},
      {[](auto& rules) { rules.Boxes["Park"][1].Box = "Moon"; }, "there is no box Moon"},
  };
  for (auto& [slip, fault] : slips) EXPECT_THAT(faultsAfter(slip), Contains(fault));
}

}  // namespace standins::backend::merge

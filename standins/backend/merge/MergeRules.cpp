/*
 * Expands the designers' short rules into the full content of the merge-two game: an item for each
 * place in each chain, the orders of boxes and pools with their pay, and a version of it all.
 * `MergeRules::Content` starts this on the first call and keeps the result. Chains must be
 * expanded before boxes and pools, because an order's pay comes from the taps that the chains have
 * noted for their goods.
 */
#include "standins/backend/merge/MergeRules.h"

#include "engine/data/Records.h"
#include "engine/files/Hash.h"
#include "standins/backend/RecordKind.h"

namespace standins::backend::merge {

RULES(MergeRules)

namespace {

// Writes out what the rules only hint at.
class ContentMaker {
 public:
  explicit ContentMaker(const MergeRules& rules) : _rules(rules) {}

  Content Make() {
    for (auto& [id, rule] : _rules.Chains) AddChain(id, rule);
    for (auto& [id, orders] : _rules.Boxes) {
      _content.Boxes.push_back({.Id = id, .Orders = OrdersOf(orders), .IsOpenAtFirst = id == _rules.FirstBox});
    }
    for (auto& [id, orders] : _rules.Pools) _content.Pools.push_back({.Id = id, .Orders = OrdersOf(orders)});
    Json all = {ToJson(_content.Items), ToJson(_content.Chains), ToJson(_content.Boxes), ToJson(_content.Pools)};
    // The version is cut from a hash over all four lists, so it follows the content and nobody has
    // to raise it by hand.
    _content.Version = Sha256(ToText(all)).substr(0, 16);
    // This empties the maker, so each one is good for a single call.
    return std::move(_content);
  }

 private:
  void AddChain(const std::string& id, const ChainRule& rule) {
    auto& chain = _content.Chains.emplace_back(Chain{.Id = id});
    for (int place = 1; place <= rule.Length; ++place) {
      // Two of each make the next one, so every step doubles what it takes.
      int taps = 1 << (place - 1);
      Item item{.Id = id + std::to_string(place), .Size = IntVec2(1, 1), .Priority = rule.Priority};
      item.SmallIcon = item.LargeIcon = item.Id;
      if (rule.IsGoods) {
        // Goods alone get an entry, and that is what allows an order to want them. With whole
        // numbers, the first place takes 1 tap and sells for 0 coins, the fourth takes 8 and sells
        // for 4.
        _taps[item.Id] = taps;
        item.Price = Price{taps / 2};
      }
      if (auto special = rule.Items.find(place); special != rule.Items.end()) AddAbilities(item, special->second);
      chain.Items.push_back(item.Id);
      _content.Items.push_back(std::move(item));
    }
  }

  static void AddAbilities(Item& item, const ItemRule& rule) {
    if (rule.Uses > 0) {
      item.Generator = {.Usages = rule.Uses, .Cooldown = rule.Rest, .Cost = rule.Cost};
      for (auto& [made, weight] : rule.Makes) item.Generator->Makes.push_back({made, weight});
    }
    if (rule.Opens) item.Opening = Opening{*rule.Opens};
    if (rule.Energy > 0) item.Worth = {Worth::Energy, rule.Energy};
    if (rule.Saves > 0) item.Boost = Boost{.Percentage = rule.Saves};
  }

  std::vector<Order> OrdersOf(const std::vector<OrderRule>& rules) {
    std::vector<Order> orders;
    for (auto& rule : rules) {
      Order order{.Id = rule.Id, .Number = int(orders.size()) + 1, .Weight = rule.Weight, .Owners = _rules.Customers};
      int taps = 0;
      for (auto& item : rule.Wants) {
        // This has to come before the lookup below, which would quietly add an unknown item with 0
        // taps.
        if (!_taps.contains(item)) throw BadData(fmt::format("{}: nobody can want '{}'", rule.Id, item));
        taps += _taps[item];
        order.Wants.push_back({item});
      }
      // For wants of "Tree3" and "Tree1" that is 4 + 1 = 5 taps, so at 2 coins per tap the first
      // reward is "Coins10".
      order.Rewards.push_back({CoinsWorth(taps * _rules.CoinsPerTap)});
      for (auto& item : rule.Gives) order.Rewards.push_back({item});
      order.WantedCount = int(order.Wants.size());
      order.RewardCount = int(order.Rewards.size());
      if (rule.Slots > 0 || !rule.Pool.empty() || !rule.Box.empty())
        order.Completion = {rule.Slots, rule.Pool, rule.Box};
      orders.push_back(std::move(order));
    }
    return orders;
  }

  // Coins are an item for each amount. They never lie on the board.
  std::string CoinsWorth(int amount) {
    std::string id = fmt::format("Coins{}", amount);
    // Orders that pay the same amount share one item. It gets no size, which keeps it out of the
    // inventory when it is paid out.
    if (!_content.FindItem(id)) {
      _content.Items.push_back(
          {.Id = id, .SmallIcon = "Coins", .LargeIcon = "Coins", .Worth = Worth{Worth::Coins, amount}});
    }
    return id;
  }

  const MergeRules& _rules;
  Content _content;
  std::map<std::string, int> _taps;
};

}  // namespace

void ItemRule::Fields(engine::Fields& f) {
  f("Makes", Makes);
  f("Uses", Uses);
  f("Cost", Cost);
  f("Rest", Rest);
  f("Opens", Opens);
  f("Energy", Energy);
  f("Saves", Saves);
}

void ChainRule::Fields(engine::Fields& f) {
  f("Length", Length);
  f("Priority", Priority);
  f("IsGoods", IsGoods);
  f("Items", Items);
}

void OrderRule::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Weight", Weight);
  f("Wants", Wants);
  f("Gives", Gives);
  f("Slots", Slots);
  f("Pool", Pool);
  f("Box", Box);
}

void MergeRules::Fields(engine::Fields& f) {
  f("Energy", Energy);
  f("Period", Period);
  f("Slots", Slots);
  f("CoinsPerTap", CoinsPerTap);
  f("Board", Board);
  f("Chains", Chains);
  f("Customers", Customers);
  f("FirstBox", FirstBox);
  f("Boxes", Boxes);
  f("Pools", Pools);
}

const Content& MergeRules::Content() const {
  // If making it throws, nothing is kept and the next call tries again.
  if (!_content) _content = std::make_shared<merge::Content>(ContentMaker(*this).Make());
  return *_content;
}

}  // namespace standins::backend::merge

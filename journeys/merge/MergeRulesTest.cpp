#include "engine/base/Snapshot.h"
#include "engine/data/Records.h"
#include "engine/frame/Calendar.h"
#include "engine/random/Random.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/minigames/merge/test/TestBoard.h"
#include "standins/backend/test/TestBackend.h"

namespace journeys {

namespace {

using namespace minigames::merge;
using namespace std::chrono_literals;

// The rules of the merge-two game with its real backend, and somebody who plays whatever can be played. The game can be
// ended and begun again at any moment.
class MergeSitting {
 public:
  MergeSitting() { Begin(); }

  void Begin() {
    _backend.Now = The<Calendar>().UtcNow();
    // Tokens don't last for weeks.
    _backend.SignIn("new");
    Ask(HttpMethod::Post, "v1/game/start");
    if (_rules) _rules->Dispose();
    _sync->Operations = Json::array();
    _rules = New<GameRules>({.Services = {.Metas = TestMetas(FetchContent()),
                                          .GetCurrentUtcTime = [] { return The<Calendar>().UtcNow(); },
                                          .ApplicationFocus = New<Property<bool>>(true),
                                          .Sync = _sync,
                                          .Analytics = New<MergeAnalyticsSender>(New<analytics::RecordedAnalytics>())},
                             .BoardSize = {7, 9},
                             .UserNetworkState = Get<UserNetworkState>("game/state")});
  }

  // What has been done since the last time.
  void Send() {
    _backend.Now = The<Calendar>().UtcNow();
    Ask(HttpMethod::Post, "v3/game/changeset",
        {{"changes", std::exchange(_sync->Operations, Json::array())}, {"version", "1"}});
  }

  // Answers false when there is nothing to do but wait.
  bool PlayOn() {
    for (auto& order : Snapshot(*_rules->Orders->ActiveOrders())) {
      if (Await(_game, _rules->ClaimOrder->Execute(order))) return ++Orders;
    }
    return MergeSomething() || UseSomething() || SellSomething();
  }

  void Wait(TimeSpan time) { _game.Frame(std::chrono::duration<float>(time).count()); }

  // All that has to be the same after a restart.
  std::vector<std::string> Describe() const {
    auto& parts = _rules->Parts();
    std::vector<std::string> lines;
    for (auto& [id, item] : *parts.Board->Items) {
      bool canUse = item->Generator() && item->Generator()->CanUse();
      lines.push_back(fmt::format("{} {} {} {}", ToText(*parts.Board->CellOf(*item)), int(item->LockState()), canUse,
                                  item->Activation() ? int(item->Activation()->Status()) : 0));
    }
    for (auto& order : *_rules->Orders->ActiveOrders()) {
      lines.push_back(fmt::format("{} {} {}", order->Id(), order->Saved().MetaId, order->Saved().Owner));
    }
    std::ranges::sort(lines);
    auto next = parts.Inventory->Peek();
    lines.push_back(fmt::format("{} coins, then {}", parts.Currency->Coins()->Value(), next ? next->Id : "nothing"));
    return lines;
  }
  int Energy() const { return int(_rules->Parts().Energy->Current()->Value()); }

  int Orders = 0;

 private:
  struct Sync final : Object, IUserSync {
    void AddOperation(Json operation) override { Operations.push_back(std::move(operation)); }

    Json Operations = Json::array();
  };
  using HttpMethod = engine::HttpMethod;

  Json Ask(HttpMethod method, const std::string& path, const Json& body = {}) {
    auto reply = _backend.SendAs("Bearer " + _backend.Token, method, "merge/" + path, body).Response;
    EXPECT_EQ(reply.Status, 200) << reply.Body;
    return ParseWireJson(reply.Body);
  }
  template <class T>
  T Get(const std::string& path) {
    return FromJson<T>(Ask(HttpMethod::Get, "v1/" + path));
  }
  FullNetworkMeta FetchContent() {
    return {.Items = Get<std::vector<ItemNetworkMeta>>("items/meta"),
            .Sequences = Get<std::vector<SequenceNetworkMeta>>("items/sequence"),
            .OrderPools = Get<std::vector<OrderPoolNetworkMeta>>("orders/pool/meta"),
            .OrderBoxes = Get<std::vector<OrderBoxNetworkMeta>>("orders/box/meta")};
  }

  std::vector<Ref<ItemEntity>> ActiveItems() const {
    std::vector<Ref<ItemEntity>> items;
    for (auto& [id, item] : *_rules->Parts().Board->Items) {
      if (item->IsActive()) items.push_back(item);
    }
    return items;
  }

  int WantedOf(const ItemEntity& item) const {
    auto* wanted = _rules->Parts().Channels->ItemsInOrders->Find(item.Meta()->Id);
    return wanted ? *wanted : 0;
  }

  // What customers wait for is kept for them.
  bool MergeSomething() {
    auto items = ActiveItems();
    for (auto& from : items) {
      auto alike = std::ranges::count_if(items, [&](auto& item) { return item->Meta() == from->Meta(); });
      if (int wanted = WantedOf(*from); wanted > 0 && alike < wanted + 2) continue;
      for (auto& [id, to] : Snapshot(*_rules->Parts().Board->Items)) {
        if (!to->IsHidden() && _rules->Combine->Execute(from, to)) return true;
      }
    }
    return false;
  }

  bool UseSomething() {
    size_t before = _sync->Operations.size();
    auto items = ActiveItems();
    _rules->TakeFromInventory->Take();
    for (auto& item : items) {
      if (item->Meta()->SpecialItem) _rules->ConsumeEnergy->Execute(item);
      if (item->Activation()) _rules->Activate->TryActivate(*item);
      if (!item->Meta()->Booster) continue;
      for (auto& target : items) _rules->Boost->Execute(item, target);
    }
    for (auto& item : items) {
      bool isOpen = !item->Activation() || item->Activation()->Status() == ActivationStatus::Done;
      if (!item->IsDisposed() && isOpen) _rules->UseGenerator->Execute(item);
    }
    if (auto left = ActiveItems(); left.size() > 1 && The<Random>().Int(0, 5) == 0) {
      _rules->Swap->Execute(left.front(), left.back());
    }
    return _sync->Operations.size() > before;
  }

  // Only when there is no room.
  bool SellSomething() {
    if (_rules->Parts().Board->Items->Count() < 7 * 9) return false;
    Ref<ItemEntity> cheapest;
    for (auto& item : ActiveItems()) {
      auto price = SellItemGameActionLogic::PriceOf(item);
      if (price && WantedOf(*item) == 0 && (!cheapest || *price < *cheapest->Meta()->SellPrice)) cheapest = item;
    }
    _rules->Sell->Execute(cheapest);
    return bool(cheapest);
  }

  TestGame _game;
  standins::backend::TestBackend _backend;
  Ref<Sync> _sync = New<Sync>();
  Ref<GameRules> _rules;
};

}  // namespace

// The game and its backend share no code. After days of visits they must still agree about everything.
TEST(MergeRules, AreTheSameForTheGameAndItsBackend) {
  MergeSitting player;
  for (int visit = 0; visit < 8 && !testing::Test::HasFailure(); ++visit) {
    for (int deed = 1; player.PlayOn() && deed < 600; ++deed) {
      player.Wait(900ms);
      if (deed % 11 == 0) player.Send();
    }
    player.Send();
    auto before = player.Describe();
    int energy = player.Energy();
    player.Begin();
    EXPECT_EQ(player.Describe(), before) << "visit " << visit;
    EXPECT_NEAR(player.Energy(), energy, 2);
    player.Wait(8h);
  }
  EXPECT_GT(player.Orders, 20);
}

}  // namespace journeys

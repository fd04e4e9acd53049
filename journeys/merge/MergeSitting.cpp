/*
 * Plays the rules of the merge-two game against a test backend, with nothing drawn, so that a test
 * can compare both sides. Begin loads content and state from the backend and builds fresh rules on
 * them. Play then does one deed after another, while the rules hand their operations to Sync and
 * Send posts them as changesets. The game's calendar leads: the backend's clock is set from it
 * before a sign-in or a changeset. Begin drops what wasn't sent, so Play has to end with Send.
 */
#include "journeys/merge/MergeSitting.h"

#include "engine/data/Records.h"
#include "engine/frame/Calendar.h"
#include "game/minigames/merge/actions/ActivateItemGameActionLogic.h"
#include "game/minigames/merge/actions/BoostItemGameActionLogic.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/actions/CombineItemsGameActionLogic.h"
#include "game/minigames/merge/actions/EnergyItemGameActionLogic.h"
#include "game/minigames/merge/actions/SellItemGameActionLogic.h"
#include "game/minigames/merge/actions/SwapItemsGameActionLogic.h"
#include "game/minigames/merge/actions/TakeFromInventoryGameActionLogic.h"
#include "game/minigames/merge/actions/UseGridGeneratorGameActionLogic.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/test/TestBoard.h"
#include "journeys/merge/MergeDeed.h"

namespace journeys {

using namespace minigames::merge;
using namespace std::chrono_literals;

// The rules report to this. Operations pile up in the order they come until Send takes them.
struct MergeSitting::Sync final : Object, IUserSync {
  void AddOperation(Json operation) override { Operations.push_back(std::move(operation)); }

  Json Operations = Json::array();
};

MergeSitting::MergeSitting(standins::backend::TestBackend& backend) : _backend(backend), _sync(New<Sync>()) {
  // A jump is relative, so it is the difference of both clocks: with the calendar at 10:00 and the
  // backend at 14:00 it is 4 hours. Begin then copies the time the other way.
  The<Calendar>().Jump(_backend.Now - The<Calendar>().UtcNow());
  Begin();
}

MergeSitting::~MergeSitting() = default;

void MergeSitting::Begin() {
  _backend.Now = The<Calendar>().UtcNow();
  // Tokens don't last for weeks.
  _backend.SignIn("new");
  Ask(HttpMethod::Post, "v1/game/start");
  if (_rules) _rules->Dispose();
  // Emptied after Dispose, so nothing that the old rules reported gets into the new game's first
  // changeset.
  _sync->Operations = Json::array();
  FullNetworkMeta content{.Items = Get<std::vector<ItemNetworkMeta>>("items/meta"),
                          .Sequences = Get<std::vector<SequenceNetworkMeta>>("items/sequence"),
                          .OrderPools = Get<std::vector<OrderPoolNetworkMeta>>("orders/pool/meta"),
                          .OrderBoxes = Get<std::vector<OrderBoxNetworkMeta>>("orders/box/meta")};
  _rules = New<GameRules>({.Services = {.Metas = TestMetas(std::move(content)),
                                        .GetCurrentUtcTime = [] { return The<Calendar>().UtcNow(); },
                                        .ApplicationFocus = New<Property<bool>>(true),
                                        .Sync = _sync,
                                        .Analytics = New<MergeAnalyticsSender>(New<analytics::RecordedAnalytics>())},
                           .BoardSize = {7, 9},
                           .UserNetworkState = Get<UserNetworkState>("game/state")});
}

void MergeSitting::Play() {
  constexpr int MostDeeds = 1500;
  // PlayOn runs before the count is checked, so there are at most 1500 deeds, the last without a
  // wait. At 900 ms each, Send comes after 11 deeds, or 9.9 seconds.
  for (int deed = 1; PlayOn() && deed < MostDeeds; ++deed) {
    Wait(900ms);
    if (deed % 11 == 0) Send();
  }
  Send();
}

// What has been done since the last time.
void MergeSitting::Send() {
  _backend.Now = The<Calendar>().UtcNow();
  // The list is emptied as it is handed over, so an operation is posted once and isn't kept for
  // another try.
  Ask(HttpMethod::Post, "v3/game/changeset",
      {{"changes", std::exchange(_sync->Operations, Json::array())}, {"version", "1"}});
}

bool MergeSitting::PlayOn() {
  auto deed = NextMergeDeed(*_rules);
  if (!deed) return false;
  switch (deed->What) {
    case MergeDeed::Kind::Claim: Orders += Await(_game, _rules->ClaimOrder->Execute(deed->Order)); break;
    case MergeDeed::Kind::Merge: _rules->Combine->Execute(deed->Item, deed->Onto); break;
    case MergeDeed::Kind::Boost: _rules->Boost->Execute(deed->Item, deed->Onto); break;
    case MergeDeed::Kind::TakeOut: _rules->TakeFromInventory->Take(); break;
    case MergeDeed::Kind::Sell: _rules->Sell->Execute(deed->Item); break;
    case MergeDeed::Kind::Use:
      // An item with an activation gets past this line only when the answer is Already. Then the
      // same deed goes on to its generator or its energy, where an item without an activation goes
      // straight away.
      if (deed->Item->Activation() && _rules->Activate->TryActivate(*deed->Item) != ActivateItemStatus::Already) break;
      if (deed->Item->Generator()) _rules->UseGenerator->Execute(deed->Item);
      if (deed->Item->Meta()->SpecialItem) _rules->ConsumeEnergy->Execute(deed->Item);
  }
  return true;
}

void MergeSitting::Wait(TimeSpan time) { _game.Frame(std::chrono::duration<float>(time).count()); }

std::vector<std::string> MergeSitting::Describe() const {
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
  // The order of items and customers may differ after a restart without meaning anything, so it is
  // evened out. The line with the coins comes later and stays last.
  std::ranges::sort(lines);
  auto next = parts.Inventory->Peek();
  lines.push_back(fmt::format("{} coins, then {}", parts.Currency->Coins()->Value(), next ? next->Id : "nothing"));
  return lines;
}

int MergeSitting::Energy() const { return int(_rules->Parts().Energy->Current()->Value()); }

Json MergeSitting::Ask(HttpMethod method, const std::string& path, const Json& body) {
  auto reply = _backend.SendAs("Bearer " + _backend.Token, method, "merge/" + path, body).Response;
  // This notes a failure but doesn't stop, so the body is parsed whatever the status was.
  EXPECT_EQ(reply.Status, 200) << reply.Body;
  return ParseWireJson(reply.Body);
}

template <class T>
T MergeSitting::Get(const std::string& path) {
  return FromJson<T>(Ask(HttpMethod::Get, "v1/" + path));
}

}  // namespace journeys

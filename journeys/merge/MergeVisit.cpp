/*
 * Plays the merge-two game that is open on the screen, by touch alone, until there is nothing left
 * to do. The tutorial goes first. Otherwise NextMergeDeed picks a deed from the rules and Do turns
 * it into taps and drags. The rules are asked what to do and when a claim is over, but the actions
 * themselves are left to the screen. Play compares the score before and after to notice when
 * touches get nowhere.
 */
#include "journeys/merge/MergeVisit.h"

#include "engine/canvas/Button.h"
#include "engine/scene/World.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/root/EntryPoint.h"
#include "game/minigames/merge/tutorial/TutorialBubbleView.h"
#include "game/minigames/merge/ui/inventory/InventoryUiView.h"
#include "game/minigames/merge/ui/items/ItemInfoUiView.h"
#include "journeys/player/MergeGame.h"

namespace journeys {

using namespace minigames::merge;

namespace {

// A glance is what it takes to find the next thing to do.
constexpr Seconds Glance = 300ms, Moment = 50ms, Patience = 15s;
// So often in a row something may come to nothing, such as a tap that only selects.
constexpr int MostVainDeeds = 8;

Ref<GameRules> RunningGame() {
  auto rules = The<World>().Find<EntryPoint>()->Rules.Lock();
  if (!rules) throw Failure("The merge-two game isn't open");
  return rules;
}

}  // namespace

// Holds on to the rules that run at this moment and throws if there are none. After the game
// restarts, a new visit is needed.
MergeVisit::MergeVisit(Player& player)
    : _player(player), _scene(The<World>().Find<EntryPoint>()->Stage), _rules(RunningGame()), _game(_rules->Parts()) {}

void MergeVisit::Play() {
  for (int vain = 0; vain < MostVainDeeds;) {
    auto before = Score();
    if (!FollowTheTutorial()) {
      auto deed = NextMergeDeed(*_rules);
      if (!deed) return;
      Do(*deed);
    }
    _player.Frame(Glance);
    // Only deeds in a row count: after seven in vain, one that changes the score starts again from
    // 0, while an eighth in vain ends the loop and gives up.
    vain = Score() == before ? vain + 1 : 0;
  }
  _player.GiveUp("Touches on the merge-two board come to nothing");
}

bool MergeVisit::FollowTheTutorial() {
  for (auto& bubble :
       {_scene->TutorialUpBubbleView, _scene->TutorialDownBubbleView, _scene->TutorialEnergyBubbleView}) {
    if (!bubble->Owner().IsActive()) continue;
    // It can't be closed before one has had the time to read it.
    for (Seconds read{}; read < 3s; read += Glance) _player.Frame(Glance);
    TapOn("a bubble's button", [&] { return Ref(&bubble->HideButton->Owner()); });
    return true;
  }
  auto& channels = *_game.Channels;
  // No cell is asked for, so the player is free and Play picks a deed itself.
  if (channels.InputTapCells->Count() == 0) return false;
  IntVec2 cell(channels.InputTapCells->Items().front());
  // A negative column is no place on the board. The hand then points at the order's card or at the
  // inventory.
  if (cell.x >= 0) {
    channels.LockDownInput->Value() ? Tap(cell) : Drag(cell, IntVec2(channels.InputUpCells->Items().front()));
  } else {
    channels.CanClaim->Value() ? Claim() : Do({.What = MergeDeed::Kind::TakeOut});
  }
  return true;
}

void MergeVisit::Do(const MergeDeed& deed) {
  auto cellOf = [this](auto& item) { return *_game.Board->CoordOf(*item); };
  switch (deed.What) {
    case MergeDeed::Kind::Claim: return Claim();
    case MergeDeed::Kind::Merge: ++Merges; [[fallthrough]];
    case MergeDeed::Kind::Boost: return Drag(cellOf(deed.Item), cellOf(deed.Onto));
    // The first tap on an item only selects it, so it takes a selected one for the next tap to use
    // it.
    case MergeDeed::Kind::Use: Select(deed.Item); return Tap(cellOf(deed.Item));
    case MergeDeed::Kind::TakeOut:
      return TapOn("the inventory", [this] { return Ref(&_scene->InventoryUiView->Slot->Owner()); });
    case MergeDeed::Kind::Sell:
      Select(deed.Item);
      // An item with a price of 0 is removed with another button than the one that sells.
      bool isWorthAnything = *deed.Item->Meta()->SellPrice > 0;
      auto& panel = *_scene->ItemInfoUiView;
      return TapOn("the button that sells",
                   [&] { return Ref(&(isWorthAnything ? panel.SellButton : panel.RemoveButton)->Owner()); });
  }
}

void MergeVisit::Claim() {
  // A copy from before the tap, so that filled orders can still be asked afterwards. If three were
  // waiting and one is disposed of by then, Orders grows by 1.
  auto waiting = _rules->Orders->ActiveOrders()->Items();
  TapOn("an order that is ready", [this]() -> Ref<SceneObject> {
    auto& card = _game.Channels->ReadyOrder->Value();
    return card ? Ref(&card->Owner()) : nullptr;
  });
  WaitUntil("an order's rewards have come", [this] { return !_rules->ClaimOrder->IsProcessingOrderClaim(); });
  Orders += int(std::ranges::count_if(waiting, [](auto& order) { return order->IsDisposed(); }));
}

void MergeVisit::Select(const Ref<ItemEntity>& item) {
  // A tap on an item that is already selected would use it.
  if (_game.Channels->SelectedItem->Value() != item) Tap(*_game.Board->CoordOf(*item));
}

void MergeVisit::Tap(IntVec2 cell) {
  TapCell(_player, cell);
  ++Touches;
}

void MergeVisit::Drag(IntVec2 from, IntVec2 to) {
  DragItem(_player, from, to);
  ++Touches;
}

void MergeVisit::TapOn(std::string_view what, const Find& find) {
  std::optional<Vec2> point;
  WaitUntil(fmt::format("{} can be tapped", what), [&] {
    auto object = find();
    auto now = object ? ReachFor(*object).Point : std::nullopt;
    auto before = std::exchange(point, now);
    // Two looks in a row have to find the object less than half a unit apart, so a card that still
    // slides in isn't missed. If it can't be reached in between, the point is forgotten and two
    // new looks are needed.
    return now && before && glm::distance(*now, *before) < 0.5f;
  });
  _player.Game().Tap(*point);
  ++Touches;
}

void MergeVisit::WaitUntil(std::string_view what, const std::function<bool()>& condition) {
  // The condition is asked before the first frame, so no time passes if it already holds.
  // Otherwise it is asked every 50 ms for about 15 seconds.
  for (Seconds waited{}; !condition(); waited += Moment) {
    if (waited > Patience) _player.GiveUp(fmt::format("Waited in vain until {}", what));
    _player.Frame(Moment);
  }
}

std::vector<int64_t> MergeVisit::Score() const {
  auto isBegun = [](auto& entry) { return entry.second->Cooldown().has_value(); };
  // A change in a single one of these counts as progress. Cooldowns are among them for a touch
  // that does no more than begin one.
  return {_game.Channels->LastStateId->Value(), _game.Board->Items->Count(), int64_t(_game.Energy->Current()->Value()),
          _game.Inventory->InventoryItems()->Count(), std::ranges::count_if(*_game.Board->Items, isBegun)};
}

}  // namespace journeys

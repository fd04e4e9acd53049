/*
 * Completes active orders on request and keeps a history of what replaced them. EmulateLogic only
 * completes orders; the records come from the order list's own streams, where a removal opens a
 * record and the addition after it fills in the other half. Once a frame, new records go to the
 * view as text, and ToCsvLogic writes the whole history to a file.
 */
#include "game/minigames/merge/orders/emulation/EmulationEntity.h"

#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/random/Random.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/minigames/merge/orders/OrdersEntity.h"

namespace minigames::merge {

EmulationEntity::EmulationEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  constexpr int StepsAtOnce = 10;
  auto& view = *_ctx.View;
  AddTo(this, view.OpenButton->Clicked().Subscribe([this] { _ctx.View->Panel->SetActive(true); }));
  AddTo(this, view.CloseButton->Clicked().Subscribe([this] { _ctx.View->Panel->SetActive(false); }));
  AddTo(this, view.EmulateButton->Clicked().Subscribe([this] { EmulateLogic(StepsAtOnce); }));
  AddTo(this, view.OrderStrategyButton->Clicked().Subscribe([this] { ToggleStrategy(); }));
  AddTo(this, view.ToCsvButton->Clicked().Subscribe([this] { ToCsvLogic(); }));
  // Sets the button's text for the first time. As it also switches, the strategy in use at the
  // start is Random, not the Round of the field.
  ToggleStrategy();
  FollowOrders();
}

void EmulationEntity::OnDispose() {
  if (_ctx.View) _ctx.View->Owner().Destroy();
}

void EmulationEntity::FollowOrders() {
  auto& orders = *_ctx.Orders->ActiveOrders();
  // Orders that are there from the start get records with an empty completed half.
  for (auto& order : orders) _history.push_back({.CreatedOrder = EmulationOrderRecord::Of(*order)});
  AddTo(this, orders.Removed().Subscribe([this](int, auto& order) {
    _history.push_back({.CompletedOrder = EmulationOrderRecord::Of(*order)});
  }));
  AddTo(this, orders.Added().Subscribe([this](int, auto& order) {
    // Counts on the removal having been announced first: the last record is the one it opened.
    _history.back().CreatedOrder = EmulationOrderRecord::Of(*order);
    _history.back().FormulaWeight = _ctx.Orders->FormulaWeight();
  }));
  // Shown records are not drawn again, so drawing waits for the frame instead of following each
  // half as it comes.
  AddTo(this, EveryFrame().Subscribe([this] { ShowRecords(); }));
}

void EmulationEntity::ShowRecords() {
  for (; _shown < _history.size(); ++_shown) {
    auto& record = _history[_shown];
    // Each pool gets its random colour once and keeps it. Records without a created pool share the
    // one under the empty name.
    auto [color, isNew] = _colorCache.try_emplace(record.CreatedOrder.PoolId);
    auto pale = [] { return The<Random>().Float(0.6f, 1); };
    if (isNew) color->second = Color(pale(), pale(), pale(), 1);
    _ctx.View->AddEmulationRecord(ToJsonText(record), color->second);
  }
}

void EmulationEntity::ToggleStrategy() {
  _strategy = _strategy == Strategy::Random ? Strategy::Round : Strategy::Random;
  _ctx.View->OrderStrategyText->SetText(fmt::format("Order Strategy: {}", NameOf(_strategy)));
}

Ref<OrderEntity> EmulationEntity::ChooseOrder() const {
  std::vector<Ref<OrderEntity>> eligible;
  for (auto& order : *_ctx.Orders->ActiveOrders()) {
    if (order->Meta()->Pool) eligible.push_back(order);
  }
  if (eligible.empty()) return nullptr;
  // Round takes the first eligible order in the list, so its choice can be foretold.
  return _strategy == Strategy::Round ? eligible.front() : DrawOneOf(eligible);
}

Task<> EmulationEntity::EmulateLogic(int steps) {
  _ctx.View->SetInteractable(false);
  // The entity may be disposed of during the wait below, so this is checked before each step.
  for (int step = 0; step < steps && !IsDisposed(); ++step) {
    auto order = ChooseOrder();
    if (!order) break;
    order->Complete();
    // Also where no other came.
    _history.back().FormulaWeight = _ctx.Orders->FormulaWeight();
    co_await DelayFrames(1);
  }
  co_await Delay(0.5f);
  if (!IsDisposed()) _ctx.View->SetInteractable(true);
}

void EmulationEntity::ToCsvLogic() const {
  // Built anew from the whole history, so saving twice gives the same text.
  std::string text = EmulationStepRecord::CsvHeaders();
  for (auto& record : _history) text += record.ToCsv();
  auto path = The<PersistentData>().PathOf("OrderEmulation.csv");
  WriteFile(path, text);
  Log::Info("SAVED CSV AT {}", path.native());
}

}  // namespace minigames::merge

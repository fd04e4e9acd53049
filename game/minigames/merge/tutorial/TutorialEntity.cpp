/*
 * Picks the tutorial step to run and starts it. A changed item count, a ready order or energy at 0
 * leads to UpdateState, which a frame later goes through the steps in the order of the enum, asks
 * IsDue and lets TryMakeState build a state. That state calls back through End into
 * ClearOldStateAndUpdate, which records the step as passed, disposes of the state and looks again.
 * `_state` is what they share: while it is set, no other step starts.
 */
#include "game/minigames/merge/tutorial/TutorialEntity.h"

#include "engine/base/Enum.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

namespace {

// What gives the first things.
constexpr std::string_view FirstGenerator = "ParkGen3";

// The step that must be passed before; nothing for the first one.
std::optional<Steps> PrerequisiteOf(Steps step) {
  // Steps 2 to 9 form a chain, so step 9 wants step 8. From step 10 on, step 6 is enough, and step
  // 13 may come before step 7. The cast relies on the enum's numbers having no gaps up to 9.
  if (step == Steps::Step1_SimpleMerge) return {};
  return step <= Steps::Step9_SimpleMerge ? Steps(int(step) - 1) : Steps::Step6_ClaimOrder;
}

bool IsOfChain(const ItemMeta& item, std::string_view chain) { return item.Sequence && item.Sequence->Id == chain; }

}  // namespace

// The other initialisers read `_ctx`, as `ctx` has been moved from by then. So `_ctx` must stay
// declared before them.
TutorialEntity::TutorialEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _board(*_ctx.Game.Board),
      _save(AddTo(this, New<TutorialSaveLogic>(_ctx.PassedSteps, _ctx.RequestPassStep))) {
  _baseCtx = {.Game = _ctx.Game,
              .Display = AddTo(this, New<TutorialDisplayLogic>(_ctx.Scene, _ctx.Game)),
              .Scene = _ctx.Scene,
              .ItemInfo = _ctx.ItemInfo,
              .End = [this] { ClearOldStateAndUpdate(); }};
  AddTo(this, _board.Items->CountChanged().Subscribe([this] { UpdateState(); }));
  AddTo(this, _ctx.Game.Channels->ReadyOrder->Changes().Subscribe([this](auto& order) {
    if (order) UpdateState();
  }));
  AddTo(this, _ctx.Game.Energy->Current()->Changes().Subscribe([this](uint32_t energy) {
    if (energy == 0) UpdateState();
  }));
  // Looks once without waiting for a change, for a board that suits a step from the start.
  UpdateState();
}

void TutorialEntity::OnDispose() {
  if (auto state = std::exchange(_state, nullptr)) state->Dispose();
}

Task<> TutorialEntity::UpdateState() {
  co_await Yield();
  // Several changes in one frame start several of these. Once one of them has set `_state`, the
  // others stop here. The entity may also have been disposed of during the wait.
  if (IsDisposed() || _state) co_return;
  // A step that is due but can't be made doesn't hold up later ones. With steps 1 to 9 passed, an
  // empty inventory, energy left and an Energy item on the board, steps 10 to 12 give nothing and
  // step 13 runs.
  for (auto& member : EnumMembers<Steps>()) {
    auto step = Steps(member.Value);
    if (!IsDue(step)) continue;
    _state = TryMakeState(step);
    if (_state) break;
  }
  // Also takes the flag back when no step was found. Between the end of one step and this line it
  // keeps its old value.
  _ctx.Game.Channels->IsMandatoryStep->Set(_state && IsMandatory(_state->Step()));
  if (!_state) co_return;
  // A hint must not take the generator away that the player is just tapping.
  if (IsMandatory(_state->Step())) _ctx.Game.Selection->Deselect();
  _state->Execute();
}

void TutorialEntity::ClearOldStateAndUpdate() {
  // `_state` is emptied first, so that a second End finds nothing to pass or dispose of. The step
  // is recorded before the next look, as IsDue would otherwise offer it again.
  if (auto state = std::exchange(_state, nullptr)) {
    _save->TryPassStep(NameOf(state->Step()));
    state->Dispose();
  }
  UpdateState();
}

bool TutorialEntity::IsPassed(Steps step) const { return _save->IsStepPassed(NameOf(step)); }

// Not a mere question: a mandatory step is recorded as passed, unseen, once an optional one has
// been passed. The next step then finds its prerequisite met within the same loop of UpdateState,
// so with step 8 alone passed, steps 1 to 6 are settled in one go.
bool TutorialEntity::IsDue(Steps step) const {
  auto before = PrerequisiteOf(step);
  if (IsPassed(step) || (before && !IsPassed(*before))) return false;
  if (!IsMandatory(step)) return true;
  // Who has come further than that knows all of it.
  bool knowsMore = std::ranges::any_of(EnumMembers<Steps>(), [this](auto& member) {
    return !IsMandatory(Steps(member.Value)) && IsPassed(Steps(member.Value));
  });
  if (knowsMore) _save->TryPassStep(NameOf(step));
  return !knowsMore;
}

Ref<BaseState> TutorialEntity::TryMakeState(Steps step) const {
  switch (step) {
    case Steps::Step1_SimpleMerge: return TryMerge(step, "ParkGen1");
    case Steps::Step2_SimpleMerge: return TryMergeOntoLocked(step, "ParkGen2");
    case Steps::Step3_GeneratorTap: return TryTapGenerator(step, "Tree1");
    case Steps::Step4_SimpleMerge: return TryMerge(step, "Tree1");
    case Steps::Step5_SimpleMerge: return TryMergeOntoLocked(step, "Tree2");
    case Steps::Step6_ClaimOrder:
      return _ctx.Game.Channels->ReadyOrder->Value() ? New<OrdersTap>(_baseCtx, step) : nullptr;

    // Without an item id to wait for, the first change of the item count ends this step.
    case Steps::Step7_GeneratorTap: return TryTapGenerator(step);
    case Steps::Step8_SimpleMerge: return TryMerge(step, "Tree1");
    case Steps::Step9_SimpleMerge: return TryMergeOntoLocked(step, FirstGenerator);
    case Steps::Step10_TakeFromInventory: return TryTakeFromInventory(step);
    case Steps::Step11_EnergyDepleted:
      return _ctx.Game.Energy->Current()->Value() == 0 ? New<ShowEnergyDepletedBubble>(_baseCtx, step) : nullptr;
    case Steps::Step12_TimeBooster:
      return TryExplain(step, "time_booster", true, [](auto& item) { return IsOfChain(item, "BoosterSpeed"); });
    case Steps::Step13_EnergyItem:
      return TryExplain(step, "energy_item", true, [](auto& item) { return IsOfChain(item, "Energy"); });
    case Steps::Step14_ChestItem:
      return TryExplain(step, "chest_item", false, [](auto& item) { return IsOfChain(item, "ChestBoosters"); });
    case Steps::Step15_DestructibleGenerator:
      return TryExplain(step, "destructible_generator_item", false, [](auto& item) {
        return item.Generator && item.Generator->EnergyConsumption > 0 && !item.Generator->Cooldown;
      });
  }
  return nullptr;
}

Ref<BaseState> TutorialEntity::TryMerge(Steps step, std::string_view metaId) const {
  auto items = FindActive(_board, metaId);
  return items.size() > 1 ? New<SimpleMerge>(_baseCtx, step, items) : nullptr;
}

Ref<BaseState> TutorialEntity::TryMergeOntoLocked(Steps step, std::string_view metaId) const {
  auto items = FindActive(_board, metaId);
  if (items.empty()) return nullptr;
  // One free item is kept, the one to be dragged. With two of them in the list, SimpleMerge would
  // pair those and leave the locked one alone.
  items.resize(1);
  for (auto& [id, item] : *_board.Items) {
    if (item->IsInactive() && item->Meta()->Id == metaId) items.push_back(item);
  }
  return items.size() > 1 ? New<SimpleMerge>(_baseCtx, step, items) : nullptr;
}

Ref<BaseState> TutorialEntity::TryTapGenerator(Steps step, std::string requiredItemIdPair) const {
  auto items = FindActive(_board, FirstGenerator);
  return items.empty() ? nullptr : New<GeneratorTap>(_baseCtx, step, items[0], std::move(requiredItemIdPair));
}

// On a full board nothing could be taken out, and nothing else be done.
Ref<BaseState> TutorialEntity::TryTakeFromInventory(Steps step) const {
  auto next = _ctx.Game.Inventory->Peek();
  return next && _board.FindPlaceFor(*next, {0, 0}) ? New<InventoryTap>(_baseCtx, step) : nullptr;
}

// `name` is kept as a view by the state, so it must outlive it; the literals in TryMakeState do.
Ref<BaseState> TutorialEntity::TryExplain(Steps step, std::string_view name, bool showIcon,
                                          const std::function<bool(const ItemMeta&)>& isMeant) const {
  for (auto& [id, item] : *_board.Items) {
    if (!item->IsHidden() && isMeant(*item->Meta())) return New<ShowItemBubble>(_baseCtx, step, item, name, showIcon);
  }
  return nullptr;
}

}  // namespace minigames::merge

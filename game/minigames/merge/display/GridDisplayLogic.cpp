/*
 * Keeps one view for each item on the board, in a map by item id, and changes it when the grid or
 * the channels report something. Events that move or animate touch just the views concerned, while
 * UpdateState reads an item's whole condition afresh and sets its marks, idle movement and timer
 * from that. When an item leaves, its view is taken out of the map first and then plays its way
 * out on its own. Positions come from the rules' grid through PlaceOf, never from where a view
 * happens to be.
 */
#include "game/minigames/merge/display/GridDisplayLogic.h"

#include "engine/scene/Instantiate.h"
#include "game/minigames/merge/display/ItemTimerView.h"

namespace minigames::merge {

// Towards the camera, or the item and the board would hide what flies around it.
static constexpr Vec3 BeforeItem{-0.9f, 1.5f, 0};

GridDisplayLogic::GridDisplayLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _board(*_ctx.Game.Board),
      _channels(*_ctx.Game.Channels),
      _combineFx(AddTo(this, New<BurstPool>(_ctx.View->CombineFx))),
      _stateChangeFx(AddTo(this, New<BurstPool>(_ctx.View->StateChangeFx))) {
  // What lies on the board already gets its view here, without a source, so it stands in its place
  // at once and makes no sound.
  for (auto& [id, item] : *_board.Items) Add(id);
  FollowItems();
  FollowStates();
}

void GridDisplayLogic::FollowItems() {
  AddTo(this, _channels.ItemAdded->Subscribe([this](auto& event, auto& source) { Add(event.Item.Id, source); }));
  AddTo(this, _channels.ItemLeaves->Subscribe([this](auto& flight) { Remove(flight); }));
  AddTo(this, _board.Grid->ObserveMove().Subscribe([this](auto& event) {
    if (auto view = Find(event.Item.Id)) view->ItemAnimator->PlayMoveAnimation(*PlaceOf(event.Item.Id));
  }));
  // Both views fly to where the grid has them now. The second one, which had to make room,
  // overshoots a little.
  AddTo(this, _board.Grid->ObserveSwap().Subscribe([this](auto& event) {
    if (auto view = Find(event.Item1.Id)) view->ItemAnimator->PlayMoveAnimation(*PlaceOf(event.Item1.Id));
    if (auto view = Find(event.Item2.Id)) view->ItemAnimator->PlayMoveAnimationWithRecoil(*PlaceOf(event.Item2.Id));
  }));
  AddTo(this, _channels.ItemsCombined->Subscribe([this](auto& combined) {
    auto view = Find(combined.Id);
    if (!view) return;
    view->ItemAnimator->Pop();
    _combineFx->Play(view->GetTransform().Position() + BeforeItem);
  }));
  // A generator that is used up with this is about to leave or has left, so it isn't squashed.
  AddTo(this, _channels.ItemGeneratorUsed->Subscribe([this](int itemId, bool isGone) {
    auto view = Find(itemId);
    if (view && !isGone) view->ItemAnimator->Squash();
  }));
  AddTo(this, _channels.BoosterApplied->Subscribe([this](int itemId) {
    auto view = Find(itemId);
    if (!view) return;
    view->ItemAnimator->Wobble();
    _combineFx->Play(view->GetTransform().Position() + BeforeItem);
  }));
}

void GridDisplayLogic::FollowStates() {
  AddTo(this, _channels.ItemUpdated->Subscribe([this](int itemId) { UpdateState(itemId); }));
  AddTo(this, _channels.ItemLockStateChanged->Subscribe([this](int itemId) { UpdateState(itemId); }));
  // Orders name kinds of items, not single ones, so a change can concern any view on the board.
  AddTo(this, _channels.ItemsInOrders->CountChanged().Subscribe([this] { UpdateStates(); }));
  AddTo(this, _channels.TimeBoosterHint->Changes().Subscribe([this] { UpdateStates(); }));
}

// Views on their way out are no longer in the map; ShowLeaving destroys those. A reference is
// empty once its object has been destroyed, hence the check.
void GridDisplayLogic::OnDispose() {
  for (auto& [id, view] : _items) {
    if (view) view->Owner().Destroy();
  }
}

Ref<GridItemView> GridDisplayLogic::Find(int itemId) const {
  auto found = _items.find(itemId);
  return found == _items.end() ? nullptr : found->second;
}

// An item's coordinate is its lower left cell, so half its size is added: at (2, 3) a 1x1 item is
// centred on (2.5, 3.5), a 2x1 item on (3, 3.5). Nothing if the item is unknown or not on the
// grid.
std::optional<Vec3> GridDisplayLogic::PlaceOf(int itemId) const {
  auto item = _board.Find(itemId);
  auto coord = item ? _board.CoordOf(*item) : std::nullopt;
  if (!coord) return {};
  return _ctx.View->PlaceToWorldPos(Vec2(*coord) + Vec2(item->Meta()->Board->Size) / 2.0f);
}

void GridDisplayLogic::Add(int itemId, const ItemSource& source) {
  auto item = _board.Find(itemId);
  auto place = PlaceOf(itemId);
  // Also covers an item that isn't found, as it has no place either. Below this line `item` can be
  // used.
  if (!place) return;
  auto view = Instantiate(_ctx.View->ItemTemplate, _ctx.View->Items.Get());
  if (auto moving = _ctx.ConfigPack->GetFxTemplate(item->Meta()->Id)) {
    view->SetMovingToy(moving);
  } else {
    view->Toy->SetModel(_ctx.ConfigPack->GetItemModel(item->Meta()->Id));
  }
  if (item->IsHidden()) {
    view->HiddenIndicator->GetComponent<ModelRenderer>()->SetModel(ClosedTileAt(*_board.CoordOf(*item)));
  }
  view->GetTransform().SetPosition(*place);
  // Must come before UpdateState, which looks the view up in this map.
  _items[itemId] = view;
  UpdateState(itemId);

  // Runs when the flight ends, so an item that doesn't fly in makes no sound.
  auto landed = OnBehalfOf(this, [this] { TryInvoke(_ctx.Game.PlaySound, MergeSound::NewItemPlacedOnGrid); });
  // A cell as source is the generator that made the item. With any source but this and the
  // inventory it just stays where it was put.
  if (auto* generator = std::get_if<IntVec2>(&source)) {
    view->ItemAnimator->PlayAddAnimation(_ctx.View->PlaceToWorldPos(Vec2(*generator) + 0.5f), *place, landed);
  } else if (std::holds_alternative<FromInventory>(source)) {
    view->ItemAnimator->PlayAddAnimation(_ctx.View->InventoryMouth->Position(), *place, landed);
  }
}

const Ref<Model>& GridDisplayLogic::ClosedTileAt(IntVec2 cell) const {
  auto& tiles = _ctx.View->HiddenModels;
  auto known = _ctx.TilemapDictionary.find({cell.x, cell.y});
  int index = known == _ctx.TilemapDictionary.end() ? 0 : known->second;
  // An index beyond the list gets the last tile and a negative one the first: with three tiles, 99
  // becomes 2. The list needs at least one tile.
  return tiles.at(size_t(std::clamp(index, 0, int(tiles.size()) - 1)));
}

void GridDisplayLogic::Remove(const Ref<ItemFlight>& flight) {
  auto view = Find(flight->Item->Id());
  if (!view) return;
  // From here on Find gives nothing for this id, so later events can't disturb the view while it
  // leaves.
  _items.erase(flight->Item->Id());
  view->ShowMarks(false);
  if (flight->Item->IsInactive()) _stateChangeFx->Play(view->GetTransform().Position());
  // Something else takes its place right away, so there is no time for an animation.
  if (std::holds_alternative<Replaced>(flight->Destination)) {
    view->Owner().Destroy();
  } else {
    // The flight gets the task, and with it the view's last animation.
    flight->Add(ShowLeaving(view, flight->Destination));
  }
}

// Takes its arguments by value, as it goes on after Remove has returned and the map has let go of
// the view.
Task<> GridDisplayLogic::ShowLeaving(Ref<GridItemView> view, ItemDestination destination) const {
  std::optional<Vec3> target;
  if (auto* cell = std::get_if<IntVec2>(&destination)) target = _ctx.View->PlaceToWorldPos(Vec2(*cell) + 0.5f);
  if (auto* line = std::get_if<IntoOrder>(&destination)) target = TryInvoke(_ctx.GetOrderPlace, *line);
  // Without a target the item shrinks where it is. That also happens to one for an order whose
  // line can't be seen now.
  if (target) {
    co_await view->ItemAnimator->PlayRemoveAnimation(*target);
  } else {
    co_await view->ItemAnimator->PlayDeleteAnimation();
  }
  // The view may have been destroyed during the animation, for example along with its scene.
  if (view) view->Owner().Destroy();
}

// Safe to repeat at any time, as it derives everything from the item's present state. Does nothing
// for an item that has left the board or has no view.
void GridDisplayLogic::UpdateState(int itemId) const {
  auto item = _board.Find(itemId);
  auto view = Find(itemId);
  if (!item || !view) return;
  if (view->SetLockState(item->LockState())) _stateChangeFx->Play(view->GetTransform().Position());
  view->SetFaded(IsFaded(*item));

  auto& meta = *item->Meta();
  bool isActive = item->IsActive(), isHidden = item->IsHidden();
  // A locked item counts as not waiting, so it shows no dial, even if it has a cooldown.
  auto wait = isActive ? item->Cooldown() : std::nullopt;
  // True for a chest that nobody has begun to open as well as for one that is still opening.
  bool isClosed = item->Activation() && item->Activation()->Status() != ActivationStatus::Done;
  view->SetIdle(isActive && !isClosed && !wait ? IdleOf(meta) : "");
  auto& marks = *view->Indication;
  marks.OrderIndicator->SetActive(isActive && _channels.ItemsInOrders->Contains(meta.Id));
  marks.SequenceLastIndicator->SetActive(!isHidden && meta.Sequence && meta.Sequence->IsMaxLevel(meta.Id));
  // The dial takes the place of this mark while the generator recharges. A generator that costs no
  // energy doesn't get it.
  marks.GeneratorIndicator->SetActive(!isHidden && !wait && meta.Generator && meta.Generator->EnergyConsumption > 0);
  marks.ChestAlertIndicator->SetActive(!isHidden && item->Activation() &&
                                       item->Activation()->Status() == ActivationStatus::Wait);
  if (wait) {
    marks.Timer->StartTimer(*wait, _ctx.Game.GetCurrentUtcTime);
  } else {
    marks.Timer->StopTimer();
  }
}

// The order matters for an item that is several things at once: generator comes before booster,
// booster before special item. A generator without a cooldown gets a movement of its own.
std::string_view GridDisplayLogic::IdleOf(const ItemMeta& item) {
  if (item.Generator) return item.Generator->Cooldown ? "Generator" : "TemporaryGenerator";
  if (item.Booster) return "TimeBooster";
  return item.SpecialItem ? "Energy" : "";
}

void GridDisplayLogic::UpdateStates() const {
  for (auto& [id, view] : _items) UpdateState(id);
}

bool GridDisplayLogic::IsFaded(const ItemEntity& item) const {
  // Without a hint just active, recharging items are pale. With one, everything is pale but the
  // booster itself and the items it lists, whether they recharge or not.
  auto& hint = _channels.TimeBoosterHint->Value();
  if (!hint) return item.IsActive() && item.Cooldown();
  return item.Id() != hint->BoosterId && std::ranges::find(hint->ItemIds, item.Id()) == hint->ItemIds.end();
}

}  // namespace minigames::merge

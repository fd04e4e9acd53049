/*
 * Keeps the info panel in step with the selected item. A change of selection redraws the whole
 * panel, while an update of the selected item only renews its timer. With no selection the panel
 * turns to a hint. The panel's buttons act on whatever is selected at the moment of the click, so
 * no copy of the item is kept here.
 */
#include "game/minigames/merge/ui/items/ItemInfoDisplayLogic.h"

#include "engine/canvas/Button.h"
#include "game/minigames/merge/actions/SellItemGameActionLogic.h"
#include "game/minigames/merge/ui/items/ItemInfoUiView.h"

namespace minigames::merge {

namespace {

constexpr std::string_view GeneratorHint = "{@merge_hint_use_generator}";
constexpr std::string_view RotatingHints[] = {"{@merge_hint_default}", GeneratorHint, "{@merge_hint_merge_items}"};

}  // namespace

ItemInfoDisplayLogic::ItemInfoDisplayLogic(Ctx ctx) : _ctx(std::move(ctx)), _channels(*_ctx.Rules->Parts().Channels) {
  AddButtons();
  // It is told about once more when it comes to lie elsewhere, as the panel may have a hint by now.
  AddTo(this, _channels.SelectedGridItem->Subscribe([this] { ShowSelection(_channels.SelectedItem->Value()); }));
  AddTo(this, _channels.ItemUpdated->Subscribe([this](int id) {
    auto& selected = _channels.SelectedItem->Value();
    // Updates come for other items too, and theirs must not touch the timer on the panel.
    if (selected && selected->Id() == id) ShowTimer(*selected);
  }));
  // The selection and the turn of the hints stay as they are, so the next deselection goes on
  // where the hints had stopped.
  AddTo(this, _channels.BoardIsFull->Subscribe([this] { _ctx.View->SetupHint(); }));
}

void ItemInfoDisplayLogic::AddButtons() {
  AddTo(this, _ctx.View->InfoButton->Clicked().Subscribe([this] { ShowDetails(); }));
  AddTo(this, _ctx.View->SellButton->Clicked().Subscribe([this] { Sell(); }));
  // Removing is selling at a price of 0, so both buttons take the same way.
  AddTo(this, _ctx.View->RemoveButton->Clicked().Subscribe([this] { Sell(); }));
}

void ItemInfoDisplayLogic::ShowGeneratorHint() const { _ctx.View->SetupHint(GeneratorHint); }

void ItemInfoDisplayLogic::ShowSelection(const Ref<ItemEntity>& item) {
  // The price is set before the check for null, so that the buttons are brought up to date without
  // a selection too.
  _ctx.View->SetPrice(SellItemGameActionLogic::PriceOf(item));
  // The index grows after each use and wraps round: calls 1, 2 and 3 show the three hints, and
  // call 4 gets 3 % 3 = 0, the first again.
  if (!item) return _ctx.View->SetupHint(RotatingHints[size_t(_rotateHintsIdx++) % std::size(RotatingHints)]);
  _ctx.View->SetupItem(*item->Meta(), !item->IsActive());
  ShowTimer(*item);
}

void ItemInfoDisplayLogic::ShowTimer(const ItemEntity& item) const {
  if (auto wait = item.Cooldown()) return _ctx.View->ShowTimer(*wait, _ctx.Rules->Parts().GetCurrentUtcTime);
  // The panel may still run the timer of the item selected before.
  _ctx.View->HideTimer();
}

void ItemInfoDisplayLogic::ShowDetails() const {
  auto& item = _channels.SelectedItem->Value();
  // The button does nothing while no item is selected.
  if (item) _channels.ShowItemDetails->Execute(item->Meta(), AnalyticsItemInfoUiSource::ui_item_info);
}

void ItemInfoDisplayLogic::Sell() const { _ctx.Rules->Sell->Execute(_channels.SelectedItem->Value()); }

}  // namespace minigames::merge

/*
 * Drives the details sheet: a request on the channel fills the view, opens the popup and remembers
 * the item's id. A tap on a picture closes the popup and fills it again for the next item.
 * FindOrigin decides which explanation of the item's origin is given.
 */
#include "game/minigames/merge/ui/items/ItemDetailsUiLogic.h"

#include "game/minigames/merge/items/EncounteredItemsTrackLogic.h"
#include "game/minigames/merge/ui/items/ItemDetailsUiView.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"

namespace minigames::merge {

using ui::quor::PopupEntity;

ItemDetailsUiLogic::ItemDetailsUiLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _game(_ctx.Rules->Parts()), _popup(AddTo(this, New<PopupEntity>(_ctx.View->PopupView))) {
  AddTo(this, _game.Channels->ShowItemDetails->Subscribe([this](auto& item, auto source) {
    _game.Analytics->SendItemDetailsUiShow(item->Id, {}, source);
    Show(item);
  }));
  AddTo(this, _popup->Closed().Subscribe([this](auto reason) {
    _currentItemId.clear();
    // ShowNext closes the popup by a method call, and then the veil has to stay for the item that
    // follows.
    if (reason != PopupEntity::CloseReason::MethodCall) _ctx.View->BackgroundAnimation->PlayHide();
    TryInvoke(_game.PlaySound, MergeSound::ItemInfoClose);
  }));
}

void ItemDetailsUiLogic::Show(Ref<const ItemMeta> item) {
  _currentItemId = item->Id;
  auto& view = *_ctx.View;
  auto showNext = [this](Ref<const ItemMeta> next) { ShowNext(next); };

  // This must come first, as it switches off the three sections of which the branches below turn
  // on at most one.
  view.SetupCommonInfo(*item);
  std::vector<ItemDetailsUiView::ChainItem> chain;
  if (item->Sequence) {
    for (auto& other : item->Sequence->ItemMetas) {
      chain.emplace_back(other.Lock(), _ctx.Rules->EncounteredItems->IsItemEncountered(other->Id));
    }
  }
  view.SetupSequenceItems(chain, *item, showNext);
  if (item->Generator) {
    view.SetupGeneratorItem(*item, showNext);
  } else if (auto origin = FindOrigin(*item); origin.BecomesGeneratorAt > 0) {
    view.SetupBecomesGeneratorInfo(origin.BecomesGeneratorAt);
  } else {
    view.SetupGeneratedByInfo(*item, origin.Generator, showNext);
  }
  _popup->PlayShow();
  view.BackgroundAnimation->PlayShow();
  TryInvoke(_game.PlaySound, MergeSound::ItemInfoOpen);
}

// The sheet goes down and comes back with the next item on it.
void ItemDetailsUiLogic::ShowNext(Ref<const ItemMeta> item) {
  // A tap that comes when the sheet has already closed leads nowhere.
  if (_currentItemId.empty()) return;
  // This is sent before hiding, since closing clears the id of the item the player comes from.
  _game.Analytics->SendItemDetailsUiShow(item->Id, _currentItemId, AnalyticsItemInfoUiSource::details_item);
  TryInvoke(_game.PlaySound, MergeSound::ItemInfoGoTo);
  _popup->PlayHide(OnBehalfOf(this, [this, item] { Show(item); }));
}

ItemDetailsUiLogic::Origin ItemDetailsUiLogic::FindOrigin(const ItemMeta& item) const {
  auto direct = Choose(item.SourceGenerators.ItemGenerators);
  auto& fromLower = item.SourceGenerators.SequenceGenerators;
  auto needsEnergy = [](auto& generator) { return generator->Generator->EnergyConsumption > 0; };

  int level = 0;
  if (item.Sequence) {
    auto& chain = item.Sequence->ItemMetas;
    auto first = std::ranges::find_if(chain, [](auto& other) { return other->Generator.has_value(); });
    // The place is counted from 1: if the third item is the first with a generator, the level is
    // 3. It stays 0 if there is none.
    if (first != chain.end()) level = int(first - chain.begin()) + 1;
  }
  // In a chain that becomes a generator, a chest explains less than the chain itself.
  bool isMade = level > 0 && std::ranges::any_of(fromLower, needsEnergy);
  // A direct source that takes energy wins at once. A chest, which takes 0, gives way only if the
  // chain has a generator and something that takes energy gives its lower items; with a generator
  // at level 3 the answer is then level 3.
  if (direct && (needsEnergy(direct) || !isMade)) return {direct};
  if (level > 0) return {nullptr, level};
  // This is null if the list is empty, and the view then hides the section.
  return {Choose(fromLower)};
}

Ref<const ItemMeta> ItemDetailsUiLogic::Choose(const std::vector<WeakRef<const ItemMeta>>& generators) const {
  Ref<const ItemMeta> chosen;
  auto rank = [this](const ItemMeta& item) {
    return std::pair(_game.Board->IsItemExistOnBoard(item.Id), item.Generator->EnergyConsumption);
  };
  for (auto& generator : generators) {
    // Pairs compare by their first part first, so a generator on the board that takes 1 beats one
    // elsewhere that takes 5. All candidates must be alive and have generator data, as rank reads
    // it unchecked.
    if (!chosen || rank(*generator.Lock()) >= rank(*chosen)) chosen = generator.Lock();
  }
  return chosen;
}

}  // namespace minigames::merge

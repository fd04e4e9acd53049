/*
 * Keeps one timer that publishes a mergeable pair to `CombineHint` and then sets itself again for
 * the next kind. A change of the item count, the drag or the selection clears the hint and starts
 * the long wait anew, while unlocking waits just one pair's turn. When no pair is found the timer
 * isn't set again, so one of these changes has to restart it.
 */
#include "game/minigames/merge/hints/CombineItemsHintLogic.h"

#include "engine/streams/Timers.h"

namespace minigames::merge {

CombineItemsHintLogic::CombineItemsHintLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& channels = *_ctx.Channels;
  AddTo(this,
        Merge({_ctx.Board->Items->CountChanged(), channels.DragData->Changes(), channels.SelectedGridItem->Changes()})
            .Subscribe([this] { OnItemActionPerformed(); }));
  AddTo(this, channels.CombineHintIsLocked->Changes().Subscribe([this](bool isLocked) {
    _ctx.Channels->CombineHint->Set({});
    if (!isLocked) ShowNextHintIn(HintItemsChangePeriod());
  }));
  OnItemActionPerformed();
}

void CombineItemsHintLogic::OnItemActionPerformed() {
  _ctx.Channels->CombineHint->Set({});
  ShowNextHintIn(_ctx.Config.HintShowPeriodMs / 1000);
}

void CombineItemsHintLogic::ShowNextHintIn(double seconds) {
  _timer->Set(Timer(seconds).Subscribe([this] { TryShowNextHint(); }));
}

void CombineItemsHintLogic::TryShowNextHint() {
  // A timer that runs out under the lock ends here without a successor; unlocking sets a new one.
  if (_ctx.Channels->CombineHintIsLocked->Value()) return;
  auto pair = TryGetNextItemsPair();
  // Also for the same pair again.
  _ctx.Channels->CombineHint->Set({});
  _ctx.Channels->CombineHint->Set(pair);
  if (pair) ShowNextHintIn(HintItemsChangePeriod());
}

std::optional<CombineHintData> CombineItemsHintLogic::TryGetNextItemsPair() {
  tsl::ordered_map<std::string, std::vector<Ref<ItemEntity>>> kinds;
  for (auto& [id, item] : *_ctx.Board->Items) {
    auto& meta = *item->Meta();
    if (!item->IsHidden() && meta.Sequence && !meta.Sequence->IsMaxLevel(meta.Id)) kinds[meta.Id].push_back(item);
  }
  // The search begins behind the last one.
  auto last = kinds.find(_lastMetaId);
  // With the last kind at index 2 of 3, `start` is 3 and wraps to 0. That kind itself is tried at
  // the end, so a sole pair is shown again.
  size_t start = last == kinds.end() ? 0 : size_t(last - kinds.begin()) + 1;
  for (size_t i = 0; i < kinds.size(); ++i) {
    auto& [metaId, items] = *kinds.nth((start + i) % kinds.size());
    auto first = std::ranges::find_if(items, [](auto& item) { return item->IsActive(); });
    if (items.size() < 2 || first == items.end()) continue;
    _lastMetaId = metaId;
    // The active item comes first and its partner may be locked: if the items are 1 (locked) and 2
    // (active), the pair is {2, 1}.
    return CombineHintData{(*first)->Id(), items[first == items.begin() ? 1 : 0]->Id()};
  }
  return {};
}

}  // namespace minigames::merge

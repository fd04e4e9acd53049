/*
 * Opens a strip of district cards side by side and binds each card as it scrolls into sight.
 * Enable fits the margins, reloads the list and jumps to the index that SetDistricts has stored,
 * so the districts have to be set before the opening. SetupCell fills an appearing cell and keeps
 * its click subscriptions until it is disabled, while Refresh refills a visible card through Fill
 * alone and so doesn't subscribe twice.
 */
#include "game/town/attractions/mining/screens/MiningUIEntity.h"

#include "engine/canvas/RectTransform.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Cancellation.h"
#include "game/content/LoadUntilThere.h"
#include "game/core/invoke/AsDisposable.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::attractions {

namespace {

constexpr float CellViewSize = 313;
constexpr float LookAhead = 300;

}  // namespace

COMPONENT(MiningUIScrollView)

void MiningUIScrollView::Fields(engine::Fields& f) {
  f("MiningScroller", MiningScroller);
  f("Snap", Snap);
}

MiningUIEntity::MiningUIEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  auto& list = *_view->MiningScroller;
  list.LookAheadBefore = list.LookAheadAfter = LookAhead;
  list.SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [cell = _ctx.CellTemplate](int) { return cell; },
      .GetCellsCount = [this] { return int(_districts.size()); },
      .GetCellSize = [](int) { return CellViewSize; },
  }));
  AddContentRaycaster(list.Scroll());
  AddTo(this, list.CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) SetupCell(cell.As<MiningUICellView>());
  }));
  // The margins come first, then the list, then the jump: a new width moves the place where the
  // current card rests.
  AddTo(this, SizeReporter::Of(list).Subscribe([this] {
    FitMargins();
    // It takes over the margins.
    _view->MiningScroller->OnSizeChanged();
    _view->Snap->JumpTo(_view->Snap->CurrentIndex(), 0);
  }));
}

void MiningUIEntity::SetDistricts(std::vector<int64_t> districts, int64_t openOn) {
  _districts = std::move(districts);
  auto found = std::ranges::find(_districts, openOn);
  // Among 7, 9 and 12, a wish for 9 gives index 1, and a wish for 5 gives 0.
  _openOn = found == _districts.end() ? 0 : int(found - _districts.begin());
}

void MiningUIEntity::Refresh(int64_t districtId) {
  // A closed sheet can skip this, because Enable reloads the cards anyway.
  if (!IsEnabled()) return;
  auto& list = *_view->MiningScroller;
  for (int index = list.FirstDataIndex(); index <= list.LastDataIndex(); ++index) {
    auto cell = list.CellViewAt(index).As<MiningUICellView>();
    if (cell && _districts.at(size_t(index)) == districtId) Fill(*cell, _ctx.GetCard(districtId));
  }
}

void MiningUIEntity::Enable() {
  RoutedSheet::Enable();
  FitMargins();
  _view->MiningScroller->ReloadData();
  _view->Snap->SetCellCount(int(_districts.size()));
  if (!_districts.empty()) _view->Snap->JumpTo(_openOn, 0);
}

// The outer cards can rest in the middle, too.
void MiningUIEntity::FitMargins() {
  auto& list = *_view->MiningScroller;
  // A viewport of 1000 leaves 687 beside the card, so each margin is 343. One narrower than the
  // card gets no margin instead of a negative one.
  list.Padding.Left = list.Padding.Right = std::max(0, int(list.ViewportSize() - CellViewSize) / 2);
}

void MiningUIEntity::SetupCell(const Ref<MiningUICellView>& cell) {
  int64_t districtId = _districts.at(size_t(cell->DataIndex()));
  MiningCard card = _ctx.GetCard(districtId);
  // A reused cell may still have the last district's picture and dots, and the new picture arrives
  // only later.
  cell->SetPreview(nullptr);
  cell->SetWaiting(false);
  Fill(*cell, card);
  SetupPreview(card.District->AssetKey, cell);
  cell->AddUntilDisabled(cell->InfoButton->Clicked().Subscribe([show = _ctx.ShowInfo] { TryInvoke(show); }));
  cell->AddUntilDisabled(
      cell->ClaimButton->Clicked().Subscribe(OnBehalfOf(this, [this, districtId, cell] { Claim(districtId, cell); })));
}

void MiningUIEntity::Fill(MiningUICellView& cell, const MiningCard& card) {
  cell.Show(card);
  for (auto& capsule : card.Capsules()) AddCapsule(cell, capsule);
}

Task<> MiningUIEntity::Claim(int64_t districtId, Ref<MiningUICellView> cell) {
  cell->SetWaiting(true);
  co_await TryInvoke(_ctx.Claim, districtId);
  // The cell may have been destroyed while the claim was under way.
  if (cell) cell->SetWaiting(false);
}

void MiningUIEntity::AddCapsule(MiningUICellView& cell, const MiningCapsule& capsule) {
  auto& looks = _ctx.RewardsConfig->Rewards;
  auto look = std::ranges::find(looks, capsule.Type, &RewardLook::Type);
  // A type without a look costs only its own capsule; Fill goes on with the others.
  if (look == looks.end())
    return Log::Error("[MiningUIEntity] SmallCapsuleView for {} not found", NameOf(capsule.Type));

  auto view = cell.AddCapsule();
  view->Show(capsule, *look);
  view->AddUntilDisabled(view->Capsule->Clicked().Subscribe(
      [explain = _ctx.ShowRewardInfo, capsule] { TryInvoke(explain, capsule.Type, capsule.Count); }));
}

// The load can outlast the cell's stay on this district. Disabling the cell cancels the token, so
// a late picture isn't put on the card of another district. The key is taken by value because
// SetupCell's card is gone by then.
Task<> MiningUIEntity::SetupPreview(std::string assetKey, Ref<MiningUICellView> cell) {
  CancellationSource recycled;
  cell->AddUntilDisabled(AsDisposable([recycled] { recycled.Cancel(); }));
  auto picture = co_await content::LoadUntilThere<Sprite>(*this, _ctx.AssetLoader, "previews/" + assetKey);
  if (picture && cell && !recycled.IsCancelled()) cell->SetPreview(picture);
}

}  // namespace town::attractions

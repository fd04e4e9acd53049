/*
 * Turns the scrollers' visibility events into filled cells, finding the mission's face through the
 * master scroll for a card and its owner alike. Whether a claim is awaited reaches the cards in
 * two ways: it is read when a card is set up, and pushed to the cards in sight when it changes.
 */
#include "game/town/missions/details/CardsDisplayLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/missions/details/MissionsDetailsUIView.h"

namespace town::missions {

CardsDisplayLogic::CardsDisplayLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.CardsScroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    // Spacers raise the same event; the cast gives null for them, as they have no mission to show.
    if (auto card = cell.As<CardCellView>(); card && card->IsActive()) SetupCard(*card);
  }));
  AddTo(this, _ctx.OwnersScroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    auto owner = cell.As<OwnerCellView>();
    if (!owner || !owner->IsActive()) return;
    owner->SetOwner(FaceOf(*owner).Mission.MissionSpec.ClientParameters.CharacterImageKey, _ctx.LoadPicture);
  }));
  AddTo(this, _ctx.IsAwaitClaimReward->Subscribe([this](bool isAwaiting) { ShowLoading(isAwaiting); }));
}

const MissionFace& CardsDisplayLogic::FaceOf(const ListCellView& cell) const {
  // Cells count the spacers and the data doesn't: with sections of 2 and 3 missions, cell 2 is the
  // spacer and cell 3 holds mission 2. Callers sort out spacers first.
  return _ctx.MasterScroll->Data().at(_ctx.MasterScroll->CellToDataId(cell.DataIndex()));
}

void CardsDisplayLogic::SetupCard(CardCellView& card) {
  auto& face = FaceOf(card);
  card.SetupData(face, _ctx.LoadPicture, _ctx.Listeners);
  card.SetButtonLoading(_ctx.IsAwaitClaimReward->Value());
  face.Mission.IsCompleted() ? card.SetCompleted(TryInvoke(_ctx.AllowShowCompletedAnimation)) : card.SetInProgress();
}

void CardsDisplayLogic::ShowLoading(bool isLoading) {
  auto& list = *_ctx.CardsScroller;
  // The last index is included, and spacers within the range are passed over by the cast.
  for (int cell = list.FirstDataIndex(); cell <= list.LastDataIndex(); ++cell) {
    if (auto card = list.CellViewAt(cell).As<CardCellView>()) card->SetButtonLoading(isLoading);
  }
}

}  // namespace town::missions

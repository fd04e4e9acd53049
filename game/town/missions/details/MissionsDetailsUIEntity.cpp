/*
 * Runs the sheet of mission cards, from the request it opens with to the card the player ends on.
 * SetShowing stores the request, PlayShow reads the missions by it and fills the lists, and each
 * rest on a card writes that card's id back into it. So a refill or the event sent on hiding goes
 * by the card last turned to, not by the one first asked for.
 */
#include "game/town/missions/details/MissionsDetailsUIEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/missions/details/MissionsDetailsUIView.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupHandle.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town::missions {

MissionsDetailsUIEntity::MissionsDetailsUIEntity(Ctx ctx)
    : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)), _view(RootView<MissionsDetailsUIView>()) {
  _masterScroll = AddTo(this, New<MasterScrollEntity>({
                                  .View = _view,
                                  .Missions = _ctx.Missions,
                                  .Cards = _ctx.Cards,
                                  .AllowShowCompletedAnimation = [this] { return _showing.ShowCompleteAnimation; },
                                  .TargetMissionChanged = [this](int64_t id) { OnTargetMissionChanged(id); },
                              }));
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool hasFocus) {
    // A claim takes the way back by itself, and counts on this screen being on it.
    if (hasFocus || !IsShown() || _ctx.Cards.IsAwaitClaimReward->Value()) return;
    // Ends a running transition before leaving. That can dispose of this screen, so the check
    // comes before _ctx is used again.
    CompleteCurrentState();
    if (!IsDisposed()) TryInvoke(_ctx.Sheet.Leave);
  }));
}

void MissionsDetailsUIEntity::SetShowing(const ShowMissionsDetailsEvent& showing) {
  _showing = showing;
  Popup().View()->Handle->SetInteractable(showing.ShowBackButton);
  // A hidden screen only keeps the request, since PlayShow fills the lists anyway.
  if (IsShown()) UpdateData();
}

void MissionsDetailsUIEntity::Enable() {
  RoutedSheet::Enable();
  // Puts the owners in their hidden place, so that PlayShow has them rise from there.
  _view->Animation->ResetToHide();
}

void MissionsDetailsUIEntity::PlayShow(Callback onComplete) {
  // The lists are filled before the show starts, so that it doesn't open on the cards of the time
  // before.
  UpdateData();
  RoutedSheet::PlayShow(std::move(onComplete));
  _view->Animation->PlayShow();
  _ctx.Analytics->Send(MissionsAnalytics::CardEvent::Showed, _showing.MissionId);
}

void MissionsDetailsUIEntity::PlayHide(Callback onComplete) {
  RoutedSheet::PlayHide(std::move(onComplete));
  _view->Animation->PlayHide();
  _ctx.Analytics->Send(MissionsAnalytics::CardEvent::Closed, _showing.MissionId);
}

void MissionsDetailsUIEntity::UpdateData() {
  auto missions = _ctx.Missions->GetAllMissionsSorted();
  if (!_showing.ShowsAll) std::erase_if(missions, [this](auto& mission) { return mission.Id != _showing.MissionId; });
  // A completed mission whose reward still waits keeps this false. With no missions left after the
  // filter it is true, as all_of holds for an empty list.
  _isOver =
      std::ranges::all_of(missions, [](auto& mission) { return mission.IsCompleted() && !mission.IsClaimable(); });
  _masterScroll->SetData(missions, _showing.MissionId);
}

void MissionsDetailsUIEntity::OnTargetMissionChanged(int64_t id) {
  _showing.MissionId = id;
  _ctx.Analytics->Send(MissionsAnalytics::CardEvent::Navigated, id);
}

}  // namespace town::missions

/*
 * Ties the list screen to its data: a mission update or a change of the daily rewards refreshes
 * the rows, but only while the screen is enabled. Enabling refreshes once more to catch up on what
 * was skipped, and disabling stores which missions have been viewed. Showing and hiding are
 * reported to analytics.
 */
#include "game/town/missions/list/MissionsUIEntity.h"

namespace town::missions {

// The base copies its sheet before `_ctx` takes the rest, since bases are initialized ahead of
// members.
MissionsUIEntity::MissionsUIEntity(Ctx ctx) : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)) {
  _scroll = AddTo(this, New<MissionsScrollLogic>({RootView<MissionsUIView>(), _ctx.Missions, _ctx.Daily,
                                                  _ctx.LoadPicture, _ctx.OpenMissionsDetails}));
  AddTo(this, _ctx.Missions->OnUpdateDone().Subscribe([this] { UpdateScroller(); }));
  AddTo(this, _ctx.Daily->Changed().Subscribe([this] { UpdateScroller(); }));
}

void MissionsUIEntity::Enable() {
  RoutedSheet::Enable();
  UpdateScroller();
}

void MissionsUIEntity::Disable() {
  RoutedSheet::Disable();
  _ctx.Missions->SaveViewedMissions();
}

void MissionsUIEntity::PlayShow(Callback onComplete) {
  RoutedSheet::PlayShow(std::move(onComplete));
  _ctx.Analytics->Send(MissionsAnalytics::ListEvent::Showed);
}

void MissionsUIEntity::PlayHide(Callback onComplete) {
  RoutedSheet::PlayHide(std::move(onComplete));
  _ctx.Analytics->Send(MissionsAnalytics::ListEvent::Exited);
}

void MissionsUIEntity::UpdateScroller() {
  // Rows that are made unseen would count as viewed.
  if (IsEnabled()) _scroll->UpdateScroller();
}

}  // namespace town::missions

/*
 * Decides which buildings carry a service star and where a tap on it leads; MiningBuildingsStars
 * gets these decisions as callbacks. Refresh messages and changes of the build mode both end in a
 * refresh of the stars. Rewards are looked up in the MainScreenParser at each question, so nothing
 * about them is kept here.
 */
#include "game/legacy/mining/ServiceStarsEntity.h"

#include "engine/streams/MessageBroker.h"
#include "game/api/items/MetaData.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/MiningRefreshMessage.h"
#include "game/legacy/mining/MiningBuildingsStars.h"
#include "game/legacy/products/BuildingControllerDelegate.h"

namespace legacy {

namespace {

// Over the star of what the building has earned.
constexpr float HeightOffset = 6.5f;

Ref<api::MainScreenParser> MainScreen() { return The<api::ApiData>().Get<api::MainScreenParser>(); }

bool HasReward(const api::MetaData& meta) {
  return meta.RepresentsService && meta.BusinessId != "user_house_10_03" && MainScreen()->FindRewardingPartner(meta.Id);
}

}  // namespace

ServiceStarsEntity::ServiceStarsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _stars = AddTo(this, New<MiningBuildingsStars>({
                           .Buildings = _ctx.Buildings,
                           .StarView = _ctx.StarView,
                           .StarYOffset = HeightOffset,
                           .HasStar = [this](const api::MetaData& meta) { return !IsShuffling() && HasReward(meta); },
                           .TapPerform = _ctx.TapPerform,
                           .StarTapped = [this](const Ref<MiningStarView>& star) { OnStarTapped(star->MetaId); },
                       }));
  // Goes past Refresh, which returns unless the mode is None: on entering ShuffleMode the stars
  // must be asked again, as HasStar then answers false.
  AddTo(this, _ctx.BuildMode->Changes().Subscribe([this] { _stars->RefreshAll(); }));
  AddTo(this, The<MessageBroker>().Receive<api::MiningRefreshMessage>().Subscribe(
                  [this](const api::MiningRefreshMessage& message) { Refresh(message.MetaId); }));
}

void ServiceStarsEntity::Refresh(std::optional<int64_t> metaId) {
  // A message dropped while the map is edited is made up for by RefreshAll when the mode changes.
  if (IsMapEdited() || TryInvoke(_ctx.IsInMiniGameLoop)) return;
  metaId ? _stars->Refresh(*metaId) : _stars->RefreshAll();
}

void ServiceStarsEntity::OnStarTapped(int64_t metaId) {
  auto partner = MainScreen()->FindRewardingPartner(metaId);
  // The reward may have gone since the star appeared, so the partner is looked up anew.
  if (IsMapEdited() || !partner) return;
  Log::Info("The star over the house of partner {} was tapped", *partner);
  // The news are old by the time the player is back.
  auto isBack = _ctx.IsMainScreenIdle->Changes().Where([](bool isIdle) { return isIdle; }).First();
  // First makes it one request for each tap, at the next return to idle.
  AddTo(this, isBack.Subscribe([] { MainScreen()->RequestData(true); }));
  TryInvoke(_ctx.ShowPartner, *partner);
}

}  // namespace legacy

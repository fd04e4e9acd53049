/*
 * Keeps the player's opened regions, the region in the middle of the screen and the chosen region
 * in step through shared properties. The player's data fills OpenedRegions, which drives the
 * region views by way of RegionsVisibility; a timed camera cast feeds RegionChooserLogic, and each
 * told change of ChosenRegion picks a sticker, while tapes and spot colours get the same property.
 * Colliders turn into region names only through the map that GrabAllRegionViews fills, so
 * detection gives empty names until that has run.
 */
#include "game/legacy/regions/RegionsEntity.h"

#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "game/api/player/UserParser.h"
#include "game/legacy/regions/MapRegionsView.h"
#include "game/legacy/regions/RegionChooserLogic.h"
#include "game/legacy/regions/RegionConfigPack.h"
#include "game/legacy/regions/RegionSpotColorizerLogic.h"
#include "game/legacy/regions/RegionTapes.h"
#include "game/legacy/regions/RegionView.h"
#include "game/legacy/regions/RegionsVisibility.h"
#include "game/legacy/regions/SpotView.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

namespace {

constexpr float SecondsBetweenLooks = 0.5f;

}  // namespace

RegionsEntity::RegionsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  FollowUser();
  _visibility = AddTo(this, New<RegionsVisibility>({.Regions = _ctx.OpenedRegions}));
  // The tutorial flag is read once, and before ShowChosenRegion, whose subscriber asks this
  // property for permission to look up a sticker.
  _ctx.AllowStickers->Set(!The<minigames::frame::TutorialFlow>().PlayingTutorial);
  if (_ctx.Map) {
    FollowCamera();
  } else {
    Log::Error("can't find MapRegionsView in scene");
  }
  _chooser = AddTo(this, New<RegionChooserLogic>({.CameraRegion = _cameraRegion,
                                                  .ChosenRegion = _ctx.ChosenRegion,
                                                  .CameraMoved = _ctx.CameraMoved,
                                                  .Allow = _ctx.AllowStickers}));
  ShowChosenRegion();
}

// Regions that open later come with a reload of the town.
void RegionsEntity::FollowUser() {
  auto users = The<api::ApiData>().Get<api::UserParser>()->DataChanged();
  auto hasRegions = [](const api::UserData& user) { return !user.AvailableRegions.empty(); };
  // Empty lists are skipped and the first filled one ends the subscription, so {} and then
  // {CENTER} opens CENTER, and a later {CENTER, EAST} changes nothing.
  AddTo(this, users.Where(hasRegions).First().Subscribe([this](const api::UserData& user) {
    _ctx.OpenedRegions->Set(RegionsConstants::GetOpenedRegions(user.AvailableRegions));
  }));
}

void RegionsEntity::FollowCamera() {
  if (!_ctx.Map->RegionDetectView()) return;
  AddTo(this, Interval(SecondsBetweenLooks).Subscribe([this] {
    std::string region;
    // A cast that hits no known collider leaves the name empty, and that is set too, so an old
    // region doesn't linger.
    LogFailures([&] { region = RegionOf(_ctx.Map->RegionDetectView()->ScreenCast({0.5f, 0.5f})); });
    _cameraRegion->Set(region);
  }));
}

void RegionsEntity::ShowChosenRegion() {
  auto isOpen = [this](const std::string& region) { return IsRegionOpen(region); };
  AddTo(this, _ctx.ChosenRegion->Subscribe([this](const std::string& region) {
    // A closed region clears the sticker instead of leaving the one chosen before.
    _ctx.ChosenStickerTemplate->Set(IsRegionOpen(region) ? RegionNameToStickerTemplate(region) : nullptr);
  }));
  AddTo(this,
        New<RegionTapesLogic>(
            {.Views = _ctx.Tapes, .Region = _ctx.ChosenRegion, .Allow = _ctx.IsSpotsVisible, .IsRegionOpen = isOpen}));
  AddTo(this, New<RegionSpotColorizerLogic>({.Spots = _ctx.Spots,
                                             .Region = _ctx.ChosenRegion,
                                             .Allow = _ctx.IsSpotsVisible,
                                             .TutorialDone = _ctx.AllowStickers}));
}

void RegionsEntity::GrabAllRegionViews() {
  for (auto& view : The<World>().FindAll<RegionView>(World::Including::Inactive)) {
    view->Init(_visibility->ShowRegion());
    for (auto& collider : view->CheckColliders()) {
      // Keyed by instance id, as that is what a cast gives back. Null entries are skipped, and a
      // collider listed by two views counts for the later one.
      if (collider) _regionsByCollider[collider->InstanceId()] = view->Name();
    }
  }
}

bool RegionsEntity::IsRegionOpen(const std::string& region) const {
  return !region.empty() && std::ranges::count(_ctx.OpenedRegions->Value(), region) > 0;
}

Ref<SceneObject> RegionsEntity::RegionNameToStickerTemplate(const std::string& region) const {
  return _ctx.AllowStickers->Value() ? _ctx.Configs->FindSticker(region) : nullptr;
}

std::string RegionsEntity::DetectByWorld(Vec3 position) const {
  auto detector = _ctx.Map ? _ctx.Map->RegionDetectView() : nullptr;
  return detector ? RegionOf(detector->WorldCast(position)) : "";
}

std::string RegionsEntity::RegionOf(std::optional<int> colliderId) const {
  // No hit and an unknown collider both end at end(), hence in an empty name.
  auto found = colliderId ? _regionsByCollider.find(*colliderId) : _regionsByCollider.end();
  return found == _regionsByCollider.end() ? "" : found->second;
}

const std::string& RegionsEntity::FocusedRegion() const { return _chooser->FocusedRegion(); }

void RegionsEntity::FocusRegion(const std::string& region) { _chooser->FocusRegion(region); }

void RegionsEntity::UnfocusRegion() { _chooser->UnfocusRegion(); }

}  // namespace legacy

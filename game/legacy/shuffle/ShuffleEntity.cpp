/*
 * Runs the shuffle mode: a hold on a suitable building opens it, taps go on to ShufflePlace, and
 * the end of the screen closes it. Control passes through the menus' state machine: entering asks
 * for "shuffle_idle", the tick asks for "main_screen_show", and the cleanup hangs on IsScreenShown
 * turning false, so the tick and the cross share it. BuildMode tells whether the mode is on.
 * ShufflePlace notes buildings in the same history that is cleared here on entry.
 */
#include "game/legacy/shuffle/ShuffleEntity.h"

#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/shuffle/ShufflePlace.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"
#include "game/town/map/decors/feedback/DecorMoveUiView.h"
#include "game/ui/quor/common/UiSceneConstraint.h"

namespace legacy {

using core::BuildModeType;
using core::graph::StateMachine;

namespace {

constexpr int AllowedSizes[] = {2, 4, 8};
// The house of the subscription stays where everybody looks for it.
constexpr std::string_view IgnoredAssetKey = "buildings/glintra_04_03";

void Report(std::string_view event) { The<analytics::AnalyticsApi>().ReportEvent(event); }

}  // namespace

ShuffleEntity::ShuffleEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Made before the place, which is given it.
  _history = AddTo(this, New<ShuffleHistory>({.Buildings = _ctx.Buildings, .Spots = _ctx.Spots}));
  _place = AddTo(this, New<ShufflePlace>({.Buildings = _ctx.Buildings,
                                          .History = _history,
                                          .RegionFocus = _ctx.RegionFocus,
                                          .ActiveBuildingMeta = _ctx.ActiveBuildingMeta,
                                          .SpotClicked = _ctx.SpotClicked,
                                          .ApplyClicked = [this] { ApplyAndLeave(); }}));
  AddTo(this, _ctx.HoldPerform.Subscribe([this](const HoldEvent& hold) { OnHold(hold); }));
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) { OnTap(tapped); }));
  AddTo(this, _ctx.TickClicked.Subscribe([this] {
    if (IsInShuffleMode()) ApplyAndLeave();
  }));
  // The check of the mode keeps a false value from ending a mode that hasn't begun.
  AddTo(this, _ctx.IsScreenShown->Subscribe([this](bool isShown) {
    if (!isShown && IsInShuffleMode()) ExitShuffleMode();
  }));
}

bool ShuffleEntity::IsBuildingCanBeShuffled(const BuildingView& building) {
  // Both conditions must hold: size 10 is refused for its size, and the ignored house is refused
  // even with size 4.
  return std::ranges::count(AllowedSizes, building.MetaData.Size) > 0 && building.AssetKey != IgnoredAssetKey;
}

bool ShuffleEntity::CanStart() const {
  return _ctx.ShuffleModeFeatureEnabled->Value() && _ctx.BuildMode->Value() == BuildModeType::None &&
         _ctx.IsMainScreenIdle->Value() && !The<minigames::frame::TutorialFlow>().PlayingTutorial;
}

bool ShuffleEntity::IsInShuffleMode() const { return _ctx.BuildMode->Value() == BuildModeType::ShuffleMode; }

void ShuffleEntity::OnHold(const HoldEvent& hold) {
  auto building = hold.Data.As<BuildingView>();
  if (!building || !IsBuildingCanBeShuffled(*building)) return;
  auto& button = _ctx.HoldButton;
  // Handled before CanStart, so the button goes away even if a menu has opened during the hold.
  if (hold.State == HoldState::Canceled && button->Owner().IsActive()) {
    return button->PlayCancel([button = button.Get()] { button->Owner().SetActive(false); });
  }
  if (!CanStart()) return;
  if (hold.State == HoldState::Started) ShowHoldButton(*building);
  if (hold.State == HoldState::Performed) EnterShuffleMode(building);
}

void ShuffleEntity::ShowHoldButton(const BuildingView& building) {
  auto& button = _ctx.HoldButton;
  button->SceneConstraint()->SetPosition(building.GetTransform().Position());
  button->Owner().SetActive(true);
  // The button also hides itself when its show animation has run to the end, as no cancel comes
  // then.
  button->PlayShow([button = button.Get()] { button->Owner().SetActive(false); });
}

void ShuffleEntity::OnTap(const Ref<Object>& tapped) {
  if (!IsInShuffleMode()) return;
  // Each cast gives null for the other kind of object, so a tapped spot doesn't count as a
  // building.
  if (auto spot = tapped.As<SpotView>()) _place->PutOn(spot);
  auto building = tapped.As<BuildingView>();
  if (building && IsBuildingCanBeShuffled(*building)) _place->SwapWith(building);
}

void ShuffleEntity::EnterShuffleMode(const Ref<BuildingView>& building) {
  // If the menus refuse the state, nothing has been changed yet.
  if (!StateMachine::ChangeState("shuffle_idle")) return;
  _ctx.BuildMode->Set(BuildModeType::ShuffleMode);
  _ctx.Spots->ShowSpots(building->MetaData.Size);
  // Must come before PickUp, which records where the building stands. Clearing afterwards would
  // lose that place.
  _history->Clear();
  _place->PickUp(building);
  Report("shuffle_enter");
}

// However the screen is left, the mode ends with it.
void ShuffleEntity::ApplyAndLeave() {
  // The flag is up only for the length of ChangeState, so that ExitShuffleMode sees it when it
  // runs within that call.
  _isApplied = true;
  StateMachine::ChangeState("main_screen_show");
  _isApplied = false;
}

void ShuffleEntity::ExitShuffleMode() {
  // Reset first, so that taps and a repeated end of the screen are ignored from here on.
  _ctx.BuildMode->Set(BuildModeType::None);
  _place->LetGo();
  _ctx.Spots->HideSpots();
  _history->RollbackChanges();
  Report(_isApplied ? "shuffle_apply" : "shuffle_cancel");
}

}  // namespace legacy

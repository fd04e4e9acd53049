/*
 * Runs one placing edit at a time as a panel that a router shows and hides. `Setup` stores the
 * edit's config and dresses the view, `Enable` and `PlayShow` bring it in, and place events become
 * a verdict on the chosen spot and lead on to the confirm state. `PlayHide` cancels an edit that
 * is still open, and `Disable` lets go of its config and picture. `_isInUse` ties these together,
 * so that a new edit can be set up while the old panel is still leaving.
 */
#include "game/town/map/editing/MapEditUiEntity.h"

#include "engine/streams/Timers.h"
#include "game/content/TemplateContent.h"
#include "game/core/localization/Localize.h"
#include "game/town/map/editing/MapEditProgressWidget.h"
#include "game/town/map/editing/MapEditUiAnimation.h"
#include "game/town/map/editing/MapEditUiPreviewLogic.h"
#include "game/town/map/editing/MapEditUiView.h"
#include "game/town/map/editing/NoPlaceWarningUiView.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"

namespace town::map {

namespace {

// What the panel says about a place, and what its bars show.
struct Verdict {
  const char* Header;
  const char* Description;
  float Actual, Locked;
};

// The order of the checks matters: a move within the same district is judged before the level, and
// a full district before the tags. With a progress of 10 and a non-matching one of 4, a match
// shows 10 actual and 0 locked, a mismatch 4 and 10, a full district 0 and 10, and a swap 0 and
// either 10 or 4.
Verdict Judge(const DecorPlaceSelectedEvent& selection, bool isMatching, float progress, float nonMatching) {
  if (!selection.IsDistrictChanged()) {
    return {"{@ui_map_edit_header_swap}", "{@ui_map_edit_description_swap_v2}", 0, isMatching ? progress : nonMatching};
  }
  if (selection.DistrictMaxLevel) {
    return {"{@ui_map_edit_header_full}", "{@ui_map_edit_description_full_v2}", 0, progress};
  }
  if (isMatching) return {"{@ui_map_edit_header_matched}", "{@ui_map_edit_description_matched_v2}", progress, 0};
  return {"{@ui_map_edit_header_not_matched}", "{@ui_map_edit_description_not_matched_v2}", nonMatching, progress};
}

}  // namespace

MapEditUiEntity::MapEditUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _view = AddTo(this, content::AsTemplateContent(_ctx.ViewTemplate, _ctx.WidgetMountPoint.Get()))->Get();
  _preview = AddTo(this, New<MapEditUiPreviewLogic>({_ctx.AssetLoader, _view->PreviewImages}));
  Disable();

  AddTo(this, _view->OnConfirmClicked().Subscribe([this] { Confirm(); }));
  AddTo(this, _ctx.BackButtonClicked.Subscribe([this] { CancelEdit(); }));
  // Once a frame, as the wait ends just before the card goes, and one that goes keeps its dots.
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_config.OnConfirm) _view->SetLoading(_ctx.IsAwaitConfirm->Value());
  }));
  AddTo(this, _view->NoPlaceWarningView->ShopClicked().Subscribe([this] {
    // Cancelling first uses up `OnCancel`, so the `PlayHide` that follows when the panel is routed
    // away doesn't call it again.
    CancelEdit();
    TryInvoke(_ctx.OpenShopDistricts);
  }));
  AddTo(this, _ctx.OnDecorPlaceSelected.Subscribe(
                  [this](const DecorPlaceSelectedEvent& selection) { SetDecorPlaceSelected(selection); }));
  AddTo(this, _ctx.OnDistrictPlaceSelected.Subscribe([this] { ShowConfirm(false); }));
  AddTo(this, _ctx.OnDecorPlaced.Subscribe([this] {
    if (!_isInUse) return;
    // With both callbacks gone, the later `PlayHide` can't cancel a decor that already stands, and
    // the loading poll above stops.
    _config.OnConfirm = _config.OnCancel = nullptr;
    _view->Animation->PlayHideConfirm();
  }));
}

void MapEditUiEntity::Setup(MapEditUiConfig config) {
  _config = std::move(config);
  _isInUse = true;
  _preview->LoadImage(_config.AssetKey);
  _view->SetDecorTags(_config.EditingTags);
  _view->SetDistrictLook(IsDistrict());
  _view->SetWarning(_config.State != MapEditState::None);
  // Before a place is chosen the whole progress counts as actual, with nothing locked.
  if (_config.State == MapEditState::None) {
    return _view->SetDecorDistrictProgress(TryInvoke(_config.DecorDistrictProgress), 0);
  }

  auto& warning = *_view->NoPlaceWarningView;
  _config.State == MapEditState::NoPlace ? warning.SetNoPlaceText() : warning.SetNoDistrictText();
  warning.Animation->ResetToHide();
}

void MapEditUiEntity::Enable() {
  if (!_isInUse) return;
  _view->Owner().SetActive(true);
  _view->Animation->ResetToHide();
}

void MapEditUiEntity::Disable() {
  _view->Owner().SetActive(false);
  _canConfirm = false;
  // Still in use here means that the next edit was set up before this panel went, so its config
  // and picture must stay.
  if (_isInUse) return;
  _config = {};
  _preview->UnloadImage();
}

void MapEditUiEntity::PlayShow(Callback onComplete) {
  if (!_isInUse) {
    // The way back has led to an edit that is over.
    TryInvoke(_ctx.UiUndo);
    return TryInvoke(onComplete);
  }
  _shown = std::move(onComplete);
  // `ShowConfirm` may complete the same callback. Whichever comes first swaps it for null, so the
  // router hears of it once.
  auto arrived = OnBehalfOf(this, [this] { TryInvoke(std::exchange(_shown, nullptr)); });
  bool isWarning = _config.State != MapEditState::None;
  if (isWarning) _view->NoPlaceWarningView->Animation->PlayShow();
  if (isWarning || IsDistrict()) {
    _view->Animation->PlayShowPreview(arrived);
  } else {
    _view->Animation->PlayShowSelectPlace(true, arrived);
  }
}

void MapEditUiEntity::PlayHide(Callback onComplete) {
  // Cleared before `CancelEdit` runs `OnCancel`, so that a `Setup` made from within that callback
  // keeps its own true.
  _isInUse = false;
  _view->Animation->PlayHide(std::move(onComplete));
  if (auto& warning = *_view->NoPlaceWarningView; warning.Owner().IsActive()) warning.Animation->PlayHide();
  CancelEdit();
}

void MapEditUiEntity::CompleteCurrentState() { _view->Animation->Complete(); }

Ref<SceneObject> MapEditUiEntity::ViewObject() const { return &_view->Owner(); }

void MapEditUiEntity::Confirm() {
  // `OnConfirm` stays set after the call, since the loading state is polled only while it is
  // there.
  if (_canConfirm && !_ctx.IsAwaitConfirm->Value()) TryInvoke(_config.OnConfirm);
}

void MapEditUiEntity::CancelEdit() {
  _config.OnConfirm = nullptr;
  // The member is emptied before the call, so a callback that leads back here finds nothing to
  // cancel, and one that calls `Setup` doesn't have its new config wiped.
  TryInvoke(std::exchange(_config.OnCancel, nullptr));
}

void MapEditUiEntity::SetDecorPlaceSelected(const DecorPlaceSelectedEvent& selection) {
  auto previous = std::exchange(_currentPlaceSelection, selection);
  bool isMatching = IsMatching(selection);
  // The confirm movement starts over only if the verdict may read differently: on the first
  // choice, or when the match or the full level changes. Going from one matching district to
  // another of the same kind doesn't rewind it.
  bool isOtherKind =
      !previous || IsMatching(*previous) != isMatching || previous->DistrictMaxLevel != selection.DistrictMaxLevel;

  float progress = TryInvoke(_config.DecorDistrictProgress);
  Verdict verdict = Judge(selection, isMatching, progress, TryInvoke(_ctx.GetNonMatchingProgress, progress));
  _view->ProgressWidget->SetDistrictTags(selection.DistrictTags);
  _view->SetConfirmText(Localize(verdict.Header), Localize(verdict.Description));
  _view->SetDecorDistrictProgress(verdict.Actual, verdict.Locked);
  _view->SetWarning(false);
  ShowConfirm(selection.IsDistrictChanged() && isOtherKind);
}

void MapEditUiEntity::ShowConfirm(bool rewind) {
  if (!_isInUse) return;
  _view->Animation->PlayShowConfirm(!IsDistrict(), rewind, OnBehalfOf(this, [this] {
    // Clicks count only once the movement has ended; until then `Confirm` ignores them.
    _canConfirm = true;
    TryInvoke(std::exchange(_shown, nullptr));
  }));
}

bool MapEditUiEntity::IsMatching(const DecorPlaceSelectedEvent& selection) const {
  // One shared tag is enough. If either list is empty, nothing matches.
  return std::ranges::find_first_of(selection.DistrictTags, _config.EditingTags) != selection.DistrictTags.end();
}

}  // namespace town::map

/*
 * Turns the panel's states into objects switched on and off, texts, materials and bars. It holds
 * no state of the edit itself: the caller picks the look, and each setter can be called again at
 * any time. Most setters work in pairs of object lists, of which one is shown while the other is
 * hidden.
 */
#include "game/town/map/editing/MapEditUiView.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/text/Text.h"
#include "game/town/map/editing/MapEditProgressWidget.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::map {

namespace {

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
  for (auto& object : objects) object->SetActive(active);
}

}  // namespace

COMPONENT(MapEditUiView)

void MapEditUiView::Fields(engine::Fields& f) {
  f("PreviewImages", PreviewImages);
  f("Animation", Animation);
  f("NoPlaceWarningView", NoPlaceWarningView);
  f("ProgressWidget", ProgressWidget);
  f("LoadingObjects", _loadingObjects);
  f("NormalObjects", _normalObjects);
  f("ConfirmHeaderText", _confirmHeaderText);
  f("ConfirmDescriptionText", _confirmDescriptionText);
  f("ConfirmButtons", _confirmButtons);
  f("DecorEditObjects", _decorEditObjects);
  f("DistrictEditObjects", _districtEditObjects);
  f("NoPlaceStateRoot", _noPlaceStateRoot);
  f("SelectPlaceStateRoot", _selectPlaceStateRoot);
  f("ConfirmPlaceStateRoot", _confirmPlaceStateRoot);
  f("DistrictProgressRoot", _districtProgressRoot);
  f("PreviewBackgroundImages", _previewBackgroundImages);
  f("MaterialsByTag", _materialsByTag);
}

// Merges the clicks of all confirm buttons into one stream, so the caller needn't know which was
// pressed. The list is read at the time of the call, so buttons added later would not be heard.
Observable<> MapEditUiView::OnConfirmClicked() const {
  std::vector<Observable<>> clicks;
  for (auto& button : _confirmButtons) clicks.push_back(button->Clicked());
  return Merge(clicks);
}

// Called once a frame while an edit can be confirmed, so it has to give the same result when
// repeated with the same value.
void MapEditUiView::SetLoading(bool isLoading) {
  SetAllActive(_loadingObjects, isLoading);
  SetAllActive(_normalObjects, !isLoading);
}

void MapEditUiView::SetDistrictLook(bool isDistrict) {
  SetAllActive(_districtEditObjects, isDistrict);
  SetAllActive(_decorEditObjects, !isDistrict);
}

void MapEditUiView::SetWarning(bool isWarning) {
  _noPlaceStateRoot->SetActive(isWarning);
  // Both roots go on together. Which of the two faces is seen is not decided here.
  SetAllActive({_selectPlaceStateRoot, _confirmPlaceStateRoot}, !isWarning);
}

void MapEditUiView::SetDecorTags(std::span<const std::string> tags) {
  ProgressWidget->SetDecorTags(tags);
  // The material depends on the tags alone, so every background gets the same one.
  for (auto& background : _previewBackgroundImages) background->SetMaterial(FindByTag(_materialsByTag, tags).Material);
}

void MapEditUiView::SetConfirmText(const std::string& header, const std::string& description) {
  _confirmHeaderText->SetText(header);
  _confirmDescriptionText->SetText(description);
}

void MapEditUiView::SetDecorDistrictProgress(float actual, float locked) {
  // One bar above zero is enough to show both. With 0 actual and 0.3 locked, the root is shown and
  // the actual bar is set to 0, which clears what an earlier place left in it.
  bool hasProgress = actual > 0 || locked > 0;
  _districtProgressRoot->SetActive(hasProgress);
  // The widget keeps its old values while hidden; both are set anew before it is seen again.
  if (!hasProgress) return;
  ProgressWidget->SetActualProgress(actual);
  ProgressWidget->SetLockedProgress(locked);
}

}  // namespace town::map

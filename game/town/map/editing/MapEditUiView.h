#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"
#include "game/town/map/editing/ByTag.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace ui::quor {
class UiButton;
}

namespace town::map {

class MapEditProgressWidget;
class MapEditUiAnimation;
class NoPlaceWarningUiView;

// The panel at the foot of the screen while something is being placed.
class MapEditUiView final : public UiComponent {
 public:
  std::vector<Ref<Image>> PreviewImages;
  Ref<MapEditUiAnimation> Animation;
  Ref<NoPlaceWarningUiView> NoPlaceWarningView;
  Ref<MapEditProgressWidget> ProgressWidget;

  void Fields(engine::Fields& f) override;

  Observable<> OnConfirmClicked() const;

  void SetLoading(bool isLoading);
  // Shows what is only for districts, or what is only for decors.
  void SetDistrictLook(bool isDistrict);
  // Shows the warning, or the faces of picking and confirming a place.
  void SetWarning(bool isWarning);
  void SetDecorTags(std::span<const std::string> tags);
  void SetConfirmText(const std::string& header, const std::string& description);
  // With nothing in either bar, both are hidden.
  void SetDecorDistrictProgress(float actual, float locked);

 private:
  using Objects = std::vector<Ref<SceneObject>>;

  Objects _loadingObjects, _normalObjects;
  Ref<Text> _confirmHeaderText, _confirmDescriptionText;
  std::vector<Ref<ui::quor::UiButton>> _confirmButtons;
  Objects _decorEditObjects, _districtEditObjects;
  Ref<SceneObject> _noPlaceStateRoot, _selectPlaceStateRoot, _confirmPlaceStateRoot;
  Ref<SceneObject> _districtProgressRoot;
  std::vector<Ref<Image>> _previewBackgroundImages;
  std::vector<MaterialByTag> _materialsByTag;
};

}  // namespace town::map

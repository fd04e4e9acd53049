#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class TextField;
}
namespace ui::quor {
class UiButton;
}

namespace tools {

class Dropdown;

// A framing as it is written.
struct VideoOffsetStrings {
  std::string X, Y, Zoom;
};

// Where a developer chooses a video and a size of card, and writes how the one lies on the other.
class VideoOffsetEditorControls final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void SetupVideoCatalog(std::vector<std::string> names);
  // Shows a framing. Nobody is told.
  void HandleOffsetTypeChanged(const VideoOffsetStrings& offset);

  Observable<VideoOffsetStrings> OffsetInputChanged() const { return _onInputChanged; }
  // With the name of the size.
  Observable<std::string> OffsetTypeChanged() const { return _offsetTypeChanged; }
  Observable<std::string> AssetNameChanged() const { return _onAssetNameChanged; }
  Observable<> CopyClicked() const;

 private:
  Ref<Dropdown> _offsetTypeSelector, _assetSelector;
  Ref<TextField> _assetName, _inputX, _inputY, _zoom;
  Ref<ui::quor::UiButton> _copyDataButton;
  // Says where to paste what was copied.
  Ref<SceneObject> _pasteHint;

  Subject<VideoOffsetStrings> _onInputChanged{this};
  Subject<std::string> _offsetTypeChanged{this}, _onAssetNameChanged{this};
};

}  // namespace tools

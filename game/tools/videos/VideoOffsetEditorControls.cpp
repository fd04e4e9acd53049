/*
 * Turns what a developer does with the fields, lists and button into streams, and shows the texts
 * it is given. Framings pass through as strings in both directions, so reading them as numbers is
 * left to the listener.
 */
#include "game/tools/videos/VideoOffsetEditorControls.h"

#include "engine/scene/Register.h"
#include "engine/text/TextField.h"
#include "game/data/shop/ShopItemAppearanceData.h"
#include "game/tools/controls/Dropdown.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(VideoOffsetEditorControls)

void VideoOffsetEditorControls::Fields(engine::Fields& f) {
  f("OffsetTypeSelector", _offsetTypeSelector);
  f("AssetSelector", _assetSelector);
  f("AssetName", _assetName);
  f("InputX", _inputX);
  f("InputY", _inputY);
  f("Zoom", _zoom);
  f("CopyDataButton", _copyDataButton);
  f("PasteHint", _pasteHint);
}

void VideoOffsetEditorControls::OnAwake() {
  std::vector<std::string> sizes;
  // The chosen option is sent on as it is, so a listener can turn the name back into the member of
  // the enum.
  for (auto& size : EnumMembers<data::VideoOffsetType>()) sizes.emplace_back(size.Name);
  _offsetTypeSelector->SetOptions(std::move(sizes));
  SetupVideoCatalog({});

  for (auto& input : {_inputX, _inputY, _zoom}) {
    // An edit of one field sends all three, so that a listener gets a whole framing.
    AddTo(this, input->Finished().Subscribe(
                    [this] { _onInputChanged.OnNext({_inputX->GetText(), _inputY->GetText(), _zoom->GetText()}); }));
  }
  AddTo(this,
        _offsetTypeSelector->Changed().Subscribe([this] { _offsetTypeChanged.OnNext(_offsetTypeSelector->Chosen()); }));
  AddTo(this, _assetName->Finished().Subscribe([this](const std::string& name) { _onAssetNameChanged.OnNext(name); }));
  AddTo(this, _assetSelector->Changed().Subscribe([this](int index) {
    // Index 0 is the line "Select Asset", which names no video.
    if (index == 0) return;
    _assetName->SetText(_assetSelector->Chosen());
    // Setting the text tells nobody, so the name is sent as well.
    _onAssetNameChanged.OnNext(_assetSelector->Chosen());
  }));
  AddTo(this, CopyClicked().Subscribe([this] { _pasteHint->SetActive(true); }));
}

// Replaces the whole list. `OnAwake` calls it without names, so that the first line is there even
// before a catalog comes.
void VideoOffsetEditorControls::SetupVideoCatalog(std::vector<std::string> names) {
  names.insert(names.begin(), "Select Asset");
  _assetSelector->SetOptions(std::move(names));
}

void VideoOffsetEditorControls::HandleOffsetTypeChanged(const VideoOffsetStrings& offset) {
  _inputX->SetText(offset.X);
  _inputY->SetText(offset.Y);
  _zoom->SetText(offset.Zoom);
}

Observable<> VideoOffsetEditorControls::CopyClicked() const { return _copyDataButton->Clicked(); }

}  // namespace tools

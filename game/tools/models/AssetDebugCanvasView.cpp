/*
 * Presents a small debug screen as streams of clicks and a few setters, and leaves it to its user
 * to decide what follows from them. `Show` switches between three views, and the two close buttons
 * are merged into one stream, so a listener need not know which was pressed.
 */
#include "game/tools/models/AssetDebugCanvasView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextField.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(AssetDebugCanvasView)

void AssetDebugCanvasView::Fields(engine::Fields& f) {
  f("OpenView", _openView);
  f("InputView", _inputView);
  f("ImageView", _imageView);
  f("OpenButton", _openButton);
  f("CreateButton", _createButton);
  f("CloseInputButton", _closeInputButton);
  f("CloseImageButton", _closeImageButton);
  f("InputField", _inputField);
  f("PreviewImage", _previewImage);
}

Observable<> AssetDebugCanvasView::Open() const { return _openButton->Clicked(); }

Observable<> AssetDebugCanvasView::Close() const {
  return Merge({_closeInputButton->Clicked(), _closeImageButton->Clicked()});
}

Observable<> AssetDebugCanvasView::Create() const { return _createButton->Clicked(); }

std::string AssetDebugCanvasView::Text() const { return _inputField->GetText(); }

// The open view is not asked, so this is also true when none of the three is active.
bool AssetDebugCanvasView::IsIdle() const { return !_inputView->IsActive() && !_imageView->IsActive(); }

void AssetDebugCanvasView::SetSprite(const Ref<Sprite>& sprite) {
  _previewImage->SetSprite(sprite);
  // Without one, it would be a white square.
  _previewImage->SetEnabled(bool(sprite));
}

void AssetDebugCanvasView::Show(const SceneObject& view) {
  // Compared by address: an object that is none of the three turns them all off.
  for (auto& each : {_openView, _inputView, _imageView}) each->SetActive(each.Get() == &view);
}

}  // namespace tools

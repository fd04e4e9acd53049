#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Sprite;
class TextField;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace tools {

// A button, and in its place either a line for the keys of models or the picture of one.
class AssetDebugCanvasView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Observable<> Open() const;
  Observable<> Close() const;
  Observable<> Create() const;
  // What is written in the line.
  std::string Text() const;

  void SetIdleState() { Show(*_openView); }
  void SetInputState() { Show(*_inputView); }
  void SetPreviewState() { Show(*_imageView); }
  // Whether there is only the button.
  bool IsIdle() const;

  void SetSprite(const Ref<Sprite>& sprite);

 private:
  void Show(const SceneObject& view);

  Ref<SceneObject> _openView, _inputView, _imageView;
  Ref<ui::quor::UiButton> _openButton, _createButton, _closeInputButton, _closeImageButton;
  Ref<TextField> _inputField;
  Ref<Image> _previewImage;
};

}  // namespace tools

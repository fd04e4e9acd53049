#pragma once

#include "game/town/hud/SlidingView.h"

namespace engine {
class Image;
class RawImage;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace town {

// A button whose picture, colour and address come from the content server.
class HudUniversalButtonUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Until its picture has come, it has a plain one.
  void SetHasIcon(bool hasIcon);
  // One that can't be read gives the usual colour.
  void SetColor(std::string_view htmlColor);
  void SetTimer(const std::optional<std::string>& timeLeft);

  Ref<ui::quor::UiButton> Button;
  Ref<RawImage> Icon;

 private:
  Ref<SceneObject> _emptyButton, _imageButton;
  Ref<Image> _shadowImage;
  Color _shadowColor;
  Ref<SceneObject> _timerRoot;
  Ref<Text> _timerText;
};

class HudUniversalUiView final : public SlidingView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<RectTransform> Layout;
  Ref<HudUniversalButtonUiView> ButtonTemplate;
};

}  // namespace town

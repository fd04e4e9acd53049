#pragma once

#include "game/core/view/TextSizeFitter.h"

namespace engine {
class Image;
}

namespace core {

// A plate that is as wide as its text and the icon beside it, if it has one. It never gets lower.
class TextImageFitter final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetText(std::string_view text, bool refresh);
  void Refresh();

  float SidePadding = 0;

 private:
  Ref<Image> _image;
  Ref<TextSizeFitter> _textFitter;
  // Between the two.
  float _spacer = 0;
  bool _refreshOnStart = true;
};

}  // namespace core

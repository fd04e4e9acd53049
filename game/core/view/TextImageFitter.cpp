/*
 * Passes a text on to the text fitter without a refresh; Refresh then has the fitter measure
 * first, because the plate's width builds on the fitter's.
 */
#include "game/core/view/TextImageFitter.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(TextImageFitter)

void TextImageFitter::Fields(engine::Fields& f) {
  f("Image", _image);
  f("TextFitter", _textFitter);
  f("Spacer", _spacer);
  f("SidePadding", SidePadding);
  f("RefreshOnStart", _refreshOnStart);
}

void TextImageFitter::OnEnable() {
  if (_refreshOnStart) Refresh();
}

void TextImageFitter::SetText(std::string_view text, bool refresh) {
  _textFitter->SetText(text, false);
  if (refresh) Refresh();
}

void TextImageFitter::Refresh() {
  _textFitter->Refresh();
  Vec2 size(_textFitter->GetRect().Size().x + 2 * SidePadding, GetRect().Size().y);
  if (_image) {
    Vec2 icon = RectOf(*_image).Size();
    // A fitter 20 wide, padding 5, spacer 3 and an icon of 24 by 32 give 57 by 32.
    size = {size.x + _spacer + icon.x, std::max(size.y, icon.y)};
  }
  GetRect().SetSize(size);
}

}  // namespace core

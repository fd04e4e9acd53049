/*
 * Swaps a card's picture for a video and keeps that video framed while the card changes size.
 * SetVideoPreview chooses the framing by the card's own size type, and later size changes apply it
 * again until Clear drops it and brings the picture back.
 */
#include "game/town/shop/cards/CardVideoUIView.h"

#include "engine/canvas/Image.h"
#include "game/content/video/VideoLoader.h"

namespace town::shop {

COMPONENT(CardVideoUIView)

namespace {

// From `small` to `extra`.
constexpr std::array<data::VideoOffsetData, 4> DefaultOffsets{
    {{0, -50, 1}, {0, -50, 1.5f}, {0, 0, 1.5f}, {0, 0, 1.2f}}};

}  // namespace

void CardVideoUIView::Fields(engine::Fields& f) {
  CardUiView::Fields(f);
  f("VideoPreview", _videoPreview);
  f("CardReferenceSize", _cardReferenceSize);
  f("VideoOffsetType", _videoOffsetType);
}

void CardVideoUIView::Clear() {
  CardUiView::Clear();
  _framing.reset();
  SwitchToVideo(false);
}

void CardVideoUIView::SetVideoPreview(const std::string& assetKey, const Framings& framings) {
  auto own = framings.find(_videoOffsetType);
  _framing = own != framings.end() ? own->second : DefaultOffsets.at(size_t(_videoOffsetType));
  SwitchToVideo(true);
  ApplyFraming();
  _videoPreview->ShowVideo(assetKey, false);
}

void CardVideoUIView::SwitchToVideo(bool hasVideo) {
  _videoPreview->Owner().SetActive(hasVideo);
  _image->Owner().SetActive(!hasVideo);
}

void CardVideoUIView::ApplyFraming() {
  Vec2 size = GetRect().Size();
  // A size change can come before a video is set or after Clear, and a card without a layout has
  // no size yet; a later size change then does the work.
  if (!_framing || size == Vec2(0)) return;
  Vec2 difference = glm::abs(size - _cardReferenceSize);
  Axis leading = difference.x > difference.y ? AxisX : AxisY;
  // A card of 300 by 200 against a reference of 200 by 200 differs more in x, so a framing zoom of
  // 1.5 becomes 1.5 * 300 / 200 = 2.25. On equal differences y leads.
  float zoom = _framing->Zoom * size[leading] / _cardReferenceSize[leading];
  _videoPreview->SetZoom(zoom, {_framing->OffsetX, _framing->OffsetY, 0});
}

}  // namespace town::shop

#pragma once

#include "engine/canvas/Layout.h"
#include "game/data/shop/ShopItemAppearanceData.h"
#include "game/town/shop/cards/CardUiView.h"

namespace content {
class VideoLoader;
}

namespace town::shop {

// A card that plays the video of an item that has one, in place of its picture.
class CardVideoUIView final : public CardUiView, public ISizeListener {
 public:
  using Framings = std::map<data::VideoOffsetType, data::VideoOffsetData>;

  void Fields(engine::Fields& f) override;
  void OnSizeChanged() override { ApplyFraming(); }

  void Clear() override;
  // Without a framing for its own size, the card takes the usual one.
  void SetVideoPreview(const std::string& assetKey, const Framings& framings);

 private:
  void SwitchToVideo(bool hasVideo);
  void ApplyFraming();

  Ref<content::VideoLoader> _videoPreview;
  // The size of card that framings are meant for.
  Vec2 _cardReferenceSize{1, 1};
  data::VideoOffsetType _videoOffsetType = data::VideoOffsetType::large;
  std::optional<data::VideoOffsetData> _framing;
};

}  // namespace town::shop

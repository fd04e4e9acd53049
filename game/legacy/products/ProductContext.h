#pragma once

#include "game/legacy/products/Products.h"

namespace engine {
class SceneObject;
class Sprite;
}  // namespace engine

namespace legacy {

// What the card of a product is to show.
struct ProductContext {
  api::MetaData Meta;
  CardType Type = CardType::Unknown;
  int64_t ProductId = 0;
  int Refund = 0;
  Ref<Sprite> DecorTypeIcon;
  // Of the region that it stands in.
  Ref<SceneObject> RegionStickerTemplate;
};

}  // namespace legacy

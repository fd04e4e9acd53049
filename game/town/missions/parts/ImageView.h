#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace town::missions {

// Ends with nothing when the picture can't be had.
using PictureLoader = std::function<Task<Ref<Sprite>>(std::string assetKey)>;

// The picture of a mission or of its owner, which is there at once or comes later.
class ImageView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // `usual` is shown when there is no key, and as long as its picture can't be had.
  Task<> Show(Ref<Sprite> usual, std::string assetKey, PictureLoader load);
  void SetFaded(bool isFaded);

 private:
  void SetSprite(Ref<Sprite> sprite);

  Ref<Image> _image;
  float _fadedAlpha = 0.45f;
  // Keeps a late picture off a view that shows another mission by then.
  int _showing = 0;
};

}  // namespace town::missions

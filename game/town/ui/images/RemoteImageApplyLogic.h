#pragma once

#include "engine/canvas/RawImage.h"
#include "engine/tasks/Task.h"

namespace town {

// Where a picture comes from, such as the `GetTextureAsync` of a `RemoteImageLoadLogic`.
using TextureSource = std::function<Task<Ref<Texture>>()>;

// Puts a picture into an image when it has come. Without one, the image turns transparent.
class RemoteImageApplyLogic {
 public:
  explicit RemoteImageApplyLogic(TextureSource source) : _source(std::move(source)) {}

  // Tells whether a picture was put there. This object need not last until then.
  Task<bool> LoadTextureAsync(Ref<RawImage> target) const;

 private:
  TextureSource _source;
};

}  // namespace town

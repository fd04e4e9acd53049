#pragma once

#include "engine/draw/Texture.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace town {

// The picture at one address, such as the player's avatar. It is downloaded once, and kept for as long as this lasts.
class RemoteImageLoadLogic final : public BaseDisposable {
 public:
  explicit RemoteImageLoadLogic(std::string url) : _url(std::move(url)) {}

  // Nothing when it can't be had; the next call tries again. Calls during a download share it.
  Task<Ref<Texture>> GetTextureAsync();

 private:
  void OnDispose() override { _texture = nullptr; }

  Task<> LoadImage();

  std::string _url;
  Ref<Texture> _texture;
  Task<> _download = Task<>::Done();
};

}  // namespace town

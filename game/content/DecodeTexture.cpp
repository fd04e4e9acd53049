/*
 * Decodes the file on the thread pool, where the job owns the bytes it points into, and makes the
 * texture from the picture afterwards.
 */
#include "game/content/DecodeTexture.h"

#include "engine/tasks/ThreadPool.h"

namespace content {

Task<Ref<Texture>> DecodeTexture(std::string file, TextureOptions options) {
  auto picture = co_await RunOnPool([file = std::move(file)] {
    return Picture::Decode({reinterpret_cast<const uint8_t*>(file.data()), file.size()});
  });
  co_return New<Texture>(std::move(picture), options);
}

}  // namespace content

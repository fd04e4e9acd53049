/*
 * Fetches the body and moves it on to the decoder, without mipmaps. A failure in either step
 * reaches whoever awaits the task.
 */
#include "game/unused/content/HttpTextureContent.h"

#include "engine/net/Network.h"
#include "game/content/DecodeTexture.h"

namespace content {

Task<Ref<Texture>> HttpTextureContent::GetAsync(std::string url) {
  auto response = co_await The<Network>().Send({.Url = std::move(url)});
  co_return co_await DecodeTexture(std::move(response.Body), {.Mipmaps = false});
}

}  // namespace content

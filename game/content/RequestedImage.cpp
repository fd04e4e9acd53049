/*
 * Hands the downloaded bytes to `DecodeTexture`, moved so that they aren't copied here.
 */
#include "game/content/RequestedImage.h"

#include "game/content/DecodeTexture.h"

namespace content {

Task<Ref<Texture>> RequestedImage::ConvertResult(std::string body) { return DecodeTexture(std::move(body), {}); }

}  // namespace content

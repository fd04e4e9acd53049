#pragma once

#include "engine/draw/Texture.h"
#include "engine/tasks/Task.h"

namespace content {

// Makes a texture of a PNG, JPEG or WebP file without holding up a frame. Throws when it is none of them.
Task<Ref<Texture>> DecodeTexture(std::string file, TextureOptions options);

}  // namespace content

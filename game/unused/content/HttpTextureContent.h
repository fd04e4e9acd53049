#pragma once

#include "engine/draw/Texture.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {

// Downloads pictures for those who want to hear why one doesn't come.
class HttpTextureContent final : public BaseDisposable {
 public:
  // Any picture in the response counts, whatever its status. Throws like `Network::Send`, and when there is none.
  Task<Ref<Texture>> GetAsync(std::string url);
};

}  // namespace content

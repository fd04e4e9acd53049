#pragma once

#include "engine/draw/Texture.h"
#include "game/content/RequestedContent.h"

namespace content {

// A picture from the web, such as a player's avatar.
class RequestedImage final : public RequestedContent<Texture> {
 public:
  using RequestedContent::RequestedContent;

 private:
  Task<Ref<Texture>> ConvertResult(std::string body) override;
};

}  // namespace content

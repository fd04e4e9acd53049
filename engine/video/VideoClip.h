#pragma once

#include "engine/base/Ref.h"

namespace engine {

// A video among the assets: the file `KEY.mp4`.
class VideoClip final : public Object {
 public:
  VideoClip(std::string name, std::string bytes) : _name(std::move(name)), _bytes(std::move(bytes)) {}

  const std::string& Name() const { return _name; }
  const std::string& Bytes() const { return _bytes; }

 private:
  std::string _name;
  std::string _bytes;
};

}  // namespace engine

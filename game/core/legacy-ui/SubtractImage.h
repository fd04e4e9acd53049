#pragma once

#include "game/core/view/PairedImage.h"

namespace core {

// An image with a hole in the shape of a second sprite.
class SubtractImage final : public PairedImage {
 public:
  SubtractImage();
};

}  // namespace core

#pragma once

#include "game/core/view/PairedImage.h"

namespace legacy {

// An image that is seen only where its second sprite is.
class MaskedImage final : public core::PairedImage {
 public:
  MaskedImage();
};

}  // namespace legacy

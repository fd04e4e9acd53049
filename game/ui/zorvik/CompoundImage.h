#pragma once

#include "game/core/view/PairedImage.h"

namespace ui::zorvik {

// An image with a second sprite on it, in a colour of its own.
class CompoundImage final : public PairedImage {
 public:
  CompoundImage();

  void Fields(engine::Fields& f) override;

 private:
  void TellSecond(Material& material, const Sprite& second, Vec4 place) override;

  Color _secondColor{0, 0, 0, 1};
};

}  // namespace ui::zorvik

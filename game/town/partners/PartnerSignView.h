#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace town {

struct PartnerLook;

// Shows a partner on a sticker or a button.
class PartnerSignView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const PartnerLook& partner);

 private:
  Ref<Image> _picture;
  // May be missing.
  Ref<Text> _name;
};

}  // namespace town

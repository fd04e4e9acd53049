#pragma once

#include "game/api/rewards/RewardPieces.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Tells what a promo code is good for, with a way to its service.
class RewardPromoCodeHintUiView final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/rewards/PromoCodeHint";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // The texts may be keys.
  void SetLook(api::PromoCodeService service, const std::string& mainText, const std::string& buttonText,
               Callback buttonAction);
  void SetCloseButtonHandler(Callback handler) { _closeAction = std::move(handler); }

 private:
  Ref<Image> _icon;
  Ref<Text> _header, _description, _linkText;
  Ref<ui::zorvik::UIButton> _linkButton, _closeButton;
  Callback _linkButtonAction, _closeAction;
};

}  // namespace legacy

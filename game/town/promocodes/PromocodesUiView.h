#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/promocodes/PromocodesLogic.h"

namespace engine {
class CanvasGroup;
class Graphic;
class Text;
class Tween;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace town {
class LoadingSpinner;
}

namespace town::promocodes {

// A promo code as a ticket in the colour of its service. An expired one is grey, and has lost its stub.
class PromocodesCellView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // Whether it has a look for that service.
  bool CanShow(Service service) const { return _serviceColors.contains(service); }
  void SetPromocode(const PromocodesCellViewData& promocode);
  // Says for a moment that the code was copied, and takes no tap meanwhile.
  void PlayCopyAnimation();

  Ref<ui::quor::UiButton> CopyButton, ServiceButton;

 private:
  Ref<Graphic> _background;
  std::map<Service, Color> _serviceColors;
  Color _expiredColor;
  Ref<Text> _headerText, _expiringDateText, _promoCodeText;
  Ref<SceneObject> _stub;
  Ref<CanvasGroup> _copied;
  Ref<Tween> _copyAnimation;
};

class PromocodesUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<PromocodesCellView> CellTemplate;
  Ref<RectTransform> CellsRoot;
  Ref<SceneObject> AnyPromocodesHeader, AllExpiredHeader, NoPromocodesHeader;
  Ref<LoadingSpinner> Spinner;
};

}  // namespace town::promocodes

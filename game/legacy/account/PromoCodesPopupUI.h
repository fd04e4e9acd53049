#pragma once

#include "game/core/graph/State.h"
#include "game/legacy/account/PromoCodesLogic.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace content {
template <class T>
class TemplatePool;
}
namespace town::promocodes {
class PromocodesCellView;
}

namespace legacy {

// The player's promo codes, each on a ticket that copies it and leads to its service.
class PromoCodesPopupUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/account/PromoCodes";

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  using UIElement::Init;
  void Init(Ref<PromoCodesLogic> logic) { _logic = std::move(logic); }

  // As they are now. Those that come later are there at the next time.
  void Load(Callback onComplete) override;
  void SetPromoCodesViewed() { _logic->SetPromoCodesViewed(); }
  void OnCloseCallbackDefault() override;

 private:
  void AddCell(const PromoCodesViewData& promoCode);

  Ref<town::promocodes::PromocodesCellView> _cellTemplate;
  Ref<RectTransform> _cellsRoot;
  // Above active ones, above nothing but expired ones, and instead of any.
  Ref<SceneObject> _header, _expiredHeader, _emptyHeader;

  Ref<PromoCodesLogic> _logic;
  Ref<content::TemplatePool<town::promocodes::PromocodesCellView>> _cells;
  std::vector<Ref<IDisposable>> _buttonDisposables;
};

// Opens it over the town, and goes on to "promo_codes_idle".
class PromoCodesShowState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy

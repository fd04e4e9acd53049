/*
 * Passes on taps on promotion objects, and has each promotion pick out its own by id.
 */
#include "game/legacy/scenery/PromoObjects.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(PromoBuildingView)

PromoObjectsEntity::PromoObjectsEntity(const Ctx& ctx) {
  AddTo(this, ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    if (tapped.As<IPromoObject>()) _clicked->Execute(tapped);
  }));
}

PromoLogicBase::PromoLogicBase(std::string promoId, const Observable<Ref<Object>>& clicked) {
  AddTo(this, clicked.Subscribe([this, promoId = std::move(promoId)](const Ref<Object>& object) {
    // The cast isn't checked, so `clicked` may carry nothing but `IPromoObject`s, as `_clicked`
    // does.
    if (object.As<IPromoObject>()->PromoId() == promoId) HandlePromoObjectClicked();
  }));
}

}  // namespace legacy

#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/IInteractable.h"

namespace legacy {

// Something on the map that belongs to a promotion.
class IPromoObject {
 public:
  virtual ~IPromoObject() = default;
  virtual const std::string& PromoId() const = 0;
};

class PromoBuildingView final : public Component, public IPromoObject, public IInteractable {
 public:
  void Fields(engine::Fields& f) override { f("PromoId", _promoId); }

  const std::string& PromoId() const override { return _promoId; }
  Ref<Object> InteractData() const override { return const_cast<PromoBuildingView*>(this); }

 private:
  std::string _promoId;
};

// Tells the promotions which of their objects are tapped. A promotion is a `PromoLogicBase` that is made beside this.
class PromoObjectsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<Ref<Object>> TapPerform;
  };

  explicit PromoObjectsEntity(const Ctx& ctx);

  Observable<Ref<Object>> Clicked() const { return _clicked; }

 private:
  // All that it tells of are an `IPromoObject`.
  const Ref<Command<Ref<Object>>> _clicked = AddTo(this, New<Command<Ref<Object>>>());
};

// What happens when an object of one promotion is tapped.
class PromoLogicBase : public BaseDisposable {
 public:
  PromoLogicBase(std::string promoId, const Observable<Ref<Object>>& clicked);

 protected:
  virtual void HandlePromoObjectClicked() = 0;
};

}  // namespace legacy

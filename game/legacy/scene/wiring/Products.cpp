#include "game/legacy/scene/wiring/Products.h"

namespace legacy::wiring {

Ref<IProductControllerDelegate> SharedProducts::GetProductDelegate(ProductDelegateType type) const {
  auto found = Delegates.find(type);
  return found == Delegates.end() ? nullptr : found->second;
}

Ref<IProductView> SharedProducts::GetProductView(int64_t productId) const {
  for (auto& [type, delegate] : Delegates) {
    if (auto view = delegate->GetProductView(productId)) return view;
  }
  return {};
}

}  // namespace legacy::wiring

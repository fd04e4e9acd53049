#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace core {

// The base of what a composition root hands to its steps, each of which adds a feature:
//
//     class Town : public TovnikEntity::Ctx, public core::Composition<Town> { ... };
//     void AddClouds(Town& town) { town.Add<CloudsEntity>({.Template = town.Scene->Cloud}); }
template <class Self>
class Composition {
 public:
  explicit Composition(BaseDisposable& root) : _root(root) {}

  // Takes a step on which no other builds. When it fails, the rest does without what it would have added.
  void Try(void (*step)(Self&)) {
    LogFailures([&] { step(static_cast<Self&>(*this)); });
  }

  // Makes a feature, which ends with the root.
  template <class T>
  Ref<T> Add(typename T::Ctx ctx) {
    return Keep(New<T>(std::move(ctx)));
  }
  // The same for what is made already, such as a subscription.
  template <class T>
  Ref<T> Keep(Ref<T> item) {
    return AddTo(&_root, std::move(item));
  }

 private:
  BaseDisposable& _root;
};

}  // namespace core

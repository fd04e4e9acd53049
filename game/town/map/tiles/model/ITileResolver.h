#pragma once

#include "engine/base/Ref.h"

namespace town::map {

// A step in laying out the ground of one district.
class ITileResolver {
 public:
  virtual ~ITileResolver() = default;

  // The completion goes from 0 to 1.
  virtual void Resolve(float districtCompletion) = 0;
};

// Several steps, in the order in which they were added.
class CompositeTileResolver final : public Object, public ITileResolver {
 public:
  void AddResolver(Ref<ITileResolver> resolver) { _resolvers.push_back(std::move(resolver)); }

  void Resolve(float districtCompletion) override {
    for (auto& resolver : _resolvers) resolver->Resolve(districtCompletion);
  }

 private:
  std::vector<Ref<ITileResolver>> _resolvers;
};

}  // namespace town::map

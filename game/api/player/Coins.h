#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace api {

struct CoinsInfo {
  int Count = 0;

  void Fields(engine::Fields& f);
};

// The player's coins in the older town, for all who show or change them.
class Coins final : public BaseDisposable {
 public:
  void Set(const CoinsInfo& info) { Count->Set(info.Count); }

  const Ref<Property<int>> Count = AddTo(this, New<Property<int>>(0));
};

// Keeps these coins and those that `ResourcesParser` knows alike, whichever change.
class CoinsEntity final : public BaseDisposable {
 public:
  explicit CoinsEntity(const Ref<Coins>& coins);
};

}  // namespace api

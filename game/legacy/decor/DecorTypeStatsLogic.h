#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/decor/DecorTypeStats.h"

namespace legacy {

class DecorConfigPack;
class DistrictMining;

// Counts the decors in the chosen region that are of the same type as the building in hand.
class DecorTypeStatsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DecorConfigPack> Configs;
    Ref<ReadOnlyProperty<std::string>> Region;
    Ref<ReadOnlyProperty<std::string>> DecorType;
    Ref<DistrictMining> Mining;
    // Gets the result; nothing where there is nothing to count.
    Ref<Property<std::optional<DecorTypeStats>>> Stats;
  };

  explicit DecorTypeStatsLogic(Ctx ctx);

 private:
  std::optional<DecorTypeStats> Count() const;

  Ctx _ctx;
  // Several changes in a frame are counted once.
  bool _needUpdate = true;
};

}  // namespace legacy

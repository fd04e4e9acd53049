#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/regions/RegionsConstants.h"

namespace legacy {

// Tells which regions are to be seen, each by the name of its look. None is ever hidden again.
class RegionsVisibility final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<RegionsConstants::RegionList>> Regions;
  };

  explicit RegionsVisibility(const Ctx& ctx);

  Observable<std::string> ShowRegion() const { return _showRegion; }

 private:
  Ref<Command<std::string>> _showRegion = AddTo(this, New<Command<std::string>>());
};

}  // namespace legacy

#pragma once

#include "engine/scene/Component.h"
#include "game/legacy/scene/IDeveloperTools.h"
#include "game/tools/models/AssetDebugEntity.h"

namespace tools {

// The part of the developers' tools on the older town's map that stands models there, in a row. All others look after
// themselves.
class RegionMapTools final : public Component, public legacy::IDeveloperTools {
 public:
  void Fields(engine::Fields& f) override;
  void Open(Observable<Ref<Object>> taps) override;

 private:
  AssetDebugConfig _models;
  // The first one stands a step farther.
  Vec3 _lastPosition{-75, 0, -75};
};

}  // namespace tools

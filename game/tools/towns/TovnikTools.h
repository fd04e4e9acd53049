#pragma once

#include "engine/scene/Component.h"
#include "game/tools/models/AssetDebugEntity.h"
#include "game/town/map/IDeveloperTools.h"

namespace tools {

// The developers' tools in the present town: a button to stand any of its models there, and a present.
class TovnikTools final : public Component, public town::map::IDeveloperTools {
 public:
  void Fields(engine::Fields& f) override;
  void Open(Ctx ctx) override;

 private:
  void AddModels();
  Vec3 NextPlace();

  Ctx _ctx;
  AssetDebugConfig _models;
  Vec3 _nextPlace{0, 0, 0};
};

}  // namespace tools

#pragma once

#include "engine/data/Fields.h"

namespace engine {
class SceneObject;
}

namespace legacy {

// The stickers of regions: small emblems for the interface, by the regions' ids.
class RegionConfigPack final : public Object {
 public:
  void Fields(engine::Fields& f) { f("Stickers", _stickers); }

  void Add(const std::string& region, Ref<SceneObject> sticker) { _stickers[region] = std::move(sticker); }
  // Nothing for a region without one.
  Ref<SceneObject> FindSticker(const std::string& region) const;

 private:
  std::map<std::string, Ref<SceneObject>> _stickers;
};

}  // namespace legacy

/*
 * Looks stickers up with find, so asking for an unknown region adds no empty entry.
 */
#include "game/legacy/regions/RegionConfigPack.h"

namespace legacy {

RECORD(RegionConfigPack)

Ref<SceneObject> RegionConfigPack::FindSticker(const std::string& region) const {
  auto found = _stickers.find(region);
  return found == _stickers.end() ? nullptr : found->second;
}

}  // namespace legacy

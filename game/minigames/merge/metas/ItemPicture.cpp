#include "game/minigames/merge/metas/ItemPicture.h"

namespace minigames::merge {

Task<> ItemPicture::Load() {
  if (auto loading = std::exchange(_loading, {})) _load = LoadWith(std::move(loading));
  return _load;
}

}  // namespace minigames::merge

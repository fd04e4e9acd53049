/*
 * Loads a picture on demand, and begins anew on the next call after a load that failed.
 */
#include "game/minigames/merge/metas/ItemPicture.h"

namespace minigames::merge {

Task<Ref<Sprite>> ItemPicture::Load() {
  if (_loading && _load.IsDone()) _load = LoadAnew();
  return _load;
}

Task<Ref<Sprite>> ItemPicture::LoadAnew() {
  _sprite = co_await _loading();
  if (!_sprite) co_return _substitute;
  // Cleared only after success: while it is set, a finished load counts as failed and Load tries
  // again.
  _loading = {};
  co_return _sprite;
}

}  // namespace minigames::merge

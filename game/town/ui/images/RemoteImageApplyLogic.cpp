/*
 * Starts the source at once and finishes in a free coroutine, which owns the task and the target
 * by itself. That is why the object that began it may be gone by then.
 */
#include "game/town/ui/images/RemoteImageApplyLogic.h"

#include "engine/draw/Texture.h"
#include "game/core/invoke/TryInvoke.h"

namespace town {

namespace {

Task<bool> ShowWhenLoaded(Task<Ref<Texture>> loading, Ref<RawImage> target) {
  auto texture = co_await loading;
  // The target can be destroyed during the wait, so it is checked only now.
  if (!target) co_return false;
  target->SetColor(texture ? Color{1, 1, 1, 1} : Color{0, 0, 0, 0});
  if (texture) target->SetTexture(texture);
  co_return bool(texture);
}

}  // namespace

Task<bool> RemoteImageApplyLogic::LoadTextureAsync(Ref<RawImage> target) const {
  return ShowWhenLoaded(TryInvoke(_source), std::move(target));
}

}  // namespace town

/*
 * Takes a particle renderer from a pool, plays it at a place and gives it back once it has
 * stopped.
 */
#include "game/minigames/merge/display/BurstPool.h"

#include "engine/base/WeakRef.h"

namespace minigames::merge {

BurstPool::BurstPool(Ref<ParticleRenderer> original)
    : _pool(AddTo(this, New<content::TemplatePool<ParticleRenderer>>(std::move(original), nullptr, true))) {}

void BurstPool::Play(Vec3 position) {
  auto burst = _pool->Get();
  burst->GetTransform().SetPosition(position);
  // The burst holds this subscription itself, so a strong reference in it would keep the burst
  // alive. It ends when the burst is disabled, so that a reused one doesn't pile them up.
  burst->AddUntilDisabled(burst->Stopped().Subscribe([this, burst = WeakRef(burst)] {
    if (auto shown = burst.Lock()) _pool->Release(shown);
  }));
  burst->Play();
}

}  // namespace minigames::merge

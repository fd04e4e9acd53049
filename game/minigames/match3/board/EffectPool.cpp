/*
 * Lends effects from one pool per template and lists those that are out. A release only sets the
 * time of return; `Run` hands back what is due, so until then the effect stays on the list.
 */
#include "game/minigames/match3/board/EffectPool.h"

#include "engine/frame/Clock.h"

namespace match3 {

Ref<SceneObject> EffectPool::TakeObject(const Ref<SceneObject>& original, Vec3 position, float degrees) {
  auto& pool = _pools[original->InstanceId()];
  if (!pool) pool = AddTo(this, New<Pool>(original, _parent.Get(), false));
  auto effect = pool->Get();
  effect->GetTransform().SetPosition(position);
  effect->GetTransform().SetLocalAngles({0, 0, degrees});
  _out.push_back({effect, pool});
  return effect;
}

void EffectPool::Release(const Ref<SceneObject>& effect, float afterSeconds) {
  auto loan = std::ranges::find(_out, effect, &Loan::Effect);
  if (loan == _out.end()) return;
  // Released at 10 with 2 seconds, it goes back in the first `Run` from 12 on.
  loan->Until = The<Clock>().Time() + afterSeconds;
  // Hidden at once, without waiting for `Run`.
  if (afterSeconds <= 0) effect->SetActive(false);
}

void EffectPool::Run() {
  std::erase_if(_out, [now = The<Clock>().Time()](const Loan& loan) {
    if (loan.Until > now) return false;
    loan.From->Release(loan.Effect);
    return true;
  });
}

}  // namespace match3

#pragma once

#include "engine/ecs/EcsSystems.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"

namespace match3 {

// Hands out the effects of a level and takes them back. `T` is a scene object, or a component at the top of one.
class EffectPool final : public BaseDisposable, public IEcsSystem {
 public:
  EffectPool(Transform& parent, float lifeTime) : _parent(&parent), _lifeTime(lifeTime) {}

  // One that goes back by itself.
  template <class T>
  Ref<T> Show(const Ref<T>& original, Vec3 position, float degrees = 0) {
    auto effect = Take(original, position, degrees);
    Release(effect, _lifeTime);
    return effect;
  }

  // One that stays until it is released.
  template <class T>
  Ref<T> Take(const Ref<T>& original, Vec3 position, float degrees = 0) {
    if constexpr (std::is_same_v<T, SceneObject>) {
      return TakeObject(original, position, degrees);
    } else {
      return TakeObject(&original->Owner(), position, degrees)->template GetComponent<T>();
    }
  }

  // Makes so many ahead, for when they are all needed at once.
  template <class T>
  void Prepare(const Ref<T>& original, int count) {
    std::vector<Ref<T>> effects;
    for (int i = 0; i < count; ++i) effects.push_back(Take(original, Vec3(0)));
    for (auto& effect : effects) Release(effect);
  }

  void Release(const Ref<SceneObject>& effect, float afterSeconds = 0);
  void Release(const Ref<Component>& effect, float afterSeconds = 0) { Release(Ref(&effect->Owner()), afterSeconds); }

  // How many are out.
  int Count() const { return int(_out.size()); }

  void Run() override;

 private:
  using Pool = content::TemplatePool<SceneObject>;

  struct Loan {
    Ref<SceneObject> Effect;
    Ref<Pool> From;
    double Until = std::numeric_limits<double>::infinity();
  };

  Ref<SceneObject> TakeObject(const Ref<SceneObject>& original, Vec3 position, float degrees);

  Ref<Transform> _parent;
  float _lifeTime;
  // By the ids of their templates.
  std::map<int, Ref<Pool>> _pools;
  std::vector<Loan> _out;
};

}  // namespace match3

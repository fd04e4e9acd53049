#pragma once

#include "engine/base/Failure.h"
#include "engine/ecs/EcsFilter.h"

namespace engine {

// The components that the entities of a filter must lack.
template <class... T>
struct Without {};

// Entities, and the plain records that they are made of. Every change takes effect at once. An entity is born with its
// first component and dies with its last; so an event is an entity with one component, which its consumer takes off.
//
//     world.AddComp(Explosion{.At = cell});
//     for (auto event : _explosions) Show(world.PeekComp<Explosion>(event));
class EcsWorld {
 public:
  EcsWorld() = default;
  EcsWorld(const EcsWorld&) = delete;

  bool IsAlive(EcsEntity entity) const { return MaskOf(entity) != 0; }
  int EntityCount() const { return int(_slots.size() - _free.size()); }

  // A new entity.
  template <class T>
  EcsEntity AddComp(T value) {
    EcsEntity entity = NewEntity();
    Put(entity, std::move(value));
    return entity;
  }

  // Never overwrites. False when the entity has one already, or is dead.
  template <class T>
  bool AddComp(EcsEntity entity, T value) {
    if (!IsAlive(entity) || HasComp<T>(entity)) return false;
    Put(entity, std::move(value));
    return true;
  }

  // Adds or overwrites.
  template <class T>
  void SetComp(EcsEntity entity, T value) {
    if (IsAlive(entity)) Put(entity, std::move(value));
  }

  // False when there was none.
  template <class T>
  bool DelComp(EcsEntity entity) {
    if (!HasComp<T>(entity)) return false;
    SetMask(entity, MaskOf(entity) & ~Bits<T>());
    PoolOf<T>()[entity.Index].reset();
    return true;
  }

  // Whether it has at least one of these.
  template <class... T>
  bool HasComp(EcsEntity entity) const {
    return MaskOf(entity) & Bits<T...>();
  }

  // Nothing when there is none. It stays where it is until it is removed.
  template <class T>
  T* TryGetComp(EcsEntity entity) {
    return HasComp<T>(entity) ? &*PoolOf<T>()[entity.Index] : nullptr;
  }

  template <class T>
  T& GetComp(EcsEntity entity) {
    if (auto* component = TryGetComp<T>(entity)) return *component;
    throw InvalidOperation(fmt::format("Entity {} has no {}", entity.Index, ShortTypeName(typeid(T))));
  }

  // Takes it off the entity.
  template <class T>
  T PeekComp(EcsEntity entity) {
    T component = std::move(GetComp<T>(entity));
    DelComp<T>(entity);
    return component;
  }

  void DelEntity(EcsEntity entity);
  // Lets all entities die.
  void Clear();

  // It lasts as long as the world, and is shared by all who ask the same.
  template <class First, class... More, class... Lacking>
  EcsFilter& Filter(Without<Lacking...> = {}) {
    return FilterOf(Bits<First, More...>(), Bits<Lacking...>());
  }

 private:
  struct Slot {
    EcsMask Mask = 0;
    uint32_t Generation = 0;
  };

  struct AnyPool {
    virtual ~AnyPool() = default;
    virtual void Remove(int index) = 0;
  };

  template <class T>
  struct Pool final : AnyPool {
    void Remove(int index) override { Items[index].reset(); }

    // By the index of their entities. A deque, so that growing moves none of them.
    std::deque<std::optional<T>> Items;
  };

  static constexpr int MostKinds = sizeof(EcsMask) * 8;

  static int NumberKind(const std::type_info& type);

  template <class T>
  static int KindOf() {
    static const int kind = NumberKind(typeid(T));
    return kind;
  }

  template <class... T>
  static EcsMask Bits() {
    return (EcsMask(0) | ... | (EcsMask(1) << KindOf<T>()));
  }

  template <class T>
  std::deque<std::optional<T>>& PoolOf() {
    auto& pool = _pools[KindOf<T>()];
    if (!pool) pool.reset(new Pool<T>);
    return static_cast<Pool<T>&>(*pool).Items;
  }

  template <class T>
  void Put(EcsEntity entity, T value) {
    auto& pool = PoolOf<T>();
    while (int(pool.size()) <= entity.Index) pool.emplace_back();
    pool[entity.Index].emplace(std::move(value));
    SetMask(entity, MaskOf(entity) | Bits<T>());
  }

  EcsMask MaskOf(EcsEntity entity) const {
    if (size_t(entity.Index) >= _slots.size()) return 0;
    auto& slot = _slots[entity.Index];
    return slot.Generation == entity.Generation ? slot.Mask : 0;
  }

  EcsEntity NewEntity();
  void SetMask(EcsEntity entity, EcsMask mask);
  EcsFilter& FilterOf(EcsMask with, EcsMask without);

  std::vector<Slot> _slots;
  std::vector<int> _free;
  std::array<std::unique_ptr<AnyPool>, MostKinds> _pools;
  std::deque<EcsFilter> _filters;
};

}  // namespace engine

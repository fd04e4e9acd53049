#pragma once

#include "engine/ecs/EcsEntity.h"

namespace engine {

// Kinds of components, one bit each.
using EcsMask = unsigned __int128;

// The entities that have some components and lack others, in the order in which they joined. Its world keeps it up to
// date. A loop over it may change anything: who leaves meanwhile is skipped, who joins waits for the next loop.
class EcsFilter {
 public:
  class Iterator {
   public:
    explicit Iterator(EcsFilter& filter);
    Iterator(const Iterator&) = delete;
    ~Iterator();

    EcsEntity operator*() const { return _filter._members[_at]; }
    void operator++();
    bool operator==(std::default_sentinel_t) const { return _at == _end; }

   private:
    void SkipGaps();

    EcsFilter& _filter;
    size_t _at = 0, _end;
  };

  EcsFilter(EcsMask with, EcsMask without) : _with(with), _without(without) {}

  Iterator begin() { return Iterator(*this); }
  std::default_sentinel_t end() const { return {}; }
  int Count() const { return _count; }
  bool IsEmpty() const { return _count == 0; }

 private:
  friend class EcsWorld;

  bool Takes(EcsMask mask) const { return (mask & _with) == _with && !(mask & _without); }
  void Follow(EcsEntity entity, EcsMask before, EcsMask now);
  void CloseGaps();

  EcsMask _with, _without;
  // With gaps for those who left during a loop.
  std::vector<EcsEntity> _members;
  int _count = 0;
  int _loops = 0;
};

}  // namespace engine

#pragma once

namespace engine {

// Names an entity of an `EcsWorld`. It may be kept for as long as one likes: once the entity has died it names nothing,
// whoever takes its place. A new one names nothing either.
struct EcsEntity {
  int Index = -1;
  uint32_t Generation = 0;

  // Whether it ever named an entity. Only the world knows whether that still lives.
  explicit operator bool() const { return Index >= 0; }
  bool operator==(const EcsEntity&) const = default;
};

}  // namespace engine

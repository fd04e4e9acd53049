#pragma once

namespace engine {

// The name of an animator's state or parameter as a number, which is quicker to compare.
struct AnimatorHash {
  int32_t Value = 0;

  constexpr AnimatorHash() = default;
  constexpr AnimatorHash(std::string_view name) {
    uint32_t hash = 2166136261;
    for (char letter : name) hash = (hash ^ uint8_t(letter)) * 16777619;
    Value = int32_t(hash);
  }
  constexpr AnimatorHash(const char* name) : AnimatorHash(std::string_view(name)) {}
  AnimatorHash(const std::string& name) : AnimatorHash(std::string_view(name)) {}

  bool operator==(const AnimatorHash&) const = default;
};

}  // namespace engine

#pragma once

#include "engine/data/Fields.h"

namespace engine {
class Material;
class Sprite;
}  // namespace engine

namespace town::map {

// The looks that a designer gives to the kinds of districts, and to the decors that suit them.
struct SpriteByTag {
  std::string Tag;
  Ref<engine::Sprite> Sprite;

  void Fields(engine::Fields& f) {
    f("Tag", Tag);
    f("Sprite", Sprite);
  }
};

struct MaterialByTag {
  std::string Tag;
  Ref<engine::Material> Material;

  void Fields(engine::Fields& f) {
    f("Tag", Tag);
    f("Material", Material);
  }
};

// The entry of the first of the tags that has one; else an empty one.
template <class Entry>
const Entry& FindByTag(const std::vector<Entry>& table, std::span<const std::string> tags) {
  for (auto& tag : tags) {
    if (auto found = std::ranges::find(table, tag, &Entry::Tag); found != table.end()) return *found;
  }
  static const Entry none{};
  return none;
}

}  // namespace town::map

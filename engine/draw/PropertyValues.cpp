/*
 * Keeps numbers and textures in two plain lists that are searched from the front, so an id is held
 * at most once in each list.
 */
#include "engine/draw/PropertyValues.h"

namespace engine {

namespace {

template <class Values>
auto* Find(Values& values, PropertyId id) {
  auto found = std::ranges::find(values, id, [](auto& entry) { return entry.first; });
  return found == values.end() ? nullptr : &found->second;
}

template <class Values, class Value>
void Set(Values& values, PropertyId id, Value value) {
  if (auto* old = Find(values, id)) {
    *old = std::move(value);
  } else {
    // A new entry may move the list, so pointers from `Numbers` or `GetTexture` must not be kept
    // across it.
    values.emplace_back(id, std::move(value));
  }
}

}  // namespace

void PropertyValues::SetVector(PropertyId id, Vec4 value) { Set(_numbers, id, value); }
void PropertyValues::SetTexture(PropertyId id, Ref<Texture> value) { Set(_textures, id, std::move(value)); }

void PropertyValues::Clear() {
  // Clearing a vector keeps its memory for the next values.
  _numbers.clear();
  _textures.clear();
}

const Vec4* PropertyValues::Numbers(PropertyId id) const { return Find(_numbers, id); }
const Ref<Texture>* PropertyValues::GetTexture(PropertyId id) const { return Find(_textures, id); }

}  // namespace engine

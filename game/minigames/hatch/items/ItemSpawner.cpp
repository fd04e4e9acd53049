/*
 * Builds the heap: the names are doubled, shuffled and spread along the path, and each becomes a
 * copy of the template. Shuffle and rotations draw from one Random in a fixed order, so the same
 * seed gives the same heap. Make also serves alone, for a single thing at a given place.
 */
#include "game/minigames/hatch/items/ItemSpawner.h"

#include "engine/assets/Assets.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/ScenePath.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/minigames/hatch/items/Interactive.h"

namespace minigames::hatch {

COMPONENT(ItemSpawner)

namespace {

// The more there are the smaller they get, or the heap would be too high to see into.
float ItemScaleFor(size_t count) {
  // Counts both of each pair: up to 14 things get 1.12, 27 get 1.01, and from 40 on it stays 0.9.
  constexpr float Few = 14, Many = 40, Largest = 1.12f, Smallest = 0.9f;
  return std::lerp(Largest, Smallest, std::clamp((float(count) - Few) / (Many - Few), 0.0f, 1.0f));
}

// All begin in the air, where nobody is to see them come out of nothing.
void GrowIn(const Interactive& item) {
  constexpr float Duration = 0.25f;
  // Only the child is scaled, so the size that Make gave the thing itself is left as it is.
  Ref<Transform> look = item.GetTransform().Find("Body");
  look->SetLocalScale(Vec3(0));
  ScaleTo(look, 1, Duration)->SetEase(Ease::OutBack);
}

Quat AnyRotation(Random& random) {
  auto part = [&random] { return random.Float(0, 1); };
  // Separate variables fix the order of the draws, which the arguments of one call would leave
  // open.
  float w = part(), x = part(), y = part(), z = part();
  // Four zeros would have no length to divide by.
  return glm::normalize(Quat(w + 1e-3f, x, y, z));
}

}  // namespace

void ItemSpawner::Fields(engine::Fields& f) {
  f("Template", Template);
  f("Path", Path);
}

std::vector<Ref<Interactive>> ItemSpawner::Spawn(const std::vector<std::string>& names, Random& random) {
  auto order = names;
  order.insert(order.end(), names.begin(), names.end());
  core::Shuffle(order, random);
  float scale = ItemScaleFor(order.size()), length = Path->Length();
  std::vector<Ref<Interactive>> items;
  for (size_t i = 0; i < order.size(); ++i) {
    // Goes from the far end towards the start without reaching it: four things on a path of length
    // 8 begin at 8, 6, 4 and 2.
    float way = length * (1 - float(i) / float(order.size()));
    items.push_back(Make(order[i], scale, Path->PointAt(way), AnyRotation(random)));
  }
  return items;
}

Ref<Interactive> ItemSpawner::Make(const std::string& name, float scale, Vec3 place, Quat rotation) {
  auto object = CopyObject(Template->Owner());
  // Pairs are matched by this name, and it picks the model as well.
  object->SetName(name);
  object->GetTransform().SetLocalScale(Vec3(scale));
  object->GetComponent<ModelRenderer>()->SetModel(The<Assets>().Load<Model>("hatch/things/" + name));
  PutIntoScene(object, place, rotation, &GetTransform());
  auto item = object->GetComponent<Interactive>();
  GrowIn(*item);
  return item;
}

}  // namespace minigames::hatch

/*
 * Turns a toy's flat list of objects into the nested JSON of a template. ObjectOf goes from the
 * first object down and writes each place relative to its parent. TemplateOf then adds the model's
 * key and, for a tappable toy, the colliders, which BoxesAround gets from the sculpture's corners
 * and the cards.
 */
#include "workshop/models/Template.h"

#include "workshop/script/Value.h"

namespace workshop {

using namespace engine;

namespace {

Json Written(Vec3 vector) { return Value(vector).ToJson(); }

// An object can't be mirrored, so one that is keeps the direction that it looks in.
Json TransformOf(const Mat4& place) {
  Vec3 scale(glm::length(Vec3(place[0])), glm::length(Vec3(place[1])), glm::length(Vec3(place[2])));
  Json transform = Json::object();
  // Compared as written, so a field that would read the same as its usual value is left out.
  auto tell = [&](const char* field, Vec3 value, Vec3 usual) {
    if (Written(value) != Written(usual)) transform[field] = Written(value);
  };
  tell("Position", place[3], Vec3(0));
  tell("Angles", ToEuler(LookRotation(place[2], place[1])), Vec3(0));
  tell("Scale", scale, Vec3(1));
  return transform;
}

Json ObjectOf(const Toy& toy, int index) {
  const Toy::Object& object = toy.Objects[index];
  Json data{{"name", object.Name}};
  // The first object is its own parent, so its transform comes out empty. Something on the ground
  // below an unturned parent at height 1 gets y = -1.
  Json transform = TransformOf(glm::inverse(toy.Objects[object.Parent].Place) * object.Place);
  if (!transform.empty()) data["Transform"] = transform;
  data.update(object.Data, true);
  // Starting after `index` is enough, as parents come first, and it keeps the first object from
  // being its own child.
  for (int child = index + 1; child < int(toy.Objects.size()); ++child) {
    if (toy.Objects[child].Parent == index) data["children"].push_back(ObjectOf(toy, child));
  }
  return data;
}

float GroundOf(const Bounds& box) { return box.Size().x * box.Size().z; }

// One for each storey, and one for storeys that are much alike. What is thin beside the rest, such as a flag, has none,
// as a finger there is meant for what is behind it.
std::vector<Bounds> BoxesAround(const Toy& toy) {
  constexpr float Storey = 0.4f, Alike = 0.85f, Thinnest = 0.1f;
  std::map<int, Bounds> storeys;
  for (auto& corner : toy.Sculpture.Corners) {
    // Counted from the floor: 0.9 above it is storey 2, and what lies below has negative numbers.
    storeys[std::floor((corner.Position.y - toy.Wanted.Floor) / Storey)].Add(corner.Position);
  }
  std::vector<Bounds> boxes;
  for (auto [number, box] : storeys) {
    // Reaches down to the box beneath, so storeys without corners leave no gap.
    if (!boxes.empty()) box.Min.y = boxes.back().Max.y;
    Bounds both = boxes.empty() ? box : boxes.back();
    both.Add(box);
    // A 1 by 1 tower on a 4 by 4 base stays apart, as 1 is less than 0.85 * 16 = 13.6.
    if (!boxes.empty() && std::min(GroundOf(box), GroundOf(boxes.back())) > GroundOf(both) * Alike) {
      boxes.back() = both;
    } else {
      boxes.push_back(box);
    }
  }
  for (auto& card : toy.Cards) {
    Vec3 half = Vec3(0.3f, 0, 0.3f) * card.Width;
    if (card.Width >= 1) boxes.push_back({card.Foot - half, card.Foot + half + Vec3(0, card.Width, 0)});
  }
  auto widthOf = [](const Bounds& box) { return std::max(box.Size().x, box.Size().z); };
  float widest = boxes.empty() ? 0 : std::ranges::max(boxes | std::views::transform(widthOf));
  std::erase_if(boxes, [&](auto& box) { return widthOf(box) < widest * Thinnest; });
  return boxes;
}

Json CollidersOf(const Toy& toy) {
  Json colliders{{"name", "Colliders"}, {"children", Json::array()}};
  for (int number = 1; auto& box : BoxesAround(toy)) {
    Json collider{{"Center", Written(box.Center())}, {"Size", Written(box.Size())}};
    colliders["children"].push_back({{"name", fmt::format("Box{}", number++)}, {"BoxCollider", collider}});
  }
  return colliders;
}

}  // namespace

Json TemplateOf(const Toy& toy) {
  Json data = ObjectOf(toy, 0);
  data["ModelRenderer"]["Model"] = toy.Key;
  if (toy.Wanted.IsTappable) data["children"].push_back(CollidersOf(toy));
  return data;
}

}  // namespace workshop

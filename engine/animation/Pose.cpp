/*
 * Connects the numbers of a pose with the objects and components that they move. The layout gives
 * each property of an object four numbers and each track one slot among them. From it, the targets
 * look up the objects below a root once and note how they were found, which is also the pose at
 * rest. Apply then writes a pose to them: moves, turns and scales work on top of what was found,
 * while fields and activity are replaced.
 */
#include "engine/animation/Pose.h"

#include "engine/base/Log.h"
#include "engine/math/Color.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// Finds a field that is made of floats among those that a component tells.
class NumbersFinder final : public Fields {
 public:
  explicit NumbersFinder(std::string_view name) : _name(name) {}

  std::span<float> Numbers;

 private:
  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption) override {
    // Fields of other types leave the span empty, just as if the name were missing.
    if (name != _name) return;
    const std::pair<const FieldType*, size_t> sizes[] = {{&FieldTypeOf<float>(), 1},
                                                         {&FieldTypeOf<Vec2>(), 2},
                                                         {&FieldTypeOf<Vec3>(), 3},
                                                         {&FieldTypeOf<Vec4>(), 4},
                                                         {&FieldTypeOf<Color>(), 4}};
    for (auto [known, size] : sizes) {
      if (known == &type) Numbers = {static_cast<float*>(field), size};
    }
  }

  std::string_view _name;
};

// Cuts ".X" or ".A" off the end, and answers which number of four it means.
std::optional<int> TakeAxis(std::string_view& what) {
  size_t axis =
      what.size() > 2 && what[what.size() - 2] == '.' ? std::string_view("XYZWRGBA").find(what.back()) : what.npos;
  if (axis == what.npos) return std::nullopt;
  what.remove_suffix(2);
  // Both spellings lead to the same four numbers: "G" is at 5 in the list and "Y" at 1, and both
  // give 1.
  return int(axis % 4);
}

PoseLayout::Kind KindOfProperty(std::string_view name, bool hasAxis) {
  using enum PoseLayout::Kind;
  // A scale by axis and one for the whole are separate properties, so an object can have both;
  // Apply multiplies them.
  if (name == "Scale") return hasAxis ? Scale : Size;
  if (name == "Position" && hasAxis) return Position;
  if (name == "Angles" && hasAxis) return Angles;
  if (name == "Active" && !hasAxis) return Active;
  throw BadData(fmt::format("a track can't set '{}'", name));
}

}  // namespace

// The slot is the property's index times 4 plus the axis. If "Position.Y" of an arm comes first,
// it gets 0 * 4 + 1 = 1, and "SpriteRenderer:Color.A" after it gets 1 * 4 + 3 = 7. New properties
// go to the end, so slots given out earlier stay valid.
int PoseLayout::SlotFor(const std::string& path, std::string_view what) {
  auto axis = TakeAxis(what);
  size_t colon = what.find(':');
  Property property = colon == what.npos ? Property{path, KindOfProperty(what, axis.has_value()), "", ""}
                                         : Property{path, Kind::Field, std::string(what.substr(0, colon)),
                                                    std::string(what.substr(colon + 1))};
  auto found = std::ranges::find(_properties, property);
  if (found == _properties.end()) found = _properties.insert(found, std::move(property));
  return int(found - _properties.begin()) * 4 + axis.value_or(0);
}

PoseTargets::PoseTargets(const PoseLayout& layout, Transform& root) : _rest(layout.Properties().size(), Vec4(0)) {
  for (int index = 0; index < int(_rest.size()); ++index) {
    auto& property = layout.Properties()[index];
    Transform* found = property.Path.empty() ? &root : root.Find(property.Path);
    // A missing object is passed over. Its numbers stay in the pose at 0 and move nothing, and the
    // other indices don't shift.
    if (!found) continue;
    using enum PoseLayout::Kind;
    auto use = [&](int Place::* slot, float atRest) {
      PlaceOf(*found).*slot = index;
      // What rests must change nothing: 0 where Apply adds or turns, 1 where it multiplies.
      _rest[index] = Vec4(atRest);
    };
    switch (property.Kind) {
      case Position: use(&Place::Moved, 0); break;
      case Angles: use(&Place::Turned, 0); break;
      case Scale: use(&Place::Scaled, 1); break;
      case Size: use(&Place::Sized, 1); break;
      case Active: use(&Place::Active, found->Owner().IsActive()); break;
      case Field: FindField(property, *found, index);
    }
  }
}

// All properties of one object share an entry, and its place, scale and rotation are noted when
// the first of them asks for it.
PoseTargets::Place& PoseTargets::PlaceOf(Transform& transform) {
  auto found = std::ranges::find(_places, &transform, [](auto& place) { return place.Of.Get(); });
  if (found != _places.end()) return *found;
  return _places.emplace_back(
      Place{&transform, transform.LocalPosition(), transform.LocalScale(), transform.LocalRotation()});
}

void PoseTargets::FindField(const PoseLayout::Property& property, Transform& transform, int index) {
  auto* type = ComponentType::Find(property.Component);
  for (auto& component : transform.Owner().Components()) {
    NumbersFinder finder(property.Field);
    if (&component->Type() == type) component->Fields(finder);
    if (finder.Numbers.empty()) continue;
    std::ranges::copy(finder.Numbers, &_rest[index].x);
    // The span points into the component itself, so it goes along with the reference by which
    // Apply sees whether the component still exists.
    return _fields.push_back({component, finder.Numbers, index});
  }
  Log::Warning("'{}' has no {} with numbers in {} for its animator", transform.Owner().Name(), property.Component,
               property.Field);
}

void PoseTargets::Apply(const Pose& pose) const {
  for (auto& field : _fields) {
    std::span numbers(&pose[field.Index].x, field.Numbers.size());
    // Unchanged numbers are left alone, so that OnFieldsSet runs only when there is something new.
    if (!field.Of || std::ranges::equal(numbers, field.Numbers)) continue;
    std::ranges::copy(numbers, field.Numbers.begin());
    field.Of->OnFieldsSet();
  }
  for (auto& place : _places) {
    if (!place.Of) continue;
    Transform& transform = *place.Of;
    if (place.Moved >= 0) transform.SetLocalPosition(place.Position + Vec3(pose[place.Moved]));
    if (place.Turned >= 0) transform.SetLocalRotation(place.Rotation * FromEuler(pose[place.Turned]));
    if (place.Scaled >= 0 || place.Sized >= 0) {
      Vec3 scale = place.Scaled >= 0 ? Vec3(pose[place.Scaled]) : Vec3(1);
      transform.SetLocalScale(place.Scale * scale * (place.Sized >= 0 ? pose[place.Sized].x : 1));
    }
    // A mixture can lie between off and on, so half decides. This comes after the moves, so an
    // object that is switched on already stands where the pose wants it.
    if (place.Active >= 0) transform.Owner().SetActive(pose[place.Active].x >= 0.5f);
  }
}

}  // namespace engine

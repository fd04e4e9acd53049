#pragma once

#include "engine/scene/Transform.h"

namespace engine {

// All that the clips of a controller move, at one moment: four numbers for each of its properties.
using Pose = std::vector<Vec4>;

// Which number of a pose is what.
class PoseLayout {
 public:
  enum class Kind { Position, Angles, Scale, Size, Active, Field };

  struct Property {
    std::string Path;
    PoseLayout::Kind Kind;
    std::string Component, Field;

    bool operator==(const Property&) const = default;
  };

  // For what a track names, counted through all numbers of a pose. Throws `BadData` for what can't be moved.
  int SlotFor(const std::string& path, std::string_view what);
  const std::vector<Property>& Properties() const { return _properties; }

 private:
  std::vector<Property> _properties;
};

// The objects that one animator moves, and how they stood when it found them.
class PoseTargets {
 public:
  PoseTargets(const PoseLayout& layout, Transform& root);

  // The pose that leaves them so.
  const Pose& Rest() const { return _rest; }
  void Apply(const Pose& pose) const;

 private:
  struct Place {
    Ref<Transform> Of;
    Vec3 Position, Scale;
    Quat Rotation;
    // In the pose, or -1.
    int Moved = -1, Turned = -1, Scaled = -1, Sized = -1, Active = -1;
  };

  struct Field {
    Ref<Component> Of;
    std::span<float> Numbers;
    int Index;
  };

  Place& PlaceOf(Transform& transform);
  void FindField(const PoseLayout::Property& property, Transform& transform, int index);

  std::vector<Place> _places;
  std::vector<Field> _fields;
  Pose _rest;
};

}  // namespace engine

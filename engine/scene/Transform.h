#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace engine {

// Someone who keeps what depends on an object's place in the world.
class IFollower {
 public:
  virtual ~IFollower() = default;
  // The place has changed. Not called again before somebody asks for the new one.
  virtual void OnMoved() = 0;
};

// Where an object is, and what is below it. Every scene object has one.
//
// World values are worked out when they are asked for and kept until something above changes.
class Transform : public Component {
 public:
  ~Transform() override;

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { MarkMoved(); }

  Vec3 LocalPosition() const { return _localPosition; }
  Quat LocalRotation() const { return _localRotation; }
  Vec3 LocalScale() const { return _localScale; }
  Vec3 LocalAngles() const;
  virtual void SetLocalPosition(Vec3 position);
  void SetLocalRotation(Quat rotation);
  void SetLocalScale(Vec3 scale);
  void SetLocalAngles(Vec3 degrees);

  Vec3 Position() const { return Vec3(LocalToWorld()[3]); }
  Quat Rotation() const;
  Vec3 WorldScale() const;
  void SetPosition(Vec3 position);
  void SetRotation(Quat rotation);
  void SetWorldScale(Vec3 scale);

  const Mat4& LocalToWorld() const;
  Vec3 ToWorld(Vec3 localPoint) const;
  // A point has no local place in something scaled to nothing; then it is the origin.
  Vec3 ToLocal(Vec3 worldPoint) const;

  Vec3 Right() const { return Rotation() * Vec3(1, 0, 0); }
  Vec3 Up() const { return Rotation() * Vec3(0, 1, 0); }
  Vec3 Forward() const { return Rotation() * Vec3(0, 0, 1); }
  void LookAt(Vec3 worldPoint, Vec3 up = {0, 1, 0});

  // Nothing for an object at the top.
  Transform* Parent() const { return _parent; }
  Transform& Root() const;
  // Also true for itself.
  bool IsWithin(const Transform& other) const;

  // Puts the object last among the children of `parent`, or at the top of its scene when there is none. It stays where
  // it is in the world, or keeps its place as seen from its parent.
  enum class Keep { WorldPlace, LocalPlace };
  void SetParent(Transform* parent, Keep keep = Keep::WorldPlace);

  int ChildCount() const { return int(_children.size()); }
  Transform& Child(int index) const;
  // The first one with this name; "A/B" is B below A. Nothing when there is none.
  Transform* Find(std::string_view path) const;

  int SiblingIndex() const;
  // An index beyond either end means that end.
  void SetSiblingIndex(int index);
  void MoveToFirstSibling() { SetSiblingIndex(0); }
  void MoveToLastSibling() { SetSiblingIndex(std::numeric_limits<int>::max()); }

  // Grows with every change of the place in the world; tells others whether what they derived from it still holds.
  uint32_t WorldVersion() const;
  void Add(IFollower& follower) { _followers.push_back(&follower); }
  void Remove(IFollower& follower) { std::erase(_followers, &follower); }

 protected:
  // The fields that every kind of place has.
  void FieldsOfTurning(engine::Fields& f);

  // Called when the children changed: one came, left, moved or turned active or inactive. Tells what is above.
  virtual void OnChildrenChanged();
  // Called when this has come below another parent.
  virtual void OnParentChanged() {}
  // Called when the object got another component or lost one.
  virtual void OnComponentsChanged() {}

  void MarkMoved() const;

 private:
  friend class ObjectCopier;
  friend class Scene;
  friend class SceneObject;

  // Those next to it, itself included; nothing for an object that belongs nowhere.
  std::vector<Ref<SceneObject>>* Siblings() const;
  void LeaveParent();

  Vec3 _localPosition{0, 0, 0};
  Quat _localRotation{1, 0, 0, 0};
  Vec3 _localScale{1, 1, 1};
  Transform* _parent = nullptr;
  std::vector<Ref<SceneObject>> _children;
  std::vector<IFollower*> _followers;

  mutable Mat4 _localToWorld{1};
  mutable bool _isWorldKnown = false;
  mutable uint32_t _worldVersion = 0;
};

}  // namespace engine

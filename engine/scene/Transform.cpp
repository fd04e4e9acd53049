/*
 * Keeps an object's place relative to its parent and derives its place in the world from that on
 * demand. Local setters store a value and call MarkMoved, which drops the cached matrix here and
 * below; LocalToWorld rebuilds it through the parents at the next question. World setters convert
 * to the parent's terms and then use the local setters. Links upward are plain pointers while
 * child lists hold references, so both sides must be changed together, as SetParent and
 * LeaveParent do.
 */
#include "engine/scene/Transform.h"

#include "engine/base/Failure.h"
#include "engine/base/ScratchList.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {

COMPONENT(Transform)

void Transform::Fields(engine::Fields& f) {
  f("Position", _localPosition);
  FieldsOfTurning(f);
}

void Transform::FieldsOfTurning(engine::Fields& f) {
  f("Angles", _localRotation);
  f("Scale", _localScale);
}

Transform::~Transform() {
  // Children live on when somebody else holds a reference to them, and must not point to a parent
  // that is gone.
  for (auto& child : _children) child->_transform->_parent = nullptr;
}

Vec3 Transform::LocalAngles() const { return ToEuler(_localRotation); }

void Transform::SetLocalPosition(Vec3 position) {
  // An equal value ends here, so followers aren't called and the cached matrix stays.
  if (_localPosition == position) return;
  _localPosition = position;
  MarkMoved();
}

void Transform::SetLocalRotation(Quat rotation) {
  if (_localRotation == rotation) return;
  _localRotation = rotation;
  MarkMoved();
}

void Transform::SetLocalScale(Vec3 scale) {
  if (_localScale == scale) return;
  _localScale = scale;
  MarkMoved();
}

void Transform::SetLocalAngles(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }

Quat Transform::Rotation() const { return _parent ? _parent->Rotation() * _localRotation : _localRotation; }

// Factors are multiplied axis by axis without regard to rotation, so below a turned and unevenly
// scaled parent this differs from the lengths of the matrix columns.
Vec3 Transform::WorldScale() const { return _parent ? _parent->WorldScale() * _localScale : _localScale; }

void Transform::SetPosition(Vec3 position) { SetLocalPosition(_parent ? _parent->ToLocal(position) : position); }

void Transform::SetRotation(Quat rotation) {
  SetLocalRotation(_parent ? glm::inverse(_parent->Rotation()) * rotation : rotation);
}

const Mat4& Transform::LocalToWorld() const {
  if (_isWorldKnown) return _localToWorld;
  _isWorldKnown = true;
  // Counts recalculations, not changes: ten moves between two questions raise it by one.
  ++_worldVersion;

  Mat4 local = glm::mat4_cast(_localRotation);
  // Scaling the columns of the rotation means that a point is scaled first, then turned, and moved
  // last by column 3.
  for (int axis = 0; axis < 3; ++axis) local[axis] *= _localScale[axis];
  local[3] = Vec4(_localPosition, 1);
  return _localToWorld = _parent ? _parent->LocalToWorld() * local : local;
}

Vec3 Transform::ToWorld(Vec3 localPoint) const { return Vec3(LocalToWorld() * Vec4(localPoint, 1)); }

Vec3 Transform::ToLocal(Vec3 worldPoint) const {
  auto toLocal = InverseOf(LocalToWorld());
  return toLocal ? Vec3(*toLocal * Vec4(worldPoint, 1)) : Vec3(0);
}

void Transform::LookAt(Vec3 worldPoint, Vec3 up) { SetRotation(LookRotation(worldPoint - Position(), up)); }

uint32_t Transform::WorldVersion() const {
  // Called for its side effect: a change that nobody has asked about yet is counted only now.
  LocalToWorld();
  return _worldVersion;
}

// Whatever knows its place has been asked after everything above it, so below an unknown place all are unknown.
void Transform::MarkMoved() const {
  if (!_isWorldKnown) return;
  // Cleared before the followers hear of it, so that one asking for the place inside OnMoved gets
  // the new matrix.
  _isWorldKnown = false;
  for (auto* follower : _followers) follower->OnMoved();
  for (auto& child : _children) child->_transform->MarkMoved();
}

void Transform::OnChildrenChanged() {
  // An override that doesn't call this one hides the change from everything above.
  if (_parent) _parent->OnChildrenChanged();
}

Transform& Transform::Root() const {
  auto* top = const_cast<Transform*>(this);
  while (top->_parent) top = top->_parent;
  return *top;
}

bool Transform::IsWithin(const Transform& other) const {
  for (auto* at = this; at; at = at->_parent) {
    if (at == &other) return true;
  }
  return false;
}

void Transform::SetParent(Transform* parent, Keep keep) {
  // Refuses the object itself too, since IsWithin is true for it. A ring of parents would make the
  // walk in Root endless. Nothing has been changed yet when this throws.
  if (parent && parent->IsWithin(*this)) throw ArgumentError("An object can't be put below itself");
  // Without a parent there is nothing to do only if a scene already lists the object as a root;
  // one that belongs nowhere goes on and is entered in a list.
  if (parent == _parent && (parent || Owner()._rootOf)) return;

  // Holds the object while LeaveParent takes its reference out of the old list. The scene and the
  // world values below are also read first, because they depend on the old parent.
  Ref<SceneObject> self = &Owner();
  Scene* scene = self->GetScene();
  bool keepsWorldPlace = keep == Keep::WorldPlace;
  Vec3 position = keepsWorldPlace ? Position() : Vec3(0), scale = keepsWorldPlace ? WorldScale() : Vec3(1);
  Quat rotation = keepsWorldPlace ? Rotation() : Quat(1, 0, 0, 0);

  LeaveParent();
  _parent = parent;
  if (parent) {
    parent->_children.push_back(self);
  } else {
    self->_rootOf = scene ? scene : &The<World>().ActiveScene();
    self->_rootOf->_roots.push_back(self);
  }
  // The setters below can't replace this: they don't run for Keep::LocalPlace, and they return
  // early when the local value happens to stay equal.
  MarkMoved();
  OnParentChanged();

  if (keepsWorldPlace) {
    // Converted through the new parent: world x = 14 below an unturned parent at x = 10 with scale
    // 2 becomes local x = 2.
    SetPosition(position);
    SetRotation(rotation);
    SetWorldScale(scale);
  }
  if (parent) parent->OnChildrenChanged();
  ScratchList<Ref<SceneObject>> subtree;
  subtree.push_back(self);
  SceneObject::RefreshActivity(subtree);
}

void Transform::SetWorldScale(Vec3 scale) {
  Vec3 above = _parent ? _parent->WorldScale() : Vec3(1);
  // A wanted 6 below a scale of 2 gives 3. Below 0 no factor could reach the wanted scale, and 0
  // avoids the division.
  for (int axis = 0; axis < 3; ++axis) scale[axis] = above[axis] == 0 ? 0 : scale[axis] / above[axis];
  SetLocalScale(scale);
}

void Transform::LeaveParent() {
  // Must be fetched first, as Siblings looks at _parent and _rootOf, which are both cleared next.
  auto* siblings = Siblings();
  if (!siblings) return;
  Transform* parent = std::exchange(_parent, nullptr);
  Owner()._rootOf = nullptr;
  std::erase(*siblings, Ref<SceneObject>(&Owner()));
  if (parent) parent->OnChildrenChanged();
}

Transform& Transform::Child(int index) const {
  if (index < 0 || index >= ChildCount()) {
    throw ArgumentError(fmt::format("'{}' has no child {}", Owner().Name(), index));
  }
  return _children[index]->GetTransform();
}

Transform* Transform::Find(std::string_view path) const {
  auto slash = path.find('/');
  for (auto& child : _children) {
    // The first child that matches the part before the slash decides; later ones of the same name
    // aren't tried. Without a slash, the part is the whole path.
    if (child->Name() != path.substr(0, slash)) continue;
    return slash == path.npos ? child->_transform : child->_transform->Find(path.substr(slash + 1));
  }
  return nullptr;
}

std::vector<Ref<SceneObject>>* Transform::Siblings() const {
  if (_parent) return &_parent->_children;
  Scene* scene = Owner()._rootOf;
  return scene ? &scene->_roots : nullptr;
}

int Transform::SiblingIndex() const {
  auto* siblings = Siblings();
  if (!siblings) return 0;
  return int(std::ranges::find(*siblings, Ref<SceneObject>(&Owner())) - siblings->begin());
}

void Transform::SetSiblingIndex(int index) {
  auto* siblings = Siblings();
  if (!siblings) return;
  // The list holds at least this object, so the upper bound is never below 0.
  index = std::clamp(index, 0, int(siblings->size()) - 1);
  int old = SiblingIndex();
  if (index == old) return;

  auto begin = siblings->begin();
  // Shifts those in between by one and keeps their order. In A B C D, moving A to 2 gives B C A D;
  // moving D to 1 gives A D B C.
  if (index > old) {
    std::rotate(begin + old, begin + old + 1, begin + index + 1);
  } else {
    std::rotate(begin + index, begin + old, begin + old + 1);
  }
  if (_parent) _parent->OnChildrenChanged();
}

}  // namespace engine

#pragma once

#include "engine/base/Ref.h"

namespace engine {

class SceneObject;

// A set of objects that come and go together.
class Scene final : public Object {
 public:
  explicit Scene(std::string name) : _name(std::move(name)) {}
  ~Scene() override;

  const std::string& Name() const { return _name; }

  // Puts objects at the top and brings them to life: all of them wake before any is enabled.
  void Add(const Ref<SceneObject>& object) { Add(std::vector{object}); }
  void Add(const std::vector<Ref<SceneObject>>& objects);

  const std::vector<Ref<SceneObject>>& Roots() const { return _roots; }

  // Destroys everything in it.
  void Unload();

 private:
  friend class SceneObject;
  friend class Transform;

  std::string _name;
  std::vector<Ref<SceneObject>> _roots;
};

}  // namespace engine

#pragma once

#include "engine/base/Ref.h"

namespace engine {

class SceneObject;

// A set of objects that come and go together.
class Scene final : public Object {
 public:
  explicit Scene(std::string path) : _path(std::move(path)) {}
  ~Scene() override;

  // Where it was loaded from, and the last piece of that.
  const std::string& Path() const { return _path; }
  std::string_view Name() const { return std::string_view(_path).substr(_path.rfind('/') + 1); }

  // Puts objects at the top and brings them to life: all of them wake before any is enabled.
  void Add(const Ref<SceneObject>& object) { Add(std::vector{object}); }
  void Add(const std::vector<Ref<SceneObject>>& objects);

  const std::vector<Ref<SceneObject>>& Roots() const { return _roots; }

  // Destroys everything in it.
  void Unload();

 private:
  friend class SceneObject;
  friend class Transform;

  std::string _path;
  std::vector<Ref<SceneObject>> _roots;
};

}  // namespace engine

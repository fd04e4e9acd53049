#pragma once

#include "engine/scene/SceneObject.h"

namespace legacy {

// Keeps an object turned towards the camera.
class BillBoard final : public Component {
 public:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  Ref<Transform> _cameraTransform;
};

// What a part of a map looks like once it is open.
class MapRegion {
 public:
  void Fields(engine::Fields& f);

  const std::string& Name() const { return _name; }
  // What is on both lists is shown.
  void Activate() const;

 private:
  std::string _name;
  std::vector<Ref<SceneObject>> _hide, _show;
};

// A map whose regions are opened by their names.
class MapView final : public Component {
 public:
  void Fields(engine::Fields& f) override { f("Regions", _regions); }

  // Does nothing for a name that isn't there.
  void OpenRegion(const std::string& regionName) const;

 private:
  std::vector<MapRegion> _regions;
};

}  // namespace legacy

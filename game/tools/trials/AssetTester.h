#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace engine {
class RectTransform;
}
namespace legacy {
class AssetPreviewLoader;
class ResourcesEntity;
}  // namespace legacy

namespace tools {

// Stands models of the older town in a row by their keys, such as "buildings/bakery_04_01", each with its name and, if
// one likes, its picture.
class AssetTester final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { Start(); }
  void OnUpdate() override;

  // Has them loaded ahead.
  Task<> LoadAssets(std::vector<std::string> keys);
  // Only the first of them appears.
  Task<> InstantiateAssets(std::vector<std::string> keys);
  // Throws `ArgumentError` for what is no such key.
  Task<> GetAsset(std::string key);

 private:
  Task<> Start();
  void Label(const SceneObject& model, const std::string& name) const;

  // Divided by single blanks.
  std::string _keysToLoad;
  bool _loadKeys = false, _instantiateKeys = false;
  bool _addNameGizmo = true;
  Ref<SceneObject> _nameTemplate;
  Vec3 _instanceOffset{0, 0, 0};
  bool _loadPreview = true;
  Ref<legacy::AssetPreviewLoader> _previewTemplate;
  Ref<RectTransform> _previewLayout;

  Vec3 _lastPosition{0, 0, 0};
  Ref<legacy::ResourcesEntity> _resources;
};

}  // namespace tools

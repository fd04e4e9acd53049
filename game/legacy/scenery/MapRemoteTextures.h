#pragma once

#include "engine/data/Fields.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Material;
class Texture;
}  // namespace engine

namespace legacy {

// The materials of the map whose textures don't come with the game. Who holds this keeps them as they are.
class MapRemoteTexturesView final : public Object {
 public:
  struct MaterialInfo {
    void Fields(engine::Fields& f);

    std::string TextureAssetKey;
    Ref<engine::Material> Material;
    std::string Property;
  };

  void Fields(engine::Fields& f) { f("MaterialInfos", MaterialInfos); }

  std::vector<MaterialInfo> MaterialInfos;
};

// Loads these textures, each once, and gives them to their materials.
class MapRemoteTextures final : public BaseDisposable {
 public:
  static constexpr int RetryCount = 5;
  // Of each attempt, in seconds.
  static constexpr float TimeOut = 15;

  explicit MapRemoteTextures(const Ref<MapRemoteTexturesView>& view);

  // Until all are there. Fails if one can't be had; the others keep what they have got.
  Task<> LoadTextures();

 private:
  Task<> LoadTexture(std::string key);
  Task<Ref<Texture>> LoadTexture(std::string key, int retryCount, float timeOut) const;

  // By the keys of their textures.
  tsl::ordered_map<std::string, std::vector<MapRemoteTexturesView::MaterialInfo>> _materials;
};

}  // namespace legacy

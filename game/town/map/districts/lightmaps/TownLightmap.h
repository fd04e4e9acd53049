#pragma once

#include "engine/draw/Texture.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/districts/lightmaps/LightmapsConfig.h"

namespace town::map {

// One picture with the baked light of all districts, each at the place of its spot. Shaders see it for as long as this
// lasts. It begins clear: to put it together is much quicker than to read the player's file.
class TownLightmap final : public BaseDisposable {
 public:
  TownLightmap(LightmapsConfig config, const std::string& userId);

  const std::filesystem::path& GetFilePath() const { return _path; }

  // A spot beyond the picture is left out.
  void WriteCell(IntVec2 spot, const Ref<Texture>& lightmap);
  // If the file isn't like the picture. That takes some frames, on another thread.
  Task<> Save();

 private:
  void OnDispose() override;
  LightmapsConfig _config;
  std::filesystem::path _path;
  Ref<Texture> _texture;
  bool _isChanged = true, _isSaving = false;
};

}  // namespace town::map

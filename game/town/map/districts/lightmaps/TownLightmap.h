#pragma once

#include "engine/draw/Texture.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/districts/lightmaps/LightmapsConfig.h"

namespace town::map {

// One picture with the baked light of all districts, each at the place of its spot. Shaders see it for as long as this
// lasts. It begins clear: to put it together is much quicker than to read the player's file. It has the configured size
// until the town needs a larger one, as one for all spots that can ever be built on would take over 100 MB.
class TownLightmap final : public BaseDisposable {
 public:
  TownLightmap(LightmapsConfig config, const std::string& userId);

  const std::filesystem::path& GetFilePath() const { return _path; }

  // A spot too far for any picture is left out.
  void WriteCell(IntVec2 spot, const Ref<Texture>& lightmap);
  // Writes new cells into the player's file if it hasn't got them. That takes some frames, on another thread.
  Task<> Save();

 private:
  void OnDispose() override;
  void GrowTo(IntVec2 size);

  LightmapsConfig _config;
  std::filesystem::path _path;
  Ref<Texture> _texture;
  // By their distance from the middle. To read the whole picture back from the graphics card would hold up a frame.
  std::vector<std::pair<IntVec2, Picture>> _unsaved;
  // The first save of a visit has all cells, and leaves nothing else in the file.
  bool _hasSaved = false, _isSaving = false;
};

}  // namespace town::map

#pragma once

#include "game/legacy/scene/GameSceneEntity.h"

namespace legacy {

// Builds the older town when its scene is there, and ends it with the scene. The models that it was made of go as well.
class SceneLoad final : public BaseDisposable {
 public:
  struct Ctx {
    GameSceneEntity::Ctx Town;
    // Whether the town has been built, and stands.
    Ref<Property<bool>> IsSceneLoaded;
  };

  explicit SceneLoad(Ctx ctx);

  // Ends the town while its scene is still there.
  void Release();

 private:
  void Build();
  Task<> ReleaseModels();
  void OnDispose() override { Release(); }

  Ctx _ctx;
  Ref<GameSceneEntity> _town;
};

}  // namespace legacy

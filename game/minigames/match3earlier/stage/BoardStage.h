#pragma once

#include "engine/draw/Camera.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// What the pieces stand on: the plate with its rim, the ground of each cell, which is lit for boosters, and the
// portals. Keeps it all in view, whatever the window is like.
class BoardStage final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<Transform> Parent;
    Ref<engine::Camera> Camera;
  };

  explicit BoardStage(Ctx ctx);

 private:
  void ShowPortals();
  void FitCamera();

  Ctx _ctx;
  std::vector<Ref<match3::BackgroundPiece>> _grounds;
  IntVec2 _fittedTo{0, 0};
};

}  // namespace minigames::match3earlier

#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// All that lies on a level's plate as it begins, made of the game's own parts. Nothing of it moves.
class BoardDrawing final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BoardSettingsStaticData> Level;
    Ref<BoardTemplates> Templates;
    Ref<Transform> Parent;
  };

  explicit BoardDrawing(Ctx ctx);

 private:
  void OnDispose() override;
  void DrawBlockers();
  void DrawPieces();
  void DrawPortals();

  Ctx _ctx;
  Ref<SceneObject> _place;
};

}  // namespace minigames::match3earlier

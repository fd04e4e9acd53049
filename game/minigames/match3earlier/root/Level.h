/*
 * Declares a level as one object that is complete once constructed: `Ctx` brings in the settings,
 * the templates and the views of the scene, and the constructor makes the features from them.
 * Those that are shared can be reached through `Parts()`, by which a test can, for example, end
 * the level at will.
 */
#pragma once

#include "engine/draw/Camera.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3/boosters/BoosterPanelUiView.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"
#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"
#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/effects/VFXPiece.h"
#include "game/minigames/match3earlier/falling/Falling.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"
#include "game/minigames/match3earlier/pieces/SpawnPiece.h"
#include "game/minigames/match3earlier/shuffle/ShufflerPiece.h"
#include "game/minigames/match3earlier/stage/BoardStage.h"

namespace minigames::match3earlier {

// What the features of a level share. Each is given only what was made before it.
struct LevelParts {
  // This and the audio are passed on from `Ctx`; the constructor makes the rest.
  Ref<BoardTemplates> Templates;
  Ref<match3::IAudio> Audio;
  Ref<match3::EffectPool> Effects;
  Ref<LevelChannels> Channels;
  // Qualified because the member bears the name of its type, which would otherwise change its
  // meaning within the struct.
  Ref<match3earlier::Board> Board;
  Ref<SpawnPiece> Pieces;
  Ref<SpawnerLockedCell> Blockers;
  Ref<DestroyPieces> Destroyer;
  Ref<VFXPiece> Looks;
  Ref<match3earlier::Falling> Falling;
  Ref<ShufflerPiece> Shuffler;
  Ref<BoardStage> Stage;
};

// A level from its first piece to its end.
class Level final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BoardSettingsStaticData> Settings;
    Ref<BoardTemplates> Templates;
    Ref<match3::IAudio> Audio;
    Ref<engine::Camera> Camera;
    Ref<match3::CameraShakeView> CameraShake;
    // Of all that is on the board.
    Ref<Transform> Parent;
    Ref<match3::LevelTasksUi> TaskPanel;
    Ref<match3::BoosterPanelUiView> BoosterPanel;
    // Goes to `Falling` alone.
    int Seed = 0;
  };

  explicit Level(Ctx ctx);

  // Only the set of references is constant. The parts behind them can still be changed.
  const LevelParts& Parts() const { return _parts; }

 private:
  LevelParts _parts;
};

}  // namespace minigames::match3earlier

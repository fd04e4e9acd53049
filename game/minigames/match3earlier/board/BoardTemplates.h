#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/match3/config/StaticDataListBooster.h"
#include "game/minigames/match3/goals/RewardChipFx.h"
#include "game/minigames/match3/tutorial/GuideView.h"
#include "game/minigames/match3/views/AirplaneFxView.h"
#include "game/minigames/match3/views/BackgroundPiece.h"
#include "game/minigames/match3/views/BackgroundTile.h"
#include "game/minigames/match3/views/BombFxView.h"
#include "game/minigames/match3/views/CubeArrowView.h"
#include "game/minigames/match3/views/CubeFxView.h"
#include "game/minigames/match3/views/DestroyFxView.h"
#include "game/minigames/match3/views/PortalView.h"
#include "game/minigames/match3/views/RocketFxView.h"
#include "game/minigames/match3/views/SelectorView.h"
#include "game/minigames/match3earlier/blockers/AbstractCellBlocker.h"
#include "game/minigames/match3earlier/levels/LockCellType.h"
#include "game/minigames/match3earlier/pieces/GamePiece.h"

namespace minigames::match3earlier {

// What lies between neighbours of one kind: across the edge of two, amid four, and in the corner of three.
struct BlockerJoin {
  Ref<SceneObject> Side, Corner, Nook;

  void Fields(engine::Fields& f);
};

// What the board is made of.
class BoardTemplates final : public Object {
 public:
  void Fields(engine::Fields& f);

  // By the number of its way in.
  Color ColorOfPortal(size_t number) const { return PortalColors.at(number % PortalColors.size()); }

  std::map<PieceType, Ref<GamePiece>> Pieces;
  std::map<LockCellType, Ref<AbstractCellBlocker>> Blockers;
  std::map<LockCellType, BlockerJoin> Joins;
  // As they are hit, or as carpet spreads.
  std::map<LockCellType, Ref<SceneObject>> BlockerEffects;
  Ref<match3::DestroyFxView> Burst;
  Ref<match3::RocketFxView> RowRocketEffect, ColumnRocketEffect;
  Ref<match3::BombFxView> BombEffect;
  // Where two pieces change places, and where the finger has led one.
  Ref<SceneObject> SwapEffect, SwapTargetEffect;
  Ref<match3::CubeFxView> RainbowBallEffect;
  Ref<match3::CubeArrowView> ArrowEffect;
  // Around what will be hit.
  Ref<match3::SelectorView> TargetMarker;
  Ref<match3::AirplaneFxView> AirplaneEffect;
  Ref<match3::BackgroundPiece> BackgroundPiece;
  Ref<match3::BackgroundTile> BackgroundTile;
  // As they are for pieces that fall down.
  Ref<match3::PortalView> PortalIn, PortalOut;
  // One for each way in where there are several, and then from the beginning.
  std::vector<Color> PortalColors;
  // What flies to a goal.
  Ref<match3::RewardChipFx> RewardChip;
  Ref<match3::StaticDataListBooster> Boosters;
  // Hands that show a move, and a bonus to be tapped.
  Ref<match3::GuideView> MoveGuide, TapGuide;
  // What the brush leaves on each cell.
  Ref<match3::DestroyFxView> BrushStroke;
  Color BrushPaint;
};

}  // namespace minigames::match3earlier

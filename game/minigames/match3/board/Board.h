#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "engine/random/Random.h"
#include "engine/scene/Transform.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/config/ChipVariant.h"
#include "game/minigames/match3/config/Combination.h"
#include "game/minigames/match3/config/GameConfig.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

// The world of a level with its cells and chips, and what all systems ask of them.
class Board final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelConfig> Level;
    Ref<GameConfig> Game;
    int SpawnFallIndex = 0;
    Ref<LevelChannels> Channels;
    Ref<Transform> Parent;
    int Seed = 0;
  };

  using Coords = std::vector<IntVec2>;

  explicit Board(Ctx ctx);

  // Nothing on a hole, and in a cell that is taken unless the new chip may push the old one out of it.
  EcsEntity SpawnChip(IntVec2 coord, const Ref<ChipVariant>& variant, bool allowDuplicate = false);
  void ChangeChipVariant(IntVec2 coord, const Ref<ChipVariant>& variant);
  // Out of sight, until it is destroyed.
  void Hide(EcsEntity chip);
  void ReleaseView(const Ref<ChipView>& view) { _chipViews->Release(view); }

  // Nothing, or an empty id, for what is no chip.
  const ChipVariant* VariantOf(EcsEntity chip);
  std::string_view TypeIdOf(EcsEntity chip);
  bool IsActivatable(EcsEntity chip);
  // Also when it is only about to.
  bool IsChipOnMove(EcsEntity chip) const;
  // The cell that names the chip. Nothing for one that has been pushed out.
  Cell* CellOf(EcsEntity chip) const;
  Vec3 ChipPlace(IntVec2 coord) const { return Vec3(coord, _ctx.Game->ChipSortOrder); }

  // Whether an obstacle keeps its chip in place and shields it.
  bool IsCellBlocked(IntVec2 coord) const { return World.HasComp<CellBlockerStatus>(Grid.CellEntityAt(coord)); }
  bool CanHoldChip(EcsEntity chip);
  std::optional<IntVec2> TryGetOutPortal(IntVec2 coord);
  // A cell from which chips fall no further, not even through a portal.
  bool IsEndCell(IntVec2 coord);

  // The kind that the chip in a cell can be matched as right now; nothing when it can't.
  const ChipVariant* MatchableAt(IntVec2 coord);
  // Whether a shape lies at this corner; `found` then has the cells of its chips. With `misses`, chips of another kind
  // than the first are gathered there instead of failing it.
  bool CheckBoard(const CombinationData& shape, IntVec2 start, Coords& found, Coords* misses = nullptr);
  // Whether it lies anywhere.
  bool CheckBoard(const CombinationData& shape, Coords& found);
  bool HasReadyMatch();

  EcsWorld World;
  CellGrid Grid;
  // For all that has a bearing on the game, and for nothing else: a seed and the same touches give the same game.
  Random Chance;

 private:
  void OnDispose() override;
  void Dress(EcsEntity chip, const Ref<ChipVariant>& variant, Vec3 position, Transform* parent);
  bool IsFreeToMatch(const Cell& cell);
  bool IsFreeToSwap(IntVec2 coord);

  Ctx _ctx;
  Ref<content::TemplatePool<ChipView>> _chipViews;
};

}  // namespace match3

/*
 * Puts a level together: first the board and the services that its systems share, then the systems
 * in the order of their turns. Some systems are kept in variables because later ones are linked to
 * them directly; others meet through channels, or through events in the world that live until the
 * deletion step near the end of the frame. A change of order can therefore change what a system
 * sees in the same frame.
 */
#include "game/minigames/match3/root/Level.h"

#include "engine/math/Vector.h"
#include "game/minigames/match3/airplanes/AirplaneActivateSystem.h"
#include "game/minigames/match3/airplanes/AirplaneMoveSystem.h"
#include "game/minigames/match3/airplanes/AirplaneTargetSystem.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellBlockerSystem.h"
#include "game/minigames/match3/board/ChipHitSystem.h"
#include "game/minigames/match3/board/DamageSystem.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/board/HoldSystem.h"
#include "game/minigames/match3/board/NewPlace.h"
#include "game/minigames/match3/board/SwapTrackSystem.h"
#include "game/minigames/match3/bonuses/BombActivateSystem.h"
#include "game/minigames/match3/bonuses/BonusActivateSystem.h"
#include "game/minigames/match3/bonuses/BonusSpawnSystem.h"
#include "game/minigames/match3/bonuses/CubeActivateSystem.h"
#include "game/minigames/match3/bonuses/RocketActivateSystem.h"
#include "game/minigames/match3/bonuses/SuperBonusActivateSystem.h"
#include "game/minigames/match3/bonuses/SweepToChipSystem.h"
#include "game/minigames/match3/chips/ChipActivateOrDestroySystem.h"
#include "game/minigames/match3/chips/ChipDestroySystem.h"
#include "game/minigames/match3/chips/ChipGravitySystem.h"
#include "game/minigames/match3/chips/ChipMoveSystem.h"
#include "game/minigames/match3/chips/ChipSpawnSystem.h"
#include "game/minigames/match3/chips/ChipStateAnimationSystem.h"
#include "game/minigames/match3/chips/ChipSwapSystem.h"
#include "game/minigames/match3/chips/ChipSwapUndoSystem.h"
#include "game/minigames/match3/covers/CarpetSystem.h"
#include "game/minigames/match3/covers/InfectionSystem.h"
#include "game/minigames/match3/debug/InputRecordLogic.h"
#include "game/minigames/match3/goals/DestroyLevelTaskSystem.h"
#include "game/minigames/match3/goals/EndLevelSystem.h"
#include "game/minigames/match3/goals/OnBoardLevelTaskSystem.h"
#include "game/minigames/match3/input/SelectionFrameSystem.h"
#include "game/minigames/match3/input/UserInputFeature.h"
#include "game/minigames/match3/matching/BoardShuffleFeature.h"
#include "game/minigames/match3/matching/CombinationPredictSystem.h"
#include "game/minigames/match3/matching/CombinationSystem.h"
#include "game/minigames/match3/obstacles/CanisterSystem.h"
#include "game/minigames/match3/obstacles/NutSystem.h"
#include "game/minigames/match3/obstacles/PortalSystem.h"
#include "game/minigames/match3/obstacles/StoneSystem.h"
#include "game/minigames/match3/obstacles/StuccoSystem.h"
#include "game/minigames/match3/obstacles/TapeSystem.h"
#include "game/minigames/match3/obstacles/WebSystem.h"
#include "game/minigames/match3/root/SceneConfig.h"
#include "game/minigames/match3/stage/BoardBackgroundSystem.h"
#include "game/minigames/match3/stage/BoardCameraSystem.h"
#include "game/minigames/match3/stage/CameraShakeSystem.h"

namespace match3 {

// The systems are built on `_parts`, so those come first. `Init` waits until the whole list is
// there.
Level::Level(Ctx ctx) : _ctx(std::move(ctx)) {
  MakeParts();
  AddSystems();
  _systems.Init();
}

void Level::MakeParts() {
  auto& parent = *_ctx.Scene->BoardParent;
  // The inverted seed gives the board other random numbers than the systems that take the seed as
  // it is, yet the same ones for the same level seed: 1 becomes -2.
  auto board = AddTo(this, New<Board>({.Level = _ctx.Config,
                                       .Game = _ctx.Game,
                                       .SpawnFallIndex = _ctx.View->SpawnFallIndex,
                                       .Channels = _ctx.Channels,
                                       .Parent = &parent,
                                       .Seed = ~_ctx.Seed}));
  // Made ahead, as the hit system and the other systems have to share the same one.
  auto holding = New<HoldSystem>(board);
  _parts = {.Config = _ctx.Config,
            .Game = _ctx.Game,
            .View = _ctx.View,
            .Board = board,
            .Channels = _ctx.Channels,
            .SwapTrack = New<SwapTrackSystem>(),
            .Holding = holding,
            .Hits = New<ChipHitSystem>(board, holding),
            .Damaging = New<DamageSystem>(board),
            .Effects = AddTo(this, New<EffectPool>(NewPlace("Effects", parent), _ctx.View->FxLifeTime)),
            .Audio = _ctx.Audio,
            .PlayHaptic = _ctx.PlayHaptic};

  // The same in every window, as where an airplane flies has a bearing on the game.
  if (auto& bounds = _ctx.Scene->CameraBounds) {
    // Cells are counted from 0, so a board of 7 by 9 has its middle at (3, 4, 0). The bounds are
    // centred there and grow by the same (3, 4, 0) over the size set in the scene.
    Vec3 half = Vec3(board->Grid.Size() - 1, 0) / 2.0f;
    bounds->GetTransform().SetPosition(half);
    bounds->Size += half;
  }
}

// The order is a rule of the game, both for the turns in a frame and for who hears first of a channel.
void Level::AddSystems() {
  auto& scene = *_ctx.Scene;

  Then<CellBlockerSystem>();
  auto background = Then<BoardBackgroundSystem>(*scene.BoardParent);
  // Kept for the input and the goals, which both take it below.
  _onScreen = Then<BoardCameraSystem>(scene.Camera, scene.CameraOffsetY);

  // Chips set out.
  Then<ChipGravitySystem>();
  auto input = Then<UserInputFeature>(_onScreen);
  // A replay starts from the recorded seed, so the recorder gets the same one as the systems.
  _recorder = AddTo(this, New<InputRecordLogic>({.Input = input, .LevelNumber = _ctx.Number, .Seed = _ctx.Seed}));
  auto swaps = Then<ChipSwapSystem>();
  // Has the same callback as `EndLevelSystem`, so a level can end from here too. `EntryPoint::End`
  // ignores whichever call comes second.
  Then<BoardShuffleFeature>(_ctx.End);

  // What lies under the chips sees them before they are matched.
  Then<StuccoSystem>();

  // Those that stand are matched, which settles the swap; the others move, and the doomed go.
  Then<CombinationPredictSystem>();
  // Comes after the stucco, which has to look at its cells while the chips to be matched are still
  // there.
  Then<CombinationSystem>();
  Then<ChipSwapUndoSystem>();
  Then<ChipMoveSystem>();
  Then<ChipDestroySystem>();
  Then<PortalSystem>(*scene.BoardParent);

  // Hits set off bonuses, and matches leave new ones.
  auto bombs = Make<BombActivateSystem>();
  Then<SuperBonusActivateSystem>(bombs);
  Then<ChipActivateOrDestroySystem>();
  auto bonuses = Then<BonusActivateSystem>(bombs);
  // Made above because other bonuses are linked to it, but added here, so that its turn comes
  // after the three systems before it.
  _systems.Add(bombs);
  Then<RocketActivateSystem>();
  Then<SweepToChipSystem>();
  Then<CubeActivateSystem>(bombs);
  Then<SelectionFrameSystem>();
  Then<BonusSpawnSystem>();

  // What lies on the board answers to all that, before airplanes weigh it.
  Then<CarpetSystem>(bonuses);
  // Kept for the airplanes, whose targeting asks it for the path of a canister.
  auto canisters = Then<CanisterSystem>();
  Then<NutSystem>();
  Then<TapeSystem>();
  Then<WebSystem>();
  Then<StoneSystem>();
  Then<InfectionSystem>();

  // The two functions hold the canisters and the background themselves, so neither needs to be
  // looked up when a target is weighed.
  auto targets = Then<AirplaneTargetSystem>(AirplaneTargetSystem::Links{
      .TraceCanisterPath = [canisters](IntVec2 from, int limit) { return canisters->TraceCanisterPath(from, limit); },
      .ShowWeight = [background](IntVec2 coord, int weight) { background->SetDebugText(coord, weight); }});
  Then<AirplaneActivateSystem>();
  // Uses the same targeting and bombs as above, and the bounds that `MakeParts` fitted to the
  // board.
  Then<AirplaneMoveSystem>(AirplaneMoveSystem::Links{targets, bombs, scene.CameraBounds});

  // What counts the frame's events comes between here and their deletion.
  Then<DestroyLevelTaskSystem>(scene.TaskPanel, _onScreen, _ctx.Seed);
  Then<OnBoardLevelTaskSystem>(scene.TaskPanel);
  // Comes after both systems that count goals, so it judges by this frame's counts.
  Then<EndLevelSystem>(scene.TaskPanel, _ctx.End);

  Then<CameraShakeSystem>(scene.CameraShakeView);
  Then<ChipStateAnimationSystem>();
  // Linked to the swaps and the background, which have had their turns by now in this frame.
  Then<BoostersFeature>(BoostersFeature::Links{scene.BoosterPanelUiView, background, swaps}, _ctx.Boosters);
  // Made with the parts, as the systems need it from the start, but its own turn comes this late,
  // after those above have asked for their effects.
  _systems.Add(_parts.Effects);
  // The goals above have to see these events first. `StuccoSystem`, with its early turn, finds
  // just those made between this step and its next turn.
  Then<DeletionStep<ChipDestroyedGameEvent>>();

  // Last of all, so that nothing comes into a cell that the frame still had plans for.
  Then<ChipSpawnSystem>(_ctx.Seed);
}

}  // namespace match3

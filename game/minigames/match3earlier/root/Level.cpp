/*
 * Builds a running level by making its features one after the other and tying them to its
 * lifetime. What several features need is kept in `_parts`; the others are held by the level alone
 * and work through the board, the channels and the parts handed to them. Nothing moves by a call
 * from here after the constructor but the effects' frame, the idling of bonuses and one delayed
 * look for matches.
 */
#include "game/minigames/match3earlier/root/Level.h"

#include "engine/streams/Timers.h"
#include "game/minigames/match3earlier/airplanes/AirplaneMovementEntity.h"
#include "game/minigames/match3earlier/blockers/BlockerDamage.h"
#include "game/minigames/match3earlier/blockers/SpawnerInfection.h"
#include "game/minigames/match3earlier/blocks/BlockExits.h"
#include "game/minigames/match3earlier/bonuses/ComboBonus.h"
#include "game/minigames/match3earlier/boosters/BoosterPiker.h"
#include "game/minigames/match3earlier/boosters/SpawnerBooster.h"
#include "game/minigames/match3earlier/goals/EndGame.h"
#include "game/minigames/match3earlier/goals/SpawnTargetPieces.h"
#include "game/minigames/match3earlier/goals/TaskDistributor.h"
#include "game/minigames/match3earlier/hints/StepHint.h"
#include "game/minigames/match3earlier/input/PickerTile.h"

namespace minigames::match3earlier {

// The order is a rule of the game. Whoever comes later finds all that earlier ones have put on the board, hears of
// everything after them, and has its turn in each frame after theirs.
Level::Level(Ctx ctx) {
  // A short name for use in the constructor only. The lambdas below outlive it, so they capture
  // `this` and go through `_parts`.
  auto& parts = _parts;
  parts.Templates = ctx.Templates;
  parts.Audio = ctx.Audio;
  constexpr float EffectLifeTime = 1.6f;
  parts.Effects = AddTo(this, New<match3::EffectPool>(*ctx.Parent, EffectLifeTime));
  // Subscribed before the features are made, so the pool has its turn in a frame ahead of theirs.
  AddTo(this, EveryFrame().Subscribe([this] { _parts.Effects->Run(); }));
  parts.Channels = AddTo(this, New<LevelChannels>());
  parts.Board = AddTo(this, New<Board>(ctx.Settings));
  // This spawner and the next are not handed to `AddTo`; `_parts` and the features that were given
  // them hold them.
  parts.Pieces = New<SpawnPiece>({parts.Board, ctx.Templates, ctx.Parent});
  parts.Blockers = New<SpawnerLockedCell>({parts.Board, parts.Channels, ctx.Templates, parts.Effects, ctx.Parent});
  parts.Destroyer = AddTo(this, New<DestroyPieces>({parts.Board, parts.Pieces, ctx.Audio}));
  parts.Looks = AddTo(this, New<VFXPiece>({parts.Board, parts.Destroyer, parts.Channels, ctx.Templates, parts.Effects,
                                           ctx.CameraShake}));
  AddTo(this, New<BlockerDamage>({parts.Board, parts.Blockers, parts.Destroyer, parts.Channels, ctx.Templates,
                                  parts.Effects, ctx.Audio}));
  AddTo(this, New<ComboBonus>({parts.Board, parts.Pieces, parts.Blockers, parts.Destroyer, parts.Channels,
                               ctx.Templates, parts.Effects, parts.Looks, ctx.Audio}));
  AddTo(this, New<AirplaneMovementEntity>({parts.Board, parts.Channels, ctx.Templates, parts.Effects, parts.Looks}));
  AddTo(this, New<TaskDistributor>({parts.Board, parts.Destroyer, parts.Channels}));
  // Made before `SpawnTargetPieces`, which is given it. Nobody else needs it, so it stays out of
  // `_parts`.
  auto panel = AddTo(this, New<GoalsPanel>({parts.Channels, ctx.TaskPanel, ctx.Audio}));
  AddTo(this, New<SpawnTargetPieces>({.Destroyer = parts.Destroyer,
                                      .Channels = parts.Channels,
                                      .Panel = panel,
                                      .Template = ctx.Templates->RewardChip,
                                      .Parent = ctx.TaskPanel->TaskFxPool,
                                      .Camera = ctx.Camera}));
  parts.Falling = AddTo(this, New<Falling>({parts.Board, parts.Pieces, parts.Destroyer, ctx.Seed}));
  // `Looks` is older than `Falling` and could not be given it, so the level itself passes the news
  // from one to the other.
  AddTo(this, parts.Falling->Settled().Subscribe([this] { _parts.Looks->LetBonusesIdle(); }));
  AddTo(this, New<BlockExits>({parts.Board, parts.Destroyer, parts.Falling, parts.Channels}));
  AddTo(this, New<SpawnerInfection>({parts.Board, parts.Blockers, parts.Falling, parts.Channels}));
  // Needs both the destroyer and the falling, hence its place after them.
  parts.Shuffler = AddTo(this, New<ShufflerPiece>({parts.Board, parts.Destroyer, parts.Falling, parts.Channels}));
  parts.Stage = AddTo(this, New<BoardStage>({.Board = parts.Board,
                                             .Falling = parts.Falling,
                                             .Channels = parts.Channels,
                                             .Templates = ctx.Templates,
                                             .Parent = ctx.Parent,
                                             .Camera = ctx.Camera}));
  AddTo(this, New<PickerTile>({parts.Board, parts.Destroyer, parts.Channels, ctx.Audio, ctx.Camera}));
  auto boosters = ctx.Templates->Boosters;
  // The piker is given this effect, so it has to exist first.
  auto effects = AddTo(this, New<BoosterEffect>({parts.Channels, ctx.Templates, parts.Effects, ctx.Audio}));
  AddTo(this, New<BoosterPiker>({parts.Board, parts.Destroyer, parts.Channels, boosters, effects}));
  AddTo(this, New<SpawnerBooster>({parts.Channels, boosters, ctx.BoosterPanel}));
  AddTo(this, New<StepHint>({parts.Board, parts.Destroyer, parts.Falling, parts.Channels}));
  AddTo(this, New<EndGame>({parts.Board, parts.Falling, parts.Channels}));

  constexpr double FirstLook = 0.25;
  // The search begins a quarter of a second after construction, when every feature above has
  // subscribed and can hear of the first matches. The timer belongs to the level, so a level
  // disposed of earlier starts no search.
  AddTo(this, Timer(FirstLook).Subscribe([this] { _parts.Destroyer->FindMatchesBeginning(); }));
}

}  // namespace minigames::match3earlier

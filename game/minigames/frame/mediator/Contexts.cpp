// How each of the games is given its way to the town.
#include "engine/tasks/Combine.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/hatch/GlobalCtx.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/racer/GlobalCtx.h"
#include "game/minigames/rhythm/GlobalCtx.h"
#include "game/minigames/strap/GlobalCtx.h"

namespace minigames::frame {

// Fills the contexts of all five games, whichever is to be played. Their functions hold a bare
// pointer to this mediator, so they may be called only while it lives.
void MiniGameTovnikMediator::SetupMiniGameContexts(std::function<void()> exitMiniGameLoop, bool overrideExit) {
  // The first exit is taken even without the flag, since there is none to keep.
  if (overrideExit || !_exitMiniGameLoop) _exitMiniGameLoop = std::move(exitMiniGameLoop);
  SetupArcadeCtx(The<racer::GlobalCtx>(), MinigameNames::Cabbo);
  SetupArcadeCtx(The<rhythm::GlobalCtx>(), MinigameNames::Tunario);
  SetupArcadeCtx(The<strap::GlobalCtx>(), MinigameNames::Tradory);
  SetupArcadeCtx(The<hatch::GlobalCtx>(), MinigameNames::Movaro);
  SetupMatch3MiniGameCtx();
}

void MiniGameTovnikMediator::SetupArcadeCtx(ArcadeCtx& ctx, std::string_view gameName) {
  // The functions below outlive this call, so they capture a string of their own rather than the
  // view, whose text may be gone by then.
  std::string game(gameName);
  ctx.StartNewLvl = [this, game](std::function<void()> startGame) {
    // An arcade game isn't told the level's number, so it is dropped here.
    return StartNewLevel(game, [startGame](std::optional<int>) { TryInvoke(startGame); });
  };
  // GameLoadedAction is looked up when the game calls, so one that is set after this setup still
  // counts.
  ctx.GameLoaded = [this] { TryInvoke(GameLoadedAction); };
  ctx.SavePassedLvl = [this, game](int level) { return SavePassedLevel(game, level); };
  // No game or level is passed: the mediator reports the attempt it holds. If none is open,
  // nothing is sent and the answer is true.
  ctx.LvlFailed = [this] { return SendLevelFailed(); };
  ctx.Exit = [this, game] { ExitMiniGame(game); };
  ctx.UpdateActionPoints = [this](std::function<void()> callback) { UpdateActionPointsData(std::move(callback)); };
  // These are the mediator's own properties, so the game sees later changes without another setup.
  ctx.ActionPoints = ActionPoints;
  ctx.GameName = CurrGameName;
  ctx.HasReward = [this] { return HasReward(); };
  ctx.GetEndGameReward = [this](const BoosterSprites& sprites) { return GetEndGameReward(sprites); };
}

void MiniGameTovnikMediator::SetupMatch3MiniGameCtx() {
  std::string game(MinigameNames::Match);
  auto& ctx = The<match3earlier::GlobalCtx>();
  // Unlike the arcade games, this one gets the level's number. It is empty in the tutorial and
  // without a backend, so the game has to cope with none.
  ctx.StartNewLvl = [this, game](StartGameAction startGame) { return StartNewLevel(game, std::move(startGame)); };
  ctx.GameLoaded = [this] { TryInvoke(GameLoadedAction); };
  ctx.Exit = [this, game] { ExitMiniGame(game); };
  ctx.LvlFailed = [this](std::function<void()> callback) { return SendLevelFailed(std::move(callback)); };
  ctx.SavePassedLvl = [this, game](int level, std::function<void()> callback) {
    return SavePassedLevel(game, level, std::move(callback));
  };
  ctx.ShowOnboarding = [this](std::vector<int> pages, std::function<void()> callback) {
    ShowOnBoardingScreen(std::move(pages), std::move(callback));
  };
  ctx.OpenLanding = [this] { OpenNativeSubscriptionLanding(); };
  ctx.UpdateActionPoints = [this](std::function<void()> callback) { UpdateActionPointsData(std::move(callback)); };
  ctx.ActionPoints = ActionPoints;
  ctx.CommonResForLvl = CommonResForLvl;
  // The return type must stay a reference: the mediator replaces the contents with each reward,
  // and the game has to see the present ones, not a copy.
  ctx.Boosters = [this]() -> api::BoosterCounts& { return Boosters; };
  ctx.IsTest = IsTest;
  ctx.IsEmulator = IsEmulator;
  // Read once, here, as are the asset loader and the haptics below, so the mediator needs them
  // before the setup.
  ctx.Analytics = Analytics;
  ctx.Session = match3earlier::Session::Begin();
  ctx.StartActionPoints = The<MiniGameInitializer>().StartActionPoints;
  ctx.KeyedAssetLoader = KeyedAssetLoader;
  ctx.PlayHaptic = PlayHaptic;
}

}  // namespace minigames::frame

/*
 * Adds the mini games and, for players with a legacy town, the wipe. The two meet only in
 * SharedMiniGames: the games execute OpenWipe, and both hold WipeShowStatus, Match3Wiped and
 * Match3Lvl. These exist as soon as the shared struct does, so either function may run first.
 */
#include "game/town/root/wiring/MiniGames.h"

#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"
#include "game/network/client/NetworkClientEntity.h"
#include "game/town/minigames/MiniGamesEntity.h"
#include "game/town/minigames/wipe/WipeEntity.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::wiring {

void AddMiniGames(Town& town) {
  auto& shared = *town.MiniGames;
  // The town stays until the game has come, but has nothing more to tell.
  auto loadScene = [load = town.App.LoadScene, isIdle = town.Ui->IsMainScreenIdle](Ref<app::ISceneContext> context) {
    // Goes first, so that those who watch for an idle main screen, such as missions and
    // onboarding, are told before the new scene starts to load. Nothing here sets it back to true.
    isIdle->Set(false);
    load(std::move(context));
  };
  // The number of levels is taken once from the loaded list, so Match3LevelsData has to be loaded
  // by now.
  town.Add<minigames::MiniGamesEntity>({
      .MiniGamesConfig = town.Config->MiniGamesConfig,
      .Match3LevelsCount = int(town.Assets.Match3LevelsData->Levels.size()),
      .MiniGames = town.State.MiniGames,
      .UiCommon = town.Ui->UiCommon,
      .ShowMiniGamesScreen = shared.OpenMiniGames,
      .LoadScene = loadScene,
      .NetworkClient = town.App.NetworkClient,
      .Analytics = town.App.Analytics,
      .TallyxAnalytics = town.App.TallyxAnalytics,
      .SetInputLocked = town.Input->SetInputLocked,
      .ActionPoints = town.Player->UserResources->Get(data::RewardType::ActionPoints),
      .StartMiniGame = shared.StartMiniGame,
      .OpenWipe = Executes(shared.OpenWipe),
      .WipeShowStatus = shared.WipeShowStatus,
      .Match3Wiped = shared.Match3Wiped,
      .Match3Lvl = shared.Match3Lvl,
      .HudRouteState = {UiWidgetIds::HudWidgets()},
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
      .IsStepsEnabled = town.App.IsStepsEnabled,
      .Features = town.App.Features,
      .OpenWebView = Executes(town.Outside->OpenWebView, analytics::WebviewNavigationSource::MiniGamesScreen),
      .SnailUrl = town.Files.TovnikUrlsConfig.SnailUrl,
  });
}

// It is for those who have played the games in their older town.
void AddWipe(Town& town) {
  // False also stands for a backend that failed to answer, as the state is then left empty, so no
  // wipe is added in that case either.
  if (!town.State.HasLegacyTovnik) return;
  // The second client gets a flag made just for it, true at the start, so a change to it touches
  // no other client.
  auto isReachable = town.Keep(New<Property<bool>>(true));

  auto& shared = *town.MiniGames;
  // The client for merge is made as an argument, so it joins the town before the wipe that uses
  // it.
  town.Add<minigames::WipeEntity>({
      .UiCommon = town.Ui->UiCommon,
      .NetworkClient = town.App.NetworkClient,
      .MergeNetworkClient = town.Add<network::NetworkClientEntity>(
          {::minigames::merge::MergeBackendOf(town.App.NetworkClientConfig), isReachable}),
      .Open = shared.OpenWipe,
      .WipeConfig = town.Config->WipeConfig,
      .WipeShowStatus = shared.WipeShowStatus,
      .Analytics = town.App.Analytics,
      .Match3Wiped = shared.Match3Wiped,
      .Match3Lvl = shared.Match3Lvl,
      .Features = town.App.Features,
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
  });
}

}  // namespace town::wiring

/*
 * Joins the cards' screen, its dialogues and the start logic around one MiniGamesLogic, which
 * holds the statuses. A tap on a card goes through Play, which sends the StartMiniGame command at
 * once or puts a dialogue in between; a deep link sends the same command without passing Play. The
 * start logic listens to the command and asks for the scene, and calls back here when energy is
 * short. MiniGamesLogic has to be built first, since the start logic and the screen are handed it
 * when they are made.
 */
#include "game/town/minigames/MiniGamesEntity.h"

#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/api/minigames/WinReports.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/minigames/GameIdToSceneName.h"
#include "game/town/minigames/MiniGameStartLogic.h"
#include "game/town/minigames/MiniGamesConfig.h"
#include "game/town/minigames/dialogues/NoticeDialogues.h"
#include "game/town/minigames/dialogues/PlayMiniGameDialogueEntity.h"
#include "game/town/minigames/screen/MiniGamesScreenEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::minigames {

namespace {

// Serves both to open the screen and to come back to it from a game, so the player finds the same
// widgets either way.
RouteState MiniGamesScreenState() {
  using namespace UiWidgetIds;
  return {{Backplate, Background, MiniGamesScreen, BackButton, HudEnergy}};
}

}  // namespace

MiniGamesEntity::MiniGamesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _logic = AddTo(this, New<MiniGamesLogic>(_ctx.NetworkClient, _ctx.MiniGames));
  if (auto match3 = _logic->GetMiniGameData(MinigameNames::Match)) _ctx.Match3Lvl->Set(match3->CurrentLevel);
  // Either signal makes the held statuses stale. The new ones go to the logic only: Match3Lvl
  // keeps the level of the start.
  AddTo(this, Merge({_ctx.Match3Wiped, The<api::WinReports>().Arrived()}).Subscribe([this] {
    _logic->UpdateMiniGameStatuses();
  }));

  AddStartLogic();
  AddScreen();
  AddDialogues();
  AddTo(this, _ctx.ShowMiniGamesScreen.Subscribe([this](const ShowMiniGamesEvent& event) {
    _ctx.TallyxAnalytics->GetTallyx()->MiniGamesIconClicked();
    ShowScreen(event);
  }));
  AddDebugOptions();
}

MiniGamesEntity::~MiniGamesEntity() = default;

void MiniGamesEntity::AddStartLogic() {
  auto openSnail = [this] {
    _ctx.Analytics->ReportEvent(analytics::AnalyticsEvents::snail_start_button_clicked);
    TryInvoke(_ctx.OpenWebView, _ctx.SnailUrl);
  };
  // The second is a copy, so the dialogue added to it doesn't get into the plain screen. The
  // routes below list their states from the bottom up: the HUD, the screen, then the screen with
  // the dialogue.
  auto screen = MiniGamesScreenState(), withoutEnergy = screen;
  withoutEnergy.Widgets.push_back(UiWidgetIds::NoEnergyDialogue);
  auto routes = [](std::vector<RouteState> states) { return std::make_shared<std::vector<RouteState>>(states); };
  AddTo(this, New<MiniGameStartLogic>({
                  .LoadScene = _ctx.LoadScene,
                  .StartMiniGame = _ctx.StartMiniGame,
                  .MiniGames = _logic,
                  .SetInputLocked = _ctx.SetInputLocked,
                  .WaitSign = _ctx.UiCommon->WaitSign(),
                  .Match3LevelsCount = _ctx.Match3LevelsCount,
                  .Analytics = _ctx.Analytics,
                  .ReturnToTovnikUiState = routes({_ctx.HudRouteState, screen}),
                  .WithoutEnergyUiState = routes({_ctx.HudRouteState, screen, withoutEnergy}),
                  .EnsureEnergy = [this](int cost) { return EnsureEnergy(cost); },
                  .ShowMiniGames = [this] { ShowScreen({}); },
                  .SnailStartButtonClicked = openSnail,
              }));
}

void MiniGamesEntity::AddScreen() {
  MiniGamesScreenEntity::Ctx screen{
      .MiniGames = _logic,
      .ActionPoints = _ctx.ActionPoints,
      .MiniGamesConfig = _ctx.MiniGamesConfig,
      .UiCommon = _ctx.UiCommon,
      .PlayButtonHandler = [this](const data::MiniGameStatus& game) { Play(game); },
      .OpenWipe = _ctx.OpenWipe,
      .WipeShowStatus = _ctx.WipeShowStatus,
      .Analytics = _ctx.Analytics,
      .Tallyx = _ctx.TallyxAnalytics->GetTallyx(),
      .PlaySound = _ctx.PlaySound,
      .PlayHaptic = _ctx.PlayHaptic,
      .IsStepsEnabled = _ctx.IsStepsEnabled,
      .Features = _ctx.Features,
  };
  // Kept because ShowScreen sets it up before each showing and EnsureEnergy asks whether it is on.
  _screen = AddWidget<MiniGamesScreenEntity>(UiWidgetIds::MiniGamesScreen, std::move(screen));
}

void MiniGamesEntity::AddDialogues() {
  auto& config = *_ctx.MiniGamesConfig;
  auto mountPoint = _ctx.UiCommon->WidgetMountPoint();
  auto back = [this] { _ctx.UiCommon->Undo(); };
  // Skips the play dialogue: the player has already pressed a button in the dialogue about
  // completed levels. The start logic still checks the energy.
  auto startMatch3 = [this] { _ctx.StartMiniGame->Execute(MinigameNames::Match); };

  PlayMiniGameDialogueEntity::Ctx play{
      .ViewTemplate = config.PlayMiniGameDialogueView,
      .WidgetMountPoint = mountPoint,
      .StartMiniGame = _ctx.StartMiniGame,
      .BackToGames = back,
      .PlaySound = _ctx.PlaySound,
      .PlayHaptic = _ctx.PlayHaptic,
      .Tallyx = _ctx.TallyxAnalytics->GetTallyx(),
  };
  _playDialogue = AddWidget<PlayMiniGameDialogueEntity>(UiWidgetIds::PlayMiniGameDialogue, std::move(play));
  AddWidget<NoEnergyDialogueEntity>(UiWidgetIds::NoEnergyDialogue, {config.NoEnergyDialogueView, mountPoint, back});
  AddWidget<Match3LevelsCompletedDialogueEntity>(
      UiWidgetIds::Match3LevelsCompleteDialogue,
      {config.Match3LevelsCompletedDialogueView, mountPoint, back, startMatch3});
}

void MiniGamesEntity::AddDebugOptions() {
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  auto offer = [&](std::string_view name, std::string_view category, std::function<void()> act) {
    // The option holds a plain reference to the wrapper, so it must not outlive it; this entity
    // owns the wrapper.
    auto hideAndAct = [&debug = *debug, act = std::move(act)] {
      debug.HideDebugPanel();
      act();
    };
    debug->AddOption(name, hideAndAct, category);
  };
  // Goes past the start logic, so no input is locked and no start is reported.
  offer("Emulator", "Show Screen", [this] { _ctx.LoadScene(New<app::EmptySceneContext>()); });
  // Its blank is a part of the name.
  offer("MiniGames (Snail Hidden) ", "Show Screen", [this] { ShowScreen({.ElementsToHide = {MinigameNames::Snail}}); });
  offer("Run Match3", "Match3", [this] { _ctx.StartMiniGame->Execute(MinigameNames::Match); });
}

template <class Widget>
Ref<Widget> MiniGamesEntity::AddWidget(const char* id, typename Widget::Ctx ctx) {
  // The entity owns the widget, while the id is the name by which routes show it.
  auto widget = AddTo(this, New<Widget>(std::move(ctx)));
  _ctx.UiCommon->Widgets()->Add(id, widget);
  return widget;
}

void MiniGamesEntity::ShowScreen(const ShowMiniGamesEvent& event) {
  // Comes before the route, so that the screen knows what to hide or focus when it appears.
  _screen->Setup(event);
  _ctx.UiCommon->Route(MiniGamesScreenState());
}

// Append leaves the screen visible under the dialogue, and Undo then takes away just the dialogue.
void MiniGamesEntity::ShowDialogue(const char* id) { _ctx.UiCommon->Route({{id}, {WidgetMergeMode::Append}}); }

void MiniGamesEntity::Play(const data::MiniGameStatus& game) {
  // A free game has nothing to confirm, so it starts without a dialogue.
  if (game.ActionPoints < 1) return _ctx.StartMiniGame->Execute(game.MetaBusinessId);
  if (!EnsureEnergy(game.ActionPoints)) return;

  bool isMatch3 = game.MetaBusinessId == MinigameNames::Match;
  // With 5 levels, a player at level 5 goes on to the play dialogue, and one at level 6 is told
  // that all are completed. Energy is checked before this, so a player short of it hears of that
  // first.
  if (isMatch3 && _ctx.Match3LevelsCount < game.CurrentLevel) {
    return ShowDialogue(UiWidgetIds::Match3LevelsCompleteDialogue);
  }
  _playDialogue->SetupPlayDialogue({
      .MiniGameBusinessId = game.MetaBusinessId,
      .EnergyCost = game.ActionPoints,
      .IsHardLevel = isMatch3 && game.Config.Difficulty == data::DifficultyType::HARD,
      .AdditionalCoinsReward = isMatch3 ? game.Config.AdditionalCoins : 0,
  });
  ShowDialogue(UiWidgetIds::PlayMiniGameDialogue);
}

// More than a question: on a refusal it also changes what is shown. Having exactly the cost is
// enough, and nothing is spent here.
bool MiniGamesEntity::EnsureEnergy(int cost) {
  if (_ctx.ActionPoints->Value() >= cost) return true;
  // A start by a link can come while the screen is off, and the dialogue needs it underneath. A
  // screen that is already on isn't set up again, so its hidden cards stay hidden.
  if (!_screen->IsEnabled()) ShowScreen({});
  ShowDialogue(UiWidgetIds::NoEnergyDialogue);
  return false;
}

}  // namespace town::minigames

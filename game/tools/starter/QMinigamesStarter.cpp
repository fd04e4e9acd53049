/*
 * Runs a screen on which a game, a level and further settings are chosen, and hands them to the
 * game that is started. The inspector works on this component itself and shows the fields that the
 * chosen game lists. LoadGame first stores the choice, then fills either the match-three host or
 * the mediator and initializer of the other games, and only then has the game loaded. OnStart
 * reads the stored choice back when the starter's scene comes up again.
 */
#include "game/tools/starter/QMinigamesStarter.h"

#include "engine/assets/SceneLoader.h"
#include "engine/canvas/Image.h"
#include "engine/host/Application.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/tools/controls/Dropdown.h"
#include "game/tools/controls/Inspector.h"
#include "game/tools/widgets/Catalog.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(QMinigamesStarter)

using minigames::frame::MiniGameInitializer;
using minigames::frame::MiniGameTovnikMediator;
using minigames::frame::StoredNumber;

namespace {

constexpr StoredNumber LastGameID{"LastGameID"}, LastEmulatedLevel{"LastEmulatedLevel"}, IsTestLevels{"IsTestLevels"};

// There is no backend from which it would come.
Task<> BringNextPoint(float seconds) {
  auto& game = The<MiniGameInitializer>();
  // The moment also serves as a token: whoever writes another one makes the comparison after the
  // wait fail, and this point is dropped. Called at 100 with 45 seconds, it waits for 145.
  double moment = game.NextPointRestoredInSecSinceStartup = The<Clock>().RealTime() + seconds;
  co_await Delay(seconds, TimeKind::Real);
  // Another game may have been started meanwhile.
  if (game.NextPointRestoredInSecSinceStartup != moment) co_return;
  auto& energy = *The<MiniGameTovnikMediator>().ActionPoints;
  energy.Set(energy.Value() + 1);
}

}  // namespace

void QMinigamesStarter::Game::Fields(engine::Fields& f) {
  f("Name", Name);
  f("Folder", Folder);
  f("Picture", Picture);
  f("Settings", Settings);
}

void QMinigamesStarter::Fields(engine::Fields& f) {
  f("Games", _games);
  f("Game", _game);
  f("Picture", _picture);
  f("Settings", _settings);
  f("Start", _start);
  f("Levels", _levels);
  f("TestLevelsList", _testLevels);

  // A game's Settings refer to these names, so a name changed here has to change in the configured
  // lists too.
  f("Level", _level);
  f("FramesPerSecond", _fps);
  f("TestLevels", _isTest);
  f("ReplayRecord", _isAuto);
  f("Erasers", _eraserAmount);
  f("Brushes", _brushAmount);
  f("Hooks", _hookAmount);
  f("Energy", _actionPoints);
  f("EndlessEnergy", _isEndlessActions);
  f("PointIn45Seconds", _canGetEnergy);
}

void QMinigamesStarter::OnStart() {
  constexpr int Reward = 150;
  auto& mediator = The<MiniGameTovnikMediator>();
  mediator.CommonResForLvl->Set(Reward);
  mediator.CommonExpForLvl->Set(Reward);
  AddTo(this, New<match3::RandomSeedOverrideOptions>());

  _actionPoints = mediator.ActionPoints->Value();
  // Levels are counted from 1, and the stored one is kept as it was written: -3 comes back as 1.
  _level = std::max(1, LastEmulatedLevel.Get());
  _isTest = IsTestLevels.Get() > 0;
  ShowGames();
  // The order counts: the options first, then the index, then the settings of the game it selects.
  // These are shown by hand, as the subscription to changes comes only below.
  _game->SetIndex(LastGameID.Get());
  ShowSettings();
  AddTo(this, widgets::LanguageOf(this).Subscribe([this] { ShowGames(); }));
  AddTo(this, _game->Changed().Subscribe([this] { ShowSettings(); }));
  AddTo(this, _start->Clicked().Subscribe([this] { LoadGame(); }));
}

void QMinigamesStarter::ShowGames() {
  // Taken before the options are replaced and set again afterwards, so a change of language keeps
  // the chosen game.
  int chosen = _game->Index();
  std::vector<std::string> names;
  for (auto& game : _games) names.push_back(Localize(game.Name));
  _game->SetOptions(std::move(names));
  _game->SetIndex(chosen);
}

void QMinigamesStarter::ShowSettings() {
  _picture->SetSprite(ChosenGame().Picture);
  _settings->Shown = ChosenGame().Settings;
  _settings->Inspect(this);
}

// An index outside the list throws instead of reading past its end; without any games even 0 does.
const QMinigamesStarter::Game& QMinigamesStarter::ChosenGame() const { return _games.at(_game->Index()); }

void QMinigamesStarter::LoadGame() {
  The<Application>().SetTargetFrameRate(_fps);
  LastGameID.Set(_game->Index());
  // Stored before it is fitted to the list: after 999 the starter shows 999 again, though the
  // nearest level was run.
  LastEmulatedLevel.Set(_level);
  IsTestLevels.Set(_isTest);
  auto& folder = ChosenGame().Folder;
  folder == "QMatch3" ? LoadMatch3() : LoadMiniGame(folder);
}

void QMinigamesStarter::LoadMatch3() {
  using enum match3::Match3BoosterType;
  auto& host = The<match3::BoardHost>();
  host.IsAutoPlay = _isAuto;
  host.TestLevels = _isTest;
  // The helper counts from 0 and the host from 1, so a written 7 becomes 6 and then 7 again. The
  // list must be the one that TestLevels tells the host to use.
  host.LevelNumber = HandleLevelErrors(_isTest ? *_testLevels : *_levels) + 1;
  host.Boosters = {{Eraser, _eraserAmount}, {Brush, _brushAmount}, {Hook, _hookAmount}};
  // Spending lowers the host's own numbers; the amounts written in the starter stay as they are.
  host.SpendBooster = [&host](match3::Match3BoosterType type) { --host.Boosters->at(type); };
  host.RunFromEmulator = true;
  The<SceneLoader>().Load("Match3");
}

void QMinigamesStarter::LoadMiniGame(const std::string& folder) {
  constexpr double Endless = 24 * 60 * 60;
  constexpr float UntilNextPoint = 45;
  auto& mediator = The<MiniGameTovnikMediator>();
  mediator.IsEmulator->Set(true);
  mediator.Boosters.clear();
  mediator.ActionPoints->Set(_actionPoints);
  mediator.GameLoadedAction = [&mediator] { mediator.MiniGameLoadingFinished->Set(true); };

  auto& game = The<MiniGameInitializer>();
  // The end of the endless energy is a moment, not a length: a day, 86400 seconds, from the
  // present real time.
  game.SetEnergyTimes(_isEndlessActions, The<Clock>().RealTime() + Endless, 0);
  // Not awaited: the game is loaded while the wait goes on, and the point comes during play.
  if (_canGetEnergy) BringNextPoint(UntilNextPoint);
  constexpr int NoEnd = 9999;
  // The level goes on counted from 0 here, without the 1 that match-three adds: a written 4 starts
  // as 3.
  game.InitializeGame(folder, HandleLevelErrors(*_levels), NoEnd);
}

int QMinigamesStarter::HandleLevelErrors(const match3::LevelsListConfig& levels) const {
  // The list must not be empty, since clamp needs an upper bound that isn't below the lower one.
  // With 60 levels, -3 gives 0, 7 gives 6 and 999 gives 59.
  return std::clamp(_level, 1, int(levels.Levels.size())) - 1;
}

}  // namespace tools

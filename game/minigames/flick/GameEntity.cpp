/*
 * Runs the flick game for one visit. The LevelSet asks makeLevel for levels, and each shares its
 * progress, hint and result with this entity; the widgets get the same properties, and End turns
 * the result into a delayed finish of the shell. AddShell has to run before the LevelSet is made,
 * which takes the shell's State.
 */
#include "game/minigames/flick/GameEntity.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/flick/levels/LevelDescription.h"
#include "game/minigames/flick/looks/Outlook.h"
#include "game/minigames/flick/screens/SwipesWidget.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/shell/LevelSet.h"

namespace minigames::flick {

namespace {

constexpr auto LevelProgressBar = "LevelProgressBar", Hint = "Hint";

}  // namespace

GameEntity::GameEntity(frame::VisitChannels visit, Ref<Outlook> outlook)
    : _visit(std::move(visit)), _outlook(std::move(outlook)) {
  AddShell();
  AddTo(this, _finished->Subscribe([this](bool isWon) { End(isWon); }));
  // After the cheers.
  AddTo(this, _visit.Finish->Subscribe([](bool isWon) {
    if (isWon) The<Sounds>().Play("event:/MiniGames/Pantrix/Win");
  }));
  AddTo(this, Merge({_hint, _levelProgress}).Subscribe([this] { _toldAt = The<Clock>().Time(); }));
  // Every level gets the same channels, so the widgets and End need not know which one is being
  // played.
  auto makeLevel = [this](int number) -> Ref<SceneObject> {
    auto level = LevelDescription::Load(number, {.Finished = _finished,
                                                 .LevelMax = _levelMax,
                                                 .LevelProgress = _levelProgress,
                                                 .Hint = _hint,
                                                 .InPause = _visit.Actions->Pause});
    _outlook->Show(number);
    return &level->Owner();
  };
  AddTo(this,
        New<frame::LevelSet>(
            {.State = _shell->State(), .Level = _visit.Level, .Count = LevelDescription::Count(), .Make = makeLevel}));
}

void GameEntity::AddShell() {
  using namespace frame::SharedWidgetId;
  // One list serves both Idle and Gameplay, so the widgets are the same in either state.
  frame::WidgetIds widgets{HelpButton, LevelProgressBar, QuitButton, Hint};
  // It is played in `Idle`.
  _shell = AddTo(this, New<frame::GameShell>({.Visit = _visit,
                                              .Camera = Camera::Main(),
                                              .HelpFolder = "flick/help",
                                              .HelpKey = "BagGameOnboardings",
                                              .Idle = widgets,
                                              .Gameplay = widgets,
                                              .BeforeHelp = HelpButton,
                                              .IsPlayedInIdle = true,
                                              .TimeScale = 1}));
  _shell->Screens()->Add<SwipesWidget>(LevelProgressBar, "flick/Swipes", _levelProgress, _levelMax);
  _shell->Screens()->Add<frame::HintWidget>(Hint, "minigames/Hint", _hint);
}

void GameEntity::End(bool isWon) {
  constexpr float TimeToCheer = 1, TimeToSee = 0.4f, TimeToRead = 1.4f;
  // A hint that is already there stays, and only an empty one is filled. This comes before the
  // time is read below, so that a hint given just now gets its full reading time.
  if (!isWon) {
    The<Sounds>().Play("event:/MiniGames/Pantrix/Lose");
    // Something may still roll about, unseen.
    if (_hint->Value().Words.empty()) _hint->Set({"{@mg_flick_none_left}"});
  }
  // The hint says why it is lost, in most cases for some seconds already.
  float isRead = float(The<Clock>().Time() - _toldAt);
  // A win waits one second. A loss waits for what is left of 1.4 seconds of reading, but at least
  // 0.4: a hint told 0.5 seconds ago leaves 0.9, and one told 3 seconds ago leaves 0.4.
  _shell->Finish(isWon, isWon ? TimeToCheer : std::max(TimeToSee, TimeToRead - isRead));
}

}  // namespace minigames::flick

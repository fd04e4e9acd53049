#pragma once

#include "engine/tasks/Task.h"
#include "game/minigames/frame/screens/GameScreens.h"
#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/frame/shell/Onboardings.h"
#include "game/minigames/frame/visit/VisitChannels.h"

namespace minigames::frame {

// What is around the play of an arcade game: where the game stands and which widgets are seen then, the pause, the help
// for newcomers, and the way from one level to the next. What differs between the games is data:
//
//     _shell = AddTo(this, New<GameShell>({.Visit = _ctx.Visit,
//                                          .Camera = camera,
//                                          .HelpFolder = "runner/help",
//                                          .HelpKey = "MunchetGameOnboardings",
//                                          .Idle = {HelpButton, "Progress", QuitButton, "TouchToStart"},
//                                          .Gameplay = {HelpButton, "Progress", QuitButton},
//                                          .BeforeHelp = "TouchToStart",
//                                          .TimeScale = 1}));
//     _shell->Screens()->Add<LevelProgressWidget>("Progress", "minigames/Progress", _progress);
//
// The game sets the state to `Gameplay` with the first touch and calls `Finish` when the level is over. With the next
// level it is `Idle` again.
class GameShell final : public BaseDisposable {
 public:
  struct Ctx {
    VisitChannels Visit;
    Ref<engine::Camera> Camera;

    // The templates of the help's pages. See `Onboardings` for the key.
    std::string HelpFolder, HelpKey;
    // Those of a game whose levels all need the same. Others call `UpdateOnboards` for each level.
    std::vector<std::string> HelpPages{"Basics"};
    // Whether the help comes again to who has never closed it. Otherwise it counts as seen as soon as the game begins.
    bool HelpIsToBeClosed = false;

    // What is seen before the first touch, and from then on; and what of it goes when the player is told how the level
    // has ended.
    WidgetIds Idle, Gameplay, GoneAtTheEnd;
    // The widget that tells how to begin. The help waits until it is there before it opens by itself.
    std::string BeforeHelp;

    // A level has begun before the first touch: who leaves it then loses it, and who puts it away finds the help.
    bool IsPlayedInIdle = false;
    // Whether who leaves a level in its midst is asked first.
    bool AsksToLeave = true;
    // Whether the level can't be lost any more, though it goes on. Who leaves it then has won.
    std::function<bool()> IsWon;
    // How fast the game's time goes; a pause stops it. Without it the game sees to its pauses itself.
    std::optional<float> TimeScale;
    UiCoreEntity::Features Features;
  };

  explicit GameShell(Ctx ctx);

  // That of the game that is running, if any is.
  static Ref<GameShell> Current();

  // The level is over, and the player sees so for some seconds before they are told what it has brought.
  Task<> Finish(bool isWon, float seconds = 0);
  // For who leaves without a word. Reports the level at once if it is won, also while that is still being cheered, and
  // answers whether it was.
  bool EndWonLevel();

  const Ref<Property<GameState>>& State() const { return _state; }
  const Ref<CommonGameActions>& Actions() const { return _ctx.Visit.Actions; }
  const Ref<Onboardings>& Help() const { return _help; }
  // For widgets of the game's own, which are to be added at once.
  const Ref<GameScreens>& Screens() const { return _screens; }

 private:
  // So long the game has time to set up its first level.
  static constexpr int BindFrameDelay = 3;

  void OnDispose() override;
  bool IsPlaying() const;
  Ref<GameScreens> MakeScreens();
  void BindRoutes();
  void RouteIdle();
  // A song may be loaded, or a win be told, while the player reads the help, which stays until they close it.
  Task<> RouteAfterPause(GameState state, RouteState next);
  void StopForAWhile();
  void Report();

  Ctx _ctx;
  const Ref<Property<GameState>> _state = AddTo(this, New<Property<GameState>>());
  const Ref<Onboardings> _help;
  const Ref<GameScreens> _screens;
  // How the level has ended, until that is reported.
  std::optional<bool> _result;
};

}  // namespace minigames::frame

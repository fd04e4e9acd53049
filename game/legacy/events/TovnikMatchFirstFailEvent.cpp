/*
 * Listens to level results until the first loss outside of a tutorial, then stores its marks and
 * shows a page of the dialogue two seconds later. The loss is remembered in the event preferences,
 * so an instance made afterwards doesn't subscribe at all.
 */
#include "game/legacy/events/TovnikMatchFirstFailEvent.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/tasks/Waits.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace legacy {

using namespace minigames;

TovnikMatchFirstFailEvent::TovnikMatchFirstFailEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  if (GetEventPref(EventPrefKeys::MatchFirstFail) == EventState::Completed) return;
  auto& levelEnded = The<match3earlier::GlobalCtx>().LevelEndedWithResult;
  _levelEnded = AddTo(this, levelEnded->Subscribe([this](bool isWon) {
    if (!isWon && !The<frame::TutorialFlow>().PlayingTutorial) OnLevelLost();
  }));
}

void TovnikMatchFirstFailEvent::OnLevelLost() {
  // The window at the end of the level looks for it.
  constexpr std::string_view MatchFirstFailStatusKey = "MATCH_FIRST_FAIL_STATUS";
  // Ends the subscription before anything else, so that a second loss can't bring a second
  // dialogue.
  _levelEnded->Dispose();
  The<Preferences>().Set(MatchFirstFailStatusKey, 0);
  _ctx.IsLoadedFromOtherMiniGame->Set(true);
  // Isn't awaited: the event is marked as completed during the delay, even if the player then
  // leaves and the page is not shown.
  ShowDialogue();
  SetEventPref(EventPrefKeys::MatchFirstFail, EventState::Completed);
}

Task<> TovnikMatchFirstFailEvent::ShowDialogue() {
  constexpr int MatchFirstFailDialogueId = 19;
  constexpr float ShowDelay = 2;
  Ref<Scene> game = &The<World>().ActiveScene();
  co_await Delay(ShowDelay);
  // Who has left the game has no need of it.
  if (game.Get() != &The<World>().ActiveScene()) co_return;
  The<frame::MiniGameTovnikMediator>().ShowOnBoardingScreen({MatchFirstFailDialogueId}, {});
}

}  // namespace legacy

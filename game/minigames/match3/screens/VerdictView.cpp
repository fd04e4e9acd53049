/*
 * Shows the won or the lost sign with its sound, moves it in, waits and moves it out. The returned
 * task covers all of it.
 */
#include "game/minigames/match3/screens/VerdictView.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Waits.h"

namespace match3 {

COMPONENT(VerdictView)

void VerdictView::Fields(engine::Fields& f) {
  f("Won", Won);
  f("Lost", Lost);
  f("ShowMovers", ShowMovers);
  f("HideMovers", HideMovers);
  f("Stay", Stay);
}

Task<> VerdictView::Announce(bool isWin) {
  Won->SetActive(isWin);
  Lost->SetActive(!isWin);
  Owner().SetActive(true);
  The<Sounds>().Play(isWin ? "event:/MiniGames/Match3/Won" : "event:/MiniGames/Match3/Lost");
  co_await ShowMovers.Move();
  co_await Delay(Stay);
  // The view may have been destroyed during the delay, and then there is nothing to move out.
  if (!IsDestroyed()) co_await HideMovers.Move();
}

}  // namespace match3

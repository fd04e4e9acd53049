/*
 * Ties the buttons of three bubbles to the callbacks that Init hands over. The buttons are bound
 * in OnEnable, but a callback is looked up only at the press, so Init may come after that.
 */
#include "game/minigames/match3/ending/EndBubbles.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"

namespace match3 {

COMPONENT(FirstLooseDialogueBubble)
COMPONENT(LastLevelBubble)
COMPONENT(RandomLevelBubble)

void FirstLooseDialogueBubble::Fields(engine::Fields& f) {
  BaseBubble::Fields(f);
  f("ConfirmButton", ConfirmButton);
}

void FirstLooseDialogueBubble::OnEnable() {
  // Only hides the bubble; the callback waits for OnHidden, so what follows doesn't begin while
  // this is still in sight.
  Bind(ConfirmButton, [this] { Hide(); });
}

void FirstLooseDialogueBubble::OnHidden() { TryInvoke(_dialogueConfirmed); }

void LastLevelBubble::Fields(engine::Fields& f) {
  BaseBubble::Fields(f);
  f("ConfirmButton", ConfirmButton);
}

void LastLevelBubble::OnEnable() {
  Bind(ConfirmButton, [this] { TryInvoke(_exit); });
}

void RandomLevelBubble::Fields(engine::Fields& f) {
  BaseBubble::Fields(f);
  f("NextLevelButton", NextLevelButton);
  f("QuitButton", QuitButton);
  f("Resources", Resources);
}

void RandomLevelBubble::OnEnable() {
  Bind(NextLevelButton->Button, [this] { TryInvoke(_ctx.GameEnded, _ctx.LevelNumber, true); });
  Bind(QuitButton, [this] { TryInvoke(_ctx.Exit); });
}

void RandomLevelBubble::OnShowing() {
  // Both amounts are read as the bubble is about to show and aren't followed afterwards. Init must
  // have supplied them by then.
  Resources->SetCurrencyValues(_ctx.UserCoins->Value(), _ctx.UserActionPoints->Value());
  NextLevelButton->Setup(_ctx.UserActionPoints->Value(), _ctx.StartActionPoints);
}

}  // namespace match3

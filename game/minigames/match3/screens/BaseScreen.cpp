/*
 * Gives screens their button handling and their cancellable motions.
 */
#include "game/minigames/match3/screens/BaseScreen.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Cancellation.h"
#include "game/core/ext/ButtonExtensions.h"

namespace match3 {

COMPONENT(BaseScreen)

void BaseScreen::Bind(const Ref<Button>& button, std::function<void()> handler) {
  // The tap sounds before the handler runs, so it is heard even when the handler closes the
  // screen.
  ButtonExtensions::SetHandler(button, OnBehalfOf(this, [handler = std::move(handler)] {
                                 The<Sounds>().Play("event:/MiniGames/Match3/Tap");
                                 handler();
                               }));
}

void BaseScreen::Prepare(std::vector<Movers>& groups) {
  for (auto& group : groups) group.InitOnStart();
}

Task<> BaseScreen::Play(Movers* group) {
  co_await group->Move();
  // The exception also ends the `Show` or `Hide` that waits for this, so its remaining steps don't
  // touch a destroyed screen.
  if (IsDestroyed()) throw OperationCancelled();
}

Task<> BaseScreen::Play(std::vector<Movers>* groups) {
  for (size_t i = 0; i < groups->size(); ++i) co_await Play(&groups->at(i));
}

}  // namespace match3

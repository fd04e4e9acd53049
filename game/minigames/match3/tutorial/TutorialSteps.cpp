/*
 * Puts up the tutorial's bubbles and guides and waits for the player to act on them. The
 * subscriptions made in the constructor only raise flags; Guide clears these as it starts and then
 * polls them through the condition that GuideMove or GuideTap gives it. The input white list is
 * shared by all steps: each fills it before it waits and clears it when the player is done, so
 * steps have to run one after another.
 */
#include "game/minigames/match3/tutorial/TutorialSteps.h"

#include "engine/scene/Instantiate.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/tutorial/GuideView.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace match3 {

TutorialSteps::TutorialSteps(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Channels->CombinationCreated->Subscribe(
                  [this](const std::vector<IntVec2>&, float) { _combinationCreated = true; }));
  AddTo(this, _ctx.Channels->SwapUndone->Subscribe([this] { _swapUndone = true; }));
  // A pair goes off as the rockets or airplanes that it turns into.
  for (auto& going : {_ctx.Channels->ActivatedBonuses, _ctx.Channels->ActiveRockets, _ctx.Channels->ActiveAirplane}) {
    // The flag stays up once raised, so a count that goes to 1 and back to 0 between two polls
    // still ends the step.
    AddTo(this, going->Subscribe([this](int count) { _activatedBonuses |= count > 0; }));
  }
}

void TutorialSteps::OnDispose() {
  if (_guide) _guide->Owner().Destroy();
}

Task<> TutorialSteps::Explain(BubbleData data, float delay) {
  // Or a swipe that was begun before goes on behind it, and may take away what the next step is about.
  _ctx.Channels->InputWhiteList->Add(NoCell);
  if (delay > 0) co_await Delay(delay, TimeKind::Real);
  // The level may have been closed during the delay, and no bubble may be opened for it then.
  if (IsDisposed()) throw OperationCancelled();
  auto bubble = _ctx.Screens->AddScreen(_ctx.TutorialScreens.SimpleBubble, false);
  bubble->SetView(data);
  co_await _ctx.Screens->ShowScreenOnlyOne(SimpleBubble::Type);
  // A bubble that was destroyed counts as closed, just like one that was switched off.
  co_await WaitUntil([&] { return !bubble || !bubble->Owner().IsActive(); });
  if (IsDisposed()) throw OperationCancelled();
  _ctx.Channels->InputWhiteList->Clear();
}

Task<bool> TutorialSteps::GuideMove(IntVec2 cell, IntVec2 direction) {
  // The guide points right when it isn't turned, so right needs no case of its own.
  float degrees = direction == Directions::Down   ? -90
                  : direction == Directions::Left ? 180
                  : direction == Directions::Up   ? 90
                                                  : 0;
  // Two bonuses that are swapped make no match, and one that is tapped instead leaves nothing to swap.
  co_await Guide(_ctx.TutorialScreens.MoveSelector, {cell, cell + direction}, degrees,
                 [this] { return _combinationCreated || _activatedBonuses || _swapUndone; });
  // The end of the game also ends the wait, and gives true unless a swap was undone.
  co_return !_swapUndone;
}

Task<> TutorialSteps::GuideTap(IntVec2 cell) {
  return Guide(_ctx.TutorialScreens.TapSelector, {cell}, 0, [this] { return _activatedBonuses; });
}

Task<> TutorialSteps::Guide(Ref<GuideView> look, std::vector<IntVec2> cells, float degrees,
                            std::function<bool()> isDone) {
  auto& channels = *_ctx.Channels;
  for (IntVec2 cell : cells) channels.InputWhiteList->Add(cell);
  // Otherwise what happened during an earlier step would end this one at once.
  _combinationCreated = _activatedBonuses = _swapUndone = false;
  _guide = Instantiate(look);
  _guide->ShowAt(cells.front(), degrees);
  channels.TutorSelection->Set(cells.front());

  co_await WaitUntil([&] { return isDone() || channels.IsGameEnd->Value(); });
  // OnDispose has destroyed the guide by now, so nothing below may touch it.
  if (IsDisposed()) throw OperationCancelled();
  channels.TutorSelection->Set(std::nullopt);
  // The field is emptied so that a later OnDispose leaves alone a guide that is already leaving.
  std::exchange(_guide, nullptr)->Leave();
  channels.InputWhiteList->Clear();
}

}  // namespace match3

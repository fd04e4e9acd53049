/*
 * Puts its own viewer into the mediator if there is none, and takes it out again on disposal. Show
 * goes through the page numbers in order, each ShowPage waits until its bubble is gone, and then
 * `closed` is called once. Disposal in between ends this without that call.
 */
#include "game/minigames/match3earlier/tutorial/PlainDialogue.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::match3earlier {

RECORD(DialoguePages)

PlainDialogue::PlainDialogue(Ctx ctx)
    : _ctx(std::move(ctx)),
      _screens(AddTo(this, New<match3::UIFeature>({.ScreensParent = _ctx.Parent}))),
      _isNeeded(!The<frame::MiniGameTovnikMediator>().ShowDialogue) {
  if (!_isNeeded) return;
  The<frame::MiniGameTovnikMediator>().ShowDialogue = [this](auto& pages, auto closed) { Show(pages, closed); };
}

void PlainDialogue::OnDispose() {
  // A viewer that was there before is not ours to remove.
  if (_isNeeded) The<frame::MiniGameTovnikMediator>().ShowDialogue = nullptr;
}

Task<> PlainDialogue::Show(std::vector<int> pages, std::function<void()> closed) {
  for (int page : pages) co_await ShowPage(page);
  if (!IsDisposed()) TryInvoke(closed);
}

Task<> PlainDialogue::ShowPage(int page) {
  if (IsDisposed()) co_return;
  // A wrong number is logged and passed over, so the remaining pages and `closed` still come.
  if (page < 0 || page >= int(_ctx.Texts->Pages.size())) co_return Log::Error("The tutorial has no page {}", page);
  auto bubble = _screens->AddScreen(_ctx.Bubble, false);
  bubble->SetView(_ctx.Texts->Pages[page]);
  co_await _screens->ShowScreenOnlyOne(match3::SimpleBubble::Type);
  // Destroyed or just hidden, either counts as closed.
  co_await WaitUntil([&] { return !bubble || !bubble->Owner().IsActive(); });
}

}  // namespace minigames::match3earlier

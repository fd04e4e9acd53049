/*
 * Asks both backends whether a game has progress, deletes it on request, and turns the answers
 * into `WipeShowStatus`. An empty `_statuses` means that the answers are pending. Changes of the
 * statuses, the toggle and `DontShow` all lead to `CheckStatus`, which works out the status afresh
 * from the three.
 */
#include "game/town/minigames/wipe/WipeLogic.h"

#include "engine/files/Preferences.h"
#include "engine/tasks/Combine.h"

namespace town::minigames {

using network::WipeStatus;

WipeLogic::WipeLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // The key's presence counts and not its value, which is why `SaveStatus` removes it.
  DontShow->Set(The<Preferences>().Has(WipeDontShowKey));
  AddTo(this, Merge({DontShow->Changes(), _ctx.IsWipeToggleActive->Changes(), Changed()}).Subscribe([this] {
    CheckStatus();
  }));
  // After the subscription, so that the status is written from the start: none at first, then
  // according to the answers.
  Ask();
}

std::optional<WipeStatus> WipeLogic::StatusOf(WipedGame game) const {
  return _statuses.contains(game) ? std::optional(_statuses.at(game)) : std::nullopt;
}

void WipeLogic::AskAgain() {
  // While the answers are pending there is no status at all, so no second request goes out.
  if (StatusOf(WipedGame::Match3) == WipeStatus::Unknown || StatusOf(WipedGame::Merge) == WipeStatus::Unknown) Ask();
}

Task<> WipeLogic::Ask() {
  _statuses.clear();
  _changed.OnNext();
  auto [match3, merge] = co_await WhenAll(network::Match3WipeStatusGetRequest(_ctx.NetworkClient).GetAsync(),
                                          network::MergeWipeStatusGetRequest(_ctx.MergeNetworkClient).GetAsync());
  if (IsDisposed()) co_return;
  _statuses = {{WipedGame::Match3, match3}, {WipedGame::Merge, merge}};
  _changed.OnNext();
}

Task<bool> WipeLogic::Wipe(WipedGame game) {
  auto request = game == WipedGame::Match3 ? network::WipeMatch3DeleteRequest(_ctx.NetworkClient).DeleteAsync()
                                           : network::WipeMergeDeleteRequest(_ctx.MergeNetworkClient).DeleteAsync();
  if (!co_await request) co_return false;
  _statuses[game] = WipeStatus::Cleared;
  _changed.OnNext();
  co_return true;
}

void WipeLogic::SaveStatus() const {
  if (DontShow->Value()) {
    The<Preferences>().Set(WipeDontShowKey, 1);
  } else {
    The<Preferences>().Remove(WipeDontShowKey);
  }
}

void WipeLogic::CheckStatus() {
  using enum WipeShowStatus;
  bool isOffered = _ctx.IsWipeToggleActive->Value() && (CanWipe(WipedGame::Match3) || CanWipe(WipedGame::Merge));
  // With the toggle on and one game left to reset, it is `UserProfile` if `DontShow` is set and
  // `Both` if not.
  _ctx.WipeShowStatus->Set(!isOffered ? None : DontShow->Value() ? UserProfile : Both);
}

}  // namespace town::minigames

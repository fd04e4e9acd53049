/*
 * Shows the moves and one entry for each goal, and keeps them up to date. Goals about the board
 * follow their counts directly. The others wait for SpawnTargetPieces to call Refresh when a
 * flying piece arrives, so their number may lag behind the real count. The moves and goals must be
 * set before the panel is built.
 */
#include "game/minigames/match3earlier/goals/GoalsPanel.h"

namespace minigames::match3earlier {

GoalsPanel::GoalsPanel(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& channels = *_ctx.Channels;
  AddEntries();
  FollowMoves();
  AddTo(this, channels.AreCountsShown->Subscribe([this](bool areShown) {
    for (auto& [goal, view] : _entries) {
      // A goal that is done shows its check mark, and its count stays hidden.
      if (!view->CheckMark->Owner().IsActive()) view->Count->Owner().SetActive(areShown);
    }
  }));
  _ctx.View->TasksUiAnimation->StartMove();
  AddTo(this, channels.IsWinned->Subscribe([this] {
    _ctx.View->TasksUiAnimation->StopGlowAlert();
    _ctx.View->TasksUiAnimation->EndMove();
  }));
}

void GoalsPanel::AddEntries() {
  auto& list = *_ctx.View->UiTaskSpawner;
  _ctx.View->MakeRoomFor(_ctx.Channels->ListTask.size());
  for (auto& goal : _ctx.Channels->ListTask) {
    Entry entry{goal, list.AddTask(goal->Type)};
    auto& color = list.TaskSprites->GetSpriteScale(goal->Type).Color;
    entry.View->Count->SetColor(color);
    entry.View->CheckMark->SetColor(color);
    entry.View->SetCount(goal->MaxCount, false);
    if (IsAboutBoard(goal->Type))
      AddTo(this, goal->CurrentCount->Changes().Subscribe([this, entry] { Refresh(entry); }));
    _entries.push_back(std::move(entry));
  }
}

void GoalsPanel::FollowMoves() {
  constexpr float ShareBeforeAlert = 0.3f;
  auto& steps = _ctx.Channels->CurrentStep;
  // The moves at this point count as the whole, at least 1 so that the share never divides by 0.
  // Of 25 moves, 8 left are a share of 0.32, and the alert begins at 7 with 0.28.
  AddTo(this, steps->Subscribe([this, all = float(std::max(steps->Value(), 1))](int left) {
    left = std::max(left, 0);
    float share = left / all;
    _ctx.View->SetAvailableSteps(left, share);
    // The flag is touched only once the share is low enough, so the glow starts a single time.
    if (share <= ShareBeforeAlert && !std::exchange(_isAlerted, true)) _ctx.View->TasksUiAnimation->StartGlowAlert();
  }));
}

void GoalsPanel::Refresh(match3::TaskType type) {
  for (auto& entry : _entries) {
    if (entry.Goal->Type == type) Refresh(entry);
  }
}

void GoalsPanel::Refresh(const Entry& entry) {
  // More pieces may go than were wanted, which takes the count below 0.
  int left = std::max(entry.Goal->CurrentCount->Value(), 0);
  // It answers to each piece that lands, even if an earlier one has brought the news.
  left == entry.View->CountVal() ? entry.View->Pulse() : entry.View->SetCount(left, true);
  if (_ctx.Audio) _ctx.Audio->TaskCount();
}

// The type must have an entry here. SpawnTargetPieces makes sure of it by flying only pieces whose
// goal is listed.
Vec2 GoalsPanel::PlaceOf(match3::TaskType type) const {
  auto found = std::ranges::find(_entries, type, [](auto& entry) { return entry.Goal->Type; });
  return found->View->Icon->GetTransform().Position();
}

}  // namespace minigames::match3earlier

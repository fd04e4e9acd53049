/*
 * Takes stock of moves and boosters as the level begins, and tells analytics the difference when
 * it is won or lost. It must be made before the player can spend anything, as what it counts from
 * is read in the constructor.
 */
#include "game/minigames/match3earlier/reports/LevelReport.h"

#include "game/minigames/frame/reports/Analytics.h"
#include "game/minigames/match3/data/SaveSystem.h"

namespace minigames::match3earlier {

LevelReport::LevelReport(Ref<LevelChannels> channels)
    : _channels(std::move(channels)), _movesCount(_channels->CurrentStep->Value()) {
  auto& progress = The<match3::SaveSystem>().Progress();
  // The numbers are copied, since the saved ones go down during the level.
  for (auto& booster : progress.ListBoosterData.List) _startCountBooster.push_back(booster.Number);
  The<frame::Analytics>().StartMatch3Level(progress.LevelData.Number, _movesCount);
  AddTo(this, _channels->IsWinned->Subscribe([this](bool isWin) { Finish(isWin); }));
}

void LevelReport::Finish(bool isWin) const {
  using enum data::Match3BoosterType;
  frame::Match3ContextAnalyticsData context{.MovesCount = _movesCount,
                                            .MovesLeft = _channels->CurrentStep->Value(),
                                            .ShakeCount = _channels->CurrentAmountMixing->Value()};
  auto& now = The<match3::SaveSystem>().Progress().ListBoosterData;
  for (auto type : {Brush, Eraser, Hook}) {
    // Five at the start and three now make two spent. The type serves as the index into both
    // lists, so their order must follow the enum.
    context.BonusesSpent[type] = _startCountBooster.at(size_t(type)) - now[size_t(type)].Number;
  }
  The<frame::Analytics>().FinishMatch3Level(isWin, context);
}

}  // namespace minigames::match3earlier

/*
 * Fills the row with made-up levels and answers the buttons of its menu. Claims and the
 * subscription live in memory only: Claim copies the selected level, changes the copy and hands it
 * back through Update, which shows it in the lists and the menu.
 */
#include "game/tools/widgets/levels/LevelsPage.h"

#include "game/content/sound/HoldSoundBank.h"
#include "game/tools/widgets/levels/LevelScrollerDelegate.h"
#include "game/tools/widgets/levels/RewardMenu.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace tools::widgets {

COMPONENT(LevelsPage)

namespace {

using api::RewardStatus;
using enum api::RewardType;

constexpr int Count = 12, Finished = 6;

api::ProgressData LevelAt(int number) {
  // Levels 1 to 3 are claimed and 4 to 6 wait to be. Level 7 is under way at 0.4: its rewards are
  // blocked, but the level itself isn't, unlike 8 to 12.
  auto status = number <= 3          ? RewardStatus::Claimed
                : number <= Finished ? RewardStatus::Available
                                     : RewardStatus::Blocked;
  api::ProgressData level{
      .Level = number,
      .Progress = number <= Finished       ? 1.0f
                  : number == Finished + 1 ? 0.4f
                                           : 0.0f,
      .Blocked = number > Finished + 1,
      .CommonRewards = {.Status = status, .Resources = 50 * number},
      .GlintraRewards = {.Status = status, .GlintraPoints = 10 * number},
  };
  if (number % 2 == 0) level.CommonRewards.Match3Items = {{Hook}, {Hook}};
  if (number % 3 == 0) level.CommonRewards.ActionPoints = 10;
  if (number % 5 == 0) level.GlintraRewards.PromoCodes = {{api::PromoCodeService::PANTRIX}};
  return level;
}

}  // namespace

void LevelsPage::Fields(engine::Fields& f) { f("Levels", Levels); }

void LevelsPage::OnStart() {
  AddTo(this, content::HoldSoundBank("sounds/region-map"));
  std::vector<api::ProgressData> levels;
  for (int number = 1; number <= Count; ++number) levels.push_back(LevelAt(number));
  // No levels are loaded yet, so the Refresh in it returns before it touches the menu's position.
  Levels->SetSubscriptionActive(false);
  Levels->LoadData(levels);

  auto& menu = *Levels->Menu();
  AddTo(this, menu.ClaimButton()->Clicked().Subscribe([this] { Claim(false); }));
  AddTo(this, menu.ClaimGlintraButton()->Clicked().Subscribe([this] { Claim(true); }));
  AddTo(this, menu.SubscribeButton()->Clicked().Subscribe([this] { Levels->SetSubscriptionActive(true); }));
}

void LevelsPage::Claim(bool onlyGlintra) {
  // Would be null without levels, but they are loaded before the buttons are subscribed to.
  auto page = Levels->SelectedLevel();
  auto level = page->Level;
  (onlyGlintra ? level.GlintraRewards : level.CommonRewards).Status = RewardStatus::Claimed;
  // A LevelPage covers the range from its index to the same index, so First is its place in the
  // row.
  Levels->Update(page->GetDataRange().First, level);
}

}  // namespace tools::widgets

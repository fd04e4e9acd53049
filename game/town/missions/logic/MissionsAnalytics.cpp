/*
 * Turns what happens on the mission list and its cards into analytics calls. A card event looks
 * its mission up by id at the moment of sending, and describes it by spec id, state, category and
 * reward. It therefore has to be sent while `MissionsLogic` still holds the mission; otherwise it
 * is dropped without a message. Clicks that lead to a service app are also sent to the legacy
 * analytics, from the data of the click itself.
 */
#include "game/town/missions/logic/MissionsAnalytics.h"

#include "engine/data/Records.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/data/loot/RewardsExtensions.h"

namespace town::missions {

namespace {

analytics::QuestCard DescribeCard(const MissionsLogic& missions, const QuestLogMission& mission) {
  using enum analytics::QuestsCardState;
  // Skipping is tested first, so a skipped mission is UNKNOWN even if it counts as completed as
  // well.
  auto state = mission.Status == data::MissionStatus::SKIPPED ? UNKNOWN
               : mission.IsCompleted()                        ? COMPLETED
                                                              : IN_PROGRESS;
  auto& spec = mission.MissionSpec;
  Json reward = ToJson(data::ToRewardTypesDictionary(spec.LootPackage));
  return {.SpecId = spec.SpecBusinessId,
          .State = missions.IsNew(mission.Id) ? NEW : state,
          .Category = spec.Category,
          .Reward = analytics::Map<"reward">(reward)};
}

analytics::QuestsCardClickoutButtonClickedSource ClickoutSourceOf(ClickType type) {
  using enum analytics::QuestsCardClickoutButtonClickedSource;
  switch (type) {
    case ClickType::ServiceApp: return SERVICE;
    case ClickType::Games: return MINI_GAMES;
    case ClickType::AboutGlintra: return ABOUT_GLINTRA;
    // The shop lands here, and so does each type that has no case of its own.
    default: return STORE;
  }
}

}  // namespace

MissionsAnalytics::MissionsAnalytics(Ctx ctx) : _ctx(std::move(ctx)) {}
// Defined here because the header only forward-declares the analytics classes that `_ctx` refers
// to.
MissionsAnalytics::~MissionsAnalytics() = default;

void MissionsAnalytics::Send(ListEvent event) const {
  switch (event) {
    case ListEvent::HeaderClicked: return _ctx.Tallyx->QuestsHeaderClicked();
    case ListEvent::Showed: return _ctx.Tallyx->QuestsLandingShowed();
    case ListEvent::Exited: return _ctx.Tallyx->QuestsExitButtonClicked();
  }
}

void MissionsAnalytics::Send(CardEvent event, int64_t missionId) const {
  auto* mission = _ctx.Missions->Find(missionId);
  if (!mission) return;
  auto card = DescribeCard(*_ctx.Missions, *mission);
  auto& tallyx = *_ctx.Tallyx;
  switch (event) {
    case CardEvent::Clicked: return tallyx.QuestsCardClicked(card);
    case CardEvent::Showed: return tallyx.QuestsCardShowed(card);
    case CardEvent::Closed: return tallyx.QuestsCardClosed(card);
    case CardEvent::Navigated: return tallyx.QuestsCardNavigated(card);
    case CardEvent::RewardButtonClicked: return tallyx.QuestsCardExitButtonRewardButtonClicked(card);
    case CardEvent::CapsuleClicked: return tallyx.QuestsCardExitButtonRewardCapsuleClicked(card.SpecId);
  }
}

void MissionsAnalytics::SendClickout(const ClickParams& click) const {
  if (auto* mission = _ctx.Missions->Find(click.MissionId)) {
    _ctx.Tallyx->QuestsCardClickoutButtonClicked(DescribeCard(*_ctx.Missions, *mission),
                                                 ClickoutSourceOf(click.ClickType));
  }
  // From here on only the click's own data is used, so this report goes out even if the mission
  // wasn't found above.
  if (click.ClickType != ClickType::ServiceApp) return;
  analytics::SendMissionDetailsServiceButtonClicked(*_ctx.LegacyAnalytics, click.Category, click.MissionId,
                                                    click.SpecId);
}

}  // namespace town::missions

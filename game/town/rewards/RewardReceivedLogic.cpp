/*
 * Turns the names in a reward event back into kinds, then either adds each amount or asks once for
 * all the named kinds to be synchronised. Amounts below 1 are skipped in both cases.
 */
#include "game/town/rewards/RewardReceivedLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/rewards/RewardFxUtils.h"

namespace town {

namespace {

template <class Kind>
std::optional<Kind> MemberNamed(std::string_view name) {
  auto member = ParseEnum<Kind>(name, LetterCase::Exact);
  // Comparing with the member's own name keeps out a text such as "2", should it parse as a
  // number.
  return member && NameOf(*member) == name ? member : std::nullopt;
}

data::RewardType RewardTypeNamed(std::string_view name) {
  // Names of effects go first: "Energy" becomes `ActionPoints`. A name that fits neither enum ends
  // as `None`, and is still passed on.
  if (auto effect = MemberNamed<data::RewardFxType>(name)) return RewardFxUtils::ToRewardType(*effect);
  return MemberNamed<data::RewardType>(name).value_or(data::RewardType::None);
}

}  // namespace

RewardReceivedLogic::RewardReceivedLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.RewardReceived.Subscribe([this](const RewardReceivedEvent& event) { HandleRewardReceived(event); }));
}

void RewardReceivedLogic::HandleRewardReceived(const RewardReceivedEvent& event) {
  std::vector<data::RewardType> outdated;
  for (auto& [name, amount] : event.Rewards) {
    if (amount < 1) continue;
    if (event.NeedSync) {
      outdated.push_back(RewardTypeNamed(name));
    } else {
      TryInvoke(_ctx.AddResource, RewardTypeNamed(name), amount);
    }
  }
  if (event.NeedSync) TryInvoke(_ctx.SyncResources, outdated);
}

}  // namespace town

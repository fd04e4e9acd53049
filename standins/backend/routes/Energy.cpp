#include "standins/backend/routes/Energy.h"

#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

struct EnergyRules {
  void Fields(engine::Fields& f) {
    f("Capacity", Capacity);
    f("Period", Period);
  }

  int Capacity = 0;
  TimeSpan Period{};
};

struct Energy {
  void Fields(engine::Fields& f) {
    f("Amount", Amount);
    f("Since", Since);
  }

  int Amount = 0;
  // When the point that returns next set out. Nothing while none is on its way.
  std::optional<DateTime> Since;
};

// There are no timers: what has returned is worked out whenever somebody looks.
Energy& Restored(Call& call) {
  auto& rules = call.Rules<EnergyRules>();
  auto& energy = call.State<Energy>();
  // The system's clock may have been put back.
  DateTime since = std::min(energy.Since.value_or(call.Now()), call.Now());
  int64_t returned =
      std::min<int64_t>((call.Now() - since) / rules.Period, std::max(0, rules.Capacity - energy.Amount));
  energy.Amount += int(returned);
  energy.Since = energy.Amount < rules.Capacity ? std::optional(since + returned * rules.Period) : std::nullopt;
  return energy;
}

}  // namespace

RULES(EnergyRules)
STATE(Energy)

int EnergyOf(Call& call) { return Restored(call).Amount; }

void SetEnergy(Call& call, int amount) {
  Restored(call).Amount = amount;
  Restored(call);
}

Json DescribeEnergy(Call& call) {
  auto& rules = call.Rules<EnergyRules>();
  auto& energy = Restored(call);
  Json nextAt, nextIn;
  if (energy.Since) {
    DateTime next = *energy.Since + rules.Period;
    nextAt = ToIsoText(next);
    // Rounded up, or the game would count a point that can't be spent yet.
    nextIn = std::chrono::ceil<std::chrono::seconds>(next - call.Now()).count();
  }
  return {
      {"userId", call.UserId()},
      {"currentAmount", energy.Amount},
      {"capacity", rules.Capacity},
      {"restorationPeriod", ToIsoText(rules.Period)},
      {"nextPointRestoredAt", nextAt},
      {"nextPointRestoredInSec", nextIn},
      // The older town also knows energy without end, which is never given.
      {"isInfinite", false},
      {"infiniteUntil", nullptr},
      {"infiniteInSec", nullptr},
  };
}

ROUTE(Get, "v1/user/action-points") { return DescribeEnergy(call); }

}  // namespace standins::backend

/*
 * Names the fields by which the mission rules are read, from the whole set down to lines, missions
 * and errands.
 */
#include "standins/backend/missions/MissionRules.h"

namespace standins::backend {

RULES(MissionRules)

void Errand::Fields(engine::Fields& f) {
  f("Event", Event);
  f("Subject", Subject);
  f("Metres", Metres);
  f("Type", Type);
  f("Category", Category);
  f("Title", Title);
  f("Description", Description);
  f("Hint", Hint);
  f("Link", Link);
  f("ButtonText", ButtonText);
  f("HasButton", HasButton);
  f("Looks", Looks);
  f("Owner", Owner);
  f("PredictionType", PredictionType);
}

void MissionRule::Fields(engine::Fields& f) {
  f("Id", Id);
  f("BusinessId", BusinessId);
  // A key into `MissionRules::Errands`, not the errand itself. It is looked up with `at`, so a
  // name missing there throws.
  f("Errand", Errand);
  f("Target", Target);
  f("Reward", Reward);
  f("Gift", Gift);
  f("Name", Name);
  f("Description", Description);
  f("Item", Item);
  f("Level", Level);
}

void MissionLine::Fields(engine::Fields& f) {
  f("Section", Section);
  f("Pool", Pool);
  // Decides how the line is played: above 0 by the calendar, otherwise as a story.
  f("Days", Days);
  f("AtOnce", AtOnce);
  f("Missions", Missions);
}

void MissionRules::Fields(engine::Fields& f) {
  f("AtFirst", AtFirst);
  f("ServiceReward", ServiceReward);
  f("Errands", Errands);
  f("Lines", Lines);
}

}  // namespace standins::backend

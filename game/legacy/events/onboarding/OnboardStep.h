/*
 * Lists the onboarding steps as an enum and describes them to Boost, so that code can go through
 * them and turn them into names.
 */
#pragma once

namespace legacy {

// The first steps, as the backend names them.
enum class OnboardStep : uint8_t {
  NONE,
  ONBOARDING_FINISHED,
  user_house_placement,
  user_first_reward,
  user_first_level_up,
  mini_games,
  user_first_completed_mission,
  glintra_subscription,
  districts,
  services,
  more_mini_games,
  quick_onboard,
  districts_b
};
// Boost knows only the enumerators repeated here, so a new step goes into both lists.
BOOST_DESCRIBE_ENUM(OnboardStep, NONE, ONBOARDING_FINISHED, user_house_placement, user_first_reward,
                    user_first_level_up, mini_games, user_first_completed_mission, glintra_subscription, districts,
                    services, more_mini_games, quick_onboard, districts_b)

}  // namespace legacy

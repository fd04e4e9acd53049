/*
 * Defines the steps and substeps of the onboarding, and the class that reports them to analytics.
 * Both enums are described to Boost, so that their members can be turned into text at run time. A
 * report pairs a step with one of the substeps, and nothing here checks that the two belong
 * together.
 */
#pragma once

#include "game/analytics/named/IReportAnalytics.h"

namespace town::onboarding {

// The members of these two are spelled as they are reported.
enum class Step : uint8_t {
  // These values are reported as numbers too, so a member inserted in the middle would shift those
  // after it, up to long_term_goal at 5.
  none,
  first_district,
  user_level_up,
  place_mission,
  mini_games,
  long_term_goal,
  // Starting at 100 leaves 6 to 99 free for further steps above, without moving this one or
  // fish_onboard at 101.
  birds_onboard = 100,
  fish_onboard
};
// A new member has to be added here as well, or Boost.Describe doesn't know it and can't give its
// name.
BOOST_DESCRIBE_ENUM(Step, none, first_district, user_level_up, place_mission, mini_games, long_term_goal, birds_onboard,
                    fish_onboard)

enum class SubStep : uint8_t {
  // Each step's substeps start at a ten of their own: those of user_level_up are 20 to 23, those
  // of place_mission 30 to 37. Reports carry their names and not these numbers.
  none,
  first_district_architector_shown = 10,
  first_district_greetings_dialogue,
  first_district_placement,
  first_district_placement_accepted,
  user_level_up_dialogue = 20,
  user_level_up_user_profile_widget_highlighted,
  user_level_up_user_profile_widget_clicked,
  user_level_up_reward_claimed,
  place_mission_first_mission_dialogue = 30,
  place_mission_shown,
  place_mission_shop_widget_highlighted,
  place_mission_show_widget_clicked,
  place_mission_first_decor_placement,
  place_mission_choosed_place,
  place_mission_placement_accepted,
  place_mission_took_reward,
  mini_games_dialogue = 40,
  mini_games_widget_highlighted,
  mini_games_widget_clicked,
  long_term_goal_more_missions_dialogue = 50,
  long_term_goal_missions_widget_highlighted,
  long_term_goal_missions_widget_clicked,
  birds_onboard_dialogue = 110,
  birds_onboard_shop_showed,
  fish_onboard_dialogue = 120,
  fish_onboard_shop_showed
};
BOOST_DESCRIBE_ENUM(SubStep, none, first_district_architector_shown, first_district_greetings_dialogue,
                    first_district_placement, first_district_placement_accepted, user_level_up_dialogue,
                    user_level_up_user_profile_widget_highlighted, user_level_up_user_profile_widget_clicked,
                    user_level_up_reward_claimed, place_mission_first_mission_dialogue, place_mission_shown,
                    place_mission_shop_widget_highlighted, place_mission_show_widget_clicked,
                    place_mission_first_decor_placement, place_mission_choosed_place, place_mission_placement_accepted,
                    place_mission_took_reward, mini_games_dialogue, mini_games_widget_highlighted,
                    mini_games_widget_clicked, long_term_goal_more_missions_dialogue,
                    long_term_goal_missions_widget_highlighted, long_term_goal_missions_widget_clicked,
                    birds_onboard_dialogue, birds_onboard_shop_showed, fish_onboard_dialogue, fish_onboard_shop_showed)

// Reports how far a player has come, until it is disposed.
class OnboardingAnalyticsLogic final : public BaseDisposable {
 public:
  explicit OnboardingAnalyticsLogic(Ref<analytics::IReportAnalytics> reports) : _reports(std::move(reports)) {}

  // Sends the step's number besides its name, which the other two reports leave out.
  void OnboardStep(Step step, SubStep subStep) const;
  // For what is explained when the player comes upon it.
  void OnboardSituation(Step step, SubStep subStep) const;
  // The button goes out as it is given: DistrictEvent, for example, passes the key of its
  // dialogue, such as fish_district.
  void OnboardButtonClicked(Step step, SubStep subStep, std::string_view button) const;

 private:
  void Report(analytics::AnalyticsEvents event, const Json& properties) const;

  Ref<analytics::IReportAnalytics> _reports;
};

}  // namespace town::onboarding

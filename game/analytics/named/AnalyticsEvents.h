#pragma once

#include "engine/base/Enum.h"

namespace analytics {

// A member's name is what the host is told, so the misspelt ones stay as they are.
// clang-format off
DEFINE_LONG_ENUM(AnalyticsEvents,
  level_up_reward_claimed, mission_reward_claimed, service_reward_claimed, service_button_clicked,
  subscription_screen_shown, log_out, subscription_success, subscription_failed, subscription_canceled,
  mini_game_started, mini_game_end, mini_game_success, mini_game_failed, mini_game_booster_activated,
  fortune_wheel_used, tovnik_shown, runtime_loaded, welcome_screen_shown, welcome_screen_enter_button, tovnik_init,
  heartbeat, forbidden_location_try_screen_shown, forbidden_location_try_button,
  forbidden_location_start_screen_shown, forbidden_location_start_button, review, building_clicked, building_sell,
  internet_error_screen_shown, common_error_screen_show, glintra_landing_shown, services_landing_shown,
  service_screen_shown, missions_preview_screen_shown, missions_cards_screen_shown, shop_preview_screen_shown,
  shop_categories_screen_shown, shop_filter_apply, shop_filter_clear, shop_object_bought,
  action_points_screen_shown, resources_screen_shown, daily_reward_collected, shuffle_enter, shuffle_apply,
  shuffle_cancel, building_shuffled, daily_button_clicked, daily_building_clicked, daily_quest_clicked,
  daily_about_clicked, daily_building_purchased, daily_screen_shown, daily_achievements_button_clicked,
  pigeon_button_clicked, glintra_bd_landing_open, glintra_bd_game_start, glintra_bd_game_end,
  glintra_bd_game_target_complete, glintra_bd_claim_reward, seasonal_landing_open, seasonal_game_start,
  seasonal_game_finish, seasonal_game_quit, seasonal_claim_final_reward, seasonal_target_reached,
  seasonal_start_bubble_show, seasonal_end_bubble_show, seasonal_elapsed_bubble_show, terminal_clicked,
  terminal_card_viewed, terminal_claim_clicked, terminal_hint_clicked, circuitvale_button_clicked,
  circuitvale_redirect_clicked, circuitvale_tile_clicked, trader_exchange_opened, trader_exchange_completed,
  trader_exchange_canceled, trader_not_enough_points, trader_error_raised, trader_tapped, mini_games_screen_show,
  mini_game_play_clicked, seasonal_birthday_open_merge_via_landing, snowman_tap, snowman_reward,
  seasonal_newyear_focus_on_snowman_via_landing, promocode_button_clicked, promocode_copy_button_clicked,
  promocode_service_button_clicked, promocode_empty_screen_shown, promocode_user_menu_clicked,
  puzzles_open_puzzle_screen, puzzles_open_tutor_screen, puzzles_get_puzzle, puzzles_get_target_reward,
  puzzles_bubble_tap, tech_tovnik_loaded, test_ids_data, daily_webview_open, daily_webview_open_gifts,
  daily_webview_open_missions, daily_webview_open_promocodes, match3_v2_started, runtime_root_scene_loaded,
  runtime_game_entity_created, mining_clicked_info, mining_claimed_reward, main_widget_click, main_widget_show,
  app_quit, balance_clicked, map_item_clicked, map_item_shuffle_started, map_item_shuffled, map_item_sell_clicked,
  map_item_sell_approved, map_item_sell_exit, map_item_place_choosen, map_item_place_choosen_approved,
  pigeon_bubble_shown, pigeon_bubble_clicked, pigeon_webview_opened, pigeon_main_screen_question_clicked,
  pigeon_main_screen_exit_button_clicked, pigeon_main_screen_closed, pigeon_main_screen_tapped,
  pigeon_question_screen_shown, pigeon_question_screen_closed, pigeon_question_screen_proceed_button_clicked,
  pigeon_success_screen_shown, pigeon_success_screen_closed, pigeon_success_screen_collect_button_clicked,
  user_menu_shown, user_menu_reward_clicked, user_menu_clicked, user_menu_sound_clicked, user_menu_vibro_clicked,
  webview_opened, reset_game_shown, reset_game_landing_shown, reset_game_aprove_shown, reset_game_aprove_declined,
  reset_game_success_shown, reset_game_success, snail_start_button_clicked, native_error_screen_event,
  snail_onboard_shown, snail_onboard_button_clicked, onboard_step, onboard_situation, onboard_button_clicked,
  mining_howto_shown, mining_clicked, promocode_reward_hint_clicked, promocode_reward_hint_closed,
  event_button_clicked)
// clang-format on

}  // namespace analytics

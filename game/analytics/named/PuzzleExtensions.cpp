/*
 * Reports what the player does with puzzles: each sender names its event and members and leaves
 * the rest to LogAndSend.
 */
#include "game/analytics/named/PuzzleExtensions.h"

#include "engine/base/Log.h"
#include "game/analytics/named/Extensions.h"

namespace analytics {

namespace {

// Logs the same text as is sent, since ToReportText makes it both times. This entry doesn't depend
// on AnalyticsOptions, so a channel whose own log is visible logs the event again.
void LogAndSend(IReportAnalytics& analytics, AnalyticsEvents eventName, const Json& members) {
  Log::Info("Analytics.Send event {}\n{}", NameOf(eventName), ToReportText(members));
  Send(analytics, eventName, members);
}

}  // namespace

void SendOpenPuzzlesScreen(IReportAnalytics& analytics, bool fromLanding) {
  LogAndSend(analytics, AnalyticsEvents::puzzles_open_puzzle_screen, {{"from_landing", fromLanding}});
}

void SendOpenPuzzlesTutorScreen(IReportAnalytics& analytics, std::string_view eventId) {
  LogAndSend(analytics, AnalyticsEvents::puzzles_open_tutor_screen, {{"event_id", eventId}});
}

void SendGetPuzzle(IReportAnalytics& analytics, int storyId, int puzzleIndex) {
  LogAndSend(analytics, AnalyticsEvents::puzzles_get_puzzle, {{"story_id", storyId}, {"puzzle_index", puzzleIndex}});
}

void SendGetPuzzleTargetReward(IReportAnalytics& analytics, std::string_view rewards) {
  // `rewards` goes in as one string, whatever its text holds.
  LogAndSend(analytics, AnalyticsEvents::puzzles_get_target_reward, {{"rewards", rewards}});
}

void SendPuzzleBubbleTap(IReportAnalytics& analytics, std::string_view bubbleId) {
  LogAndSend(analytics, AnalyticsEvents::puzzles_bubble_tap, {{"bubble_id", bubbleId}});
}

}  // namespace analytics

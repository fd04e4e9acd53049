#pragma once

#include "game/analytics/named/IReportAnalytics.h"

// The senders for the puzzle event. They also write to the log what they send.
namespace analytics {

void SendOpenPuzzlesScreen(IReportAnalytics& analytics, bool fromLanding);
void SendOpenPuzzlesTutorScreen(IReportAnalytics& analytics, std::string_view eventId);
void SendGetPuzzle(IReportAnalytics& analytics, int storyId, int puzzleIndex);
void SendGetPuzzleTargetReward(IReportAnalytics& analytics, std::string_view rewards);
void SendPuzzleBubbleTap(IReportAnalytics& analytics, std::string_view bubbleId);

}  // namespace analytics

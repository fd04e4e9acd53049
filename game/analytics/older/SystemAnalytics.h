#pragma once

// What the older town reports about itself. These don't wait until the host finds it worth while to send them on.
namespace analytics {

enum class LogoutCondition { button, auth_error };
BOOST_DESCRIBE_ENUM(LogoutCondition, button, auth_error)

void SendLogoutEvent(LogoutCondition condition);

// A screen was to open, and has not in time.
void SendOpenScreenAnalyticsEvent(std::string_view screenName);

}  // namespace analytics

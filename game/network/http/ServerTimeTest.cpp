/*
 * Feeds the server's clock with dated answers and checks which of them it goes by.
 */
#include "game/network/http/ServerTime.h"

#include <fmt/chrono.h>

#include "engine/test/TestGame.h"

namespace network {

TEST(ServerTime, GoesByTheQuickestSuccessUntilTheServersClockIsPutBack) {
  using namespace std::chrono_literals;
  TestGame game;
  std::chrono::sys_seconds noon = std::chrono::sys_days(std::chrono::year(2025) / 6 / 1) + 12h;
  auto hear = [](std::chrono::sys_seconds sent, int status = 200, const char* body = "") {
    auto date = fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", sent);
    The<ServerTime>().Hear({.Status = status, .Headers = {{"Date", date}}, .Body = body});
  };
  auto secondsUntil = [&](DateTime moment) {
    return std::lround(The<ServerTime>().RealTimeOf(moment).value() - The<Clock>().RealTime());
  };
  // Both are a day ahead, so either would show at once if it were heard. The first fails by its
  // status, the second by its body.
  hear(noon + 24h, 511);
  hear(noon + 24h, 200, "<html>");
  EXPECT_FALSE(The<ServerTime>().RealTimeOf(noon));
  hear(noon);
  // This lowers the lead by 20 seconds, which is within the 60 that a slow answer explains.
  hear(noon - 20s);
  EXPECT_EQ(secondsUntil(noon + 90s), 90) << "The second was under way for longer";
  // An hour is more than that, so the lead falls by 3600 seconds.
  hear(noon - 1h);
  EXPECT_EQ(secondsUntil(noon), 3600);
}

}  // namespace network

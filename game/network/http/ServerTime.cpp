#include "game/network/http/ServerTime.h"

#include <ctime>

#include "engine/frame/Calendar.h"
#include "engine/frame/Clock.h"
#include "game/network/json/ParseErrors.h"

namespace network {

namespace {

// "Sun, 06 Nov 1994 08:49:37 GMT", in seconds since 1970.
std::optional<double> ReadHttpDate(const std::string& text) {
  std::tm date{};
  return strptime(text.c_str(), "%a, %d %b %Y %H:%M:%S GMT", &date) ? std::optional(double(timegm(&date)))
                                                                    : std::nullopt;
}

}  // namespace

void ServerTime::Hear(const HttpResponse& answer) {
  // No answer is under way for so many seconds, so the server's clock has been put back.
  constexpr double LongestDelay = 60;
  auto sent = ReadHttpDate(answer.Headers.Find("Date").value_or(""));
  // A hotel's network has a clock of its own, whether it refuses or sends a page.
  if (!sent || !answer.IsSuccess() || IsWebPage(answer.Body)) return;
  double lead = *sent - The<Clock>().RealTime();
  if (_lead && lead <= *_lead && lead >= *_lead - LongestDelay) return;
  auto before = std::exchange(_lead, lead);
  if (before) _cameSooner.OnNextEach(lead - *before);
}

std::optional<double> ServerTime::RealTimeOf(std::optional<DateTime> moment) const {
  if (!moment || !_lead) return {};
  return std::chrono::duration<double>(moment->time_since_epoch()).count() - *_lead;
}

DateTime ServerTime::UtcNow() const {
  if (!_lead) return The<Calendar>().UtcNow();
  return DateTime(round<TimeSpan>(std::chrono::duration<double>(The<Clock>().RealTime() + *_lead)));
}

}  // namespace network

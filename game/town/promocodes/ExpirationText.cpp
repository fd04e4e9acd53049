/*
 * Turns an expiry moment into a short localized text with day and month.
 */
#include "game/town/promocodes/ExpirationText.h"

#include "engine/frame/Calendar.h"
#include "game/core/localization/Localize.h"

namespace town::promocodes {

std::string ExpirationText(DateTime expires, bool isActive) {
  using namespace std::chrono;
  // An active code that ends on 14 June reads 13 June, its last full local day; an expired one
  // keeps its own date.
  year_month_day date(floor<days>(The<Calendar>().ToLocal(expires)) - days(isActive ? 1 : 0));
  return fmt::format("{} {} {}", Localize(isActive ? "{@ui_promocodes_until}" : "{@ui_promocodes_expired}").ToString(),
                     unsigned(date.day()),
                     Localize(fmt::format("{{@ui_of_month_{:02}}}", unsigned(date.month()))).ToString());
}

}  // namespace town::promocodes

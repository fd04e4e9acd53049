/*
 * Offers a lesson about points to the players whom a downloaded config selects by period, country
 * and level. A change of the time condition starts `Refresh`, which loads the config, looks for an
 * offer, loads the video and then tells whether the event is wanted. `OnRun` fills both screens
 * from what `Refresh` has stored, and `Explain` leads through them and saves the pref. Failed
 * downloads are logged and become empty values, so they don't break the chain.
 */
#include "game/legacy/events/presents/TovnikRewardGlintraPointsOnboardEvent.h"

#include "engine/base/Text.h"
#include "engine/data/Json.h"
#include "engine/frame/Calendar.h"
#include "engine/net/ContentServer.h"
#include "engine/net/Download.h"
#include "game/api/player/UserParser.h"
#include "game/content/UrlLoader.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/presents/TovnikRewardOnboardingView.h"
#include "game/legacy/maps/UserInterfaceContent.h"

namespace legacy {

namespace {

using Config = TovnikRewardGlintraPointsOnboardingConfig;

// One for all environments.
constexpr auto ConfigPath = "Solvarn/Configs/Static/Production/tovnikRewardGlintraPointsOnboardingConfig.json";

// Answers with nothing on failure, and `Refresh` then finds no offer.
Task<std::optional<Config>> LoadConfig() {
  try {
    co_return FromJsonText<Config>(co_await Download(The<ContentServer>().UrlOf(ConfigPath)));
  } catch (const Failure&) {
    Log::Exception();
  }
  Log::Error("TovnikRewardGlintraPointsOnboardEvent failed to load config");
  co_return std::nullopt;
}

// The words do without it.
Task<std::string> LoadVideo(std::string url) {
  if (url.empty()) co_return "";
  try {
    co_return co_await New<content::UrlLoader>()->Load(std::move(url));
  } catch (const Failure&) {
    Log::Exception();
  }
  co_return "";
}

std::optional<DateTime> ParseBound(const std::string& text) {
  // Each 0 stands for one digit, and the other characters must match as they are. The length
  // counts too, so "6/1/2025 12:00:00" is refused.
  constexpr std::string_view Format = "00/00/0000 00:00:00";
  auto fits = [](char letter, char format) {
    return format == '0' ? letter >= '0' && letter <= '9' : letter == format;
  };
  if (!std::ranges::equal(text, Format, fits)) return std::nullopt;
  // The pattern has made sure of two digits here, so `stoi` can't throw.
  int hour = std::stoi(text.substr(11, 2));
  if (hour > 12) return std::nullopt;
  // Month and day come first in the config, and its 12 is the hour 0: "06/01/2025 12:00:00"
  // becomes "2025-06-01T00:00:00".
  return ParseDateTime(fmt::format("{}-{}-{}T{:02}{}", text.substr(6, 4), text.substr(0, 2), text.substr(3, 2),
                                   hour % 12, text.substr(13)));
}

// "From 20 December 2025 to 5 January 2026". What both dates have in common is said once.
std::string DescribeDates(DateTime begin, DateTime end) {
  using namespace std::chrono;
  // The bounds are in UTC, but the player reads the days of their own calendar.
  auto dateOf = [](DateTime time) { return year_month_day(floor<days>(The<Calendar>().ToLocal(time))); };
  auto from = dateOf(begin), to = dateOf(end);
  // Each part brings its own space behind it, so that one left out leaves no gap. The last space
  // is cut off at the end.
  auto day = [](year_month_day date) { return fmt::format("{} ", unsigned(date.day())); };
  auto month = [](year_month_day date) {
    return Localize(fmt::format("{{@ui_of_month_{:02}}}", unsigned(date.month()))).ToString() + " ";
  };
  auto year = [](year_month_day date) {
    return Localize("{@ui_of_year}").With(fmt::format("{}", int(date.year()))) + " ";
  };
  // The same month of two different years is not the same: both dates are then written in full.
  bool isSameYear = from.year() == to.year(), isSameMonth = isSameYear && from.month() == to.month();
  // 1 and 30 June 2025 give the first date as "1" alone; 20 May and 5 July 2025 give it as "20
  // May".
  auto text =
      Localize("{@ui_tovnik_reward_glintra_points_available}")
          .With(day(from), isSameMonth ? "" : month(from), isSameYear ? "" : year(from), day(to), month(to), year(to));
  return text.substr(0, text.find_last_not_of(' ') + 1);
}

}  // namespace

void TovnikRewardGlintraPointsOnboardingConfig::Fields(engine::Fields& f) {
  f("lowerTimeBoundUtc", LowerTimeBoundUtc);
  f("upperTimeBoundUtc", UpperTimeBoundUtc);
  f("countries", Countries);
  f("userLevel", UserLevel);
  f("videoUrl", VideoUrl);
}

TovnikRewardGlintraPointsOnboardEvent::TovnikRewardGlintraPointsOnboardEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Time.Changed.Subscribe([this] { Refresh(); }));
  AddTo(this, _ctx.UserLevel->Changes().Subscribe([this](int level) {
    // Reaching the level only permits another look; the next change of the time condition takes
    // it. Before the config is there, no level is known to compare with.
    if (_config && level >= _config->UserLevel) _canRefresh = true;
  }));
}

Task<> TovnikRewardGlintraPointsOnboardEvent::Refresh() {
  if (!_ctx.Time.IsWanted()) co_return SetWanted(false);
  // Nor while the answers are on their way.
  if (!std::exchange(_canRefresh, false)) co_return;
  if (!_config) _config = co_await LoadConfig();
  // The event may have been disposed of during the download.
  auto offer = !IsDisposed() && _config ? FindOffer() : std::nullopt;
  if (!offer) co_return;
  _offer = *offer;
  // Beforehand, so that nobody waits for it.
  if (_video.empty()) _video = co_await LoadVideo(_config->VideoUrl);
  if (IsDisposed()) co_return;
  _canRefresh = true;
  // Asked again, as the answer may have changed while the downloads ran.
  SetWanted(_ctx.Time.IsWanted());
}

std::optional<TovnikRewardGlintraPointsOnboardEvent::Offer> TovnikRewardGlintraPointsOnboardEvent::FindOffer() const {
  auto begin = ParseBound(_config->LowerTimeBoundUtc), end = ParseBound(_config->UpperTimeBoundUtc);
  if (!begin || !end) {
    Log::Error("TovnikRewardGlintraPointsOnboardEvent failed to parse dates: [{}] [{}]", _config->LowerTimeBoundUtc,
               _config->UpperTimeBoundUtc);
    return std::nullopt;
  }
  auto now = The<Calendar>().UtcNow();
  auto& user = The<api::ApiData>().Get<api::UserParser>()->GetLoadedData();
  // Until the user's data is loaded, no country matches.
  auto isHome = [&](const std::string& country) { return user && EqualsIgnoringCase(country, user->Country); };
  // The begin belongs to the period, the end doesn't.
  bool isMeant = now >= *begin && now < *end && _ctx.UserLevel->Value() >= _config->UserLevel &&
                 std::ranges::any_of(_config->Countries, isHome);
  return isMeant ? std::optional(Offer{*begin, *end}) : std::nullopt;
}

void TovnikRewardGlintraPointsOnboardEvent::OnRun() {
  // Both screens are filled before `Explain` opens the first, so the player doesn't see them
  // without dates or video.
  TheScreen<TovnikRewardEarnPointsOnboardingView>()->SetAvailableUntilText(DescribeDates(_offer.Begin, _offer.End));
  TheScreen<TovnikRewardSpendPointsOnboardingView>()->LoadVideo(_video);
  Explain();
}

Task<> TovnikRewardGlintraPointsOnboardEvent::Explain() {
  // Judged by the state that is left, so the lesson ends after the second screen wherever the
  // menus go next.
  auto isLast = [](const std::string& from, const std::string&) {
    return from == "tovnik_reward_earn_to_spend_points";
  };
  // If the visit fails, the pref stays as it is and the lesson doesn't count as seen, but the
  // event still completes.
  if (co_await VisitState("main_to_tovnik_reward_earn_points", isLast)) {
    SetEventPref(EventPrefKeys::RewardGlintraPointsOnboard, EventState::Completed);
  }
  Complete();
}

}  // namespace legacy

/*
 * Turns each link that the host sends into a typed object and adds it to the shared collection.
 * ReadDeepLink cuts the text into segments and drops what isn't meant for the game, then the
 * helpers choose the type by the third segment. They throw on bad input, and ReadGameDeepLink
 * turns that into a log entry and null, so a bad link never reaches the collection.
 */
#include "game/app/deeplinks/DeepLinkReadLogic.h"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>
#include <charconv>

#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/ext/StringExtensions.h"

namespace app {

namespace {

using Pieces = std::vector<std::string>;

// Empty pieces are kept, so there is always one.
Pieces SplitAt(const std::string& text, const char* separators) {
  Pieces pieces;
  return boost::split(pieces, text, boost::is_any_of(separators));
}

// The whole text must be a number. from_chars takes no plus sign, so one is removed first: "+7"
// gives 7, while "+-7", "7a" and an empty text give nothing.
template <class T>
std::optional<T> ReadInteger(std::string_view text) {
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T number;
  auto [end, error] = std::from_chars(text.begin(), text.end(), number);
  return error == std::errc() && end == text.end() ? std::optional(number) : std::nullopt;
}

// A missing or unreadable count becomes 0 and an unknown name becomes None. Since a type may occur
// once, two unknown names are refused as well.
data::RewardMap ReadGetRewardDeepLink(const std::string& query) {
  data::RewardMap rewards;
  for (auto& item : SplitAt(query, "&")) {
    Pieces sides = SplitAt(item, "=");
    auto type = ParseEnum<data::RewardType>(sides[0], LetterCase::Exact).value_or(data::RewardType::None);
    int count = sides.size() > 1 ? ReadInteger<int>(sides[1]).value_or(0) : 0;
    if (!rewards.emplace(type, count).second) throw ArgumentError("A reward is named twice");
  }
  return rewards;
}

// Throws when something is missing or wrong.
Ref<IDeepLink> MakeGameDeepLink(const Pieces& kindAndQuery, const Pieces& segments) {
  using namespace DeepLinkConstants;
  const std::string& kind = kindAndQuery[0];
  // A missing segment throws through at(). An unreadable number throws here, but becomes 0 for a
  // shop card.
  if (kind == PartnerLanding) return New<PartnerLandingDeepLink>(ReadInteger<int64_t>(segments.at(3)).value());
  if (kind == MissionCard) return New<MissionCardDeepLink>(segments.at(3));
  if (kind == MiniGame) return New<MiniGameDeepLink>(segments.at(3));
  if (kind == ShopCategory) return New<ShopCategoryDeepLink>(segments.at(3));
  if (kind == ShopCard) return New<ShopCardDeepLink>(ReadInteger<int64_t>(segments.at(3)).value_or(0));
  if (kind == SeasonalEvent) return New<SeasonalEventDeepLink>(segments.at(3), segments.at(4));
  // A kind that isn't known is kept as a plain link, not refused.
  if (kind != GetReward) return New<DeepLink>(kind);
  bool hasQuery = kindAndQuery.size() > 1;
  return New<GetRewardDeepLink>(hasQuery ? ReadGetRewardDeepLink(kindAndQuery[1]) : data::RewardMap());
}

// Needs at least three segments, which ReadDeepLink has checked, as the first access is outside
// the try.
Ref<IDeepLink> ReadGameDeepLink(const Pieces& segments) {
  Pieces kindAndQuery = SplitAt(segments.at(2), "?");
  try {
    return MakeGameDeepLink(kindAndQuery, segments);
  } catch (const std::exception&) {
    Log::Error("Invalid game deep link\n{}", kindAndQuery[0]);
    return nullptr;
  }
}

}  // namespace

DeepLinkReadLogic::DeepLinkReadLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.GetDeepLink->Subscribe([this](const std::string& url) { ReadDeepLink(url); }));
  AddDebugOptions();
}

void DeepLinkReadLogic::ReadDeepLink(const std::string& url) {
  Log::Info("Read deep link url {}", url);
  if (IsEmpty(url)) return;
  Pieces segments = SplitAt(url, "/ \t\n\v\f\r");
  std::erase(segments, "");
  if (segments.size() < 3) return Log::Error("Invalid deep link\n{}", url);
  // Links of another type are no error, so they are passed over without a log entry.
  if (segments[1] != DeepLinkConstants::GameType) return;

  auto link = ReadGameDeepLink(segments);
  if (!link) return;
  Log::Info("Add deep link {}/{}", link->Type(), link->Path());
  _ctx.DeepLinks->Add(link);
}

void DeepLinkReadLogic::AddDebugOptions() {
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  debug->AddField(
      "Deeplink", [this] { return _debugLink; }, [this](std::string link) { _debugLink = std::move(link); },
      "Deeplink");
  // Takes the same path as a link from the host, with all its checks.
  debug->AddOption("Open Deeplink", [this] { ReadDeepLink(_debugLink); }, "Deeplink");
}

}  // namespace app

/*
 * Sorts the links that the game gets into host pages, screens of the town and those that mean
 * nothing here. Host links are sent over the native bridge at once, while a town link is parsed
 * into parameters and left in a property. Invitation codes are read apart from this, from the
 * latest link, and kept in the game config.
 */
#include "game/legacy/deeplinks/DeepLinkReader.h"

#include <re2/re2.h>

#include <boost/algorithm/string/case_conv.hpp>

#include "engine/base/ParseNumber.h"
#include "engine/host/LaunchLinks.h"
#include "game/config/game/GameConfig.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"

namespace legacy {

namespace {

constexpr std::string_view UrlPattern = "solvarn://glintra-home-sdk/", UrlSeparator = "url=";
constexpr std::string_view DeepLinkNamePartnerLanding = "partnerLanding", DeepLinkNameSeasonalEvent = "seasonalEvent",
                           DeepLinkNameMiniGame = "miniGame";

// What stands between the first two separators.
std::string PageOf(std::string_view url) {
  // The link must contain the separator, which OpenHostPage checks first. Without a second one the
  // rest of the link is taken.
  url.remove_prefix(url.find(UrlSeparator) + UrlSeparator.size());
  return std::string(url.substr(0, url.find(UrlSeparator)));
}

void OpenHostPage(const std::string& url) {
  using namespace host::NativeBridgeJsonBuilder;
  bool isSmart = url.find("smart") != std::string::npos;
  bool hasPage = url.find(UrlSeparator) != std::string::npos;
  The<host::NativeBridgeInstance>().SendToNative(hasPage ? CreateWebViewData(PageOf(url), false, isSmart)
                                                         : CreateDirectDeepLinkData(url));
}

// What comes next in the path.
std::string IdIn(const std::string& path) {
  // As the whole pattern is optional, it matches at the very start of the path or is empty:
  // "/12?from=mail" gives "12", and "?from=mail" gives nothing.
  static const RE2 first("(?:/([^/?]+))?");
  std::string id;
  RE2::PartialMatch(path, first, &id);
  return id;
}

}  // namespace

DeepLinkReader::DeepLinkReader(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& links = The<LaunchLinks>();
  AddTo(this, links.Opened().Subscribe([this](const std::string& url) { TryOpenDeepLink(url); }));
  // The link that started the game may have come before the subscription, so it is read here.
  TryOpenDeepLink(links.Latest());
}

bool DeepLinkReader::TryOpenDeepLink(const std::string& url) {
  // This has to come first, since the page address in a host link may itself contain "/game/" and
  // would pass for a screen of the town.
  if (url.find(UrlPattern) != std::string::npos) {
    OpenHostPage(url);
    return true;
  }
  static const RE2 game("(?i).*/game/([^/?]+)(/?.*)"), seasonal("(?:/([^/?]+))/([^/?]+)?");
  DeepLinkShowParameters screen;
  std::string path;
  if (!RE2::PartialMatch(url, game, &screen.DeepLinkName, &path)) return false;
  if (screen.DeepLinkName == DeepLinkNamePartnerLanding) {
    screen.PartnerId = ParseNumber<int32_t>(IdIn(path)).value_or(-1);
  } else if (screen.DeepLinkName == DeepLinkNameMiniGame) {
    screen.MiniGameName = IdIn(path);
  } else if (screen.DeepLinkName == DeepLinkNameSeasonalEvent) {
    // "/Stack/SPRING" gives both ids and "/Stack/" only the first. The slash after the first id is
    // required, or neither is read.
    RE2::PartialMatch(path, seasonal, &screen.GameBusinessId, &screen.SeasonalBusinessId);
    for (auto* id : {&screen.GameBusinessId, &screen.SeasonalBusinessId}) boost::to_lower(*id);
  }
  _ctx.DeepLinkShowParams->Set(std::move(screen));
  return true;
}

void DeepLinkReader::CheckIfInviteCodeReceived() {
  // The code may have letters of any script, digits, underscores and spaces, and a slash must
  // follow it.
  static const RE2 invitation(R"((?i).*invite/([\s\pL\pN_]+)/.*)");
  std::string code;
  if (!RE2::PartialMatch(The<LaunchLinks>().Latest(), invitation, &code)) return;
  config::GameConfig::Instance()->InviteCodeReceived = code;
}

}  // namespace legacy

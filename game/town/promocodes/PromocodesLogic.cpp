/*
 * Fetches the player's promo codes, keeps the last answer and turns it into data for the cards. An
 * update stores the answer first, then works out the clock offset and the flag for active codes
 * from it. Building the cards reads only that stored state, so it shows whatever the last
 * successful update brought.
 */
#include "game/town/promocodes/PromocodesLogic.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/frame/Calendar.h"
#include "engine/net/Url.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/town/promocodes/ExpirationText.h"

namespace town::promocodes {

namespace {

// The link of an option may carry the page's own address in "url=", and then the code belongs into that one.
std::string LinkWithCode(const std::string& link, const std::string& code) {
  // With code "A&B", "go?url=shop?a=1&b=2" becomes "go?url=shop?a=1%26b=2%26code=A%2526B". The
  // inner "&" has to be escaped, or it would end the value of "url=", and the code is escaped
  // twice because it is decoded once with the outer address and once with the inner.
  constexpr std::string_view Carrier = "url=";
  size_t carrier = link.find(Carrier);
  if (carrier == link.npos)
    return fmt::format("{}{}code={}", link, link.find('?') != link.npos ? "&" : "?", EscapeForUrl(code));

  size_t start = carrier + Carrier.size();
  auto inner = boost::replace_all_copy(link.substr(start, link.find(Carrier, start) - start), "&", "%26");
  return fmt::format("{}{}{}code={}", link.substr(0, start), inner, inner.find('?') != inner.npos ? "%26" : "?",
                     EscapeForUrl(EscapeForUrl(code)));
}

DateTime FromUnixTime(int64_t seconds) { return DateTime(std::chrono::seconds(seconds)); }

}  // namespace

Task<> PromocodesLogic::UpdatePromocodes() {
  auto answer = co_await network::PromocodesRequest(_ctx.NetworkClient).GetAsync();
  if (IsDisposed() || !answer) co_return;
  _known = *answer;
  // If the backend says 1000 and the device 1060, the offset is 60 seconds, and an expiry of 1500
  // is shown as 1560 by the device's clock.
  _clockOffset = The<Calendar>().UtcNow() - FromUnixTime(_known.ServerTimestamp);
  _ctx.HasActivePromocodes->Set(std::ranges::any_of(_known.Promocodes, [&](auto& code) { return IsActive(code); }));
}

std::vector<PromocodesCellViewData> PromocodesLogic::GetPromocodesData() const {
  std::vector<PromocodesCellViewData> active, expired;
  for (auto& promocode : _known.Promocodes) {
    auto& cards = IsActive(promocode) ? active : expired;
    cards.push_back({
        .Service = promocode.ServiceType,
        .Header = promocode.Header,
        .Code = promocode.Code,
        .Link =
            promocode.ServiceType == Service::OPTION ? LinkWithCode(promocode.Link, promocode.Code) : promocode.Link,
        .ExpirationTime =
            ExpirationText(FromUnixTime(promocode.ExpirationTimestamp) + _clockOffset, IsActive(promocode)),
        .IsExpired = !IsActive(promocode),
    });
  }
  active.insert(active.end(), expired.begin(), expired.end());
  return active;
}

bool PromocodesLogic::IsActive(const data::UserPromocode::Promocode& promocode) const {
  // Compares with the time of the last answer, not with the present, so a code turns expired only
  // through an update. One that expires in that very second still counts as active.
  return promocode.ExpirationTimestamp >= _known.ServerTimestamp;
}

}  // namespace town::promocodes

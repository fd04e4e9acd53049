/*
 * Finds the fault that a request meets and applies it to the reply. Meet hands out a copy and
 * counts down its uses; the backend then asks LetsThrough whether to carry the request out, and
 * calls Spoil in either case.
 */
#include "standins/backend/Faults.h"

namespace standins::backend {

namespace {

constexpr auto HotelPage =
    "<!DOCTYPE html>\n<html><body><h1>Welcome!</h1><p>Sign in to use our network.</p></body></html>";

}  // namespace

void Fault::Fields(engine::Fields& f) {
  f("route", Route);
  f("how", How, FieldOption::EnumByName);
  f("status", Status);
  f("seconds", Seconds);
  f("times", Times);
}

void Fault::Spoil(Reply& reply) const {
  std::string& body = reply.Response.Body;
  switch (How) {
    case Kind::Slow: reply.DelaySeconds = Seconds; break;
    // A body of 9 bytes keeps 4.
    case Kind::Truncated: body.resize(body.size() / 2); break;
    case Kind::Corrupt: std::ranges::reverse(body); break;
    case Kind::CutOff: reply.How = Reply::Delivery::CutOff; break;
    // Replaces the whole reply, headers included, as the request wasn't carried out.
    case Kind::Error: reply.Response = RespondWithError(Status, "broken-on-purpose", Route); break;
    case Kind::Garbage: reply.Response = Respond("text/html", HotelPage); break;
    case Kind::Silence: reply.How = Reply::Delivery::Never; break;
  }
}

std::optional<Fault> Faults::Meet(const Segments& path) {
  auto found =
      std::ranges::find_if(_faults, [&](auto& fault) { return PathPattern(fault.Route).Fit(path).has_value(); });
  if (found == _faults.end()) return {};
  // Copied first, as the next line may erase the original. With `Times` at 2, the first request
  // leaves 1 and the second removes the fault; without a value it stays.
  Fault fault = *found;
  if (found->Times && --*found->Times <= 0) _faults.erase(found);
  return fault;
}

}  // namespace standins::backend

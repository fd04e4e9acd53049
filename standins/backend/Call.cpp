/*
 * Gives a route what the client sent, the player's state, the time and luck. The backend makes one
 * Call for each request and sets its player during admission; until then Player() and all that
 * builds on it throw. What the client got wrong becomes a Refusal, what the route got wrong an
 * InvalidOperation, which ends as status 500.
 */
#include "standins/backend/Call.h"

#include "engine/net/Url.h"
#include "standins/backend/Backend.h"

namespace standins::backend {

namespace {

// Each player has a clock of their own, so that one who starts afresh is back in the present.
struct TimeShift {
  void Fields(engine::Fields& f) { f("Ahead", Ahead); }

  TimeSpan Ahead{};
};

}  // namespace

STATE(TimeShift)

Call::Call(Backend& backend, const HttpRequest& request, const Url& url, PathPattern::Match match)
    : _backend(backend),
      _rules(backend.Rules()),
      _request(request),
      _url(url),
      _match(std::move(match)),
      _now(backend.Settings().Now()) {}

bool Call::HasInQuery(std::string_view name) const { return _url.Parameter(name).has_value(); }

bool Call::IsFromOlderPart() const {
  return _request.Headers.Find("Authorization").value_or("").starts_with("Bearer ");
}

// Before a player is set this is the backend's plain time, so the same call can tell two times,
// one on each side of SetPlayer.
DateTime Call::Now() { return _player ? _now + State<TimeShift>().Ahead : _now; }

void Call::LetTimePass(TimeSpan time) { State<TimeShift>().Ahead += time; }

Random& Call::Luck() {
  // A number is taken from the store when luck is first asked for; later draws in the call go on
  // with the same generator.
  if (!_luck) {
    std::seed_seq mixer{_backend.Settings().Seed, uint32_t(_backend.GetStore().NextNumber())};
    uint32_t seed;
    mixer.generate(&seed, &seed + 1);
    _luck.emplace(seed);
  }
  return *_luck;
}

PlayerState& Call::Player() {
  if (!_player) throw InvalidOperation("This call has no player");
  return *_player;
}

void Call::SetPlayer(int64_t id) { _player.emplace(_backend.GetStore(), _rules, id); }

Json Call::InPath(std::string_view name) const {
  auto found = _match.Values.find(name);
  // A name that the pattern lacks is a slip in the route, not in the request, hence no Refusal.
  if (found == _match.Values.end()) throw InvalidOperation(fmt::format("The route has no {{{}}}", name));
  return found->second;
}

Json Call::InQuery(std::string_view name) const {
  auto value = _url.Parameter(name);
  if (!value) throw Refusal("bad-request", fmt::format("{}: is missing", name));
  return *value;
}

Json Call::BodyData() const {
  try {
    return ParseWireJson(_request.Body);
  } catch (const BadData& failure) {
    // Without this, a body that can't be parsed would be logged and answered as a failure of the
    // backend.
    throw Refusal("bad-request", fmt::format("body: {}", failure.what()));
  }
}

}  // namespace standins::backend

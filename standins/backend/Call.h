#pragma once

#include "engine/base/DateTime.h"
#include "engine/net/Http.h"
#include "engine/random/Random.h"
#include "standins/backend/PathPattern.h"
#include "standins/backend/PlayerState.h"
#include "standins/backend/Refusal.h"
#include "standins/backend/RuleBook.h"

namespace engine {
class Url;
}

namespace standins::backend {

class Backend;

// One request, as its route sees it. It runs in one transaction: what the route changes in the player's state is
// stored before the answer leaves, and nothing of it when the route throws.
class Call {
 public:
  Call(Backend& backend, const HttpRequest& request, const Url& url, PathPattern::Match match);

  // What the client sent. Whatever is missing or is no `T` is refused, so a route need not look.
  template <class T = std::string>
  T Path(std::string_view name) const {
    return ReadSent<T>(name, InPath(name));
  }
  template <class T = std::string>
  T Query(std::string_view name) const {
    return ReadSent<T>(name, InQuery(name));
  }
  template <class T>
  T Body() const {
    return ReadSent<T>("body", BodyData());
  }
  bool HasInPath(std::string_view name) const { return _match.Values.contains(name); }
  bool HasInQuery(std::string_view name) const;
  // What the "*" of the route stands for.
  const Segments& RestOfPath() const { return _match.Rest; }

  // The player's record of this type, to read or to change.
  template <class T>
  T& State() {
    return Player().Get<T>();
  }
  template <class T>
  const T& Rules() const {
    return _rules.Get<T>();
  }

  int64_t UserId() { return Player().Id(); }
  // The game's older part says so by the way in which it shows its token.
  bool IsFromOlderPart() const;
  // The same during the whole call, and as far ahead as the player has let time pass.
  DateTime Now();
  // Whether a moment has come that was so far ahead when it was set. One that is twice as far off was set before the
  // system's clock was put back, perhaps by years.
  bool HasCome(DateTime moment, TimeSpan ahead) { return moment <= Now() || moment > Now() + 2 * ahead; }
  // Differs from call to call, and is the same in every run with the same seed.
  Random& Luck();

  // Goes to the player's sockets once the call has succeeded.
  void Notify(const Json& notification) { _notifications.push_back(ToText(notification)); }
  const std::vector<std::string>& Notifications() const { return _notifications; }

  // For the backend itself and its control routes.
  Backend& GetBackend() const { return _backend; }
  bool HasPlayer() const { return _player.has_value(); }
  PlayerState& Player();
  void SetPlayer(int64_t id);
  void LetTimePass(TimeSpan time);

 private:
  template <class T>
  static T ReadSent(std::string_view name, const Json& data) {
    try {
      return FromJson<T>(data);
    } catch (const BadData& failure) {
      throw Refusal("bad-request", fmt::format("{}: {}", name, failure.what()));
    }
  }

  Json InPath(std::string_view name) const;
  Json InQuery(std::string_view name) const;
  Json BodyData() const;

  Backend& _backend;
  const RuleBook& _rules;
  const HttpRequest& _request;
  const Url& _url;
  PathPattern::Match _match;
  DateTime _now;
  std::optional<PlayerState> _player;
  std::optional<Random> _luck;
  std::vector<std::string> _notifications;
};

}  // namespace standins::backend

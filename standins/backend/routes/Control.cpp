// What only the backend's starter may ask: the host, which signs players in and has a panel for developers, and tests.
#include "engine/files/Hash.h"
#include "standins/backend/Backend.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Energy.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Startup.h"

namespace standins::backend {

namespace {

constexpr std::chrono::days TokenLife{30};
constexpr std::chrono::years LongestLeap{10};
constexpr float LongestDelaySeconds = 3600;

// Nobody can guess it who doesn't know the control token, and a test gets the same one in every run.
std::string IssueToken(Call& call) {
  auto& settings = call.GetBackend().Settings();
  Store& store = call.GetBackend().GetStore();
  std::string token = Sha256(fmt::format("{}:{}", store.NextNumber(), settings.ControlToken)).substr(0, 40);
  store.RemoveEndedTokens(settings.Now());
  store.AddToken(token, call.UserId(), settings.Now() + TokenLife);
  return token;
}

}  // namespace

CONTROL_ROUTE(Put, "language/{language}") {
  call.GetBackend().SetLanguage(call.Path("language"));
  return {};
}

// The beginners come first.
CONTROL_ROUTE(Get, "players") {
  Backend& backend = call.GetBackend();
  std::vector<Json> players;
  for (auto& [name, prepared] : backend.Rules().Players()) {
    call.SetPlayer(backend.GetStore().PlayerNamed(name));
    auto& account = call.State<Account>();
    players.push_back({{"id", name}, {"name", account.Name}, {"face", account.Face}, {"level", LevelOf(call).Number}});
  }
  std::ranges::sort(players, {}, [](const Json& player) { return std::pair(player.at("level"), player.at("id")); });
  return players;
}

// Signs in, with one more token.
CONTROL_ROUTE(Post, "players/{player}/tokens") {
  auto& account = call.State<Account>();
  Json user = {
      {"token", IssueToken(call)},
      {"uid", std::to_string(call.UserId())},
      {"email", account.Email},
      {"isNorvaneoid", false},
      {"avatarImageUrl", fmt::format("{}/avatars/{}", call.GetBackend().Settings().Address, account.Face)},
      {"displayName", account.Name},
  };
  return {{"user", user}, {"hasGlintra", account.HasGlintra}, {"versionInfo", DescribeVersion(call)}};
}

CONTROL_ROUTE(Delete, "players/{player}/tokens") {
  call.GetBackend().GetStore().RemoveTokens(call.UserId());
  return {};
}

// Back to the prepared state. They get another id, so nothing counts that the game has kept under the old one.
CONTROL_ROUTE(Delete, "players/{player}") {
  call.GetBackend().GetStore().RemovePlayer(call.UserId());
  return {};
}

CONTROL_ROUTE(Get, "players/{player}/state") {
  // Brings it up to date.
  EnergyOf(call);
  return call.Player().All();
}

CONTROL_ROUTE(Put, "players/{player}/state") {
  call.Player().Change(call.Body<Json>());
  return {};
}

CONTROL_ROUTE(Post, "players/{player}/loot") { return Grant(call, call.Body<Loot>()); }

CONTROL_ROUTE(Post, "players/{player}/time") {
  std::chrono::seconds time(call.Query<int64_t>("seconds"));
  if (time.count() < 0 || time > LongestLeap) throw Refusal("bad-time", "Time passes forwards, by ten years at most");
  call.LetTimePass(time);
  return {};
}

CONTROL_ROUTE(Post, "players/{player}/notifications") {
  call.Notify(call.Body<Json>());
  return {};
}

// The paths that can be broken.
CONTROL_ROUTE(Get, "routes") {
  std::set<std::string> paths;
  for (auto& route : Routes()) {
    if (route.Who != Access::Starter) paths.insert(route.Path.Text());
  }
  return paths;
}

CONTROL_ROUTE(Post, "faults") {
  auto fault = call.Body<Fault>();
  bool isSound =
      fault.Status >= 200 && fault.Status <= 599 && fault.Seconds >= 0 && fault.Seconds <= LongestDelaySeconds;
  if (!isSound || fault.Route.empty()) throw Refusal("bad-fault");
  call.GetBackend().GetFaults().Add(std::move(fault));
  return {};
}

CONTROL_ROUTE(Delete, "faults") {
  call.GetBackend().GetFaults().Repair();
  return {};
}

}  // namespace standins::backend

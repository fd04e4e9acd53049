#include "standins/host/Session.h"

#include "engine/base/Log.h"
#include "engine/files/PersistentData.h"
#include "engine/files/Preferences.h"
#include "engine/tasks/IgnoreFailure.h"
#include "engine/text/StringTables.h"

namespace standins::host {

namespace {

// The town keeps one for each player, and who starts afresh is another. It makes those of the others anew.
void RemoveLightmaps() {
  std::error_code ignored;
  for (auto& file : std::filesystem::directory_iterator(The<PersistentData>().Folder(), ignored)) {
    if (file.path().filename().native().starts_with("lightmap_")) std::filesystem::remove(file, ignored);
  }
}

}  // namespace

Json Session::Configuration() const {
  const std::string& address = _backend->Address();
  Json configuration = {
      {"apiHost", address},
      {"apiEnvironment", "prod"},
      // "http" becomes "ws", and "https" "wss".
      {"velkoHost", "ws" + address.substr(4) + "/notifications"},
      {"version", "1.0.0"},
      {"build", "1"},
  };
  configuration.merge_patch(_profileChanges);
  return configuration;
}

Json Session::Profile() const {
  Json profile = Configuration();
  profile["user"] = User();
  profile["versionInfo"] = ToText(_ticket.at("versionInfo"));
  profile.merge_patch(_profileChanges);
  return profile;
}

Task<> Session::SetLanguage(std::string language) {
  if (std::exchange(_language, language) == language || _player.empty()) co_return;
  // The next sign-in tells it again.
  co_await IgnoreFailure(InThisTurn(TellLanguage()));
}

Task<> Session::SignIn(std::string player, bool afresh) {
  SignOut();
  _player = player;
  // Or it might overtake the sign-out of the same player, and lose its token to that.
  if (_signingOut) co_await InThisTurn(*_signingOut);
  co_await InThisTurn(TellLanguage());
  if (afresh) {
    co_await InThisTurn(_backend->Control(HttpMethod::Delete, PathOfPlayer(player)));
    RemoveLightmaps();
  }
  co_await Renew();
  The<Preferences>().Set(LastPlayerKey, player);
}

void Session::SignOut() {
  if (IsSignedIn()) _signingOut = EndTokens(_player);
  ++_turn;
  _player.clear();
  _ticket = nullptr;
}

Task<Json> Session::Renew() {
  if (_player.empty()) throw OperationCancelled();
  _ticket = co_await InThisTurn(_backend->Control(HttpMethod::Post, PathOfPlayer(_player, "tokens")));
  co_return _ticket.at("user");
}

Task<int> Session::FetchPoints() {
  if (!IsSignedIn()) throw OperationCancelled();
  Json info = co_await InThisTurn(_backend->Get("v1/user/glintra-info", _ticket.at("user").at("token")));
  co_return info.at("userGlintraPoints").at("pointsAmount");
}

Task<bool> Session::HasGiftOfTheDay() {
  if (!IsSignedIn()) throw OperationCancelled();
  Json status = co_await InThisTurn(_backend->Get("glintraometer/v2/user/status", _ticket.at("user").at("token")));
  co_return status.at("hasReachedReward");
}

Task<int> Session::UseService(std::string partner) {
  if (!IsSignedIn()) throw OperationCancelled();
  auto loot = co_await InThisTurn(_backend->Control(HttpMethod::Post, PathOfPlayer(_player, "services/" + partner)));
  co_return loot.at("glintraPoints");
}

Task<> Session::Subscribe() {
  if (!IsSignedIn()) throw OperationCancelled();
  co_await InThisTurn(
      _backend->Control(HttpMethod::Put, PathOfPlayer(_player, "state"), {{"Account", {{"HasGlintra", true}}}}));
}

Task<std::vector<PlayerInfo>> Session::FetchPlayers() {
  co_await InThisTurn(TellLanguage());
  std::vector<PlayerInfo> players;
  for (const Json& player : co_await InThisTurn(_backend->Control(HttpMethod::Get, "players"))) {
    players.push_back({player.at("id"), player.at("name"), player.at("face"), player.at("level")});
  }
  co_return players;
}

Task<Json> Session::InThisTurn(Task<Json> call) {
  int turn = _turn;
  try {
    Json answer = co_await call;
    if (turn == _turn) co_return answer;
  } catch (const Failure&) {
    if (turn == _turn) throw;
  }
  throw OperationCancelled();
}

Task<Json> Session::TellLanguage() {
  return _backend->Control(HttpMethod::Put,
                           "language/" + (_language.empty() ? The<StringTables>().Locale() : _language));
}

Task<Json> Session::EndTokens(std::string player) {
  try {
    co_return co_await _backend->Control(HttpMethod::Delete, PathOfPlayer(player, "tokens"));
  } catch (const Failure& failure) {
    Log::Warning("The host has signed out without the backend: {}", failure.what());
    co_return Json();
  }
}

}  // namespace standins::host

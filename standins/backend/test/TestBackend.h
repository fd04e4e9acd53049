#pragma once

#include "standins/backend/Backend.h"

namespace standins::backend {

// A backend of its own for one test of routes, with a player who is signed in. No game runs, and time stands still.
//
//     TestBackend backend("settler");
//     backend.Change({{"Wallet", {{"Coins", 5}}}});
//     EXPECT_EQ(backend.Get("v1/user/resources")["coinsAmount"], 5);
class TestBackend {
 public:
  static constexpr auto Address = "http://backend.test", ControlToken = "control";

  explicit TestBackend(std::string player = "new");
  ~TestBackend();

  // As the player. The test fails when they are refused.
  Json Get(const std::string& path) { return Expect(Send(HttpMethod::Get, path)); }
  Json Post(const std::string& path, const Json& body = {}) { return Expect(Send(HttpMethod::Post, path, body)); }
  // As the player, whatever comes of it.
  Reply Send(HttpMethod method, const std::string& path, const Json& body = {});
  Reply SendAs(std::string authorization, HttpMethod method, const std::string& path, const Json& body = {});

  // As the starter; the path is what follows "control/".
  Json Control(HttpMethod method, const std::string& path, const Json& body = {});
  void SignIn(std::string player);
  // The player's records by their kinds.
  Json State() { return Control(HttpMethod::Get, "players/" + _player + "/state"); }
  void Change(const Json& state) { Control(HttpMethod::Put, "players/" + _player + "/state", state); }

  // Ends it and starts it again.
  void Restart();

  const std::filesystem::path Folder;
  DateTime Now = std::chrono::sys_days(std::chrono::March / 3 / 2025);
  std::string Token;
  std::vector<std::pair<int64_t, std::string>> Pushed;

 private:
  static Json Expect(const Reply& reply);

  std::string _player;
  std::optional<Backend> _backend;
};

}  // namespace standins::backend

#pragma once

#include "engine/data/Json.h"
#include "engine/net/Http.h"
#include "engine/tasks/Task.h"
#include "standins/common/Engine.h"

namespace standins::host {

// The backend has understood the host, and said no.
class Refused : public Failure {
 public:
  explicit Refused(int status) : Failure(fmt::format("The backend has answered {}", status)), Status(status) {}

  int Status;
};

// The host's own way to the backend. Its calls throw a `Failure` when no answer comes that can be read.
class BackendClient final : public Object {
 public:
  BackendClient(std::string address, std::string controlToken)
      : _address(std::move(address)), _controlToken(std::move(controlToken)) {}

  const std::string& Address() const { return _address; }

  // The path is what follows "control/".
  Task<Json> Control(HttpMethod method, std::string path, Json body = {});
  // As the game would.
  Task<Json> Get(std::string path, std::string userToken);

 private:
  Task<Json> Send(HttpMethod method, std::string path, std::string authorization, Json body);

  std::string _address;
  std::string _controlToken;
};

// The control path of something of a player's: "players/settler/tokens".
std::string PathOfPlayer(std::string_view player, std::string_view rest = "");

}  // namespace standins::host

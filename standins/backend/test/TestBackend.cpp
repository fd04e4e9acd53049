/*
 * Runs a backend in the test's own process, on a folder under the system's temporary directory,
 * and hands requests straight to its `Handle`. The constructor clears the folder, starts the
 * backend and then signs the player in, an order it needs because signing in is itself a request.
 * The player's requests carry the token of the last sign-in, control requests the fixed control
 * token.
 */
#include "standins/backend/test/TestBackend.h"

#include <unistd.h>

namespace standins::backend {

TestBackend::TestBackend(std::string player)
    : Folder(std::filesystem::temp_directory_path() / fmt::format("town-backend-test-{}", getpid())) {
  std::filesystem::remove_all(Folder);
  Restart();
  SignIn(std::move(player));
}

TestBackend::~TestBackend() {
  // The backend ends before its folder goes, so it never runs without its files.
  _backend.reset();
  std::filesystem::remove_all(Folder);
}

Reply TestBackend::Send(HttpMethod method, const std::string& path, const Json& body) {
  return SendAs("OAuth " + Token, method, path, body);
}

Reply TestBackend::SendAs(std::string authorization, HttpMethod method, const std::string& path, const Json& body) {
  return _backend->Handle({.Method = method,
                           .Url = fmt::format("{}/{}", Address, path),
                           .Headers = {{"Authorization", std::move(authorization)}},
                           .Body = body.is_null() ? "" : ToText(body)});
}

Json TestBackend::Control(HttpMethod method, const std::string& path, const Json& body) {
  return Expect(SendAs(fmt::format("Bearer {}", ControlToken), method, "control/" + path, body));
}

void TestBackend::SignIn(std::string player) {
  _player = std::move(player);
  Token = Control(HttpMethod::Post, "players/" + _player + "/tokens").at("user").at("token");
}

void TestBackend::Restart() {
  // Both lambdas hold `this`: a test moves the clock by changing `Now`, and `Pushed` keeps its
  // entries over a restart.
  _backend.emplace(Backend::Ctx{
      .Folder = Folder,
      .Address = Address,
      .ControlToken = ControlToken,
      .Now = [this] { return Now; },
      .Push = [this](int64_t player, const std::string& text) { Pushed.emplace_back(player, text); },
      .Overlay = Folder / "served",
      .TranscriptFile = Folder / "transcript",
  });
}

Json TestBackend::Expect(const Reply& reply) {
  // A refusal marks the test as failed but doesn't end it, so the body is still parsed.
  EXPECT_TRUE(reply.Response.IsSuccess()) << reply.Response.Status << " " << reply.Response.Body;
  return ParseWireJson(reply.Response.Body);
}

}  // namespace standins::backend

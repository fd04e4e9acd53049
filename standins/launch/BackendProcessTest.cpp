/*
 * Runs the real backend program and talks to it over HTTP and a web socket, to see what only a
 * process of its own can show: pushed messages, cut connections, a sudden death and a restart. The
 * backends of a test get the same data folder, so a later one finds what an earlier one has
 * stored. Whoever waits for the backend must keep the game's frames turning, which Send leaves to
 * Await and Soon does itself.
 */
#include "standins/launch/BackendProcess.h"

#include <poll.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/files/PersistentData.h"
#include "engine/net/Network.h"
#include "engine/net/WebSocket.h"
#include "engine/test/Await.h"

namespace standins {

using namespace std::chrono_literals;

namespace {

struct RealBackend : testing::Test {
  std::vector<std::string> Arguments() { return {"--data", The<PersistentData>().PathOf("backend")}; }

  // Throws TransportFailure when the connection breaks before there is an answer. The tests count
  // on that.
  HttpResponse Send(HttpMethod method, const std::string& url, std::string authorization, std::string body = "") {
    return Await(Game, The<Network>().Send({method, url, {{"Authorization", authorization}}, body}));
  }

  // For what another program does of its own accord.
  bool Soon(const std::function<bool()>& isSo) {
    // Looks about once a millisecond, with a frame after each look, and gives up after 30 seconds.
    for (auto end = std::chrono::steady_clock::now() + 30s; std::chrono::steady_clock::now() < end; Game.Frame(0)) {
      if (isSo()) return true;
      std::this_thread::sleep_for(1ms);
    }
    return false;
  }

  TestGame Game;
};

}  // namespace

TEST_F(RealBackend, PushesToThePlayersSocketAndCutsAnswersOffOnTheSamePort) {
  BackendProcess backend(Arguments(), "starter");
  auto control = [&](const std::string& path, std::string body = "") {
    return Send(HttpMethod::Post, backend.Address() + "/control/" + path, "Bearer starter", body).Body;
  };
  std::string player = "OAuth " + std::string(ParseWireJson(control("players/new/tokens"))["user"]["token"]);
  std::vector<std::string> heard;
  auto socket = New<WebSocket>({.Url = "ws" + backend.Address().substr(4) + "/notifications?service=solvarn&user=1",
                                .Headers = {{"Authorization", player}},
                                .Opened = [&] { heard.push_back("opened"); },
                                .TextReceived = [&](auto& text) { heard.push_back(text); }});
  // Nothing may be sent before the socket is open, or there would be nobody to hear it.
  ASSERT_TRUE(Soon([&] { return !heard.empty(); }));

  // The one for the mayor goes first: if it reached the wrong player, it would be heard before
  // "[2]".
  for (auto [name, text] : {std::pair{"mayor", "[1]"}, {"new", "[2]"}, {"new", "[3]"}}) {
    control(fmt::format("players/{}/notifications", name), text);
  }
  // The result isn't needed, as the next line fails too when something is lacking, and tells what
  // did come.
  Soon([&] { return heard.size() >= 3; });
  EXPECT_THAT(heard, testing::ElementsAre("opened", "[2]", "[3]"));

  // It holds for one request, so the first GET breaks off and the second gets its 200.
  control("faults", R"({"route": "v1/user", "how": "CutOff", "times": 1})");
  EXPECT_THROW(Send(HttpMethod::Get, backend.Address() + "/v1/user", player), TransportFailure);
  EXPECT_EQ(Send(HttpMethod::Get, backend.Address() + "/v1/user", player).Status, 200);
  EXPECT_EQ(Send(HttpMethod::Head, backend.Address() + "/v1/map/legacy/snapshot", player).Status, 404);
}

TEST_F(RealBackend, KilledAtAnyMomentKeepsAllThatItHasAnsweredAndNothingTwice) {
  std::optional<int> answered;
  // Each life checks what the one before it left behind, so the last one serves to check the 600
  // ms before it.
  for (auto life : {0ms, 17ms, 40ms, 91ms, 600ms, 0ms}) {
    BackendProcess backend(Arguments(), "starter");
    std::string player = backend.Address() + "/control/players/new/";
    // After 120 answered grants, 120 or 121 coins are right: 119 would be a loss, and 122 a grant
    // counted twice.
    int kept = ParseWireJson(Send(HttpMethod::Get, player + "state", "Bearer starter").Body)["Wallet"]["Coins"];
    // The last grant may have been stored and not answered.
    if (answered) EXPECT_THAT(kept - *answered, testing::AnyOf(0, 1));

    answered = kept;
    // Declared after the backend, so it is joined before the backend is destroyed. Meanwhile this
    // thread uses only `player` and leaves the backend object alone.
    std::jthread killer([&] {
      std::this_thread::sleep_for(life);
      backend.Kill();
    });
    try {
      while (Send(HttpMethod::Post, player + "loot", "Bearer starter", R"({"Coins": 1})").IsSuccess()) ++*answered;
      ADD_FAILURE() << "A grant was refused";
    } catch (const TransportFailure&) {
    }
  }
  EXPECT_GT(answered, 300) << "It was always dead before its first grant";
}

TEST_F(RealBackend, ComesBackWhereItWasUnlessThatIsTaken) {
  BackendProcess first(Arguments(), "starter");
  auto address = first.Address();
  first.Kill();
  // The first is dead and its address free again. The third starts while the second still holds
  // it, and has to go elsewhere.
  BackendProcess second(Arguments(), "starter");
  EXPECT_EQ(second.Address(), address);
  BackendProcess third(Arguments(), "starter");
  EXPECT_NE(third.Address(), second.Address());
}

TEST_F(RealBackend, EndsWithAStarterThatIsKilled) {
  auto arguments = Arguments();
  // All who come from the starter hold the writing end, so the pipe ends with the last of them.
  int alive[2];
  // Without O_CLOEXEC, unlike the pipes of BackendProcess, so that the backend inherits the
  // writing end too.
  ASSERT_EQ(pipe(alive), 0);
  pid_t starter = fork();
  if (starter == 0) {
    BackendProcess backend(arguments, "starter");
    // No destructor runs after this, so End() can't be what stops the backend.
    raise(SIGKILL);
  }
  // With our own writing end open, the pipe would never end.
  close(alive[1]);
  int status = 0;
  waitpid(starter, &status, 0);
  ASSERT_EQ(WTERMSIG(status), SIGKILL);

  pollfd end{.fd = alive[0], .events = POLLIN};
  // Nobody writes to the pipe, so poll can only answer 1 because all writing ends are closed.
  EXPECT_EQ(poll(&end, 1, 30'000), 1);
  close(alive[0]);
}

}  // namespace standins

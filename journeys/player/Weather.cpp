/*
 * Lays a storm between the game and its transport, repeatable from a seed. Over wraps the
 * transport in a Way, which draws a Fate for each request, holds it back on the way there, and
 * lets a LateLine hold back or lose the answer. Sockets get a LateSocket, which delays news but
 * keeps its order. Beside these, PassTunnels takes the whole network offline from time to time.
 * Without a seed there is no storm, and requests go straight through.
 */
#include "journeys/player/Weather.h"

#include "engine/net/Network.h"
#include "engine/net/Url.h"
#include "engine/random/Random.h"
#include "engine/tasks/Waits.h"

namespace journeys {

namespace {

// What is lost on reading only brings the error screen, again and again.
constexpr float LossOnReading = 0.003f, LossOnWriting = 0.08f;
// Of all messages to the host, of which some come each second. The game waits ten seconds for most answers.
constexpr float BusyHost = 0.01f, LongestWorkOfHost = 12;
constexpr float LongestWayToATunnel = 150, LongestTunnel = 40;

std::string RouteOf(const HttpRequest& request) {
  return fmt::format("{} {}", VerbOf(request.Method), Url::OfWeb(request.Url).Path());
}

// Mostly short, or loading would take the whole storm.
float DrawDelay(Random& luck) { return Weather::LongestDelay * std::pow(luck.Float(0, 1), 3.0f); }

}  // namespace

// The server's end of a request.
class Weather::LateLine final : public HttpLine {
 public:
  LateLine(Ref<HttpLine> game, Fate fate) : HttpLine(game->Request()), _game(std::move(game)), _fate(fate) {}

  // Swallowed, or the game would hear of bytes before their delay is over. Return reports the
  // whole body at once instead.
  void Progress(size_t) override {}
  void Answer(HttpResponse response) override {
    if (End()) Return(_game, _fate, std::move(response));
  }
  void Fail(std::string why) override {
    if (End()) _game->Fail(std::move(why));
  }
  void Refuse(std::string why) override {
    if (End()) _game->Refuse(std::move(why));
  }

 private:
  // Static, with all it needs passed by value, so it doesn't depend on the late line outliving the
  // wait.
  static Task<> Return(Ref<HttpLine> game, Fate fate, HttpResponse response) {
    co_await Delay(fate.SecondsBack, TimeKind::Real);
    // The server has done its work in both of these cases. Silent tells the game nothing at all,
    // CutOff tells it of a failure. A refused request never gets this far, as Carry stops it.
    if (fate.How == Outcome::Silent) co_return;
    if (fate.How == Outcome::CutOff) co_return game->Fail("The storm has broken the line");
    game->Progress(response.Body.size());
    game->Answer(std::move(response));
  }

  Ref<HttpLine> _game;
  Fate _fate;
};

// The server's end of a WebSocket, on which all is late and nothing overtakes anything.
class Weather::LateSocket final : public SocketLine {
 public:
  LateSocket(Ref<SocketLine> game, uint32_t seed)
      : SocketLine(game->Request()), _game(std::move(game)), _luck(seed), _lastArrival(The<Clock>().RealTime()) {}

  void Accept() override {
    Bring([](SocketLine& game) { game.Accept(); });
  }
  void PushText(std::string text) override {
    Bring([text = std::move(text)](SocketLine& game) { game.PushText(text); });
  }
  void PushBinary(std::string bytes) override {
    Bring([bytes = std::move(bytes)](SocketLine& game) { game.PushBinary(bytes); });
  }
  void Close() override {
    // The closing waits its turn behind the messages that are still on their way.
    if (End()) Bring([](SocketLine& game) { game.Close(); });
  }
  void Fail(std::string why) override {
    if (End()) _game->Fail(std::move(why));
  }

 private:
  Task<> Bring(std::function<void(SocketLine&)> news) {
    double now = The<Clock>().RealTime();
    // Never earlier than the one before: if one is due at 12.0 and the next, sent at 10.5, draws
    // 0.3 s, that one is held until 12.0 as well.
    _lastArrival = std::max(_lastArrival, now + DrawDelay(_luck));
    // A copy for after the wait, when this socket may be gone. No field may be used below it.
    Ref<SocketLine> game = _game;
    co_await Delay(float(_lastArrival - now), TimeKind::Real);
    news(*game);
  }

  Ref<SocketLine> _game;
  Random _luck;
  double _lastArrival;
};

class Weather::Way final : public Transport {
 public:
  Way(Ref<Weather> weather, Ref<Transport> line) : _weather(std::move(weather)), _line(std::move(line)) {}

  bool IsReachable() const override { return _line->IsReachable(); }

  void Send(Ref<HttpLine> game) override {
    if (!_weather->IsBad()) return _line->Send(std::move(game));
    // Called only to drop the finished requests, so that the list doesn't grow through a long
    // storm.
    _weather->UnderWay();
    _weather->_awaited.push_back(game);
    Fate fate = _weather->Draw(game->Request());
    Carry(_line, std::move(game), fate);
  }

  void Open(Ref<SocketLine> game) override {
    if (!_weather->IsBad()) return _line->Open(std::move(game));
    auto late = New<LateSocket>(game, _weather->SeedOf("socket"));
    // When the game hangs up, the server's end has to hear of it through the late socket.
    game->OnHangUp([late] { late->HangUp(); });
    _line->Open(late);
  }

 private:
  static Task<> Carry(Ref<Transport> line, Ref<HttpLine> game, Fate fate) {
    co_await Delay(fate.SecondsThere, TimeKind::Real);
    if (fate.How == Outcome::Refused) co_return game->Refuse("The storm lets nothing through");
    auto late = New<LateLine>(game, fate);
    // The game may have given up during the wait. The request is sent all the same, just without
    // passing on a hang-up.
    if (!game->IsOver()) game->OnHangUp([late] { late->HangUp(); });
    line->Send(late);
  }

  Ref<Weather> _weather;
  Ref<Transport> _line;
};

Ref<Transport> Weather::Over(Ref<Transport> line) {
  _hostIsFreeAt = 0;
  // Starts a new round of tunnels, which ends the one before by raising _turn.
  if (_seed) PassTunnels();
  return New<Way>(this, std::move(line));
}

void Weather::BeginStorm(uint32_t seed) {
  _seed = seed;
  // Counting begins anew, so the same seed draws the same fates again. _seed must be set before
  // PassTunnels, which reads it.
  _met.clear();
  PassTunnels();
}

void Weather::ClearUp() {
  _seed.reset();
  // The running PassTunnels sees this at its next waking and leaves without a word to the network,
  // so a tunnel has to be ended here.
  ++_turn;
  The<Network>().SetOffline(false);
}

std::vector<std::string> Weather::UnderWay() {
  std::erase_if(_awaited, [](auto& line) { return line->IsOver(); });
  std::vector<std::string> routes;
  for (auto& line : _awaited) routes.push_back(RouteOf(line->Request()));
  return routes;
}

// Needs a storm, as it reads _seed. Each kind counts for itself, so other requests in between
// don't change its draws: with seed 7, the third "GET /v1/user" hashes "7 GET /v1/user 3".
uint32_t Weather::SeedOf(const std::string& kind) {
  int number = ++_met[kind];
  return uint32_t(std::hash<std::string>()(fmt::format("{} {} {}", *_seed, kind, number)));
}

float Weather::SlownessOfHost() {
  if (!IsBad() || IsHostBusy()) return 0;
  Random luck(SeedOf("host"));
  // One message in a hundred makes the host work. The cube keeps that mostly short: a draw of 0.5
  // gives 1.5 s of the possible 12. While it is busy, nothing more is drawn.
  float seconds = luck.Float(0, 1) < BusyHost ? LongestWorkOfHost * std::pow(luck.Float(0, 1), 3.0f) : 0;
  _hostIsFreeAt = The<Clock>().RealTime() + seconds;
  return seconds;
}

bool Weather::IsHostBusy() const { return The<Clock>().RealTime() < _hostIsFreeAt; }

standins::host::Whim Weather::WhimOfHost() {
  using enum standins::host::Whim;
  if (!IsBad()) return Shows;
  // What stands here twice is twice as likely: showing and refusing a third each, agreeing and
  // forgetting a sixth each.
  auto whim = std::array{Shows, Shows, Refuses, Refuses, Agrees, Forgets}[size_t(Random(SeedOf("whim")).Int(0, 6))];
  if (whim != Shows) Log::Info("Weather: the host {} what it is to show", NameOf(whim));
  return whim;
}

Weather::Fate Weather::Draw(const HttpRequest& request) {
  std::string route = RouteOf(request);
  Random luck(SeedOf(route));

  bool isReading = request.Method == HttpMethod::Get || request.Method == HttpMethod::Head;
  // The host's own calls. What it does when they fail is not the game's fault.
  bool isOfHost = Url::OfWeb(request.Url).Path().starts_with("/control/");
  float loss = isOfHost ? 0 : isReading ? LossOnReading : LossOnWriting;
  Fate fate;
  if (luck.Float(0, 1) < loss) {
    // Half of the losses are cut off, a quarter refused and a quarter silent.
    fate.How = std::array{Outcome::Refused, Outcome::CutOff, Outcome::CutOff, Outcome::Silent}[size_t(luck.Int(0, 4))];
  }
  float delay = DrawDelay(luck), there = luck.Float(0, 1);
  // One delay is split between both ways: 2 s with a share of 0.25 make 0.5 s there and 1.5 s
  // back.
  fate.SecondsThere = delay * there;
  fate.SecondsBack = delay - fate.SecondsThere;
  if (fate.How != Outcome::Answered) Log::Info("Weather: {} gets lost after {:.1f} s", route, delay);
  return fate;
}

Task<> Weather::PassTunnels() {
  int turn = ++_turn;
  Random luck(*_seed + uint32_t(turn));
  while (true) {
    co_await Delay(LongestWayToATunnel * luck.Float(0.1f, 1), TimeKind::Real);
    // Checked after each wait: once a newer round has begun or the storm is over, this one must
    // not touch the network any more.
    if (turn != _turn) co_return;
    // The square favours short tunnels: a draw of 0.5 gives 10 s, not 20.
    float length = LongestTunnel * std::pow(luck.Float(0, 1), 2.0f);
    Log::Info("Weather: a tunnel of {:.1f} s", length);
    The<Network>().SetOffline(true);
    co_await Delay(length, TimeKind::Real);
    if (turn != _turn) co_return;
    The<Network>().SetOffline(false);
  }
}

}  // namespace journeys

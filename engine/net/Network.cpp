/*
 * Sends a request, follows its redirects and turns what the transport tells into a result or an
 * exception. `Send` repeats `Exchange` for each address, and `FollowRedirect` rewrites the request
 * in between. `Exchange` hands the transport a line to write into and looks at it once a frame.
 * The deadline spans all redirects, while the stall limit starts anew with each.
 */
#include "engine/net/Network.h"

#include "engine/base/Log.h"
#include "engine/net/ConnectFailure.h"
#include "engine/net/SystemTransport.h"
#include "engine/net/Url.h"

namespace engine {

namespace {

// Allows eleven requests in all, the first and ten more.
constexpr int MostRedirects = 10;

// Keeps what the transport has told until the request looks at it.
class AwaitedResponse final : public HttpLine {
 public:
  explicit AwaitedResponse(HttpRequest request) : HttpLine(std::move(request)) {}

  void Progress(size_t received) override { Received = received; }
  void Answer(HttpResponse response) override {
    if (End()) Response = std::move(response);
  }
  void Fail(std::string why) override { Break(TransportFailure(Describe(why))); }
  void Refuse(std::string why) override {
    Break(ConnectFailure(Describe(why)));
    HasNotArrived = true;
  }

  size_t Received = 0;
  bool HasNotArrived = false;
  std::optional<HttpResponse> Response;
  std::exception_ptr Trouble;

 private:
  std::string Describe(std::string_view why) const { return fmt::format("{}: {}", Request().Url, why); }

  // A template, so that the exception keeps its own type; taken as a common base, a
  // `ConnectFailure` would lose it.
  template <class Failure>
  void Break(Failure failure) {
    if (End()) Trouble = std::make_exception_ptr(std::move(failure));
  }
};

// Refers to the variable and not to one line, as `Exchange` may put a new line there. Whichever it
// holds at the end is hung up, also after an exception.
struct HangUpAtEnd {
  ~HangUpAtEnd() { Line->HangUp(); }
  const Ref<AwaitedResponse>& Line;
};

bool IsRedirect(int status) { return (status >= 301 && status <= 303) || status == 307 || status == 308; }

// Turns a request into the one that a redirect asks for.
void FollowRedirect(HttpRequest& request, int status, std::string_view location) {
  auto from = Url::OfWeb(request.Url);
  auto to = from.Resolve(location);
  if (!to || !to->IsWeb() || (from.Scheme() == "https" && to->Scheme() != "https")) {
    throw TransportFailure(fmt::format("{} redirects to '{}', which is not followed", request.Url, location));
  }
  request.Url = to->Text();
  // The user's token is meant for one server.
  if (!to->HasSameOrigin(from)) request.Headers.Remove("Authorization");

  // 303 turns all but HEAD into GET. 301 and 302 do so with POST alone, so a PUT keeps its body,
  // and 307 and 308 change nothing.
  bool becomesGet =
      status == 303 ? request.Method != HttpMethod::Head : status < 303 && request.Method == HttpMethod::Post;
  if (!becomesGet) return;
  request.Method = HttpMethod::Get;
  request.Body.clear();
  request.Headers.Remove("Content-Type");
}

}  // namespace

Task<HttpResponse> Network::Send(HttpRequest request, HttpOptions options) {
  request.Url = Url::OfWeb(request.Url).Text();
  double deadline = The<Clock>().Now(TimeKind::Awake) + options.Timeout;
  for (int redirects = 0; redirects <= MostRedirects; ++redirects) {
    auto response = co_await Exchange(request, options, deadline);
    auto location = response.Headers.Find("Location");
    if (!IsRedirect(response.Status) || !location) {
      response.Url = std::move(request.Url);
      co_return response;
    }
    FollowRedirect(request, response.Status, *location);
  }
  throw TransportFailure(fmt::format("{} is reached by too many redirects", request.Url));
}

Task<HttpResponse> Network::Exchange(HttpRequest request, HttpOptions options, double deadline) {
  auto now = [&clock = The<Clock>()] { return clock.Now(TimeKind::Awake); };
  auto line = New<AwaitedResponse>(request);
  HangUpAtEnd hangUp{line};
  bool isSent = false, isCutOff = false;
  size_t received = 0;
  double lastSignOfLife = now();

  options.Cancellation.ThrowIfCancelled();
  while (now() + Clock::Rounding < std::min(deadline, lastSignOfLife + options.StallTimeout)) {
    // The first attempt goes out without asking for a network. Only after a refusal for lack of
    // one does the next wait until there is one.
    if (!isSent && !_isOffline && (!isCutOff || GetTransport().IsReachable())) {
      isSent = true;
      GetTransport().Send(line);
    }
    co_await DelayFrames(1);
    options.Cancellation.ThrowIfCancelled();
    if (_isOffline) continue;

    if (line->Response) co_return *std::move(line->Response);
    if (line->Trouble) {
      // A line that broke may have delivered the request, so only a refusal is tried again.
      // Otherwise something could be bought twice.
      isCutOff = line->HasNotArrived && !GetTransport().IsReachable();
      if (!isCutOff) std::rethrow_exception(line->Trouble);
      // As in a tunnel. It is sent when the device has a network again.
      line = New<AwaitedResponse>(request);
      isSent = false;
      continue;
    }
    // `exchange` gives the former count, so equal means that no byte has come since the last look.
    if (std::exchange(received, line->Received) == line->Received) continue;
    lastSignOfLife = now();
    if (options.Progress) LogFailures([&] { options.Progress(received); });
  }
  throw TimeoutFailure(fmt::format("{} has not answered in time", request.Url));
}

bool Network::IsReachable() { return !_isOffline && GetTransport().IsReachable(); }

Transport& Network::GetTransport() {
  if (!_transport) _transport = New<SystemTransport>();
  return *_transport;
}

}  // namespace engine

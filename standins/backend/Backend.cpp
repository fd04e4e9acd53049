/*
 * Answers a request in fixed steps: the address is parsed, a fault looked up, and the route found,
 * its caller admitted and served within one transaction; then the fault spoils the reply, and the
 * transcript notes what is left of it. Exceptions on the way become error replies, which a fault
 * can spoil as well. Admission decides whether a call has a player, on whom its state and clock
 * depend.
 */
#include "standins/backend/Backend.h"

#include <fmt/chrono.h>

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Hash.h"
#include "engine/net/Url.h"
#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

// The first route that fits wins, so where two patterns fit a path, as "test/trade/crash" and
// "test/trade/{coins}" can, the order of Routes() decides.
std::pair<const Route&, PathPattern::Match> FindRoute(HttpMethod method, const Url& url) {
  Segments path = url.Segments();
  for (auto& route : Routes()) {
    if (route.Method != method) continue;
    if (auto match = route.Path.Fit(path)) return {route, std::move(*match)};
  }
  throw Refusal("no-such-route", url.Path(), Refusal::NotFound);
}

// The game's older part says "Bearer", and the merge-two game, which has a backend of its own, must.
std::string_view TokenIn(std::string_view authorization, Access access) {
  // A header in the wrong scheme yields an empty token, which Admit looks up like any other.
  bool isBearer = access == Access::MergePlayer || authorization.starts_with("Bearer ");
  std::string_view scheme = isBearer ? "Bearer " : "OAuth ";
  return authorization.starts_with(scheme) ? authorization.substr(scheme.size()) : "";
}

// Rounded down to whole seconds, as a finer time would print its fraction too.
std::string ToHttpDate(DateTime time) {
  return fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", std::chrono::floor<std::chrono::seconds>(time));
}

// Files can be large, and tell nothing that their names don't.
std::string Summary(const HttpResponse& response) {
  bool isAnswer = response.Headers.Find("Content-Type") == Respond(Json()).Headers.Find("Content-Type");
  return isAnswer ? Transcript::Masked(response.Body) : fmt::format("({} bytes)", response.Body.size());
}

}  // namespace

Backend::Backend(Ctx ctx)
    : _ctx(std::move(ctx)), _store(_ctx.Folder / "backend.sqlite"), _transcript(_ctx.TranscriptFile) {
  if (_ctx.ControlToken.empty()) throw ArgumentNull("ControlToken");
  // Loads the rules now, so that broken data stops the start and not the first request.
  Rules();
}

Reply Backend::Handle(const HttpRequest& request) {
  auto url = Url::Parse(request.Url);
  if (!url) return {RespondWithError(Refusal::BadRequest, "bad-address", "")};

  // Whatever is broken, it can be repaired.
  auto fault = url->Path().starts_with("/control/") ? std::nullopt : _faults.Meet(url->Segments());
  // When the fault doesn't let the request through, no route runs, and Spoil gets an empty reply
  // to fill in.
  Reply reply = !fault || fault->LetsThrough() ? AnswerOrRefuse(request, *url) : Reply{};
  if (fault) fault->Spoil(reply);
  if (request.Method == HttpMethod::Head) reply.Response.Body.clear();
  if (_transcript.IsOn()) Transcribe(request, *url, reply, fault);
  return reply;
}

const RuleBook& Backend::Rules() {
  std::string language = _store.FindSetting("language").value_or("en");
  // Each language is loaded once. The entries of a map don't move, so a Call can hold on to its
  // rules while another language is added.
  return _ruleBooks.try_emplace(language, GameFolder() / "standins/backend/data", language).first->second;
}

// A refusal is an ordinary answer and isn't logged; other exceptions are logged and answered with
// 500.
Reply Backend::AnswerOrRefuse(const HttpRequest& request, const Url& url) {
  try {
    return Answer(request, url);
  } catch (const Refusal& refusal) {
    return {RespondWithError(refusal.Status, refusal.Code, refusal.what())};
  } catch (const std::exception& failure) {
    Log::Error("The backend failed at {}: {}", url.Path(), failure.what());
    return {RespondWithError(500, "internal-error", failure.what())};
  }
}

Reply Backend::Answer(const HttpRequest& request, const Url& url) {
  auto [route, match] = FindRoute(request.Method, url);
  auto transaction = _store.Begin();
  Call call(*this, request, url, std::move(match));
  Admit(call, route.Who, request.Headers.Find("Authorization").value_or(""));
  // Read after Admit, which sets the player whose clock counts, and before the route, which may
  // let time pass.
  DateTime now = call.Now();
  Reply reply{route.Serve(call)};
  if (call.HasPlayer()) {
    // By the player's own clock, as are all moments that it tells. To who comes without a token no time is told.
    reply.Response.Headers.Set("Date", ToHttpDate(now));
    call.Player().Save();
  }
  transaction.Commit();

  // Listening and pushing wait for the commit, so that nobody hears of a change that was undone.
  if (reply.Response.Status == SwitchingProtocols) reply.Listener = call.UserId();
  for (auto& text : call.Notifications()) _ctx.Push(call.UserId(), text);
  return reply;
}

void Backend::Admit(Call& call, Access access, const std::string& authorization) {
  if (access == Access::Starter) {
    // By their hashes, so that the time it takes tells nothing about the token.
    bool isStarter = Sha256(authorization) == Sha256("Bearer " + _ctx.ControlToken);
    if (!isStarter) throw Refusal("not-the-starter", "", Refusal::Forbidden);
    if (!call.HasInPath("player")) return;
    std::string name = call.Path("player");
    if (!Rules().Players().contains(name)) throw Refusal("no-such-player", name, Refusal::NotFound);
    return call.SetPlayer(_store.PlayerNamed(name));
  }
  // Where anyone may come, a missing header is fine, but a wrong token is still refused below.
  if (access == Access::Anyone && authorization.empty()) return;
  auto player = _store.FindOwner(TokenIn(authorization, access), _ctx.Now());
  if (!player) throw Refusal("bad-token", "", Refusal::Unauthorized);
  call.SetPlayer(*player);
}

void Backend::Transcribe(const HttpRequest& request, const Url& url, const Reply& reply,
                         const std::optional<Fault>& fault) {
  std::string line = fmt::format("{} {}", VerbOf(request.Method), url.Path());
  if (!url.Query().empty()) line += "?" + url.Query();
  if (!request.Body.empty()) line += " " + Transcript::Masked(request.Body);
  line += " ->";
  if (fault) line += fmt::format(" [{}]", NameOf(fault->How));
  // A reply that is never delivered has no status to note, so its line ends with the name of the
  // fault.
  if (reply.How != Reply::Delivery::Never)
    line += fmt::format(" {} {}", reply.Response.Status, Summary(reply.Response));
  _transcript.Write(line);
}

}  // namespace standins::backend

/*
 * Connects the game's HTTP and socket lines to a backend in the same process, without a network.
 * Send and Open both pass through Carry, which refuses other hosts and a backend that was killed,
 * and then leave the reply to a task that waits a little before it settles the line.
 */
#include "standins/backend/test/BackendInMemory.h"

#include "engine/frame/Calendar.h"
#include "engine/net/Url.h"
#include "engine/tasks/Waits.h"

namespace standins::backend {

namespace {

// A few frames, so that there is a time in which a call is under way.
constexpr float Latency = 0.04f;

}  // namespace

BackendInMemory::BackendInMemory(Backend::Ctx ctx) : _ctx(std::move(ctx)) {
  // Whatever the caller put into Now and Push is replaced, so that the backend follows the game's
  // calendar and pushes to the listeners here.
  _ctx.Now = [] { return The<Calendar>().UtcNow(); };
  _ctx.Push = [this](int64_t player, const std::string& text) { Push(player, text); };
  Revive();
}

void BackendInMemory::Kill() {
  _backend.reset();
  _listeners.clear();
  // The member is emptied before the loop, so a line that is sent in response to a failure can't
  // disturb the iteration.
  for (auto& line : std::exchange(_lines, {})) line->Fail("The connection was reset");
}

void BackendInMemory::Send(Ref<HttpLine> line) {
  if (auto reply = Carry(line)) Answer(line, std::move(*reply));
}

void BackendInMemory::Open(Ref<SocketLine> line) {
  if (auto reply = Carry(line)) Admit(line, std::move(*reply));
}

std::optional<Reply> BackendInMemory::Carry(const Ref<ServerLine>& line) {
  bool isOurs = Url::Parse(line->Request().Url).value().Host() == Url::OfWeb(_ctx.Address).Host();
  if (!isOurs || !_backend) {
    line->Refuse(isOurs ? "The connection was refused" : "There is no such host");
    return {};
  }
  std::erase_if(_lines, [](auto& other) { return other->IsOver(); });
  // Kept even if the reply is never delivered, so that Kill can still fail the line.
  _lines.push_back(line);
  Reply reply = _backend->Handle(line->Request());
  if (reply.How == Reply::Delivery::Never) return {};
  return reply;
}

Task<> BackendInMemory::Answer(Ref<HttpLine> line, Reply reply) {
  co_await Delay(Latency + reply.DelaySeconds, TimeKind::Real);
  if (reply.How == Reply::Delivery::CutOff) co_return line->Fail("The connection was closed in the middle");
  // The size has to be read before the response is moved away.
  line->Progress(reply.Response.Body.size());
  line->Answer(std::move(reply.Response));
}

Task<> BackendInMemory::Admit(Ref<SocketLine> line, Reply reply) {
  co_await Delay(Latency + reply.DelaySeconds, TimeKind::Real);
  if (!reply.Listener || reply.How == Reply::Delivery::CutOff) co_return line->Fail("The upgrade was declined");
  line->Accept();
  _listeners.emplace(*reply.Listener, line);
}

void BackendInMemory::Push(int64_t player, const std::string& text) {
  std::erase_if(_listeners, [](auto& listener) { return listener.second->IsOver(); });
  for (auto [listener, end] = _listeners.equal_range(player); listener != end; ++listener) {
    listener->second->PushText(text);
  }
}

}  // namespace standins::backend

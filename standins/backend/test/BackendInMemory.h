#pragma once

#include "engine/net/Transport.h"
#include "engine/tasks/Task.h"
#include "standins/backend/Backend.h"

namespace standins::backend {

// Carries the game's requests to a backend in the same process, which goes by the game's calendar. It outlasts a
// restart of the game.
class BackendInMemory final : public Transport {
 public:
  // All of the `Ctx` but `Now` and `Push`.
  explicit BackendInMemory(Backend::Ctx ctx);

  // Without a way to go, for the test itself.
  Reply Handle(const HttpRequest& request) { return _backend.value().Handle(request); }

  // What is under way breaks, and nothing is answered until it is revived.
  void Kill();
  void Revive() { _backend.emplace(_ctx); }
  bool IsAlive() const { return _backend.has_value(); }

  void Send(Ref<HttpLine> line) override;
  void Open(Ref<SocketLine> line) override;

 private:
  // Nothing when nobody is there at that address.
  std::optional<Reply> Carry(const Ref<ServerLine>& line);
  Task<> Answer(Ref<HttpLine> line, Reply reply);
  Task<> Admit(Ref<SocketLine> line, Reply reply);
  void Push(int64_t player, const std::string& text);

  Backend::Ctx _ctx;
  std::optional<Backend> _backend;
  std::vector<Ref<ServerLine>> _lines;
  std::multimap<int64_t, Ref<SocketLine>> _listeners;
};

}  // namespace standins::backend

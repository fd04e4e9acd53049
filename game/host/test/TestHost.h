#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace host {

// A host that does as a test says. Unless told otherwise, it answers every request with nothing in the next frame.
class TestHost {
 public:
  TestHost();
  ~TestHost();

  // The game's end of the bridge, for a test that doesn't start the whole application.
  Ref<INativeClient> Client();

  // From now on, requests of this name get this answer, or none.
  void AnswerWith(std::string name, Json payload = {}, std::optional<NativeMessageError> error = {});
  void Hold(std::string name) { _answers[std::move(name)] = nullptr; }
  // Answers one that was held.
  void Answer(const NativeMessage& request, Json payload = {}) { Deliver(request.CreateResponse(payload).ToJson()); }

  // The game hears it in the next frame.
  NativeMessage Send(std::string_view name, Json payload = {});
  void Deliver(std::string text);

  // The game's requests, all or those of one name, and its responses.
  const std::vector<NativeMessage>& Requests() const { return _requests; }
  std::vector<NativeMessage> Requests(std::string_view name) const;
  int Count(std::string_view name) const { return int(Requests(name).size()); }
  int CountResponses(const NativeMessage& request) const;

 private:
  void Hear(const NativeMessage& message);

  std::map<std::string, std::function<NativeMessage(const NativeMessage&)>> _answers;
  std::vector<NativeMessage> _requests, _responses;
  std::vector<Ref<IDisposable>> _parts;
  Ref<INativeClient> _client;
};

}  // namespace host

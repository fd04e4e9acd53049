/*
 * Plays the host application: it offers the configured class and method, parses each text that
 * arrives and keeps requests and responses apart. A request is answered from a table of functions
 * by name, so each answer is made from the request it belongs to. Answers go back as texts to the
 * listener object that the config names.
 */
#include "game/host/test/TestHost.h"

#include "engine/assets/Assets.h"
#include "game/content/TemplateContent.h"
#include "game/host/NativeConfig.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/host/transport/MessengerEntity.h"

namespace host {

namespace {

Ref<NativeConfig> LoadNativeConfig() { return The<Assets>().Load<NativeConfig>("config/NativeConfig"); }

}  // namespace

TestHost::TestHost() {
  auto [className, methodName] = LoadNativeConfig()->AndroidSenderConfig;
  _parts.push_back(
      The<HostLink>().Offer(className, methodName, [this](auto& text) { Hear(NativeMessage::Parse(text)); }));
}

TestHost::~TestHost() { DisposeLastFirst(std::move(_parts)); }

Ref<INativeClient> TestHost::Client() {
  // Later calls get the same client, so one host has one messenger entity.
  if (_client) return _client;
  auto config = LoadNativeConfig();
  auto listener = content::AsTemplateContent(config->ListenerTemplate);
  // No logger is given, which the sender and the listener both allow.
  auto messenger = New<MessengerEntity>({
      .ListenerViewContent = listener,
      .AndroidSenderConfig = config->AndroidSenderConfig,
      .DefaultRequestTimeout = 10,
  });
  // The listener goes in first, so that disposal from the back ends the messenger while its
  // listener is still there.
  _parts.insert(_parts.end(), {listener, messenger});
  return _client = messenger->Client();
}

void TestHost::AnswerWith(std::string name, Json payload, std::optional<NativeMessageError> error) {
  // Captures by copy, since it runs after this call has ended and again for each request of the
  // name.
  _answers[std::move(name)] = [=](const NativeMessage& request) { return request.CreateResponse(payload, error); };
}

NativeMessage TestHost::Send(std::string_view name, Json payload) {
  auto request = NativeMessage::CreateRequest(name, std::move(payload));
  Deliver(request.ToJson());
  // Returned so that a test can look for the game's response to it with CountResponses.
  return request;
}

void TestHost::Deliver(std::string text) {
  The<HostLink>().Deliver(LoadNativeConfig()->ListenerTemplate->ListenerName(), std::move(text));
}

std::vector<NativeMessage> TestHost::Requests(std::string_view name) const {
  auto requests = _requests;
  std::erase_if(requests, [&](const NativeMessage& request) { return request.Name() != name; });
  return requests;
}

int TestHost::CountResponses(const NativeMessage& request) const {
  // Counts the responses equal to one made without a payload or an error.
  return int(std::ranges::count(_responses, request.CreateResponse()));
}

void TestHost::Hear(const NativeMessage& message) {
  if (message.Type() == MessageType::Response) return _responses.push_back(message);
  _requests.push_back(message);
  auto answer = _answers.find(message.Name());
  // A name that isn't in the table gets an empty answer at once. An entry that Hold has set to
  // null gets none until the test calls Answer.
  if (answer == _answers.end()) return Answer(message);
  if (answer->second) Deliver(answer->second(message).ToJson());
}

}  // namespace host

#pragma once

#include "engine/streams/Subject.h"
#include "game/api/parsers/IApiDataParser.h"
#include "game/api/responses/ResponseJson.h"
#include "game/core/entity/BaseDisposable.h"

namespace api {

// A notification of the socket: its name, and its content as JSON text.
struct SocketMessage {
  std::string operation;
  std::string message;

  void Fields(engine::Fields& f) {
    f("operation", operation);
    f("message", message);
  }
};

// Reads the notifications of one name. It keeps nothing.
template <class T>
class ApiSocketMessageParser : public BaseDisposable, public IApiDataParser {
 public:
  // Takes any message of the socket and ignores those of other names.
  void OnMessageReceived(const std::string& fullMessage);

  Observable<T> OnMessageParsed() const { return _onMessageParsed; }

  void SetDirty() override {}
  void ClearData() override {}

 protected:
  explicit ApiSocketMessageParser(std::string operation) : _operation(std::move(operation)) {}

  virtual T Parse(const Json& message) const = 0;

 private:
  const std::string _operation;
  Subject<T> _onMessageParsed{this};
};

template <class T>
void ApiSocketMessageParser<T>::OnMessageReceived(const std::string& fullMessage) {
  auto received = ParseBytesToObject<SocketMessage>(fullMessage);
  if (received.operation != _operation) return;
  ReadJson(received.message, _operation, [this](const Json& data) { _onMessageParsed.OnNextEach(Parse(data)); });
}

}  // namespace api

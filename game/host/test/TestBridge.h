#pragma once

#include "game/host/older/INativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"

namespace host {

// The older town's bridge with a host behind it that does as a test says. It is open for everybody while this lives.
class TestBridge {
 public:
  TestBridge();
  ~TestBridge();

  Ref<INativeBridge> Bridge() const;
  const Ref<Command<INativeResponse>>& NativeCallback() const { return _callback; }

  // From now on, messages of this type get this answer: {"type": "USER_RESPONSE", "uid": "7"}.
  void AnswerWith(GameTypes type, Json answer);
  // The game hears it in the next frame.
  void Tell(const Json& message);

  // What the game has sent, all or of one type.
  const std::vector<Json>& Sent() const { return _sent; }
  std::vector<Json> Sent(GameTypes type) const;

 private:
  void Hear(const std::string& text);

  Ref<Command<INativeResponse>> _callback = New<Command<INativeResponse>>();
  std::map<std::string, Json> _answers;
  std::vector<Json> _sent;
  std::vector<Ref<IDisposable>> _parts;
};

}  // namespace host

#pragma once

#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/host/older/INativeErrorScreen.h"
#include "game/host/test/TestBridge.h"

namespace legacy {

// Shows what the host is asked to show, until the test presses the button.
class FakeErrorScreen final : public Object, public host::INativeErrorScreen {
 public:
  bool IsOnShow() const override { return !_pressed.IsDone(); }

  Task<bool> ShowScreenAndWaitButtonClick(host::NativeErrorScreenType type, host::NativeErrorScreenTexts) override {
    Shown.push_back(type);
    _pressed = CompletionSource<bool>(Completion::Certain);
    return _pressed.GetTask();
  }

  // Or tells that there is none.
  void Press(bool isPressed = true) { _pressed.Complete(isPressed); }

  std::vector<host::NativeErrorScreenType> Shown;

 private:
  CompletionSource<bool> _pressed{Completion::Certain};
};

// A start of the older town between a host and servers that do as the test says.
struct StartFixture : testing::Test {
  StartFixture() {
    using host::GameTypes;
    Host.AnswerWith(GameTypes::USER_SETTINGS_REQUEST, {{"type", "USER_SETTINGS_RESPONSE"}, {"locale", "kk-KZ"}});
    Host.AnswerWith(GameTypes::CONFIGURATION_REQUEST, {{"type", "CONFIGURATION_RESPONSE"},
                                                       {"api_host", "https://api.test/"},
                                                       {"version", "1.2"},
                                                       {"environment", "test"}});
    Host.AnswerWith(GameTypes::USER_REQUEST,
                    {{"type", "USER_RESPONSE"}, {"oauth_token", "T"}, {"uid", "7"}, {"image_url", ""}});
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  host::TestBridge Host;
  Ref<FakeErrorScreen> Screen = New<FakeErrorScreen>();
  Ref<Property<bool>> UseNative = New<Property<bool>>(true);
};

}  // namespace legacy

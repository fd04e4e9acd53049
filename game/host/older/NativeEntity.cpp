/*
 * Builds the messenger that talks to the host and, on demand, a second one whose other end the
 * game plays itself. Two yes-or-no choices are restored from the preferences at construction and
 * written back when they change. Client() looks at the emulation choice at each call, so a caller
 * that keeps an earlier client stays with the host it was given.
 */
#include "game/host/older/NativeEntity.h"

#include "engine/files/Preferences.h"
#include "game/content/TemplateContent.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/host/NativeConfig.h"
#include "game/host/emulation/NativeEmulationEntity.h"
#include "game/host/emulation/NativeEmulationScreenUiView.h"
#include "game/host/transport/FakeMessengerEntity.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/host/transport/MessageLogger.h"
#include "game/host/transport/MessengerEntity.h"

namespace host {

namespace {

constexpr float DefaultRequestTimeout = 10;

}  // namespace

NativeEntity::NativeEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  Remember(_useEmulation, EmulationPrefKey, "Use emulation");
  Remember(_ctx.UseNativeErrorScreens, ErrorScreensPrefKey, "Use native error screens");
  auto messenger =
      AddTo(this, New<MessengerEntity>({
                      .ListenerViewContent = AddTo(this, content::AsTemplateContent(_ctx.Config->ListenerTemplate)),
                      .Logger = New<MessageLogger>(),
                      .AndroidSenderConfig = _ctx.Config->AndroidSenderConfig,
                      .DefaultRequestTimeout = DefaultRequestTimeout,
                  }));
  _client = messenger->Client();
}

Ref<INativeClient> NativeEntity::Client() {
  if (!_useEmulation->Value()) return _client;
  // Built at the first call that finds emulation chosen and then kept, so switching it off and on
  // again leads to the same emulated host.
  if (!_emulation) _emulation = Emulate();
  return _emulation;
}

void NativeEntity::Remember(const Ref<Property<bool>>& choice, std::string_view key, std::string_view optionName) {
  // The presence of the key alone means true, so the 1 written below is never read here, and false
  // has to be stored by removing the key.
  choice->Set(The<Preferences>().Has(key));
  AddTo(this, choice->Changes().Subscribe([key](bool isChosen) {
    isChosen ? The<Preferences>().Set(key, 1) : The<Preferences>().Remove(key);
  }));
  // The panel only sets the property. The subscription above does the storing, just as for a
  // change made in code.
  AddTo(this, New<DebugPanelWrapper>())
      ->AddField(
          optionName, [choice] { return choice->Value(); }, [choice](bool isChosen) { choice->Set(isChosen); },
          "Native");
}

// With a letter box of its own, so that neither host is heard twice.
Ref<INativeClient> NativeEntity::Emulate() {
  auto messenger =
      AddTo(this, New<FakeMessengerEntity>({
                      .ListenerViewContent = AddTo(this, content::AsTemplateContent(_ctx.Config->ListenerTemplate)),
                      .Logger = New<MessageLogger>(),
                      .DefaultRequestTimeout = DefaultRequestTimeout,
                  }));
  // The emulated screens sit at the fake end of the same messenger whose client is returned, so
  // requests sent through that client end up with them.
  AddTo(this, New<emulation::NativeEmulationEntity>({
                  .FakeNativeClient = messenger->FakeClient(),
                  .ScreensTemplate = _ctx.EmulationScreens,
              }));
  return messenger->Client();
}

}  // namespace host

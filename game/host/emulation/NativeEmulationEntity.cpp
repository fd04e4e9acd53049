/*
 * Plays the host's part for error screens. A request to show an error opens the screen of its
 * type, and a press of that screen's button sends an error action to the game and hides the
 * screens. The view, the button subscriptions and the handler are all tied to the entity.
 */
#include "game/host/emulation/NativeEmulationEntity.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/content/TemplateContent.h"
#include "game/host/emulation/NativeEmulationScreenUiView.h"
#include "game/host/handlers/NativeMessages.h"
#include "game/host/handlers/Serve.h"
#include "game/host/requests/HostOutgoingMessages.h"

namespace host::emulation {

namespace {

class NativeEmulationShowErrorHandleLogic final : public MessageHandler<HostOutgoingMessages::ShowError> {
 public:
  explicit NativeEmulationShowErrorHandleLogic(Ref<NativeEmulationScreenUiView> view) : _view(std::move(view)) {}

  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override {
    // Answered before the type is read, so a type that matches no enumerator is answered too, but
    // shows nothing.
    Answer(request, onComplete);
    if (auto type = ParseEnum<NativeErrorScreenType>(TextOf(request.At("errorType")), LetterCase::Exact)) {
      _view->Show(*type);
    }
  }

 private:
  Ref<NativeEmulationScreenUiView> _view;
};

}  // namespace

NativeEmulationEntity::NativeEmulationEntity(const Ctx& ctx) {
  if (!ctx.ScreensTemplate) {
    Log::Error("The template of the emulated error screens is missing");
    return;
  }
  auto view = AddTo(this, content::AsTemplateContent(ctx.ScreensTemplate))->Get();
  The<World>().KeptScene().Add(&view->Owner());
  // Screens may be active in the template, so they are hidden before any request can arrive.
  view->HideAll();
  for (auto& screen : view->Screens) {
    AddTo(this, screen->Button->Clicked().Subscribe([view, type = screen->Type, client = ctx.FakeNativeClient] {
      // The type travels by name, the form in which ErrorActionHandler compares it.
      client->Output()->SendRequest(
          NativeMessage::CreateRequest(NativeMessages::ErrorAction, {{"errorType", NameOf(type)}}));
      view->HideAll();
    }));
  }
  AddTo(this, Serve(*ctx.FakeNativeClient, New<NativeEmulationShowErrorHandleLogic>(view)));
}

}  // namespace host::emulation

/*
 * Connects a loader view to the requests for showing and hiding it. The constructor makes the
 * view, hides it and registers two handlers that share it, one for each direction. A request runs
 * the matching fade on the view and is answered afterwards.
 */
#include "game/unused/host/LoaderScreenEntity.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/content/TemplateContent.h"
#include "game/host/emulation/LoaderScreenView.h"
#include "game/unused/host/EmulatingHandlers.h"

namespace host::emulation {

namespace {

// It stays registered when the view is gone, and then answers at once.
template <const std::string_view& Name, Task<> (LoaderScreenView::*Fade)()>
class LoaderHandler final : public SlowHandler<Name> {
 public:
  explicit LoaderHandler(Ref<LoaderScreenView> view) : _view(std::move(view)) {}

 private:
  Task<> Handle(NativeMessage request, IMessageHandler::OnComplete onComplete) override {
    if (_view) co_await ((*_view).*Fade)();
    // The base class depends on the template's Name, so Answer is found only through this.
    this->Answer(request, onComplete);
  }

  Ref<LoaderScreenView> _view;
};

using ShowLoaderHandler = LoaderHandler<HostOutgoingMessages::ShowLoader, &LoaderScreenView::Show>;
using HideLoaderHandler = LoaderHandler<HostOutgoingMessages::HideLoader, &LoaderScreenView::Hide>;

}  // namespace

LoaderScreenEntity::LoaderScreenEntity(Ctx ctx) {
  auto view = AddTo(this, content::AsTemplateContent(ctx.ViewTemplate))->Get();
  The<World>().KeptScene().Add(&view->Owner());
  // Hidden before the handlers are added, so the first request finds it in a known state.
  view->SetHideState();
  ctx.NativeClient->Handler()->AddHandler(New<ShowLoaderHandler>(view));
  ctx.NativeClient->Handler()->AddHandler(New<HideLoaderHandler>(view));
}

}  // namespace host::emulation

#include "game/legacy/camera/LutFeature.h"

#include "engine/streams/MessageBroker.h"
#include "game/legacy/camera/LutVolume.h"
#include "game/legacy/config/start/AuthorizationLoop.h"
#include "game/town/rendering/RendererData.h"

namespace legacy {

LutFeature::LutFeature(const Ctx& ctx) {
  auto volume = ctx.PostVolumeContent->Get();
  volume->SetEnabled(false);
  AddTo(this, The<MessageBroker>().Receive<AuthMessage>().Subscribe([volume](const AuthMessage& message) {
    if (volume) volume->SetEnabled(message.MessageType == AuthMessageType::UserLoaded);
  }));
  AddTo(this, ctx.PostProcessingActive->Subscribe(
                  [grading = ctx.RendererData->LookupTable](bool isActive) { grading->IsActive = isActive; }));
}

}  // namespace legacy

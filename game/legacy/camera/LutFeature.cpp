/*
 * Ties two switches to two properties: the volume is enabled while the user id isn't empty, and
 * the renderer's lookup table is active while post-processing is.
 */
#include "game/legacy/camera/LutFeature.h"

#include "game/legacy/camera/LutVolume.h"
#include "game/town/rendering/RendererData.h"

namespace legacy {

LutFeature::LutFeature(const Ctx& ctx) {
  auto volume = ctx.PostVolumeContent->Get();
  AddTo(this, ctx.UserId->Subscribe([volume](const std::string& userId) {
    if (volume) volume->SetEnabled(!userId.empty());
  }));
  AddTo(this, ctx.PostProcessingActive->Subscribe(
                  [grading = ctx.RendererData->LookupTable](bool isActive) { grading->IsActive = isActive; }));
}

}  // namespace legacy

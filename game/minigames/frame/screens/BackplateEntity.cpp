/*
 * Drives a blur source from two properties: the blend sets its radius, and the switch turns the
 * blurred image on and off. Either change lets the source update freely again, and once the blend
 * rests on a whole number the updates stop after a few drawn frames.
 */
#include "game/minigames/frame/screens/BackplateEntity.h"

#include "engine/canvas/BlurImage.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Stage.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"

namespace minigames::frame {

COMPONENT(BackplateView)

void BackplateView::Fields(engine::Fields& f) {
  f("Canvas", Canvas);
  f("TintImage", TintImage);
}

BackplateEntity::BackplateEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _ctx.BackplateView->Canvas->SortingOrder = -1;
  _ctx.BackplateView->TintImage->SetSource(_ctx.BlurSource);
  _ctx.BackplateView->TintImage->SetBlending(0);
  _ctx.BlurSource->Blur.Iterations = BlurIterationCount;
  AddTo(this, _ctx.BlurBlend->Subscribe([this](float blend) {
    _ctx.BlurSource->Blur.Radius = BlurStrength * blend;
    Refresh();
  }));
  AddTo(this, _ctx.Enabled->Subscribe([this](bool isEnabled) {
    _ctx.BackplateView->TintImage->Owner().SetActive(isEnabled);
    Refresh();
  }));
}

void BackplateEntity::Refresh() {
  constexpr int FramesUntilRest = 2;
  _ctx.BlurSource->MaximumUpdateRate = std::numeric_limits<float>::infinity();
  float blend = _ctx.BlurBlend->Value();
  // Between whole numbers, as at 0.4, the blur is still on its way, so a pending stop is
  // cancelled.
  if (blend != std::floor(blend)) return _rest->Set(nullptr);
  // A frame that nobody looks at isn't blurred either.
  auto drawnFrames = EveryEndOfFrame().Where([] { return The<Stage>().DrawsFrames; });
  // One drawn frame is skipped, so the second one stops the updates.
  _rest->Set(
      drawnFrames.Skip(FramesUntilRest - 1).First().Subscribe([this] { _ctx.BlurSource->MaximumUpdateRate = 0; }));
}

void BackplateEntity::OnDispose() {
  if (_ctx.BackplateView) _ctx.BackplateView->Owner().Destroy();
}

}  // namespace minigames::frame

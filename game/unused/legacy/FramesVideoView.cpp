/*
 * Picks a picture from the time played, measured in rounds.
 */
#include "game/unused/legacy/FramesVideoView.h"

#include "engine/canvas/RawImage.h"
#include "engine/draw/Texture.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(FramesVideoView)

void FramesVideoView::Fields(engine::Fields& f) {
  f("Image", Image);
  f("Length", Length);
  f("Frames", Frames);
}

void FramesVideoView::OnUpdate() {
  if (!_time || Frames.empty() || Length <= 0) return;
  // With 4 frames and a length of 2, 1.5 seconds give frame 3, and 2.5 give 5, which wraps to 1.
  auto frame = size_t(*_time / Length * double(Frames.size()));
  Image->SetTexture(Frames[frame % Frames.size()]);
  *_time += The<Clock>().DeltaTime();
}

}  // namespace legacy

/*
 * Fades the music through one emitter parameter: a tween drives the volume, and the volume starts
 * or stops the emitter.
 */
#include "game/minigames/merge/sounds/MusicView.h"

#include "engine/sound/SoundEmitter.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(MusicView)

void MusicView::Fields(engine::Fields& f) {
  f("Emitter", Emitter);
  f("FadeDurationSec", FadeDurationSec);
}

Ref<Tween> MusicView::SetFadeStatus(bool fadesIn) {
  // The old tween goes first, or two would write the volume at once; the new one begins at what
  // _fade has reached.
  Cancel(_tween);
  _tween = Tween::FromTo(this, _fade, fadesIn ? 1 : 0, FadeDurationSec, [this](float fade) {
             UpdateMusicVolume(fade);
           })->SetTime(TimeKind::Real);
  return _tween;
}

void MusicView::UpdateMusicVolume(float fade) {
  _fade = fade;
  Emitter->SetParameter("MergeMusicVolume", fade);
  if (fade > 0 && !Emitter->IsPlaying()) Emitter->Play();
  if (fade <= 0 && Emitter->IsPlaying()) Emitter->Stop();
}

}  // namespace minigames::merge

/*
 * Creates the sounds view from its template and drives its emitters. The background loops are
 * started once, and from then on the camera's distance sets their volumes frame by frame. Muting
 * goes through the global `Sounds` instead and leaves the loops running. The view comes first in
 * the constructor, since the music, the mix and the short sounds all reach into it.
 */
#include "game/town/sounds/SoundsEntity.h"

#include "engine/sound/SoundEmitter.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "game/content/TemplateContent.h"
#include "game/core/ext/FloatRemapExtensions.h"
#include "game/town/sounds/SoundsConfig.h"
#include "game/town/sounds/SoundsView.h"

namespace town {

SoundsEntity::SoundsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _view = AddTo(this, content::AsTemplateContent(_ctx.Config->SoundsViewTemplate))->Get();
  AddTo(this, _ctx.IsSoundEnabled->Subscribe([this](bool isEnabled) { SetSoundEnabled(isEnabled); }));
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool isFocused) { OnApplicationFocusChanged(isFocused); }));
  SetBackgroundMusicEnabled(true);
  AddTo(this, EveryFrame().Subscribe([this] { UpdateVolume(); }));
  AddTo(this, _ctx.PlaySound->Subscribe([this](SoundType type) { PlaySound(type); }));
}

void SoundsEntity::SetBackgroundMusicEnabled(bool isEnabled) {
  for (auto& loop : {_view->BackgroundMusic, _view->AmbientSound, _view->WindSound}) {
    isEnabled ? loop->Play() : loop->Stop();
  }
  if (isEnabled) SetVolumes(_view->BackgroundMusicVolume, _view->AmbientSoundVolume, _view->WindSoundVolume);
}

void SoundsEntity::SetSoundEnabled(bool isEnabled) { The<Sounds>().SetMuted(!isEnabled); }

void SoundsEntity::OnApplicationFocusChanged(bool isFocused) {
  // Focus alone doesn't bring the sound back: the setting is read again, so a player who turned it
  // off returns to silence.
  SetSoundEnabled(isFocused && _ctx.IsSoundEnabled->Value());
}

void SoundsEntity::UpdateVolume() {
  // While the sound is off, the emitters keep the volumes they had last.
  if (!_ctx.IsSoundEnabled->Value()) return;
  Vec2 range = _view->WindNormDistanceMinMax;
  // With a range from 0.5 to 0.75, a distance of 0.625 gives 0.125 / 0.25 = 0.5, so all three are
  // at half.
  float wind = RemapTo01(_ctx.NormalizedDistance->Value(), range.x, range.y);
  SetVolumes(1 - wind, 1 - wind, wind);
}

void SoundsEntity::SetVolumes(float music, float ambience, float wind) {
  _view->BackgroundMusic->SetParameter("MusicVolume", music);
  _view->AmbientSound->SetParameter("MusicVolume", ambience);
  _view->WindSound->SetParameter("WindVolume", wind);
}

void SoundsEntity::PlaySound(SoundType type) {
  // `find` leaves the map as it is, where `[]` would add a null emitter for a missing type.
  auto found = _view->Emitters.find(type);
  if (found == _view->Emitters.end()) {
    Log::Warning("No emitter found for sound type {}", NameOf(type));
  } else if (!found->second) {
    Log::Warning("Emitter for {} is null", NameOf(type));
  } else {
    found->second->Play();
  }
}

}  // namespace town

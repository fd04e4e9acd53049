/*
 * Lets a note fall by the clock of the song instead of by physics, so that it meets the line on
 * its beat. Init sets the speed, Fall works out the height anew from the beat, and Collect ends
 * it.
 */
#include "game/minigames/rhythm/notes/Note.h"

#include "engine/collide/Collider.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/rhythm/song/SongClock.h"

namespace minigames::rhythm {

COMPONENT(Note)

Ref<Note> Note::Of(const Ref<Collider>& collider) { return collider->Owner().GetComponent<Note>(); }

void Note::Fields(engine::Fields& f) {
  f("DownConnectingPoint", DownConnectingPoint);
  f("UpConnectingPoint", UpConnectingPoint);
  f("Look", Look);
}

void Note::Init(Vec3 end, const AudioInfoForNewNote& info, const Ref<Material>& paint) {
  _info = info;
  _endHeight = end.y;
  // From 8 above the line with 4 beats to go, it falls 2 a beat.
  _fallPerBeat = (GetTransform().Position().y - end.y) / info.BeatsBeforeNote;
  Look->SetMaterial(paint);
  Fall();
}

void Note::OnFixedUpdate() { _wasAtLine |= GetTransform().Position().y < _endHeight; }

void Note::Fall() {
  // So far below the line it is in the midst of where it can be caught.
  constexpr float Reach = 0.4f;
  float height = _endHeight + _fallPerBeat * (_info.TargetBeat - _info.Clock->Beats());
  // Until a fixed update has seen it below the line, a long frame can't carry it deeper than
  // Reach: at 1.5 below it is lifted by 1.1. Afterwards the lift stays as it was, so it falls on
  // without a jump.
  if (!_wasAtLine) _heldUp = std::max(_endHeight - Reach - height, 0.0f);
  Vec3 place = GetTransform().Position();
  place.y = height + _heldUp;
  GetTransform().SetPosition(place);
}

void Note::Collect() {
  constexpr float Seconds = 0.3f;
  // Only the first call counts.
  if (std::exchange(_isCollected, true)) return;
  ScaleTo(this, 0, Seconds)->SetEase(Ease::OutCubic)->OnComplete(this, [this] { Owner().Destroy(); });
  _collected.OnNext(this);
}

void Note::TurnPale() { Look->Overrides().SetFloat("_Faded", 1); }

}  // namespace minigames::rhythm

#pragma once

#include "engine/draw/Renderer.h"
#include "engine/streams/Subject.h"
#include "game/minigames/rhythm/song/INoteSpawner.h"

namespace engine {
class Collider;
}

namespace minigames::rhythm {

// Falls straight down its lane, so that it is at the catch line when its beat is heard. It stands still with the song.
class Note final : public Component {
 public:
  // The note that somebody has met; nothing for anything else.
  static Ref<Note> Of(const Ref<Collider>& collider);

  // Where another one may hang on it, below and above.
  Ref<Transform> DownConnectingPoint, UpConnectingPoint;
  Ref<Renderer> Look;

  void Fields(engine::Fields& f) override;
  void OnFixedUpdate() override;
  void OnUpdate() override { Fall(); }

  // To be called when it has been put to the top of its lane.
  void Init(Vec3 end, const AudioInfoForNewNote& info, const Ref<Material>& paint);
  // It is gone soon, and falls on until then.
  void Collect();
  // Nobody can catch it any more.
  void TurnPale();

  // Tells itself.
  Observable<Ref<Note>> Collected() const { return _collected; }

 private:
  void Fall();

  AudioInfoForNewNote _info;
  float _endHeight = 0, _fallPerBeat = 0;
  // Whether it could have been caught there. One that a long frame would take past the line waits for that, and then
  // falls on so much higher than the song has it.
  bool _wasAtLine = false;
  float _heldUp = 0;
  bool _isCollected = false;
  Subject<Ref<Note>> _collected{this};
};

}  // namespace minigames::rhythm

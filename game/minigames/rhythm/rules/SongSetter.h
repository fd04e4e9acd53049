#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::frame {
struct MiniGameLevelsAmount;
}

namespace minigames::rhythm {

class AudioData;
class ClipInfo;
class ClipInfoConteiner;
class NoteLisener;

// Decides which song is played and when it begins and is won. Each level has its own; who has won them all gets those
// of the last round again, another one at each try.
class SongSetter final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ClipInfoConteiner> Songs;
    // Knows where the last round begins.
    Ref<frame::MiniGameLevelsAmount> LevelsAmount;
    // As the visit counts it.
    Ref<ReadOnlyProperty<int>> Level;
    Ref<rhythm::AudioData> AudioData;
    Ref<rhythm::NoteLisener> NoteLisener;
  };

  // So many seconds a song is announced before it begins. A pause doesn't count.
  static constexpr float Announcement = 4;

  explicit SongSetter(Ctx ctx);

  // That of the level.
  void PlayNextSong();
  // The one that was picked.
  void PlaySelectedSong();
  void DropSong();

  // What is played or announced.
  const Ref<Property<Ref<ClipInfo>>> Song = AddTo(this, New<Property<Ref<ClipInfo>>>());
  // So many seconds from now it begins, if it is announced.
  const Ref<Property<float>> UntilStart = AddTo(this, New<Property<float>>());
  // None of its notes is left, and the player still is.
  Observable<> Won() const { return _won; }

 private:
  void CountDown();
  void SaveNewNumber();

  Ctx _ctx;
  Subject<> _won{this};
};

}  // namespace minigames::rhythm

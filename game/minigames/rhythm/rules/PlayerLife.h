#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::rhythm {

struct RhythmRules;

// A miss costs a life, but not several misses at once; a streak of catches brings one back.
class PlayerLife final : public BaseDisposable {
 public:
  // It hears of each note that was caught, and of each that was missed.
  PlayerLife(Ref<RhythmRules> rules, const Observable<>& collected, const Observable<>& failed);

  // All lives are back.
  void Restart();

  const Ref<Property<int>> Life = AddTo(this, New<Property<int>>());
  Observable<> LifeEnded() const { return _lifeEnded; }

 private:
  void OnNoteComplite();
  void OnNoteFailed();

  Ref<RhythmRules> _rules;
  // Since the last life was lost or came back.
  int _collectCount = 0;
  double _invincibleUntil = 0;
  Subject<> _lifeEnded{this};
};

}  // namespace minigames::rhythm

/*
 * Counts lives from the streams of catches and misses. A miss that costs a life opens a time
 * window and ends the streak; misses inside the window change neither. The end is told after the
 * life count has been set.
 */
#include "game/minigames/rhythm/rules/PlayerLife.h"

#include "engine/frame/Clock.h"
#include "game/minigames/rhythm/rules/RhythmRules.h"

namespace minigames::rhythm {

PlayerLife::PlayerLife(Ref<RhythmRules> rules, const Observable<>& collected, const Observable<>& failed)
    : _rules(std::move(rules)) {
  Restart();
  AddTo(this, collected.Subscribe([this] { OnNoteComplite(); }));
  AddTo(this, failed.Subscribe([this] { OnNoteFailed(); }));
}

void PlayerLife::Restart() { Life->Set(_rules->MaxLife); }

void PlayerLife::OnNoteComplite() {
  // With a limit of 5, the sixth catch gives the life.
  if (++_collectCount <= _rules->CountToAddLife || Life->Value() >= _rules->MaxLife) return;
  _collectCount = 0;
  Life->Set(Life->Value() + 1);
}

void PlayerLife::OnNoteFailed() {
  double now = The<Clock>().Time();
  if (now < _invincibleUntil) return;
  _invincibleUntil = now + _rules->InvincibleTime;
  _collectCount = 0;
  Life->Set(Life->Value() - 1);
  if (Life->Value() < 1) _lifeEnded.OnNext();
}

}  // namespace minigames::rhythm

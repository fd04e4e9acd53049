/*
 * Starts a random dance at the song's beat and then steers its speed so that it stays there. Song
 * start and resume begin a dance, a pause stops it, and the end of the last note switches to the
 * win state with confetti. The tempo is corrected only while she dances and a clock exists.
 */
#include "game/minigames/rhythm/player/PlayerAnimator.h"

#include "engine/animation/Animator.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/song/AudioData.h"
#include "game/minigames/rhythm/song/SongClock.h"

namespace minigames::rhythm {

COMPONENT(PlayerAnimator)

void PlayerAnimator::Fields(engine::Fields& f) {
  f("Animator", Animator);
  f("AudioData", AudioData);
  f("NoteLisener", NoteLisener);
  f("Confetti", Confetti);
  f("Dances", Dances);
  f("CompliteLevel", CompliteLevel);
  f("Stop", Stop);
}

void PlayerAnimator::OnEnable() {
  auto& hub = The<PauseMediator>();
  AddUntilDisabled(hub.Paused().Subscribe([this] { StopDancing(); }));
  AddUntilDisabled(hub.Resumed().Subscribe([this] { StartDancing(); }));
  AddUntilDisabled(AudioData->SongStarted().Subscribe([this] { StartDancing(); }));
  AddUntilDisabled(NoteLisener->AllNoteDone().Subscribe([this] { PlayWinSong(); }));
}

void PlayerAnimator::OnUpdate() {
  constexpr float Pull = 2;
  auto clock = AudioData->Clock();
  if (!_isDancing || !clock) return;
  // The remainder takes the shorter way round, from -2 to 2 beats. At beat 9 with half the dance
  // done, 9 - 2 = 7 gives -1, so she is a beat ahead; at 0.5 seconds a beat the tempo then drops
  // from 2 to 0.
  float behind = std::remainder(clock->Beats() - Animator->Progress() * BeatsOfDance, BeatsOfDance);
  Animator->SetFloat("Tempo", std::max(1 / clock->SecInBeat() + Pull * behind, 0.0f));
}

void PlayerAnimator::StartDancing() {
  auto clock = AudioData->Clock();
  if (!clock) return;
  _isDancing = true;
  auto& dance = Dances[size_t(The<Random>().Int(0, int(Dances.size())))];
  Animator->Play(dance, glm::fract(clock->Beats() / BeatsOfDance));
}

void PlayerAnimator::StopDancing() {
  _isDancing = false;
  Animator->SetTrigger(Stop);
}

void PlayerAnimator::PlayWinSong() {
  _isDancing = false;
  Animator->Play(CompliteLevel);
  Confetti->Play();
}

}  // namespace minigames::rhythm

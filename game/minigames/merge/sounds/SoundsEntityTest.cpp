/*
 * Checks SoundsEntity with real views in a test game, by reading the parameters their emitters
 * were given.
 */
#include "game/minigames/merge/sounds/SoundsEntity.h"

#include "engine/sound/SoundEmitter.h"
#include "engine/test/Await.h"
#include "game/minigames/merge/sounds/MergeSoundView.h"
#include "game/minigames/merge/sounds/MusicView.h"

namespace minigames::merge {

struct MergeSounds : testing::Test {
  TestGame Game;
  Ref<MusicView> Music = Game.Blank<MusicView>();
  Ref<MergeSoundView> Merging = Game.Blank<MergeSoundView>();
};

TEST_F(MergeSounds, AMergeGetsHigherWithEachThatFollows) {
  int combo = 0;
  auto sounds = New<SoundsEntity>({Music, Merging, [&] { return combo; }});
  // MaxStage is 9, so 3 merges give 3/9, and 20 are clamped to 9 and sound like it.
  for (auto [merges, pitch] : {std::pair(0, 0.0f), {3, 1 / 3.0f}, {9, 1.0f}, {20, 1.0f}}) {
    combo = merges;
    sounds->Play(MergeSound::ItemsMerged);
    EXPECT_FLOAT_EQ(Merging->Emitter->Parameter("MergeItemsPinch").value(), pitch) << merges;
  }
}

TEST_F(MergeSounds, TheMusicIsSilentBeforeTheGameEnds) {
  auto sounds = New<SoundsEntity>({Music, Merging});
  Game.Run(0.5f);
  // The fade is eased: halfway through its one second it is near 0.7, where a straight one would
  // be at 0.5 and fail.
  EXPECT_NEAR(Music->Emitter->Parameter("MergeMusicVolume").value(), 0.7f, 0.1f);
  Await(Game, sounds->PrepareToQuit());
  EXPECT_EQ(Music->Emitter->Parameter("MergeMusicVolume"), 0);
}

}  // namespace minigames::merge

/*
 * Starts a level when its scene starts: it chooses the level and the seed, builds the `Level`, and
 * puts around it the frame, the reports, the end windows and the tutorial. These parts don't call
 * each other from here; they meet in the channels of the level, above all in `IsWinned`. What is
 * made is tied to this component by `AddTo`.
 */
#include "game/minigames/match3earlier/root/EntryPoint.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "game/core/ext/ButtonExtensions.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/stage/AudioFeature.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/reports/LevelReport.h"
#include "game/minigames/match3earlier/screens/SpawnerEndGame.h"
#include "game/minigames/match3earlier/stage/CameraAnimation.h"
#include "game/minigames/match3earlier/tutorial/Onboarding.h"

namespace minigames::match3earlier {

COMPONENT(EntryPoint)

void EntryPoint::Fields(engine::Fields& f) {
  f("Levels", Levels);
  f("TestLevels", TestLevels);
  f("FixedLevel", FixedLevel);
  f("PieceRandomizationSeedOverride", PieceRandomizationSeedOverride);
  f("Templates", Templates);
  f("Camera", Camera);
  f("CameraShake", CameraShake);
  f("CameraSlide", CameraSlide);
  f("BoardParent", BoardParent);
  f("TaskPanel", TaskPanel);
  f("BoosterPanel", BoosterPanel);
  f("LevelNumber", LevelNumber);
  f("CloseButton", CloseButton);
  f("Verdict", Verdict);
  f("Waiting", Waiting);
  f("EndWindows", EndWindows);
  f("GoalPreview", GoalPreview);
  f("Music", Music);
}

// Read anew at each call, so the level, the count for `LoadLevel` and the question of hard levels
// all follow the same list.
const LevelsBoardStaticData& EntryPoint::LevelsInUse() const {
  return The<GlobalCtx>().IsTest->Value() ? *TestLevels : *Levels;
}

// A fixed level goes before the saved progress, in tests as well.
Ref<BoardSettingsStaticData> EntryPoint::GetBoard() const {
  if (FixedLevel) return FixedLevel;
  return LevelsInUse().At(The<match3::SaveSystem>().Progress().LevelData.Number);
}

// An override from the debug options comes first, then the field of this component, then chance.
// Zero in the field is a seed like others; a negative number asks for a random one.
int EntryPoint::ChooseSeed() const {
  constexpr int Seeds = 65535;
  if (auto seed = match3::RandomSeedOverrideOptions::NewSeed()) return *seed;
  return PieceRandomizationSeedOverride < 0 ? The<Random>().Int(0, Seeds) : PieceRandomizationSeedOverride;
}

// The order matters: the level needs the audio, and the frame and the tutorial both read the parts
// of `_level`.
void EntryPoint::OnStart() {
  auto audio = AddTo(this, New<match3::AudioFeature>({The<GlobalCtx>().KeyedAssetLoader, Music}));
  auto settings = GetBoard();
  _level = AddTo(this, New<Level>({.Settings = settings,
                                   .Templates = Templates,
                                   .Audio = audio,
                                   .Camera = Camera,
                                   .CameraShake = CameraShake,
                                   .Parent = BoardParent,
                                   .TaskPanel = TaskPanel,
                                   .BoosterPanel = BoosterPanel,
                                   .Seed = ChooseSeed()}));
  AddFrame(*settings);
  AddTutorial(*settings);
}

// The settings are those that the level was built from, which a fixed level can make differ from
// the saved one.
void EntryPoint::AddFrame(const BoardSettingsStaticData& settings) {
  auto& host = The<GlobalCtx>();
  auto& channels = _level->Parts().Channels;
  auto ways = AddTo(this, New<LoadLevel>(LevelsInUse().Length(), IsTrial, Waiting));
  // Only developers can be kept in a level.
  bool canClose = settings.CanEnableCloseButton || !host.IsTest->Value() || !host.IsEmulator->Value();
  // The button is hidden just when the level forbids it and both `IsTest` and `IsEmulator` are
  // set. If one of these three doesn't hold, the player can leave.
  CloseButton->Owner().SetActive(canClose);
  ButtonExtensions::AddHandler(CloseButton, [ways] { ways->Close(); });

  // That of the saved level says nothing of a trial.
  LevelNumber->Owner().SetActive(!IsTrial);
  // After a win, that of the next level.
  auto isHard = [this, channels] {
    // `IsWinSaved` adds 0 or 1: with 6 as the number, it looks at level 6 before the win is saved
    // and at 7 afterwards. It is worked out at each call, so the label can ask again when it goes
    // up.
    int number = The<match3::SaveSystem>().Progress().LevelData.Number + channels->IsWinSaved;
    return LevelsInUse().At(number)->IsHardLevel;
  };
  // The number shown is `FakeNumber`, while the one that finds the level is `Number`; the two
  // aren't to be mixed up.
  LevelNumber->Init({.CurrentLevel = The<match3::SaveSystem>().Progress().LevelData.FakeNumber, .IsHardLevel = isHard});
  AddTo(this, channels->IsWinned->Subscribe([this, &channels = *channels](bool isWin) {
    // The verdict has a jingle of its own.
    Music->Stop();
    // The music stops after a loss too, but the number goes up just for a win that was saved, and
    // not in a trial.
    if (isWin && channels.IsWinSaved && !IsTrial) LevelNumber->IncreaseLevel();
  }));
  // Made while the level starts, so that its first report has the full count of moves and
  // boosters.
  AddTo(this, New<LevelReport>(channels));
  AddTo(this, New<SpawnerEndGame>(
                  {channels, ways, EndWindows, Verdict, Waiting, &GetTransform(), settings.AmountOfEnergyPerLevel}));
}

void EntryPoint::AddTutorial(const BoardSettingsStaticData& settings) {
  auto& parts = _level->Parts();
  auto& lessons = settings.OnboardingData;
  // A lesson can't wait for the camera, and who tries a level has seen it.
  bool isComing = lessons && lessons->empty() && !The<GlobalCtx>().IsTest->Value();
  // `isComing` asks for a list of lessons that is there and empty. With lessons in it, with no
  // list at all, or in a test, it is false.
  AddTo(this, New<CameraAnimation>({CameraSlide, Camera, parts.Channels, isComing}));
  // Takes the board, the falling and the channels from the level just built, so it acts on the
  // same board as the player.
  AddTo(this, New<Onboarding>({.Board = parts.Board,
                               .Falling = parts.Falling,
                               .Channels = parts.Channels,
                               .Templates = Templates,
                               .TaskPanel = TaskPanel,
                               .Preview = GoalPreview,
                               .Parent = BoardParent,
                               .IsTrial = IsTrial}));
}

}  // namespace minigames::match3earlier

#pragma once

#include "engine/streams/Subject.h"
#include "game/minigames/frame/results/ResultData.h"
#include "game/minigames/frame/widgets/elements/StatusBar.h"

namespace engine {
class Animator;
class SoundEmitter;
}  // namespace engine

namespace minigames::frame {

class ProgressBarAnim;

// The score of a level.
class LevelScoreView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetSprite(const Ref<Sprite>& sprite);
  void SetAmount(int amount);

  // All show what is collected in this game.
  std::vector<Ref<Image>> ResourceImages;
  Ref<Text> AmountText;
};

// What is heard at the marks of a result's timeline.
class ResultSoundEmitters final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // The first of the last two goes on until the other one.
  Ref<SoundEmitter> Whoosh, ScoreThrow, CapsuleOpen, ChestOpen, FillStart, FillEnd;
};

// Shows the result of one level: lays it out, and is then led by one of the animator's three timelines, "None", "Score"
// and "Claim". These fill the bars, and call back at their marks.
class ResultController final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Setup(const ResultData& data, const Ref<Sprite>& scoreSprite);
  void Play();
  Observable<> AnimationDone() const { return _animationDone; }

  Ref<Animator> Timeline;
  Ref<ResultSoundEmitters> Sounds;
  Ref<LevelScoreView> LevelScore;
  // On its way to the target; and what takes its place when that was reached.
  Ref<StatusBar> MainStatusBar, FinalStatusBar;
  Ref<StatusKnob> ChestStatusBar;
  Ref<ProgressBarAnim> CurrentLevelProgressBar;
  // Lies over that of the final bar, and fills with the rest of the score.
  Ref<ProgressBarAnim> NextLevelProgressBar;

 private:
  static constexpr float SlowestFill = 0.5f, FastestFill = 10;

  void SetupCurrentProgress(const ResultData& data);
  void SetupNextProgress(const ResultData& data);
  void SetupStatusBar(StatusBar& bar, const ResultData& data, bool isRewardCollected);

  // A bar takes its share of the time that a whole one has.
  void BeginFill(float share);
  void EndFill(float& value, ProgressBarAnim& bar, float share);
  void Finish(bool isChest);

  // From 0 to 1, moved by the timeline.
  float _currentProgressValue = 0, _nextProgressValue = 0;
  float _fill1Percent = 0, _fill2Percent = 0;
  std::string _playable;
  bool _isChestScenario = false;
  Ref<Sprite> _scoreSprite;
  Subject<> _animationDone{this};
};

}  // namespace minigames::frame

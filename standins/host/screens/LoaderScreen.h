#pragma once

#include "standins/host/screens/Curtain.h"

namespace engine {
class Text;
}

namespace standins::host {

// An island on which a town springs up as the game loads. Between two scenes, when nobody tells how far that is, the
// town stands and its houses hop. There it comes only if the wait goes on: a quick change is a blink of the sky.
class LoaderScreen final : public Curtain {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void ShowFromTheStart();
  void ShowWithoutProgress();
  void SetProgress(int percent);

 private:
  struct House {
    void Fields(engine::Fields& f);

    Ref<RectTransform> Picture;
    // The progress at which it springs up.
    float From = 0;
    float Growth = 0;
  };

  float Duration() const override;
  void PoseTown(float seconds);
  void PoseBar(float seconds);
  void PoseHouses(float seconds);

  // All but the sky.
  Ref<CanvasGroup> _town;
  std::vector<House> _houses;
  Ref<RectTransform> _bar, _fill;
  Ref<Text> _percent, _caption;

  bool _hasProgress = true;
  // Until the game has told something, a drop runs to and fro in the bar. This is where, from 0 to 1.
  bool _isProgressTold = false;
  float _drop = 0;
  // What the game has told, and what is shown on the way there.
  float _progress = 0;
  float _shownProgress = 0;
  float _secondsShown = 0;
};

}  // namespace standins::host

#pragma once

#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "standins/host/screens/Curtain.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace standins::host {

// Stands in for a web page: its address, and what `assets/standins/pages.json` tells about it. Nothing is fetched.
class PageScreen final : public Curtain {
 public:
  enum class Place { OverTheGame, Alone };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // `closed` is called when the player leaves it.
  void Open(const std::string& address, Place place, std::function<void()> closed);

  // Whether the gift of the day is still there. Until that is known, the button that gives it rests.
  std::function<Task<bool>()> HasGift;

  // Tells the partner when the button of their page is pressed. It rests until the outcome is shown.
  Observable<std::string> ServiceUsed() const { return _serviceUsed; }
  // Nothing happens if another page is open by then.
  void ShowOutcome(const std::string& partner, const std::string& textKey, bool isSuccess);

 private:
  Task<> CheckGift();
  void SetWaiting(bool isWaiting);

  // What hides the game behind a page that is alone.
  Ref<SceneObject> _backdrop, _note;
  Ref<Text> _address, _title, _words;
  Ref<Image> _picture;
  std::vector<Ref<Button>> _closers;
  Ref<Button> _action;
  Ref<Text> _actionLabel;
  Ref<SceneObject> _spinner;
  std::string _service;
  // Whether the button gives something that there is only once.
  bool _isGift = false;
  int _openings = 0;
  Subject<std::string> _serviceUsed{this};
  std::function<void()> _closed;
};

}  // namespace standins::host

#pragma once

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

 private:
  // What hides the game behind a page that is alone.
  Ref<SceneObject> _backdrop;
  Ref<Text> _address, _title, _words;
  Ref<Image> _picture;
  std::vector<Ref<Button>> _closers;
  std::function<void()> _closed;
};

}  // namespace standins::host

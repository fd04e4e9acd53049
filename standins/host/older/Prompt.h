#pragma once

#include "engine/tasks/CompletionSource.h"
#include "standins/host/screens/Curtain.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace standins::host {

// Asks the player for something that they may well refuse.
class Prompt final : public Curtain {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Its words are the host's texts "review_title", "review_text", "review_yes" and "review_no" for a `subject` of
  // "review". Whoever asked before gets a no.
  Task<bool> Ask(std::string subject, std::string picture);

 private:
  void Answer(bool answer);

  Ref<Image> _picture;
  Ref<Text> _title, _text, _yesLabel, _noLabel;
  Ref<Button> _yes, _no;
  CompletionSource<bool> _answer;
};

}  // namespace standins::host

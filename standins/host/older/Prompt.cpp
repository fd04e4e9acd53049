/*
 * Puts a yes-or-no question on a curtain and hands the player's click, by way of Answer(), to the
 * task that Ask() returned.
 */
#include "standins/host/older/Prompt.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "standins/host/screens/Caption.h"

namespace standins::host {

COMPONENT(Prompt)

void Prompt::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Picture", _picture);
  f("Title", _title);
  f("Text", _text);
  f("YesLabel", _yesLabel);
  f("NoLabel", _noLabel);
  f("Yes", _yes);
  f("No", _no);
}

void Prompt::OnAwake() {
  Curtain::OnAwake();
  AddTo(this, _yes->Clicked().Subscribe([this] { Answer(true); }));
  AddTo(this, _no->Clicked().Subscribe([this] { Answer(false); }));
}

Task<bool> Prompt::Ask(std::string subject, std::string picture) {
  // Ends an earlier question before its source is replaced; whoever awaits that task would
  // otherwise never go on.
  _answer.Complete(false);
  _answer = {};
  _picture->SetSprite(The<Assets>().Load<Sprite>(picture));
  for (auto& [text, part] : {std::pair{_title, "_title"}, {_text, "_text"}, {_yesLabel, "_yes"}, {_noLabel, "_no"}}) {
    text->SetText(HostText(subject + part));
  }
  Show();
  return _answer.GetTask();
}

void Prompt::Answer(bool answer) {
  // A second click while the sheet fades out is no answer.
  if (!IsShown()) return;
  // Hidden before the answer goes out: if whoever awaits it asks again at once, a later Hide()
  // would put the new question away.
  Hide();
  _answer.Complete(answer);
}

}  // namespace standins::host

/*
 * Shows the latest report of each input action as a line of text, listening from when it is
 * enabled until it is disabled.
 */
#include "game/tools/input/UserInputPage.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace tools {

COMPONENT(UserInputPage)

void UserInputPage::Fields(engine::Fields& f) { f("Lines", _lines); }

void UserInputPage::OnEnable() {
  auto input = AddUntilDisabled(New<UserInput>());
  input->UI.AddCallbacks(this);
  input->Main.AddCallbacks(this);
  input->Enable();
}

void UserInputPage::Note(const CallbackContext& context) {
  // In the order of `Phase`, whose value is the index.
  constexpr std::array Words{"started", "performed", "canceled"};
  // A newer report replaces the older one of the same action, and the map keeps the lines sorted
  // by name.
  _latest[context.Action] = fmt::format("{}: {} ({:.0f}, {:.0f})", context.Action, Words[size_t(context.What)],
                                        context.Value.x, context.Value.y);
  std::string lines;
  for (auto& [action, line] : _latest) lines += line + "\n";
  _lines->SetText(lines);
}

}  // namespace tools

/*
 * Copies a text from the component's own fields into the `TextField` on the same object when it
 * awakes.
 */
#include "game/tools/controls/ExampleText.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextField.h"

namespace tools {

COMPONENT(ExampleText)

void ExampleText::Fields(engine::Fields& f) { f("Text", _text); }

void ExampleText::OnAwake() { Owner().GetComponent<TextField>()->SetText(_text); }

}  // namespace tools

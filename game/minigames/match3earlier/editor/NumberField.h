#pragma once

#include "engine/text/TextField.h"

namespace minigames::match3earlier {

// Shows a value, unless the designer is just writing another one.
inline void ShowIn(const Ref<TextField>& field, std::string_view text) {
  if (!field->IsWriting() && field->GetText() != text) field->SetText(text);
}

}  // namespace minigames::match3earlier

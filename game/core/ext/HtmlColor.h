#pragma once

#include "engine/math/Color.h"

namespace core {

// A colour as web pages have it: by its name, or with one or two digits for each part.
std::optional<Color> ParseHtmlColor(std::string_view text);

}  // namespace core

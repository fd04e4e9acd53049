#pragma once

#include <string_view>

namespace host {

// Opens a page over the older town. The host tells when the player has closed it.
void OpenWebPage(std::string_view url);

}  // namespace host

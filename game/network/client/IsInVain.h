#pragma once

namespace network {

// Whether a try was in vain, because the backend itself hasn't answered: nobody did (status 0), or something on the way
// spoke for it, such as a gateway or the page of a hotel's network. A refused token (401) is an answer.
bool IsInVain(int status, const std::string& body);

}  // namespace network

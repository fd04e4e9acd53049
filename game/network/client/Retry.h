#pragma once

namespace network {

// For what has to arrive however long it takes, such as the news of a level that was won.

// Whether a try was in vain, because the backend itself hasn't answered: nobody did (status 0), or something on the way
// spoke for it, such as a gateway or the page of a hotel's network. A refused token (401) is an answer.
bool IsInVain(int status, const std::string& body);

// So many seconds are left between two tries. Each pause is twice as long as the one before, up to the longest.
float PauseAfter(int triesInVain, float longest = 15);

}  // namespace network

#pragma once

namespace engine {

// A copy of what is in a list or map now. A loop that waits or calls out runs over this, as the list may change
// meanwhile:
//
//     for (auto& decor : Snapshot(_decors)) co_await decor->Appear();
//
template <class Range>
auto Snapshot(const Range& range) {
  return std::vector<std::remove_cvref_t<decltype(*std::begin(range))>>(std::begin(range), std::end(range));
}

}  // namespace engine

#pragma once

#include <vector>

namespace engine {

// An empty list for the length of one call. Its memory comes from those before it, so what is done in every frame asks
// for none. Calls within the call get lists of their own.
template <class T>
class ScratchList final : public std::vector<T> {
 public:
  ScratchList() {
    if (Spare().empty()) return;
    this->swap(Spare().back());
    Spare().pop_back();
  }

  ScratchList(const ScratchList&) = delete;
  ScratchList& operator=(const ScratchList&) = delete;

  ~ScratchList() {
    this->clear();
    Spare().push_back(std::move(*this));
  }

 private:
  static std::vector<std::vector<T>>& Spare() {
    thread_local std::vector<std::vector<T>> spare;
    return spare;
  }
};

}  // namespace engine

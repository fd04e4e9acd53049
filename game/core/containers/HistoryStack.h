#pragma once

namespace core {

// A stack in a ring of slots: when it is full, the next entry takes the place of the oldest.
template <class T>
class HistoryStack {
 public:
  explicit HistoryStack(int size) : _slots(size_t(size)) {}

  void Push(T item) {
    _pointer = (_pointer + 1) % Size();
    _slots[_pointer] = std::move(item);
    _depth = std::min(_depth + 1, Size());
  }

  // The entry so many places below the top; nothing when there are not that many.
  const T* TryPeek(int depth) const {
    return depth >= 0 && depth < _depth ? &_slots[(_pointer - depth + Size()) % Size()] : nullptr;
  }

  std::optional<T> TryPop() {
    if (_depth == 0) return std::nullopt;
    --_depth;
    return std::move(_slots[std::exchange(_pointer, (_pointer - 1 + Size()) % Size())]);
  }

  void Clear() { _depth = 0; }
  bool IsEmpty() const { return _depth == 0; }

  // Newest first.
  std::vector<T> GetHistory() const {
    std::vector<T> entries;
    for (int depth = 0; depth < _depth; ++depth) entries.push_back(*TryPeek(depth));
    return entries;
  }

 private:
  int Size() const { return int(_slots.size()); }

  std::vector<T> _slots;
  int _pointer = 0;
  int _depth = 0;
};

}  // namespace core

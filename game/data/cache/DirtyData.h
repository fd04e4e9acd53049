#pragma once

#include "engine/tasks/Task.h"
#include "game/core/invoke/TryInvoke.h"

namespace data {

// A value that is fetched when it is first asked for, and kept until someone marks it as outdated.
template <class T>
class DirtyData final : public Object {
 public:
  // Answers nothing when it fails, as endpoints do, or throws. The old value then stays, and stays outdated.
  using Getter = std::function<Task<std::optional<T>>()>;

  struct Result {
    T Data;
    // Whether it was outdated when it was asked for.
    bool Updated;
  };

  explicit DirtyData(Getter getData) : DirtyData(T(), true, std::move(getData)) {}
  DirtyData(T data, bool isDirty, Getter getData)
      : _getData(std::move(getData)), _data(std::move(data)), _isDirty(isDirty) {
    if (!_getData) throw ArgumentNull("getData");
  }

  const T& Data() const { return _data; }
  bool IsDirty() const { return _isDirty; }

  // Also outdates what a fetch that is under way will bring.
  void SetDirty() { _isDirty = _isOvertaken = true; }

  // Those who ask at the same time share one fetch, and its failure.
  Task<Result> GetData() {
    bool updated = _isDirty;
    bool hasJoined = IsFetching();
    int fetchCount = _fetchCount;
    if (hasJoined) co_await Task(_fetch);
    bool needsAnother = !hasJoined || _isOvertaken || fetchCount != _fetchCount;
    if (_isDirty && needsAnother) co_await (IsFetching() ? Task(_fetch) : Update());
    co_return Result{_data, updated};
  }

  // Ends at once when a fetch is under way.
  Task<> Update() { return IsFetching() ? Task<>::Done() : _fetch = Fetch(); }

 private:
  bool IsFetching() const { return _fetch && !_fetch.IsDone(); }

  Task<> Fetch() {
    ++_fetchCount;
    _isOvertaken = false;
    auto answer = TryInvoke(_getData);
    if (!answer) co_return;
    auto fetched = co_await answer;
    if (!fetched) co_return;
    _data = *std::move(fetched);
    _isDirty = _isOvertaken;
  }

  Getter _getData;
  Task<> _fetch;
  int _fetchCount = 0;
  T _data;
  bool _isDirty;
  // Whether it was marked since the latest fetch began.
  bool _isOvertaken = false;
};

}  // namespace data

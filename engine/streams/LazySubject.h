#pragma once

#include "engine/streams/Subject.h"

namespace engine {

// One of the many events of a class, most of which nobody ever asks for: its subject is made when somebody does.
template <class... Args>
class LazySubject {
 public:
  operator Observable<Args...>() const {
    if (!_subject) {
      _subject = New<Subject<Args...>>();
      if (_isDisposed) _subject->Dispose();
    }
    return _subject;
  }

  void OnNext(const Args&... args) const {
    if (_subject) _subject->OnNext(args...);
  }

  void Dispose() {
    _isDisposed = true;
    if (_subject) _subject->Dispose();
  }

 private:
  mutable Ref<Subject<Args...>> _subject;
  bool _isDisposed = false;
};

}  // namespace engine

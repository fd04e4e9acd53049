/*
 * Joins several sources into one that passes on their events and ends after the last of them has
 * ended.
 */
#include "engine/streams/Observable.h"

namespace engine {

namespace {

class Merged final : public Listener<> {
 public:
  Merged(Ref<Listener<>> next, size_t sources) : _next(std::move(next)), _sources(sources) {}

  bool IsListening() const override { return _next->IsListening(); }
  void OnNext() override { _next->OnNext(); }
  void OnCompleted() override {
    // A source that ends early must not cut off the others.
    if (--_sources == 0) _next->OnCompleted();
  }

 private:
  Ref<Listener<>> _next;
  size_t _sources;
};

}  // namespace

Observable<> Merge(std::vector<Observable<>> sources) {
  return Observable<>([sources = std::move(sources)](const Ref<Listener<>>& listener) {
    // Made anew for each subscription, so each counts its own ends. The full count is set before
    // attaching, since a source may already end while it is being attached.
    auto merged = New<Merged>(listener, sources.size());
    for (auto& source : sources) source.Attach(merged);
  });
}

}  // namespace engine

/*
 * Keeps the latest completion of each district and turns the backend's answers into events with
 * the progress before and after. Both ways of refreshing run through Take, which numbers its
 * requests, so that the answer to an older one can't overwrite what a newer one has brought. An
 * answer replaces the whole dictionary, and the listeners to refreshes are told after that.
 */
#include "game/town/map/completion/DistrictCompletionsLogic.h"

#include "engine/base/Log.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/town/map/completion/ConstructionCompletionsRequest.h"

namespace town::map {

DistrictCompletionsLogic::DistrictCompletionsLogic(Ctx ctx) : _networkClient(std::move(ctx.NetworkClient)) {
  _completions = AddTo(this, New<Dictionary<int64_t, DistrictConstructionCompletion>>());
  Keep(ctx.Initial);
  AddTo(this, ctx.RefreshIndicators.Subscribe([this] { UpdateIndicators(); }));
}

float DistrictCompletionsLogic::CompletionOf(int64_t districtId) const {
  auto* completion = _completions->Find(districtId);
  return completion ? completion->DistrictProgress.RelativeProgress() : 0;
}

Task<std::vector<IndicatorRefreshEvent>> DistrictCompletionsLogic::RefreshIndicators() {
  return Take(ConstructionCompletionsRequest(_networkClient).GetAsync());
}

Task<std::vector<IndicatorRefreshEvent>> DistrictCompletionsLogic::UpdateIndicators() {
  return Take(
      UntilAnswered(*this, [this] { return ConstructionCompletionsRequest(Quietly(_networkClient)).GetAsync(); }));
}

Task<std::vector<IndicatorRefreshEvent>> DistrictCompletionsLogic::Take(Task<Answer> question) {
  // Taken before the wait, as the dictionary may change during it. A district missing here counts
  // as 0, since before[id] then inserts a zero.
  std::map<int64_t, float> before;
  for (auto& [id, completion] : *_completions) before[id] = CompletionOf(id);

  int request = ++_lastAsked;
  std::vector<IndicatorRefreshEvent> events;
  try {
    auto answer = co_await question;
    if (IsDisposed() || !answer) co_return events;

    // If request 2 is answered before request 1, then 1 < 2: the older answer is dropped, and its
    // caller gets the values kept now.
    if (request < _lastAnswered) {
      for (auto& [id, newer] : *_completions) events.push_back({id, before[id], CompletionOf(id), newer.Tags});
      co_return events;
    }
    _lastAnswered = request;
    // The events are complete before Keep touches the dictionary, so a listener that throws there
    // doesn't cost the caller its events.
    for (auto& [id, progress, tags] : *answer) events.push_back({id, before[id], progress.RelativeProgress(), tags});
    Keep(*answer);
    _refreshed->ExecuteEach(events);
  } catch (const OperationCancelled&) {
    throw;
  } catch (const std::exception& failure) {
    // A purchase that waits for this has been made, and must come to its end.
    Log::Warning("Something went wrong in RefreshIndicators()\n{}", failure.what());
  }
  co_return events;
}

void DistrictCompletionsLogic::Keep(const std::vector<DistrictConstructionCompletion>& completions) {
  _completions->Clear();
  for (auto& completion : completions) _completions->Set(completion.DistrictMapItemId, completion);
}

}  // namespace town::map

#include "game/legacy/puzzle/PuzzleNetworkData.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"
#include "game/api/requests/Endpoint.h"

namespace legacy {

namespace {

using api::Failures;

struct NetworkDataRequest final : api::GetRequest<"v1/collectibles/puzzle"> {};
struct PieceAvailabilityRequest final : api::GetRequest<"v1/pinatas/puzzle-pinata"> {};
struct GatherRequest final : api::PostRequest<"v1/pinatas/puzzle-pinata/reward"> {};

struct Collection {
  struct Counter {
    void Fields(engine::Fields& f) {
      f("current", Current);
      f("target", Target);
    }

    int Current = 0, Target = 0;
  };

  void Fields(engine::Fields& f) {
    f.Through<api::ReadBy<api::Inner<Counter, "counter">>>("progress", Progress);
    f("clientPreferences", Stories);
  }

  Counter Progress;
  std::vector<StoryNetworkData> Stories;
};

struct Availability : PieceAvailability {
  void Fields(engine::Fields& f) {
    f("nextRewardAvailableAt", NextPieceAvailableAt, FieldOption::Required);
    f("involvedActors", InvolvedCharacters);
  }
};

template <class Record, class Request>
Task<std::optional<Record>> Ask(const char* name, Failures failures) {
  constexpr int Ok = 200;
  auto response = co_await The<api::Api>().Get<Request>()->Execute(failures);
  if (response->StatusCode != Ok) {
    Log::Warning("{} return {}\n{}", name, response->StatusCode, response->ErrorMessage);
    co_return std::nullopt;
  }
  try {
    co_return FromJson<Record>(ParseWireJson(response->Bytes));
  } catch (const BadData& failure) {
    Log::Error("{} can't be read: {}", name, failure.what());
    co_return std::nullopt;
  }
}

}  // namespace

void StoryNetworkData::Fields(engine::Fields& f) {
  f("imageKey", Image);
  f("headerLocalKey", Header);
  f("textMarkedLocal", TextMarked);
  f("textCleanLocal", TextClean);
  f("storyOrder", Order);
}

namespace PuzzleRequests {

Task<std::optional<PuzzleNetworkData>> GetStories() {
  auto collection = co_await Ask<Collection, NetworkDataRequest>("NetworkDataRequest", Failures::Silent);
  if (!collection || collection->Stories.empty()) co_return std::nullopt;
  std::ranges::sort(collection->Stories, {}, &StoryNetworkData::Order);
  co_return PuzzleNetworkData{collection->Progress.Current, collection->Progress.Target, collection->Stories};
}

Task<std::optional<PieceAvailability>> GetPieceAvailability() {
  co_return co_await Ask<Availability, PieceAvailabilityRequest>("PieceAvailabilityRequest", Failures::Silent);
}

Task<std::optional<PieceAvailability>> GatherPiece() {
  co_return co_await Ask<Availability, GatherRequest>("GatherRequest", Failures::Reported);
}

}  // namespace PuzzleRequests

}  // namespace legacy

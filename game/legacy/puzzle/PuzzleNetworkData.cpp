/*
 * Asks the backend for the stories, for the time of the next piece, and to count a found one. Each
 * function hands its running request to `Read`, which waits for the answer and turns the JSON into
 * a record, or into nothing when that fails.
 */
#include "game/legacy/puzzle/PuzzleNetworkData.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"
#include "game/api/requests/Endpoint.h"

namespace legacy {

namespace {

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

// Holds no data of its own, so the functions below can return it as a plain `PieceAvailability`
// without losing anything.
struct Availability : PieceAvailability {
  void Fields(engine::Fields& f) {
    f("nextRewardAvailableAt", NextPieceAvailableAt, FieldOption::Required);
    f("involvedActors", InvolvedCharacters);
  }
};

// Only status 200 leads to parsing. Another status or unreadable data is logged under `name` and
// becomes an empty optional, so `BadData` doesn't reach the caller.
template <class Record>
Task<std::optional<Record>> Read(const char* name, Task<Ref<api::ApiResponse>> answer) {
  constexpr int Ok = 200;
  auto response = co_await answer;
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

Task<std::optional<PuzzleNetworkData>> GetStories(Ref<const Object> owner) {
  auto answer = The<api::Api>().Get<NetworkDataRequest>()->ExecuteUntilAnswered(*owner);
  auto collection = co_await Read<Collection>("NetworkDataRequest", answer);
  // A list without stories counts as no answer, so whoever gets data has at least one story.
  if (!collection || collection->Stories.empty()) co_return std::nullopt;
  // Later code finds a story by its position in this list, so the order has to be right before it
  // leaves here.
  std::ranges::sort(collection->Stories, {}, &StoryNetworkData::Order);
  co_return PuzzleNetworkData{collection->Progress.Current, collection->Progress.Target, collection->Stories};
}

Task<std::optional<PieceAvailability>> GetPieceAvailability(Ref<const Object> owner) {
  auto answer = The<api::Api>().Get<PieceAvailabilityRequest>()->ExecuteUntilAnswered(*owner);
  co_return co_await Read<Availability>("PieceAvailabilityRequest", answer);
}

// Takes no owner, unlike the two questions above. The answer has the same form as theirs, so it
// also tells when the next piece comes.
Task<std::optional<PieceAvailability>> GatherPiece() {
  co_return co_await Read<Availability>("GatherRequest", The<api::Api>().Get<GatherRequest>()->Execute());
}

}  // namespace PuzzleRequests

}  // namespace legacy

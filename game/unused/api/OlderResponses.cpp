/*
 * Each constructor hands the body to `ReadJson` with a function that fills the fields. This has to
 * happen here and not in the base class, whose constructor runs before the fields get their
 * defaults and would have its results overwritten.
 */
#include "game/unused/api/OlderResponses.h"

namespace api {

namespace {

// A string comes without its quotes. Other values are written out, so that the number 5 and the
// string "5" give the same text.
std::string TextOf(const Json& value) { return value.is_string() ? value.get<std::string>() : ToText(value); }

void WarnOfIncorrectJson() { Log::Warning("<color=red>[GetGlintraPointsResponse] Incorrect JSON</color>"); }

}  // namespace

GetMiniGameInfoResponse::GetMiniGameInfoResponse(const std::optional<HttpResponse>& response, std::string message)
    : ApiResponse(response, std::move(message)) {
  ReadJson(Bytes, "GetMiniGameInfoResponse", [this](const Json& data) {
    // The two numbers are read independently: one that is missing or null keeps its 0 and doesn't
    // hinder the other.
    if (auto* highscore = HasNotNullChild(data, "highscore")) Highscore = FromJson<int>(*highscore);
    if (auto* startLevel = HasNotNullChild(data, "startLevel")) StartLevel = FromJson<int>(*startLevel);
  });
}

GetGlintraPointsResponse::GetGlintraPointsResponse(const std::optional<HttpResponse>& response, std::string message)
    : ApiResponse(response, std::move(message)) {
  ReadJson(Bytes, "GetGlintraPointsResponse", [this](const Json& data) { Read(data); });
}

void GetGlintraPointsResponse::Read(const Json& data) {
  for (auto [key, text] :
       {std::pair("hasGlintra", &HasGlintra), {"freeTemporaryGlintraAvailable", &FreeTemporaryGlintraAvailable}}) {
    auto* value = HasNotNullChild(data, key);
    // Set anew for each key, but a missing one ends the reading, so a false is never overwritten
    // by a later key.
    CorrectJson = value;
    if (!value) return WarnOfIncorrectJson();
    *text = TextOf(*value);
  }
  auto* points = HasNotNullChild(data, "glintraPoints");
  // Gives a warning but leaves `CorrectJson` true, since both flags have been read by now.
  if (!points) return WarnOfIncorrectJson();
  // An empty list is a valid answer without a warning, and the points stay "0".
  if (points->empty()) return;
  if (auto* amount = HasNotNullChild(points->front(), "pointsAmount")) GlintraPoints = TextOf(*amount);
}

}  // namespace api

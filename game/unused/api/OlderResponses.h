#pragma once

#include "game/api/responses/ApiResponse.h"

// Responses for routes that aren't in the catalogue of endpoints. What can't be read leaves the defaults.
namespace api {

class GetMiniGameInfoResponse final : public ApiResponse {
 public:
  explicit GetMiniGameInfoResponse(const std::optional<HttpResponse>& response, std::string message = {});

  int Highscore = 0;
  int StartLevel = 0;
};

class GetGlintraPointsResponse final : public ApiResponse {
 public:
  explicit GetGlintraPointsResponse(const std::optional<HttpResponse>& response, std::string message = {});

  // All as the backend writes them.
  std::string GlintraPoints = "0";
  std::string HasGlintra;
  std::string FreeTemporaryGlintraAvailable;
  // False when it doesn't tell whether the player subscribes, or could for free.
  bool CorrectJson = true;

 private:
  void Read(const Json& data);
};

}  // namespace api

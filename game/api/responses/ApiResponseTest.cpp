/*
 * Builds responses by hand from a status, headers and a body, without any network, and checks what
 * the constructors and the JSON helpers make of them. Where a failure gets logged, a `TestGame`
 * collects the errors. The later tests cover two older response classes and the conversion of
 * timestamps.
 */
#include "game/api/responses/ApiResponse.h"

#include "engine/files/Gzip.h"
#include "engine/test/TestGame.h"
#include "game/unused/api/OlderResponses.h"
#include "game/unused/api/ParseUtils.h"

namespace api {

TEST(ApiResponse, TellsWhetherItSucceededAndWhyNot) {
  struct {
    int Status;
    bool Success;
    std::string Message;
  } cases[] = {{200, true, "(200)"}, {299, true, "(299)"}, {304, true, "(304)"}, {409, false, "Invalid response(409)"}};
  for (auto& expected : cases) {
    ApiResponse response(HttpResponse{.Status = expected.Status});
    EXPECT_EQ(response.Success, expected.Success) << expected.Status;
    EXPECT_EQ(response.ErrorMessage, expected.Message);
  }
  EXPECT_FALSE(ApiResponse(HttpResponse{.Body = "<!DOCTYPE html>"}).Success);
  EXPECT_EQ(ApiResponse(std::nullopt).ErrorMessage, "Invalid response");
  EXPECT_EQ(ApiResponse(std::nullopt, "Too late").ErrorMessage, "Too late");
  EXPECT_TRUE(StartResponse(HttpResponse{.Status = 409}, "").Success);
}

TEST(ApiResponse, UnpacksOnlyWhatIsPacked) {
  auto bytesOf = [](std::string body) {
    return ApiResponse(HttpResponse{.Headers = {{"Content-Encoding", "gzip"}}, .Body = body}).Bytes;
  };
  EXPECT_EQ(bytesOf(Gzip("{}")), "{}");
  EXPECT_EQ(bytesOf("{}"), "{}");
  // It begins with the mark but can't be unpacked, so the bytes come back unchanged.
  EXPECT_EQ(bytesOf("\x1F\x8B broken"), "\x1F\x8B broken");
}

TEST(ApiResponse, WhatIsNoJsonIsNothing) {
  TestGame game;
  EXPECT_TRUE(ApiResponse(HttpResponse{.Body = R"(<html>{"token": "SECRET"})"}).GetJson().is_null());
  // The log may tell of the failure, but must not repeat the token from the body.
  EXPECT_THAT(game.TakeErrors(), testing::Each(testing::Not(testing::HasSubstr("SECRET"))));
  EXPECT_TRUE(ApiResponse(std::nullopt).GetJson().is_null());
  EXPECT_EQ(ApiResponse(HttpResponse{.Body = "5"}).GetObject<int>(), 5);

  Json data = {{"a", nullptr}, {"b", 0}};
  EXPECT_FALSE(HasNotNullChild(data, "a"));
  // Keys are compared with their letter case.
  EXPECT_FALSE(HasNotNullChild(data, "B"));
  // Zero is a value like any other; only null and a missing key count as nothing.
  EXPECT_EQ(*HasNotNullChild(data, "b"), 0);
  EXPECT_FALSE(HasNotNullChild(nullptr, "b"));
  // An array is neither null nor an object, so it throws instead of passing for a missing key.
  EXPECT_THROW(HasNotNullChild(Json::array(), "b"), BadData);
}

TEST(ApiResponse, GlintraPointsAreReadAsFarAsTheyAreTold) {
  struct {
    std::string Body, Told;
  } cases[] = {
      {R"({"hasGlintra": true, "freeTemporaryGlintraAvailable": false, "glintraPoints": [{"pointsAmount": 7}, {}]})",
       "true false 7 true"},
      {R"({"hasGlintra": "yes", "freeTemporaryGlintraAvailable": "no", "glintraPoints": []})", "yes no 0 true"},
      {R"({"hasGlintra": true})", "true  0 false"},
      {"{}", "  0 false"},
  };
  // The last value told is `CorrectJson`: true with a list of points, even an empty one, and false
  // without.
  for (auto& [body, told] : cases) {
    GetGlintraPointsResponse read(HttpResponse{.Body = body});
    EXPECT_EQ(fmt::format("{} {} {} {}", read.HasGlintra, read.FreeTemporaryGlintraAvailable, read.GlintraPoints,
                          read.CorrectJson),
              told);
  }
  // A number written as text is read as 12, and the missing start level stays 0.
  GetMiniGameInfoResponse info(HttpResponse{.Body = R"({"highscore": "12"})"});
  EXPECT_EQ(std::tuple(info.Highscore, info.StartLevel), std::tuple(12, 0));
}

TEST(ApiResponse, MomentsAreExactToTheMillisecond) {
  TestGame game;
  // The offset makes any mix-up of local time and UTC show as three hours.
  The<Calendar>().SetUtcOffset(std::chrono::hours(3));
  // One day and 123.4 milliseconds: the .4 is lost, so the way back gives 86400.123.
  auto moment = ParseUtils::UnixTimeStampToUTCDateTime(86400.1234);
  EXPECT_EQ(ToIsoText(moment), "1970-01-02T00:00:00.123Z");
  EXPECT_EQ(ParseUtils::DateTimeToUnixTimeStamp(moment), 86400.123);
  EXPECT_EQ(ParseUtils::UnixTimeStampToDateTime(0).time_since_epoch(), std::chrono::hours(3));
}

}  // namespace api

/*
 * Checks the order of answers, holding them back, and changing them by fragments. The fixture's
 * backend is the first of its game and so the one that serves; the tests fill it directly and then
 * ask through the static methods.
 */
#include "game/tools/backend/FakeBackend.h"

#include "engine/scene/Scene.h"
#include "engine/test/TestGame.h"

namespace tools {

using ApiType = FakeBackend::ApiType;

struct FakeBackendTest : testing::Test {
  Ref<FakeBackend::FakeRequest> Add(ApiType type, std::vector<std::string> responses) {
    auto request = New<FakeBackend::FakeRequest>();
    request->Type = type;
    request->Responses = std::move(responses);
    Backend->AddRequest(request);
    // Adding alone doesn't make a request known by its name.
    Backend->InvalidateDictionary();
    return request;
  }

  static std::string Ask(const std::string& request, int times) {
    std::string answers;
    // No answer shows as "-", while an empty text adds nothing, so the two can be told apart.
    for (int i = 0; i < times; ++i) answers += FakeBackend::GetResponse(request).value_or("-");
    return answers;
  }

  TestGame Game;
  Ref<FakeBackend> Backend = Game.Blank<FakeBackend>();
};

TEST_F(FakeBackendTest, AnswersComeInTheirOrderAndTheLastOneStays) {
  EXPECT_EQ(Ask("ApiStart", 1), "-");
  auto start = Add(ApiType::ApiStart, {"A", "B", "C"});
  Add(ApiType::Any, {"x"});
  // After "C" the index stays at 2, the last one.
  EXPECT_EQ(Ask("ApiStart", 5), "ABCCC");
  EXPECT_EQ(Ask("ApiUnheardOf", 2), "xx");
  FakeBackend::SetId(ApiType::ApiStart, 1);
  EXPECT_EQ(FakeBackend::GetResponse(ApiType::ApiStart), "B");
  // Far beyond the three answers: the request is found but has nothing to give.
  start->Id = 7;
  EXPECT_EQ(Ask("ApiStart", 1), "");
}

TEST_F(FakeBackendTest, AHeldAnswerIsRepeatedUntilAnotherRequestReleasesIt) {
  Add(ApiType::ApiStart, {"s"});
  auto town = Add(ApiType::ApiTovnik, {"A", "B", "C"});
  // Holds "B", which has index 1, until ApiStart has handed out its first answer.
  town->Blockers = {{.RequestId = 1, .BlockerType = "ApiStart", .BlockerId = 0}};
  EXPECT_EQ(Ask("ApiTovnik", 4), "ABBB");
  EXPECT_EQ(Ask("ApiStart", 1), "s");
  // The release doesn't skip anything: "B" comes once more, and only then does the index move to
  // "C".
  EXPECT_EQ(Ask("ApiTovnik", 2), "BC");
}

TEST_F(FakeBackendTest, AFragmentChangesTheAnswerWhereItLeads) {
  struct Case {
    // A null result means that the call must throw and leave the answer alone.
    const char *Answer, *Fragment, *Injected, *Ejected;
  };
  for (auto& [answer, fragment, injected, ejected] : std::initializer_list<Case>{
           {R"({"a":{"b":1,"c":2}})", R"({"a":{"b":7}})", R"({"a":{"b":7,"c":2}})", nullptr},
           {R"({"a":{"b":1}})", R"({"a":{"new":{"x":1,"y":2}}})", R"({"a":{"b":1,"new":{"x":1,"y":2}}})", nullptr},
           {R"({"a":[{"x":1},{"y":2}]})", R"({"a":[{"x":1}]})", R"({"a":[{"x":1},{"y":2}]})", R"({"a":[{"y":2}]})"},
           {R"({"a":1})", R"({"z":7})", nullptr, nullptr},
           {R"({"a":1})", "7", nullptr, nullptr},
           {R"({"a":[]})", R"({"a":[7]})", nullptr, nullptr},
       }) {
    auto change = [&](auto act, const char* expected) {
      auto request = New<FakeBackend::FakeRequest>();
      request->Type = ApiType::ApiStart;
      request->Responses = {answer};
      auto backend = Game.Blank<FakeBackend>();
      backend->AddRequest(request);
      // The new backend doesn't take over from the fixture's. The static calls reach only the
      // serving one, so the request must be there too.
      auto serving = FakeBackend::Instance();
      serving->AddRequest(request);
      FakeBackend::SetId(ApiType::ApiStart, 0);
      if (expected) {
        act(ApiType::ApiStart, fragment, std::optional<int>());
      } else {
        EXPECT_ANY_THROW(act(ApiType::ApiStart, fragment, std::optional<int>())) << answer << fragment;
      }
      // Compared as JSON, because a change also writes the text anew with other spacing.
      EXPECT_EQ(Json::parse(request->Responses[0]), Json::parse(expected ? expected : answer)) << fragment;
      // Requests pile up in the serving backend. With another kind, this one is out of reach for
      // the cases that follow.
      request->Type = ApiType::Custom;
    };
    change(FakeBackend::InjectResponse, injected);
    change(FakeBackend::EjectResponse, ejected);
  }
}

}  // namespace tools

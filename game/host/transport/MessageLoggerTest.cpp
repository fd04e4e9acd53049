/*
 * Checks the finished log line: a helper sends one response through the two processors and returns
 * what was logged.
 */
#include "engine/base/Log.h"
#include "game/host/transport/MessageProcessors.h"

namespace host {

namespace {

std::string LineFor(std::string_view name, std::string_view payload) {
  auto logger = New<MessageLogger>();
  logger->AddProcessor(New<PersonalDataProcessor>());
  logger->AddProcessor(New<HideProgressProcessor>());
  std::string line;
  // Stays empty if nothing is logged, which is how the progress test tells that a message was left
  // out.
  auto listening = Log::Listen([&](const LogEntry& entry) { line += entry.Message; });
  // Made as a response, because requests are not masked.
  logger->Log(NativeMessage::CreateRequest(name).CreateResponse(ParseJson(payload)), MessageOperation::Receive);
  listening->Dispose();
  return line;
}

}  // namespace

TEST(MessageLogger, ShowsNothingPersonal) {
  // In turn: values are masked whatever their type, here the number 5; Token matches despite its
  // capital, and its whole object goes; a text with nothing to mask keeps its spacing; a record
  // within a text is masked inside it; a text that breaks off is replaced whole.
  std::tuple<const char*, const char*, const char*> cases[] = {
      {"CONFIGURATION", R"({"user": {"token": "secret", "uid": "7", "email": "secret"}, "proxy": {"password": 5}})",
       R"({"user":{"token":"*****","uid":"7","email":"*****"},"proxy":{"password":"*****"}})"},
      {"CONFIGURATION", R"({"users": [{"Token": {"a": "secret"}}]})", R"({"users":[{"Token":"*****"}]})"},
      {"CONFIGURATION", R"({"versionInfo": "{ }"})", R"({"versionInfo":"{ }"})"},
      {"USER_UPDATE", R"({"user": "{\"token\": \"secret\"}"})", R"({"user":"{\"token\":\"*****\"}"})"},
      {"USER_UPDATE", R"({"user": "{\"token\": \"secret"})", R"({"user":"*****"})"},
  };
  for (auto [name, payload, shown] : cases) {
    std::string line = LineFor(name, payload);
    // Doubled braces are how fmt writes a single one. What lies between the beginning and the end
    // is left open.
    EXPECT_THAT(line, testing::StartsWith(fmt::format("Receive Response: {} {{", name)));
    EXPECT_THAT(line, testing::EndsWith(fmt::format(R"("payload":{}}})", shown)));
  }
}

TEST(MessageLogger, LeavesOutProgress) { EXPECT_EQ(LineFor("APP_LOADING_PROGRESS", "{}"), ""); }

}  // namespace host

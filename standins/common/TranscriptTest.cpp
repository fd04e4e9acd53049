/*
 * Compares masked texts with what is expected for nested values, JSON inside a string, and inputs
 * that may be told by size alone.
 */
#include "standins/common/Transcript.h"

namespace standins {

TEST(Transcript, KeepsSecretsWhereverTheyStand) {
  // The last one is valid JSON, yet a bare string is told by its size too.
  std::pair<std::string, std::string> cases[] = {
      {R"({"user": {"uid": "7", "token": "abc"}})", R"({"user":{"uid":"7","token":"*****"}})"},
      {R"([{"proxy": {"password": ["a"]}}])", R"([{"proxy":{"password":"*****"}}])"},
      {R"({"user": "{\"email\": \"a@b.c\"}"})", R"({"user":"{\"email\":\"*****\"}"})"},
      {R"({"token": "abc)", "(14 bytes)"},
      {R"("abc")", "(5 bytes)"},
  };
  for (auto& [text, masked] : cases) EXPECT_EQ(Transcript::Masked(text), masked);
}

}  // namespace standins

/*
 * Masks secrets in text and logs answers that can't be parsed, so that both the excerpt and the
 * failure's message pass the mask first.
 */
#include "game/network/json/ParseErrors.h"

#include <re2/re2.h>

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/data/FieldType.h"

namespace network {

namespace {

constexpr size_t MostLoggedBytes = 16 * 1024;

}  // namespace

// They are looked for in plain text, for what can't be parsed may still hold them.
std::string WithoutSecrets(std::string text) {
  // The group keeps the key and the opening quote, and the match ends before the closing one:
  // `"token":"abc"` becomes `"token":"*****"`. A value that is cut off halfway is masked too.
  static const RE2 secretValue(R"re(((?i:token|email|password)"\s*:\s*")[^"]*)re", RE2::Latin1);
  static const RE2 mailAddress(R"([^\s"'<>]+@[^\s"'<>]*)", RE2::Latin1);
  RE2::GlobalReplace(&text, secretValue, R"(\1*****)");
  RE2::GlobalReplace(&text, mailAddress, "*****");
  return text;
}

void LogParseError(std::string_view answer, std::string_view source, const std::exception& failure) {
  Log::Error("parse response error, data: {}", WithoutSecrets(Excerpt(answer, MostLoggedBytes)));
  LogFailures([&] { throw BadData(fmt::format("{}: {}", source, WithoutSecrets(failure.what()))); });
}

bool IsWebPage(std::string_view answer) {
  // A byte order mark and white space are skipped. A blank answer has no start and is no page.
  auto start = answer.find_first_not_of("\xEF\xBB\xBF \t\r\n");
  return start != answer.npos && answer[start] == '<';
}

}  // namespace network

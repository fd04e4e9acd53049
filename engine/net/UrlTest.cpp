/*
 * Checks the addresses from both sides: what text becomes when it is parsed or resolved against a
 * page, and what its parts give back once they are unescaped. Most cases are tables of an input
 * and the full text expected, so a change to any part of the normal form shows up.
 */
#include "engine/net/Url.h"

#include "engine/base/Failure.h"

namespace engine {

TEST(Url, IsBroughtIntoItsNormalForm) {
  // The last case matters for more than looks: an unescaped line break would end the request line
  // and begin a header.
  std::pair<std::string, std::string> cases[] = {
      {"HTTP://Example.COM", "http://example.com/"},
      {"https://h/a/./b/../c.mp4?x=../y#z", "https://h/a/c.mp4?x=../y#z"},
      {"https://h/../../etc/passwd", "https://h/etc/passwd"},
      {"https://h/a/%2e%2E/%2E./b", "https://h/b"},
      {"https://h/a/b/..", "https://h/a/"},
      {"https://h/a%2F..%2Fb", "https://h/a%2F..%2Fb"},
      {"https://h/мост 1.png?q=100%", "https://h/%D0%BC%D0%BE%D1%81%D1%82%201.png?q=100%25"},
      {"http://h/a\r\nHost: b", "http://h/a%0D%0AHost:%20b"},
  };
  for (auto& [text, normal] : cases) EXPECT_EQ(Url::OfWeb(text).Text(), normal);
}

TEST(Url, OnlyHttpAndHttpsAreOfTheWeb) {
  for (auto text : {"", "videos/a.mp4", "//h/a", "file:///etc/passwd", "ftp://h/a", "http:///a", "http://h:99999/"}) {
    EXPECT_THROW(Url::OfWeb(text), ArgumentError) << text;
  }
}

TEST(Url, TellsItsParts) {
  auto url = Url::Parse("wss://[::1]:8080/v1/a%20b/?ids=1,2&name=R%26D&flag").value();
  EXPECT_EQ(url.Host(), "::1");
  EXPECT_EQ(url.Authority(), "[::1]:8080");
  EXPECT_EQ(url.Port(), 8080);
  EXPECT_THAT(url.Segments(), testing::ElementsAre("v1", "a b"));
  EXPECT_EQ(url.Parameter("name"), "R&D");
  EXPECT_EQ(url.Parameter("flag"), "");
  EXPECT_EQ(url.Parameter("none"), std::nullopt);
  // The host differs in case, and the port is written out in only one of them.
  EXPECT_TRUE(Url::OfWeb("https://h").HasSameOrigin(Url::OfWeb("https://H:443/a")));
}

TEST(Url, ResolvesLinks) {
  auto page = Url::OfWeb("https://h/a/b/page.json?v=1");
  // The query of the page must not get into any of these targets, as each link has a path or a
  // host of its own.
  std::pair<std::string, std::string> cases[] = {
      {"c d.png", "https://h/a/b/c%20d.png"}, {"../c", "https://h/a/c"}, {"/c?x=1", "https://h/c?x=1"},
      {"//other/c", "https://other/c"},       {"http://o", "http://o/"}, {"../../../c", "https://h/c"},
  };
  for (auto& [link, target] : cases) EXPECT_EQ(page.Resolve(link).value().Text(), target);
}

TEST(Url, AnEscapedValueStaysOneValue) {
  std::string value = "a&b=c/d?e#f +%é,1";
  EXPECT_EQ(EscapeForUrl(value), "a%26b%3Dc%2Fd%3Fe%23f%20%2B%25%C3%A9,1");
  EXPECT_EQ(UnescapeUrl(EscapeForUrl(value)), value);
  // Neither "% " nor the cut-off "%2" is an escape, and "+" doesn't stand for a blank.
  EXPECT_EQ(UnescapeUrl("100% a+b%2"), "100% a+b%2");
}

}  // namespace engine

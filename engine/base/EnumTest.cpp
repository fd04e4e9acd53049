/*
 * Covers both ways to describe an enumeration: `Errand` through Boost, with one spelling of its
 * own, and `HotelRoom`, too long for that, through the macro for long ones.
 */
#include "engine/base/Enum.h"

namespace engine {

namespace {

// One byte wide, so "77" is accepted without naming a member, while "257" and "-1" don't fit.
enum class Errand : uint8_t { Open, InProgress, Done = 9 };
BOOST_DESCRIBE_ENUM(Errand, Open, InProgress, Done)
ENUM_SPELLINGS(Errand, {InProgress, "IN_PROGRESS"})

#define TEN_ROOMS(floor) \
  floor##0, floor##1, floor##2, floor##3, floor##4, floor##5, floor##6, floor##7, floor##8, floor##9
#define SIXTY_ROOMS TEN_ROOMS(A), TEN_ROOMS(B), TEN_ROOMS(C), TEN_ROOMS(D), TEN_ROOMS(E), TEN_ROOMS(F)
#define DESCRIBE_EXPANDED(...) DESCRIBE_LONG_ENUM(__VA_ARGS__)

enum class HotelRoom { SIXTY_ROOMS, Attic = 100 };
// The macro in between expands `SIXTY_ROOMS` first. Passed directly, it would reach the `#`
// unexpanded, and the names would be cut from the text "SIXTY_ROOMS, Attic".
DESCRIBE_EXPANDED(HotelRoom, SIXTY_ROOMS, Attic)

}  // namespace

TEST(Enum, IsParsedFromNamesSpellingsAndNumbersThatFit) {
  struct Case {
    std::string_view Text;
    std::optional<Errand> InAnyCase, Exactly;
  };
  for (auto [text, inAnyCase, exactly] : std::initializer_list<Case>{
           {"Done", Errand::Done, Errand::Done},
           {"dONE", Errand::Done, {}},
           {"IN_PROGRESS", Errand::InProgress, Errand::InProgress},
           {"in_progress", Errand::InProgress, {}},
           {"77", Errand(77), Errand(77)},
           {"257"},
           {"-1"},
           {"9 "},
           {""},
       }) {
    EXPECT_EQ(ParseEnum<Errand>(text), inAnyCase) << text;
    EXPECT_EQ(ParseEnum<Errand>(text, LetterCase::Exact), exactly) << text;
  }
}

TEST(Enum, MayHaveAnyNumberOfMembers) {
  // Six times ten rooms and the attic.
  EXPECT_EQ(EnumMembers<HotelRoom>().size(), 61);
  EXPECT_EQ(NameOf(HotelRoom::A0), "A0");
  EXPECT_EQ(NameOf(HotelRoom::F9), "F9");
  EXPECT_EQ(ParseEnum<HotelRoom>("Attic"), HotelRoom(100));
}

}  // namespace engine

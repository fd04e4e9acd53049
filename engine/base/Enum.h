#pragma once

// For an enumeration with more than the 52 members that `BOOST_DESCRIBE_ENUM` takes; written in the same way.
#define DESCRIBE_LONG_ENUM(Enumeration, ...)                                \
  constexpr auto LongEnumMembers(Enumeration) {                             \
    using enum Enumeration;                                                 \
    return engine::NameMembers(std::to_array({__VA_ARGS__}), #__VA_ARGS__); \
  }

// The same together with the enumeration itself, so that its members stand only once.
#define DEFINE_LONG_ENUM(Enumeration, ...) \
  enum class Enumeration { __VA_ARGS__ };  \
  DESCRIBE_LONG_ENUM(Enumeration, __VA_ARGS__)

// For members that data spells otherwise than the code does. Stands below the enumeration's description:
//
//     ENUM_SPELLINGS(Status, {InProgress, "IN_PROGRESS"}, {Done, "done"})
#define ENUM_SPELLINGS(Enumeration, ...)                                  \
  constexpr auto EnumSpellings(Enumeration member) {                      \
    using enum Enumeration;                                               \
    return engine::FindSpelling<decltype(member)>(member, {__VA_ARGS__}); \
  }

namespace engine {

struct EnumMember {
  std::string_view Name;
  int64_t Value;
  // Empty where data has the name.
  std::string_view Spelling;
};

// `names` are those of the values with commas between them.
template <class E, size_t Count>
constexpr auto NameMembers(std::array<E, Count> values, std::string_view names) {
  std::array<EnumMember, Count> members;
  for (size_t i = 0; i < Count; ++i) {
    names.remove_prefix(names.find_first_not_of(", "));
    members[i] = {names.substr(0, names.find_first_of(", ")), int64_t(values[i])};
    names.remove_prefix(members[i].Name.size());
  }
  return members;
}

template <template <class...> class List, class... Members>
constexpr auto NameMembers(List<Members...>) {
  return std::array{EnumMember{Members::name, int64_t(Members::value)}...};
}

template <class E>
constexpr std::string_view FindSpelling(E member, std::initializer_list<std::pair<E, std::string_view>> spellings) {
  for (auto& spelling : spellings) {
    if (spelling.first == member) return spelling.second;
  }
  return {};
}

template <class E>
constexpr auto DescribedMembers() {
  if constexpr (requires { LongEnumMembers(E()); }) {
    return LongEnumMembers(E());
  } else {
    static_assert(boost::describe::has_describe_enumerators<E>::value,
                  "Describe the enumeration with BOOST_DESCRIBE_ENUM below its definition");
    return NameMembers(boost::describe::describe_enumerators<E>());
  }
}

template <class E>
inline constexpr auto EnumMemberTable = [] {
  auto members = DescribedMembers<E>();
  if constexpr (requires { EnumSpellings(E()); }) {
    for (auto& member : members) member.Spelling = EnumSpellings(E(member.Value));
  }
  return members;
}();

// The members of a described enumeration, in their declared order.
template <class E>
constexpr std::span<const EnumMember> EnumMembers() {
  return EnumMemberTable<E>;
}

// Empty for a value without a name.
std::string_view NameOf(std::span<const EnumMember> members, int64_t value);

template <class E>
std::string_view NameOf(E value) {
  return NameOf(EnumMembers<E>(), int64_t(value));
}

enum class LetterCase { Ignored, Exact };

// Takes the name or spelling of a member, or a decimal number, which need not belong to a member.
std::optional<int64_t> ParseEnum(std::span<const EnumMember> members, std::string_view text,
                                 LetterCase letterCase = LetterCase::Ignored);

// Nothing also for a number that the enumeration is too small for.
template <class E>
std::optional<E> ParseEnum(std::string_view text, LetterCase letterCase = LetterCase::Ignored) {
  auto value = ParseEnum(EnumMembers<E>(), text, letterCase);
  return value && std::in_range<std::underlying_type_t<E>>(*value) ? std::optional(E(*value)) : std::nullopt;
}

}  // namespace engine

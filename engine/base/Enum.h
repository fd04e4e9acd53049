#pragma once

namespace engine {

struct EnumMember {
  std::string_view Name;
  int64_t Value;
};

template <class Descriptors>
struct EnumMemberTable;

template <template <class...> class List, class... Members>
struct EnumMemberTable<List<Members...>> {
  static constexpr EnumMember Rows[] = {{Members::name, int64_t(Members::value)}...};
};

// The members of an enumeration that `BOOST_DESCRIBE_ENUM` describes, in their declared order.
template <class E>
constexpr std::span<const EnumMember> EnumMembers() {
  static_assert(boost::describe::has_describe_enumerators<E>::value,
                "Describe the enumeration with BOOST_DESCRIBE_ENUM below its definition");
  return EnumMemberTable<boost::describe::describe_enumerators<E>>::Rows;
}

// Empty for a value without a name.
std::string_view NameOf(std::span<const EnumMember> members, int64_t value);

template <class E>
std::string_view NameOf(E value) {
  return NameOf(EnumMembers<E>(), int64_t(value));
}

// Takes the name of a member in any letter case, or a decimal number, which need not belong to a member.
std::optional<int64_t> ParseEnum(std::span<const EnumMember> members, std::string_view text);

template <class E>
std::optional<E> ParseEnum(std::string_view text) {
  auto value = ParseEnum(EnumMembers<E>(), text);
  return value ? std::optional(E(*value)) : std::nullopt;
}

}  // namespace engine
